/*
 * Tests the populators that connect canvas groups to their nodes: fading by alpha and telling
 * whether a tap fell on a group. The setup builds a group 600 wide with a button and a closed
 * inner group in it, and a region that combines just the outer group. The fade test drives the
 * outer node and follows the real group's alpha frame by frame. The tap test listens to the outer
 * node and the region at once, since the two may answer differently for the same tap.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class CanvasPopulatorTests : PanelTest
{
    private UiManager.Panel panel = null!;
    private TapData data = null!;

    [SetUp]
    public void OpenPanel()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        // The screen has a pointer area of its own, so a tap beside the group still lands on
        // something.
        panel = Open<TapData>("taps", nodes => new Box("Screen")
        {
            new Canvas(), new GraphicRaycaster(), new PointerArea(),
            new Box("Outer", Rect.BottomLeft(0, 0, 600, 100))
            {
                new PointerArea(),
                new CanvasGroup().As(out var outer),
                new UiCanvasGroupPopulator { canvasGroup = outer, canvasGroupData = nodes.outer },
                new Box("Button", Rect.BottomLeft(0, 0, 100, 100)) { new PressButton(), new Box("Label") { new PointerArea() } },
                new Box("Closed", Rect.BottomLeft(200, 0, 100, 100))
                {
                    new CanvasGroup().As(out var inner),
                    new UiCanvasGroupPopulator { canvasGroup = inner, canvasGroupData = nodes.inner, allowTouchTraverse = false },
                    new Box("Picture") { new PointerArea() },
                },
            },
            new Box("Region") { new UiCanvasGroupCombinedPopulator { canvasGroupCombinedData = nodes.region, combinedCanvasGroup = [outer] } },
        });
        data = panel.GetPanelData<TapData>()!;
        Steps(3);
    }

    [Test]
    public void AGroupFadesInTheTimeItIsGivenAndThenRests()
    {
        var group = Host.Scenes.FindNamed("Outer")!.Get<CanvasGroup>()!;
        data.outer.alpha.Value = 0;
        Steps(1);
        Assert.That(group.alpha, Is.Zero);

        // The duration is set before the alpha, so that it already holds when the change to 1
        // arrives. The change to 0 above had no duration given and was complete after one frame.
        data.outer.alphaChangeDuration.Value = .5f;
        data.outer.alpha.Value = 1;
        var passed = 0f;
        // The limit of 2 ends the loop if the fade gets stuck. The expected alpha comes from the
        // manager's own time: after .1 of the .5 it is .2.
        while (group.alpha < 1 && passed < 2)
        {
            Host.Step(.02);
            passed += Manager.DeltaTime;
            Assert.That(group.alpha, Is.EqualTo(Math.Min(passed / .5f, 1)).Within(.001));
        }
        // The end can only be seen on a whole frame, so one step of .02 and a little rounding are
        // allowed.
        Assert.That(passed, Is.EqualTo(.5f).Within(.021));
    }

    /// <summary>
    /// The button spans 0 to 100, the closed group 200 to 300 and the outer group 0 to 600. At 250
    /// the outer group says no, because the inner one does not let touches through, while the
    /// region still counts the tap as inside.
    /// </summary>
    [TestCase(50, true, true, TestName = "A tap on a button's label is on the group that holds the button")]
    [TestCase(250, false, true, TestName = "A closed group keeps its taps from the groups above")]
    [TestCase(450, true, true, TestName = "A tap on the group itself counts")]
    [TestCase(900, false, false, TestName = "A tap beside the group is outside")]
    public void TapsAreToldWithTheirAnswer(float x, bool onGroup, bool inRegion)
    {
        var told = new List<string>();
        data.outer.validUiTapAction += (inside, _) => told.Add($"group {inside}");
        data.region.onCanvasGroupCombinedClicked += () => told.Add("region True");
        data.region.onOutsideCanvasGroupClicked += () => told.Add("region False");
        Finger.Tap(new Vector2(x, 50));
        // The order of the two answers is free, but their number is not: an answer told twice
        // fails.
        Assert.That(told, Is.EquivalentTo(new[] { $"group {onGroup}", $"region {inRegion}" }));
    }

    private sealed class TapData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeCanvasGroup outer = new(), inner = new();
        public readonly UiDataStorageNodeCombinedCanvasGroup region = new();
    }
}
