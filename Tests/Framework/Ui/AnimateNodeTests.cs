using Halvik.Ui;

namespace Tests.Framework.Ui;

public class AnimateNodeTests : PanelTest
{
    private ClockData nodes = null!;
    private UiManager.Panel panel = null!;

    [SetUp]
    public void OpenTheClock()
    {
        panel = Open<ClockData>("clock", data =>
        {
            data.fixedText.animatorList = [data.clock];
            data.rows.Template.name.animatorList = [data.clock];
            return new Box("Nothing");
        });
        nodes = panel.GetPanelData<ClockData>()!;
        Steps(2);
    }

    [Test]
    public void AClockWithoutLengthEndsInTheNextFrameThatHasTime()
    {
        nodes.clock.SetAnimationTimeValues(0);
        nodes.clock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
        Steps(3, 0);
        Assert.That((nodes.clock.AnimateState, nodes.clock.NormalizedPlaybackTime), Is.EqualTo((UiDataStorageNodeAnimate.State.Forward, 0f)));
        Steps(1);
        Assert.That(nodes.clock.AnimateState, Is.EqualTo(UiDataStorageNodeAnimate.State.End));
    }

    [Test]
    public void RowsThatComeAndGoWhileAClockPlaysLeaveTheOthersInStep()
    {
        nodes.clock.SetAnimationTimeValues(1);
        nodes.clock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
        Steps(2);
        var stays = nodes.rows.Add(panel, "stays");
        var goes = nodes.rows.Add(panel, "goes");
        Steps(2);
        Assert.That((nodes.fixedText.AnimatorReferenceCount, stays.name.AnimatorReferenceCount), Is.EqualTo((1, 1)));
        nodes.rows.Remove(panel, goes);
        Steps(60);
        Assert.That((nodes.fixedText.AnimatorReferenceCount, stays.name.AnimatorReferenceCount), Is.EqualTo((0, 0)));
    }

    private sealed class ClockData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeAnimate clock = new();
        public readonly UiDataStorageNodeRawText fixedText = new();
        public readonly UiList<RowData> rows = new();
    }

    private sealed class RowData : UiRow
    {
        public UiDataStorageNodeRawText name = new();
    }
}
