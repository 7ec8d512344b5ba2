using Content;
using Halvik.Ui;
using Template;
using Tests.Framework.Ui;

namespace Tests.Game.Shared;

public class BounceTests : PanelTest
{
    [Test]
    public void ACounterBouncesOnceForEachTriggerAndTellsWhenItRests()
    {
        Bounces.Register();
        var counter = new Box("Counter", Rect.Centre(100, 40));
        var panel = Open<CounterData>("counter", nodes =>
        {
            counter.Add(new UiBouncePopulator { bounceData = nodes.bounce });
            return new Box("Panel") { new Canvas(), counter };
        });
        var node = panel.GetPanelData<CounterData>()!.bounce;
        var finished = 0;
        node.finishedAction += () => finished++;
        Steps(2);
        Assert.That(counter.Transform.LocalScale.X, Is.EqualTo(1), "It rests until somebody wants it.");

        node.animation.Value = UiDataStorageNodeBounce.Animation.Highlight;
        Steps(4);
        Assert.That(counter.Transform.LocalScale.X, Is.GreaterThan(1.05f));
        Steps(10);
        Assert.That((finished, counter.Transform.LocalScale.X), Is.EqualTo((1, 1f)));

        node.Trigger();
        node.Trigger();
        Steps(20);
        Assert.That(finished, Is.EqualTo(2));

        node.Trigger();
        Steps(4);
        node.animation.Unset();
        Steps(1);
        Assert.That(counter.Transform.LocalScale.X, Is.EqualTo(1), "Taken away midway, it leaves the box as it was.");
    }

    private sealed class CounterData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeBounce bounce = new();
    }
}
