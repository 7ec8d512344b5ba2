using System.Numerics;
using Game;

namespace Tests.Game.Shared;

public class TweenerTests : HostTest
{
    // Quarters of a second: half a second of delay, then passes of one second along a straight line.
    [TestCase(Tweener.PlayMode.Once, false, "0 0 1 2 3 4 4 4 4 4 4 4", "started finished")]
    [TestCase(Tweener.PlayMode.Loop, false, "0 0 1 2 3 0 1 2 3 0 1 2", "started loop loop")]
    [TestCase(Tweener.PlayMode.PingPongOnce, false, "0 0 1 2 3 4 3 2 1 0 0 0", "started turned finished finished")]
    [TestCase(Tweener.PlayMode.PingPongLoop, false, "0 0 1 2 3 4 3 2 1 0 1 2", "started turned turned finished")]
    [TestCase(Tweener.PlayMode.Once, true, "0 0 3 2 1 0 0 0 0 0 0 0", "started finished finished")]
    [TestCase(Tweener.PlayMode.Loop, true, "0 0 3 2 1 0 0 0 0 0 0 0", "started finished finished")]
    public void PassesFollowEachOther(Tweener.PlayMode mode, bool reverse, string quarters, string told)
    {
        var tween = new TweenPosition { playMode = mode, playOnEnable = !reverse, delay = .5f, curve = Curve.Linear(0, 0, 1, 1), endPosition = new(4, 0, 0) };
        var heard = new List<string>();
        tween.OnStarted += () => heard.Add("started");
        tween.OnLoop += () => heard.Add("loop");
        tween.OnChangeDirection += () => heard.Add("turned");
        tween.OnFinished += () => heard.Add("finished");
        var thing = Host.Scenes.Active.Place(new SceneObject("Thing") { tween });
        if (reverse)
            tween.PlayReverse();

        var places = Enumerable.Range(0, 12).Select(_ =>
        {
            Host.Step(.25);
            return thing.Transform.Position.X;
        }).ToArray();

        Assert.That(string.Join(' ', places), Is.EqualTo(quarters));
        Assert.That(string.Join(' ', heard), Is.EqualTo(told));
    }

    [Test]
    public void EachKindMovesItsOwnValue()
    {
        var box = new Box("Box", Rect.Centre(10, 10))
        {
            new Picture().As(out var picture), new TweenColor { EndColor = Colour.Black.WithAlpha(.5f) }, new TweenRotate { endEulers = new(0, 0, 90) },
            new TweenSizeDelta { startSize = new(10), endSize = new(30, 20) }, new TweenPosition { anchored = true, endPosition = new(7, 8, 0) },
        };
        Host.Scenes.Active.Place(new Box("Canvas") { new Canvas(), box });
        Host.Step(0);
        Assert.That((picture.colour, box.BoxTransform.SizeDelta), Is.EqualTo((Colour.White, new Vector2(10))));
        Host.Step(2);
        Assert.That((picture.colour, box.BoxTransform.SizeDelta, box.BoxTransform.AnchoredPosition), Is.EqualTo((Colour.Black.WithAlpha(.5f), new Vector2(30, 20), new Vector2(7, 8))));
        Assert.That(box.Transform.LocalEulerAngles.Z, Is.EqualTo(90).Within(.01f));
    }
}
