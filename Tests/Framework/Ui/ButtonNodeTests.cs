/*
 * Tests when a button node tells of a press, when of a hold, and when it has to stay silent. The
 * setup shows one button of 100 by 100 with a hold time of half a second and writes both actions
 * of its node into a shared list. Each test then plays a finger on the screen and compares the
 * list with what should have been told. The row test opens a second panel over the first and keeps
 * a list of its own.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class ButtonNodeTests : PanelTest
{
    /// <summary>
    /// A single number fills both coordinates: (50, 50) is the middle of the button and (400, 400)
    /// is well outside it.
    /// </summary>
    private static readonly Vector2 onButton = new(50), beside = new(400);

    private readonly List<string> told = [];
    private SceneObject box = null!;

    [SetUp]
    public void OpenTheButton()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        // NUnit by default uses one instance of the class for its tests, so the list would
        // otherwise carry over entries from the test before.
        told.Clear();
        var node = Open<ButtonData>("button", data => new Box("Screen")
        {
            new Canvas(), new GraphicRaycaster(),
            new Box("Button", Rect.BottomLeft(0, 0, 100, 100)) { new PointerArea(), new HalvikButton().As(out var button), new UiButtonPopulator { buttonData = data.buy, button = button, holdDownDuration = .5f } },
        }).GetPanelData<ButtonData>()!.buy;
        Steps(4);
        box = Host.Scenes.FindNamed("Button")!;
        node.pressedAction += () => told.Add("pressed");
        node.heldAction += () => told.Add("held");
    }

    [Test]
    public void ATapOrAHoldIsToldOnce()
    {
        // The same two numbers swapped turn a press into a hold. The list is not cleared in
        // between, so a second "pressed" after the hold would show.
        Finger.Tap(onButton, 2, 30);
        Assert.That(told, Is.EqualTo(new[] { "pressed" }));
        Finger.Tap(onButton, 30, 2);
        Assert.That(told, Is.EqualTo(new[] { "pressed", "held" }), "Letting go of what was held is no tap.");
    }

    [Test]
    public void AFingerThatLeftHoldsNothing([Values] bool isCancelled)
    {
        Finger.Hold(onButton, 2);
        Host.Input.Move(0, beside);
        if (isCancelled)
            Host.Input.Cancel(0);
        else
            Host.Input.Release(0, beside);
        // The wait gives a hold that was still being counted the time to come out late.
        Steps(60);
        Assert.That(told, Is.Empty);
    }

    [Test]
    public void ATapOnAButtonThatIsSwitchedOffDoesNotComeOutWhenItReturns()
    {
        // The box goes off inside the click itself. Whatever the node still had to tell must then
        // be dropped, not kept until the box is active again.
        box.Get<HalvikButton>()!.Clicked += () => box.Active = false;
        Finger.Tap(onButton, 2, 5);
        Assert.That(box.Active, Is.False);
        box.Active = true;
        Steps(60);
        Assert.That(told, Is.Empty);
    }

    [Test]
    public void ARowThatGoesWithItsTapIsNotPressed()
    {
        var rows = new List<string>();
        UiDataStorageNodeButton goes = null!;
        // This canvas has order 1 because its row covers the same corner as the setup's button,
        // and the tap has to reach the row.
        var panel = Open<ListData>("rows", data => new Box("Rows screen")
        {
            new Canvas { order = 1 }, new GraphicRaycaster(),
            new Box("Row", Rect.BottomLeft(0, 0, 100, 100)) { new PointerArea(), new HalvikButton().As(out var button), new UiButtonPopulator { buttonData = (UiDataStorageNodeButton)data.rows.element!, button = button }.As(out var row) },
            new UiListPopulator { listData = data.rows, element = row },
        });
        var list = panel.GetPanelData<ListData>()!.rows;
        goes = Manager.CloneListElement<UiDataStorageNodeButton>(panel, list);
        goes.pressedAction += () => rows.Add("pressed");
        Steps(4);
        // Single throws unless exactly one such button exists, so the test also stops if the row
        // was not built or was built twice. The handler removes the row's node while its own click
        // is still being handled.
        Host.Scenes.FindAll<HalvikButton>().Single(one => one.Object.Name == "Row").Clicked += () => Manager.RemoveListElement(panel, list, goes);
        Finger.Tap(onButton, 2, 3);

        Assert.That((goes.Destroyed, rows.Count), Is.EqualTo((true, 0)));
    }

    private sealed class ListData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeButton template = new();
        public readonly UiDataStorageNodeList rows = new();

        /// <summary>
        /// The list needs its template before the builder runs, because the builder reads
        /// rows.element for the row's button.
        /// </summary>
        public ListData() => rows.element = template;
    }

    private sealed class ButtonData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeButton buy = new();
    }
}
