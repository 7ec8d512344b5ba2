/*
 * Tests the debug interface, in which a tree of elements is rendered anew with each draw and
 * appears as boxes on a pad. The setup places the pad in a canvas, and each drawing goes through
 * the skin's Draw, which makes the pad the target while its callback runs. The tests click the
 * resulting boxes or measure them against the areas that were asked for. Positions on the pad run
 * downwards as negative Y, which is why the tests turn the sign around.
 */
using Halvik.Gui;
using Halvik.Helper;

namespace Tests.Framework.Ui.Gui;

public class GuiTests : HostTest
{
    private DebugPad pad = null!;

    [SetUp]
    public void Open()
    {
        Host.Scenes.Active.Place(new Box("Canvas") { new Canvas(), new CanvasRayCaster(), new Box("Pad", Rect.Fill()) { new DebugPad().As(out pad) } });
        Steps(1);
    }

    [Test]
    public void ElementsStandInTheirOrderAndAnswer()
    {
        var told = new List<string>();
        var board = new GuiElementVerticalGroup(new GuiFormat(null, null, 2, 3, 2, 3), () => told.Add("changed"));
        GuiElementLabel.Create(board, "Lamps");
        var row = GuiElementHorizontalGroup.Create(board);
        GuiElementButton.Create(row, new GuiFormat("Reset", null, 0, 0, 0, 0, GuiAlignment.FixedWidth(80)), () => told.Add("reset"));
        GuiElementButton.Create(row, "Nothing", null);
        GuiElementSpacing.CreateDefault(board);
        var toggle = GuiElementToggle.Create(board, "Nodes", false, value => told.Add($"nodes {value}"));

        // The area starts at 10 and the group's format adds 3 on each side, so elements start at
        // 13 and are 200 - 6 = 194 wide. In the row the fixed 80 comes first; the next button
        // starts at 93 and gets the remaining 114.
        var bounds = board.CalculateBounds(new GuiPositioning(new(10, 20, 200, 500)));
        Draw();
        // Spacing makes no box, so four remain. They are read once and clicked again after later
        // draws, so the pad has to keep the same boxes.
        var boxes = pad.Object.Children.Select(child => child.Transform).Cast<BoxTransform>().ToList();

        Assert.That(boxes.Select(box => box.AnchoredPosition.X), Is.EqualTo(new[] { 13f, 13, 93, 13 }), "none is moved by its neighbours");
        Assert.That(boxes.Select(box => -box.AnchoredPosition.Y), Is.Ordered);
        Assert.That(boxes.Select(box => box.Width), Is.EqualTo(new[] { 194f, 80, 114, 194 }).Within(.01f));
        Assert.That(-boxes[^1].AnchoredPosition.Y + boxes[^1].Height, Is.LessThanOrEqualTo(bounds.Y + bounds.Height));

        foreach (var box in boxes)
            box.Object.Get<PressButton>()!.Click();
        // The second draw shows that a click is used up by the first: nothing may be told twice,
        // and the group reports its change once, after its children.
        Draw();
        Draw();
        // Lists compare by reference inside a tuple, so the comparison is spelled out.
        Assert.That((toggle.value, told), Is.EqualTo((true, new List<string> { "reset", "nodes True", "changed" })).Using<(bool, List<string>)>((a, b) => a.Item1 == b.Item1 && a.Item2.SequenceEqual(b.Item2)));

        toggle.enabled = false;
        Draw();
        boxes[^1].Object.Get<PressButton>()!.Click();
        Draw();
        Assert.That(toggle.value, Is.True);

        void Draw() => GuiSkin.current.Draw(pad, () => board.Render(default));
    }

    [Test]
    public void IndentsAndBoundsCount()
    {
        var place = new GuiPositioning(new(0, 0, 100, 100)) { indentLevel = 2 };
        // A level is set, not added: going from 2 to 1 leaves one indent of 10, which is taken
        // from the width as well.
        place.indentLevel = 1;
        Assert.That(place.position, Is.EqualTo(new RectArea(10, 0, 90, 100)));
        place.Reset();
        Assert.That((place.position, place.indentLevel), Is.EqualTo((place.initialPosition, 0)));

        // Widths are held between 10 and 50. Both heights are 0, which means no limit, so 80 stays
        // 80.
        var bounds = new GuiAlignment(new(10, 0), new(50, 0));
        Assert.That(new[] { 5f, 20, 80 }.Select(bounds.CalculateWidth), Is.EqualTo(new[] { 10f, 20, 50 }));
        Assert.That(bounds.CalculateHeight(80), Is.EqualTo(80));
    }

    [Test]
    public void AMessageStandsAboveItsObject()
    {
        Host.Drawing.ScreenSize = new(800, 600);
        Host.Scenes.Active.Place(new SceneObject("Camera") { new Camera { size = 10 } }).Tag = Camera.MainTag;
        Steps(1);

        GuiSkin.current.Draw(pad, () => GuiHelper.RenderGuiMessageAboveObject("Cork", default));
        var box = (BoxTransform)pad.Object.Children[0].Transform;
        var screen = ((BoxTransform)pad.Transform).Size;

        // The default position lies in the middle of the camera's view. The message is centred
        // over it and its lower edge, position plus height, touches it.
        Assert.That(box.AnchoredPosition.X + box.Width / 2, Is.EqualTo(screen.X / 2).Within(.1f));
        Assert.That(-box.AnchoredPosition.Y + box.Height, Is.EqualTo(screen.Y / 2).Within(.1f));
        // Outside Draw there is no pad to write on, so rendering has to throw.
        Assert.That(() => GuiHelper.RenderGuiFullscreenMessage("Nowhere"), Throws.InvalidOperationException);
    }
}
