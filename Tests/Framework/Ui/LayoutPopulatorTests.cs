/*
 * Checks how populators drive layout elements: a drawer that opens and closes over time, and a
 * scaled element whose designed sizes must survive writes from the game. Show places the element
 * with its populator under a canvas and returns the panel's nodes, which the tests then write to.
 */
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class LayoutPopulatorTests : PanelTest
{
    [Test]
    public void ADrawerOpensAndClosesOnTheInterfacesClockAndTells()
    {
        // With the scene's clock at a standstill, the drawer can move only if it takes its time
        // from elsewhere.
        Host.Clock.Scale = 0;
        var element = new ResizableLayoutElement { preferredHeight = 200, moveSpeed = 2 };
        var data = Show(nodes => new UiResizableLayoutElementPopulator { layoutElement = element, layoutElementData = nodes.drawer }, element);
        var told = new List<bool>();
        data.drawer.ElementHasResized += told.Add;
        Steps(3);
        Assert.That((element.preferredHeight, data.drawer.CurrentState), Is.EqualTo((0f, UiDataStorageNodeResizableLayoutElement.State.Contracted)));

        // What was told while the panel settled does not count; from here on one true and one
        // false are expected.
        told.Clear();
        data.drawer.expanded.Value = true;
        Steps(8);
        // On its way the drawer is Uncontracted and has told nothing. The event comes on arrival,
        // with true for open and false for closed.
        Assert.That(element.preferredHeight, Is.InRange(50, 150));
        Assert.That((told.Count, data.drawer.CurrentState), Is.EqualTo((0, UiDataStorageNodeResizableLayoutElement.State.Uncontracted)));
        Steps(20);
        Assert.That((element.preferredHeight, told.Count), Is.EqualTo((200f, 1)));

        data.drawer.expanded.Value = false;
        Steps(30);
        Assert.That((element.preferredHeight, data.drawer.CurrentState), Is.EqualTo((0f, UiDataStorageNodeResizableLayoutElement.State.Contracted)));
        Assert.That(told, Is.EqualTo(new[] { true, false }));
    }

    /// <summary>
    /// The reference is 200 wide and the target 100, so preferred sizes double: 100 by 40 reads as
    /// 200 by 80. The flexible width is a share and stays 3.
    /// </summary>
    [Test]
    public void OnlyWhatTheGameSetsIsWrittenToAnElement()
    {
        // Twice as wide as its reference asks for, and not twice of that again.
        var reference = new Box("Reference", Rect.Centre(200, 10));
        var element = new ScaledLayoutElement { preferredWidth = 100, preferredHeight = 40, mode = ReferenceScaling.Width, targetSize = 100, referenceTransform = reference.BoxTransform };
        var data = Show(nodes => new UiLayoutElementPopulator { layoutElement = element, layoutElementData = nodes.size }, element, reference);
        Steps(2);
        // Reading an element gives scaled sizes. A populator that copied them all back along with
        // this one value would store 200 as the base and read 400 next.
        data.size.flexibleWidth.Value = 3;
        Assert.That((element.preferredWidth, element.preferredHeight, element.flexibleWidth), Is.EqualTo((200f, 80f, 3f)));
        data.size.flexibleWidth.Unset();
        Assert.That((element.preferredWidth, element.flexibleWidth), Is.EqualTo((200f, -1f)));
        data.size.preferredWidth.Value = 50;
        // The game's value is scaled as the designed one is: 50 becomes 100, and after Unset the
        // designed 100 reads as 200 again.
        Assert.That(element.preferredWidth, Is.EqualTo(100));
        data.size.preferredWidth.Unset();
        Assert.That(element.preferredWidth, Is.EqualTo(200));
    }

    /// <summary>
    /// The populator needs the nodes, which exist only once the panel is being built, so callers
    /// pass a function. Boxes in more stand beside the element; the scaling test puts its reference
    /// there.
    /// </summary>
    private LayoutData Show(Func<LayoutData, UiPopulator> bind, LayoutElement element, params Box[] more)
    {
        var panel = Open<LayoutData>("layout", nodes => new Box("Screen") { new Canvas(), new Box("Element") { element, bind(nodes) }, more });
        return panel.GetPanelData<LayoutData>()!;
    }

    private sealed class LayoutData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeResizableLayoutElement drawer = new();
        public readonly UiDataStorageNodeLayoutElement size = new();
    }
}
