/*
 * Checks the controls by playing input to them: fingers, the wheel, keys and typed text. Plate
 * builds a touchable square to hold a control, Screens places it together with the event handling,
 * and the tests read the control's state or the news it sent. Input given through Input is handled
 * in the next step, so a Steps call has to stand between input and check.
 */
using System.Numerics;

namespace Tests.Engine.Ui;

public class ControlTests : HostTest
{
    /// <summary>
    /// The first point is the middle of the plate, which covers 100 to 200 both ways; the second
    /// lies outside it.
    /// </summary>
    private static readonly Vector2 on = new(150, 150), off = new(900, 600);

    private static InputState Input => Host.Input;

    private static Box Plate(params Component[] parts)
    {
        var box = new Box("Plate", Rect.BottomLeft(100, 100, 100, 100)) { new PointerArea() };
        foreach (var part in parts)
            box.Add(part);
        return box;
    }

    [Test]
    public void ButtonsTellTheirStateAndAnswerClicksInOrder()
    {
        var button = new PressButton();
        var story = new List<string>();
        button.StateHasChanged += (state, _) => story.Add(state.ToString());
        Action second = () => story.Add("second");
        button.Clicked += () =>
        {
            story.Add("first");
            // Taking a listener away during a click must not rob it of that same click, so second
            // still appears once in the story.
            button.Clicked -= second;
        };
        button.Clicked += second;
        Screens.Place(Screens.Events(), Plate(button));

        Finger.Tap(on);
        button.interactable = false;
        // This tap must add nothing: the story ends with Disabled.
        Finger.Tap(on);

        Assert.That(string.Join(", ", story), Is.EqualTo("Normal, Highlighted, Pressed, Highlighted, first, second, Normal, Disabled"));
    }

