/*
 * Checks the widgets that set sizes and fills: drawers, boxes that wrap their children, scaled
 * elements and progress bars. The tests build a small tree, change a node or a child, step so that
 * layout can run, and compare the resulting sizes. DrawerData holds the nodes for the drawer and
 * the bars; the wrapping and scaling tests go without a panel.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class LayoutWidgetTests : PanelTest
{
    /// <summary>
    /// The drawer is measured by what it does to the box below it. Closed it takes no room, under
    /// way it has pushed that box by 30 to 70, and open by its full height of 100.
    /// </summary>
    [Test]
    public void ABoxOpensOverTimeAndPushesItsNeighbours()
    {
        var other = new Box("Below") { new LayoutElement { preferredHeight = 50 } };
        var data = Open<DrawerData>("drawer", data => new Box("Root", Rect.Centre(400, 600))
        {
            new Canvas(),
            new Box("Column", Rect.Fill())
            {
                new VerticalGroup { controlsHeight = true, controlsWidth = true },
                new Box("Drawer")
                {
                    new ResizableLayoutElement { preferredHeight = 100, moveSpeed = 2 }.As(out var element),
                    new UiResizableLayoutElementPopulator { layoutElement = element, layoutElementData = data.drawer },
                },
                other,
            },
        }).GetPanelData<DrawerData>()!;
        var below = (BoxTransform)other.Transform;
        Steps(3);
        Assert.That(Down(), Is.Zero.Within(.01f));

        // Null stands for not told yet, which false could not, since false is what closing
        // reports.
        bool? arrived = null;
        data.drawer.ElementHasResized += open => arrived = open;
        data.drawer.expanded.Value = true;
        Steps(8);
        Assert.That(Down(), Is.InRange(30, 70));
        Assert.That((arrived, data.drawer.CurrentState), Is.EqualTo(((bool?)null, UiDataStorageNodeResizableLayoutElement.State.Uncontracted)));
        Steps(12);
        Assert.That((arrived, Down()), Is.EqualTo((true, 100f)));

        data.drawer.expanded.Value = false;
        Steps(20);
        Assert.That((arrived, Down()), Is.EqualTo((false, 0f)));

        // Offsets count upwards, so the sign is turned to give how far the lower box's top edge
        // lies beneath the column's top.
        float Down() => -below.OffsetMaximum.Y;
    }

    /// <summary>
    /// Width and height are taken separately, each from the largest active child: 500 is cut to the
    /// maximum of 300, while the height of 80 comes from the other child. With wide hidden the
    /// width is 200, and with no active child it is 0.
    /// </summary>
    [Test]
    public void ABoxFollowsItsLargestActiveChild()
    {
        var element = new EncapsulatingLayoutElement { maximumWidth = 300 };
        Host.Scenes.Active.Place(new Box("Bubble")
        {
            element,
            new Box("narrow") { new LayoutElement { preferredWidth = 200, preferredHeight = 80 } },
            new Box("wide") { new LayoutElement { preferredWidth = 500, preferredHeight = 40 } }.As(out var wide),
        });
        Steps(1);
        Assert.That((element.preferredWidth, element.preferredHeight), Is.EqualTo((300f, 80f)));
        wide.Active = false;
        Steps(1);
        Assert.That(element.preferredWidth, Is.EqualTo(200));
        wide.Parent!.ChildNamed("narrow")!.Active = false;
        Steps(1);
        Assert.That(element.preferredWidth, Is.Zero);
    }

    /// <summary>
    /// The screen is 540 wide against a target of 1080, so 100 becomes 50 and 60 becomes 30. The
    /// flexible width stays 2, and the minimum width, never set, stays negative instead of becoming
    /// a size.
    /// </summary>
    [Test]
    public void SizesFollowTheReferenceAndOnlyTheSetOnesChange()
    {
        Host.Scenes.Active.Place(new Box("Screen", Rect.Centre(540, 960)).As(out var screen));
        var element = new ScaledLayoutElement { referenceTransform = (BoxTransform)screen.Transform, mode = ReferenceScaling.Width, targetSize = 1080, preferredWidth = 100, flexibleWidth = 2 };
        element.preferredHeight = 60;
        Assert.That((element.preferredWidth, element.preferredHeight, element.flexibleWidth, element.minimumWidth < 0), Is.EqualTo((50f, 30f, 2f, true)));
    }

    /// <summary>
    /// From the left, .25 of 200 is a width of 50. Inverted from the top, the bar covers the
    /// remaining .75 of 80, which is 60. The other axis keeps its full size.
    /// </summary>
    [TestCase(Edge.Left, false)]
    [TestCase(Edge.Top, true)]
    public void ABarCoversItsShareFromItsEdge(Edge edge, bool inverted)
    {
        var box = new Box("Bar", Rect.Fill()) { new ProgressBarScaler { edge = edge }.As(out var scaler) };
        var data = Open<DrawerData>("bar", data => new Box("Frame", Rect.Centre(200, 80))
        {
            box,
            new UiProgressPopulator { progressData = data.progress, progressBar = scaler, inverted = inverted },
        }).GetPanelData<DrawerData>()!;
        var bar = (BoxTransform)box.Transform;
        Steps(1);
        data.progress.Progress = .25f;
        Steps(1);

        Assert.That(bar.Size, Is.EqualTo(edge == Edge.Left ? new Vector2(50, 80) : new Vector2(200, 60)));
        // The bar must stay attached to its edge, so the offset on that side is zero whatever the
        // share.
        Assert.That(edge == Edge.Left ? bar.OffsetMinimum.X : bar.OffsetMaximum.Y, Is.Zero);
        // Progress above 1 counts as 1: the left bar fills all 200, and the inverted one shrinks
        // to 0.
        data.progress.Progress = 1.5f;
        Steps(1);
        Assert.That(bar.Size, Is.EqualTo(edge == Edge.Left ? new Vector2(200, 80) : new Vector2(200, 0)));
    }

    /// <summary>
    /// The smoothing value is the share of the distance left after one second. Fifty steps of .02
    /// make that second, so from 0 to 1 a tenth is left and .9 is shown. Positive smooths rises
    /// alone, so the fall to .2 arrives within one step.
    /// </summary>
    [Test]
    public void SmoothedProgressLeavesItsShareAfterASecondAndJumpsTheOtherWay()
    {
        var picture = new HalvikImage { fillAmount = 0 };
        var data = Open<DrawerData>("smooth", data => new Box("Ring")
        {
            picture,
            new UiProgressPopulator
            {
                progressData = data.progress, filledHalvikImage = picture, smoothing = .1f, smoothingDirection = UiProgressPopulator.SmoothingDirection.Positive,
            },
        }).GetPanelData<DrawerData>()!;
        Steps(1);
        data.progress.Progress = 1;
        Steps(50, .02);
        Assert.That(picture.fillAmount, Is.EqualTo(.9f).Within(.01f));
        data.progress.Progress = .2f;
        Steps(1);
        Assert.That(picture.fillAmount, Is.EqualTo(.2f));
    }

    private sealed class DrawerData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeResizableLayoutElement drawer = new();
        public readonly UiDataStorageNodeProgress progress = new();
    }
}
