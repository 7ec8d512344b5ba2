/*
 * Tests a clock node that animates other nodes and clips in its awkward moments: no length, rows
 * changing during play and a clip swapped midway. The setup opens a panel whose fixed text and row
 * template both list the clock as their animator. The tests then set the clock's length and state,
 * step the host and read back the state, the reference counts or a position. The last test opens a
 * second panel with real boxes, since the setup's panel shows nothing that could move.
 */
using Halvik.Ui;
using Halvik.Ui.UiAdjust;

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
            // The links are made in the builder, while the panel is being opened. Only the
            // template is linked for the rows; a row added later gets the clock from it, as its
            // count of 1 shows.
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
        // Frames without time must leave even a clock of length 0 at its start and still Forward.
        // Only the next frame with time may end it.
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
        // Both rows join after the clock has started and still have to take part in the running
        // play.
        var stays = nodes.rows.Add(panel, "stays");
        var goes = nodes.rows.Add(panel, "goes");
        Steps(2);
        Assert.That((nodes.fixedText.AnimatorReferenceCount, stays.name.AnimatorReferenceCount), Is.EqualTo((1, 1)));
        nodes.rows.Remove(panel, goes);
        Steps(60);
        // Taking one row out mid-play must not upset the others: their counts go from 1 to 0 once
        // the clock of length 1 has run out.
        Assert.That((nodes.fixedText.AnimatorReferenceCount, stays.name.AnimatorReferenceCount), Is.EqualTo((0, 0)));
    }

    [Test]
    public void ANotchSwapsTheClipAndTheOtherOneGoesOnFromTheSameMoment()
    {
        // Halfway through, Near stands at 50 and Far at 150, so the position alone tells which
        // clip is applied and at what moment.
        AnimationClip near = new AnimationClip("Near", 1, loops: false).Move("", (0, default), (1, new(100, 0, 0))), far = new AnimationClip("Far", 1, loops: false).Move("", (0, default), (1, new(300, 0, 0)));
        UiAdjustAnimation adjuster = null!;
        var clock = Open<ClockData>("notch", data => new Box("Phone")
        {
            new Canvas(),
            new Box("Door", Rect.Centre(10, 10))
            {
                new ClipPlayer { clips = [near, far], playsAutomatically = false }.As(out var player), new UiAnimatePopulatorSingleClip { animationData = data.clock, cachedAnimation = player },
                new UiAdjustAnimation { adjustInfos = [new() { screenOrientation = ScreenOrientation.Portrait, adjustDelta = far }] }.As(out adjuster),
            },
        }).GetPanelData<ClockData>()!.clock;
        // With a speed of 0 the clock stays at .5 however many frames pass, so the places below
        // can be exact.
        clock.animationSpeedScale = 0;
        clock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
        clock.NormalizedPlaybackTime = .5f;

        // The swap is made there, back and there again. The place is read at once and again after
        // three frames, so a swap that starts the new clip from 0, or is undone by a later frame,
        // fails.
        foreach (var (type, place) in new[] { (UiAdjustDisplayType.iPhoneX, 150f), (UiAdjustDisplayType.None, 50), (UiAdjustDisplayType.iPhoneX, 150) })
        {
            adjuster.AdjustUi(type, ScreenOrientation.Portrait);
            Assert.That(adjuster.Transform.LocalPosition.X, Is.EqualTo(place).Within(.1f));
            Steps(3);
            Assert.That(adjuster.Transform.LocalPosition.X, Is.EqualTo(place).Within(.1f), "some frames later");
        }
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