    [Test]
    public void AGroupAboveSwitchesItsButtonsOff()
    {
        var clicks = 0;
        var button = new PressButton();
        button.Clicked += () => clicks++;
        Screens.Place(Screens.Events(), new Box("Page") { new CanvasGroup { interactable = false }.As(out var group), Plate(button) });
        Finger.Tap(on);
        // The button's own switch is still on; the group above it is what disables it.
        Assert.That((clicks, button.State), Is.EqualTo((0, ControlState.Disabled)));
        group.interactable = true;
        Finger.Tap(on);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [Test]
    public void AButtonSwitchedOffWhileHeldLetsGo()
    {
        var button = new PressButton();
        var plate = Plate(button);
        Screens.Place(Screens.Events(), plate);
        Finger.Hold(on);
        // Off and on again without a step between, so the press must be dropped by the switch
        // itself and not by a later frame.
        plate.Active = false;
        plate.Active = true;

        Assert.That(button.IsPressed, Is.False);
    }

    [Test]
    public void AHeldButtonKeepsItsFingerWhileAnotherComesAndGoes()
    {
        var button = new PressButton();
        Screens.Place(Screens.Events(), Plate(button));
        Input.Press(0, on);
        Input.Press(1, on);
        Steps(1);
        // The second finger came down on the same button, but the press belongs to finger 0 and
        // must outlast it.
        Input.Release(1, on);
        Steps(2);

        Assert.That(button.State, Is.EqualTo(ControlState.Pressed));
    }

    [Test]
    public void ACarouselStaysWithTheFingerThatTurnsIt()
    {
        var ring = new Carousel { step = 200 };
        Screens.Place(Screens.Events(), new Box("Ring", Rect.BottomLeft(0, 0, 600, 200)) { new PointerArea(), ring, new Box("A"), new Box("B"), new Box("C") });
        Input.Press(0, new(300, 100));
        Input.Press(1, new(100, 100));
        Steps(1);
        Input.Move(0, new(250, 100));
        // The second finger moves against the first. If it counted too, the two moves would cancel
        // out.
        Input.Move(1, new(150, 100));
        Steps(1);
        Input.Release(1, new(150, 100));
        Steps(1);
        Input.Move(0, new(60, 100));
        Steps(1);

        // Finger 0 went from 300 to 60. These 240 are a little more than one step of 200, so the
        // ring settles on entry 1.
        Assert.That(ring.Centre, Is.EqualTo(1));
    }

    [Test]
    public void OfAGroupOneToggleIsOn()
    {
        var group = new ToggleGroup();
        Toggle first = new() { group = group, isOn = true }, second = new() { group = group };
        Screens.Place(new Box("Group") { group, new Box("First") { first }, new Box("Second") { second } });
        second.isOn = true;
        Assert.That((first.isOn, second.isOn), Is.EqualTo((false, true)));
        // Refused, since the group would be left with no toggle on.
        second.isOn = false;
        Assert.That(second.isOn, Is.True, "one of them stays on");
    }

    [Test]
    public void ASliderFollowsTheFingerAndTellsOnlyRealChanges()
    {
        var slider = new Slider { maximum = 10, wholeNumbers = true };
        var told = new List<float>();
        slider.Changed += told.Add;
        Screens.Place(Screens.Events(), Plate(slider));
        Finger.Hold(new Vector2(150, 150));
        // On a plate 100 wide with a maximum of 10 this is 5.2, which rounds to the 5 already
        // told, so nothing is sent.
        Input.Move(0, new Vector2(152, 150));
        Steps(1);
        // Far beyond the right end, so the value is held at 10. Setting 10 again below is no
        // change either.
        Input.Move(0, new Vector2(400, 150));
        Steps(1);
        slider.value = 10;

        Assert.That(told, Is.EqualTo(new[] { 5f, 10f }));
    }

    [Test]
    public void AThrownListGlidesAndSpringsBackFromItsEnd()
    {
        var content = new Box("Content", Rect.Top(1000));
        var list = new ScrollView { content = content };
        Screens.Place(Screens.Events(), new Box("List", Rect.BottomLeft(0, 0, 300, 300)) { new PointerArea(), list, content });
        Steps(1);
        // A position of 1 is the top of the list.
        Assert.That(list.VerticalPosition, Is.EqualTo(1));

        Finger.Hold(on);
        // Pulls the content down in steps of 25 although it already stands at its top, so it goes
        // past its end.
        for (var y = 150; y >= 50; y -= 25)
        {
            Input.Move(0, new Vector2(150, y));
            Steps(1);
        }
        Assert.That(list.VerticalPosition, Is.GreaterThan(1), "pulled beyond its end");
        Finger.Lift(new Vector2(150, 50), 60);
        Assert.That(list.VerticalPosition, Is.EqualTo(1).Within(.001));

        Input.PointerMoved(on);
        Input.TurnWheel(-1);
        Steps(1);
        // One notch of the wheel towards the user moves the content up by 80.
        Assert.That(content.BoxTransform.AnchoredPosition.Y, Is.EqualTo(80).Within(.01));
        // A frame without length would break a speed reckoned as way by time, so the position is
        // checked for NaN and infinity.
        Host.Step(0);
        Assert.That(float.IsFinite(list.VerticalPosition), Is.True);
    }

    private sealed class Row : Component, IListRow
    {
        public int Index { get; private set; } = -1;
        /// <summary>
        /// For 101 the exception comes before the assignment, so Index keeps what it had.
        /// </summary>
        public void ScrollCellIndex(int index) => Index = index == 101 ? throw new InvalidOperationException("no such entry") : index;
        public void CellCleared() => Index = -1;
    }

    [Test]
    public void ALongListHasRowsOnlyForWhatIsSeen()
    {
        var content = new Box("Content", Rect.Top(10));
        var list = new RecyclingList { content = content, template = new Box("Row", Rect.Top(90)) { new Row() }, step = 100, totalCount = 200 };
        Screens.Place(Screens.Events(), new Box("List", Rect.BottomLeft(0, 0, 300, 300)) { new PointerArea(), list, content });
        Steps(1);
        // A height of 300 with a step of 100 has room for three rows.
        Assert.That(list.Shown.Select(shown => shown.Row.Get<Row>()!.Index), Is.EquivalentTo(new[] { 0, 1, 2 }));

        list.ScrollTo(100);
        Steps(1);
        // The -1 shows that the reused row was cleared before it got its new index; otherwise it
        // would still show its old entry.
        Assert.That(list.Shown.Select(shown => shown.Row.Get<Row>()!.Index), Is.EquivalentTo(new[] { 100, -1, 102 }), "one that throws doesn't keep the others from showing");
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
        Assert.That(content.ChildCount(), Is.EqualTo(3), "the rows are used again");

        list.step = 50;
        Steps(1);
        // At half the step six rows fit, and row 100 now starts at 100 * 50 = 5000 below the top.
        Assert.That(list.Shown.Select(shown => (shown.Index, Top(shown.Row))), Is.EquivalentTo(Enumerable.Range(100, 6).Select(index => (index, index * 50f))), "rows of another size move up");

        list.Clear();
        Steps(1);
        Assert.That(list.Shown, Is.Empty);

        // Offsets grow upwards from the top edge, so the sign is turned to get the distance
        // downwards.
        static float Top(SceneObject row) => -((BoxTransform)row.Transform).OffsetMaximum.Y;
    }

    [Test]
    public void ATextFieldTakesWhatFitsAndGivesTheKeysBack()
    {
        var label = new Label { size = 20 };
        var field = new TextField { label = label, characterLimit = 4, content = TextContent.WholeNumber };
        var ended = new List<string>();
        field.Ended += ended.Add;
        var plate = Plate(field);
        plate.Add(new Box("Text") { label });
        Screens.Place(Screens.Events(), plate);

        Finger.Tap(on);
        Input.Type("12x");
        Input.Key(InputKey.A, down: true);
        Steps(1);
        // The x is no digit and is left out. The A key counts as not pressed for the rest of the
        // game while the field has the keys.
        Assert.That((field.text, Input.WentDown(InputKey.A)), Is.EqualTo(("12", false)));
        Input.Type("34567");
        Steps(1);
        // The limit of 4 has cut the text to 1234, so one letter less gives 123.
        Input.Key(InputKey.Backspace, down: true);
        Steps(1);
        Assert.That(label.text, Is.EqualTo("123"));

        Finger.Tap(off);
        Assert.That(ended, Is.EqualTo(new[] { "123" }));
        // Tapping elsewhere ends the typing and must let go of the keyboard.
        Assert.That(Input.TypingIn, Is.Null);
    }

    [Test]
    public void ALongPasteIsReadOnceAndNotForEachLetter()
    {
        var label = new Label();
        var field = new TextField { label = label };
        var plate = Plate(field);
        plate.Add(new Box("Text") { label });
        Screens.Place(Screens.Events(), plate);
        var before = GC.GetAllocatedBytesForCurrentThread();

        field.Insert(new string('a', 60_000));

        Assert.That(field.text, Has.Length.EqualTo(60_000));
        // The shift by 20 turns bytes into megabytes. Building the text anew for each letter would
        // take about 60,000² / 2 characters of two bytes, some 3,600 megabytes.
        Assert.That((GC.GetAllocatedBytesForCurrentThread() - before) >> 20, Is.LessThan(100), "Megabytes");
    }

    [Test]
    public void ATextFieldNeverHalvesALetter()
    {
        var label = new Label();
        var field = new TextField { label = label, characterLimit = 4 };
        var plate = Plate(field);
        plate.Add(new Box("Text") { label });
        Screens.Place(Screens.Events(), plate);
        Finger.Tap(on);

        Input.Type("a😀b😀");
        Steps(1);
        // The face takes two chars, so a, face and b fill the limit of 4. The second face has no
        // room and is dropped whole.
        Assert.That(field.text, Is.EqualTo("a😀b"));

        Input.Key(InputKey.Left, down: true);
        Steps(1);
        // The cursor stands between the face and b, and one press must remove both chars of the
        // face.
        Input.Key(InputKey.Backspace, down: true);
        Steps(1);
        Assert.That(field.text, Is.EqualTo("ab"));
    }

    [Test]
    public void ADropdownOffersItsEntriesAndTellsTheChoice()
    {
        var caption = new Label();
        var list = new Box("List", Rect.BottomLeft(300, 100, 100, 200)) { new VerticalGroup() };
        var dropdown = new Dropdown { caption = caption, list = list, options = ["Sun", "Rain"], template = new Box("Entry", Rect.Top(100)) { new PointerArea(), new Label(), new PressButton() } };
        var plate = Plate(dropdown);
        plate.Add(new Box("Caption") { caption });
        Screens.Place(Screens.Events(), plate, list);

        Finger.Tap(on);
        // Gives the opened list a step to lay out its entries before they are tapped.
        Steps(1);
        // The list covers y from 100 to 300 with entries 100 high, filled from the top: Sun is
        // above 200, and this point lies on Rain.
        Finger.Tap(new Vector2(350, 150));

        Assert.That((dropdown.value, caption.text, dropdown.IsOpen), Is.EqualTo((1, "Rain", false)));
    }

    [Test]
    public void AnEntrySheetAlwaysComesToAnEnd()
    {
        var first = EntrySheet.Ask(new EntryQuestion("Bay"));
        // There is one sheet at a time: a new question cancels the one still open, so whoever
        // waits for the first gets an answer.
        var second = EntrySheet.Ask(new EntryQuestion());
        second.Text = "Camp";
        second.Finish();

        Assert.That((first.State, second.State, second.Text), Is.EqualTo((EntryState.Cancelled, EntryState.Done, "Camp")));
    }
}

internal static class Counting
{
    public static int ChildCount(this SceneObject thing) => thing.Children.Count;
}
