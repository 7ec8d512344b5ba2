/*
 * Plays short sequences of touches and mouse moves against a button inside a draggable list, and
 * compares the events that each of them heard. The set-up builds a fresh page for each test. Input
 * is queued through the helpers, a step of the host delivers it, and the Listener and DragListener
 * keep the resulting stories. Because the stories only grow, each later assertion repeats the
 * whole sequence so far. The order of the words matters as much as their presence.
 */
using System.Numerics;

namespace Tests.Engine.Events;

/// <summary>Stories of fingers on a list with a button in it. The button covers 100 to 200 both ways, the list 0 to 400.</summary>
public class PointerTests : HostTest
{
    /// <summary>
    /// The first is the middle of the button. The second, at 150, 250, lies 50 above the button's
    /// upper edge but still on the list. The third lies outside both.
    /// </summary>
    private static readonly Vector2 on = new(150, 150), off = new(150, 190 + 60), far = new(900, 600);

    private readonly List<string> drags = [];
    private Listener button = null!;
    private DragListener list = null!;
    private Box page = null!;

    /// <summary>
    /// The step at the end gives the page a frame before the first finger comes. No pointer has
    /// touched anything yet, so both stories start out empty.
    /// </summary>
    [SetUp]
    public void PlaceListWithButton()
    {
        drags.Clear();
        button = new Listener();
        list = new DragListener();
        page = Screens.Place(
            Screens.Events(),
            new Box("List", Rect.BottomLeft(0, 0, 400, 400))
            {
                new PointerArea(), list,
                new Box("Button", Rect.BottomLeft(100, 100, 100, 100)) { new PointerArea(), button },
            });
        Steps(1);
    }

    private static InputState Input => Host.Input;

    // One finger; whoever it touches hears of it in the frame that follows.
    private static void Press(Vector2 place) => Show(() => Input.Press(0, place));
    private static void Move(Vector2 place) => Show(() => Input.Move(0, place));
    private static void Release(Vector2 place) => Show(() => Input.Release(0, place));

    /// <summary>
    /// Input only reaches the handlers during a step, so the finger acts first and the frame
    /// follows. Tests that need several inputs in one frame call Input directly and step once.
    /// </summary>
    private static void Show(Action finger)
    {
        finger();
        Steps(1);
    }

    [Test]
    public void AFingerEntersBeforeItPressesAndLeavesAfterItsClick()
    {
        Press(on);
        Assert.That(button.Story, Is.EqualTo("enter, down"));

        // A lifted finger is nowhere any more, so the exit follows in the same frame, after up and
        // click.
        Release(on);
        Assert.That(button.Story, Is.EqualTo("enter, down, up, click, exit"));
    }

    [Test]
    public void AMouseStaysOverTheButtonAfterTheClick()
    {
        Input.PointerMoved(on);
        Steps(1);
        Input.PointerButton(0, true);
        Steps(1);
        Input.PointerButton(0, false);
        // The second step gives a late exit the chance to show itself. Unlike a finger, a mouse
        // still has a place after its button is let go.
        Steps(2);

        Assert.That(button.Story, Is.EqualTo("enter, down, up, click"));
    }

    [Test]
    public void ATapWithinOneFrameIsStillATap()
    {
        Input.Press(0, on);
        // Both inputs fall into one frame, as the helper steps only after the release. The first
        // frame delivers just the press, and the release waits for the next one.
        Release(on);
        Assert.That(button.Story, Is.EqualTo("enter, down"));
        Steps(1);
        Assert.That(button.Story, Is.EqualTo("enter, down, up, click, exit"));
    }

    [Test]
    public void AFingerThatSlidesOffAndBackStillClicks()
    {
        // Without the refusal the list would take this movement as a drag and end the press, as in
        // ScrollingNeverPresses.
        list.refuses = true;
        Press(on);
        Move(off);
        Assert.That(button.Story, Is.EqualTo("enter, down, exit"), "exit comes while the finger is still down");
        Move(on);
        Release(on);

        Assert.That(button.Story, Is.EqualTo("enter, down, exit, enter, up, click, exit"));
    }

    [Test]
    public void AButtonThatGlidesAwayBelowAFingerIsPressedAllTheSame()
    {
        Press(on);
        ((BoxTransform)button.Object.Transform).AnchoredPosition += new Vector2(150, 0);
        // The button now covers 250 to 350 across, so the resting finger is no longer over it and
        // the exit comes without any move of the finger. The release is about 3.6 from the press,
        // near enough to count as a click all the same.
        Steps(3);
        Release(on + new Vector2(3, 2));

        Assert.That(button.Story, Is.EqualTo("enter, down, exit, up, click"));
    }

    [Test]
    public void AReleaseOutsideIsHeardWithoutTheFinger()
    {
        list.refuses = true;
        Press(on);
        // The finger jumps and lifts in one frame. The button hears the exit first, then the up
        // that closes its press, and no click because the finger ended 100 away from where it
        // began.
        Release(off);

        Assert.That(button.Story, Is.EqualTo("enter, down, exit, up"));
    }

    [Test]
    public void ScrollingNeverPresses()
    {
        Press(on);
        // Five units are within the tolerance for a finger at rest, while the twenty that follow
        // are beyond it and start the drag.
        Move(on + new Vector2(0, 5));
        Assert.That(list.Story, Is.Empty, "a trembling finger is no drag");
        Move(on + new Vector2(0, 20));
        // When the list takes over the drag, the button's press is closed at once with exit and
        // up, though the finger is still down and still above the button.
        Assert.That(button.Story, Is.EqualTo("enter, down, exit, up"));
        Move(on);
        Release(on);

        Assert.That(button.Story, Is.EqualTo("enter, down, exit, up"), "no enter and no click until the finger was lifted");
        // The first long move gives both begin and drag, the way back gives the second drag, and
        // the release on the same spot adds only the end.
        Assert.That(list.Story, Is.EqualTo("begin, drag, drag, end"));
    }

    [TestCase(true, TestName = "AListThatRefusesToScrollLeavesTheHeldButtonAlone")]
    [TestCase(false, TestName = "AListDisabledByThePressLeavesTheHeldButtonAlone")]
    public void HeldButton(bool refusing)
    {
        // One flag serves both cases. With true the list stays enabled but refuses; with false it
        // would accept but is disabled. Either way the change happens within the press, before any
        // movement could start a drag.
        button.onNews = news =>
        {
            if (news == "down")
                (list.refuses, list.enabled) = (refusing, refusing);
        };
        Press(on);
        // Thirty units are enough for a drag, yet 180 is still inside the button, so no exit
        // interferes.
        Move(on + new Vector2(30, 0));
        Release(on + new Vector2(30, 0));

        Assert.That(button.Story, Is.EqualTo("enter, down, up, click, exit"));
        Assert.That(list.Story, Is.Empty);
    }

    [Test]
    public void AnElementThatDragsItselfKeepsItsClick()
    {
        var own = new DragListener();
        // The drag now goes to the very object that was pressed, so there is no other owner to
        // take the press away, and click and drag both run to their end.
        button.Object.Add(own);
        Press(on);
        Move(on + new Vector2(30, 0));
        Release(on + new Vector2(30, 0));

        Assert.That(button.Story, Is.EqualTo("enter, down, up, click, exit"));
        Assert.That(own.Story, Is.EqualTo("begin, drag, end"));
    }

    [Test]
    public void AButtonThatWasAwayWhilePressedGetsNoClick()
    {
        Press(on);
        // Going inactive drops the hover and the press without sending exit or up. After the step
        // the button hears a second enter, but the finger's release finds no press to close.
        button.Object.Active = false;
        button.Object.Active = true;
        Steps(1);
        Release(on);

        Assert.That(button.Story, Is.EqualTo("enter, down, enter, exit"), "it meets the finger anew, and no press belongs to it");
    }

    [Test]
    public void AButtonMayDestroyItselfWhilePressed()
    {
        button.onNews = news =>
        {
            // The object vanishes while its own event is being delivered, so the later up, click
            // and exit have nobody to go to.
            if (news == "down")
                button.Object.DestroyNow();
        };
        Press(on);
        Input.Release(0, on);
        Steps(2);

        Assert.That(button.Story, Is.EqualTo("enter, down"));
    }

    [Test]
    public void APressWithoutFocusEndsWithoutAClick()
    {
        Press(on);
        // Losing the focus closes the press with exit and up. The release that comes afterwards
        // must add nothing.
        Host.Focus(false);
        Steps(1);
        Release(on);

        Assert.That(button.Story, Is.EqualTo("enter, down, exit, up"));
    }

    [Test]
    public void AMinimisedWindowLetsGoBeforeTheGameGoesOn()
    {
        Input.PointerMoved(on);
        Input.PointerButton(0, true);
        Steps(1);
        // No step lies between pausing and going on, so the press has to be let go by the pause
        // itself or be remembered until the next frame.
        Host.Pause(true);
        Host.Pause(false);
        Steps(1);

        // Only the beginning is fixed, because the mouse still rests over the button and may enter
        // it again.
        Assert.That(button.Story, Does.StartWith("enter, down, exit, up").And.Not.Contain("click"));
    }

    [Test]
    public void TwoFingersAreTwoPointers()
    {
        var other = new Listener();
        page.Add(new Box("Other", Rect.BottomLeft(600, 100, 100, 100)) { new PointerArea(), other });
        Input.Press(0, on);
        Input.Press(1, new Vector2(650, 150));
        Steps(1);
        // Only finger 0 is lifted. The other button must keep its press until finger 1 is released
        // on it.
        Release(on);
        Assert.That(button.Story, Does.Contain("click"));
        Assert.That(other.Story, Is.EqualTo("enter, down"));
        Input.Release(1, new Vector2(650, 150));
        Steps(1);
        Assert.That(other.Story, Is.EqualTo("enter, down, up, click, exit"));
    }

    [Test]
    public void FingersThatChangePlacesClickNothing()
    {
        var other = new Listener();
        page.Add(new Box("Other", Rect.BottomLeft(600, 100, 100, 100)) { new PointerArea(), other });
        list.refuses = true;
        var there = new Vector2(650, 150);
        Input.Press(0, on);
        Input.Press(1, there);
        Steps(1);
        // Both fingers swap places in one frame, so each button is released under a finger that
        // did not press it. Comparing only places, and not pointer ids, would wrongly give two
        // clicks.
        Input.Move(0, there);
        Input.Move(1, on);
        Steps(1);
        Input.Release(0, there);
        Input.Release(1, on);
        Steps(1);

        Assert.That(button.Heard.Concat(other.Heard), Has.None.EqualTo("click"));
        // The up belongs to finger 0, which pressed the button, and must not be doubled by finger
        // 1 lifting above it.
        Assert.That(button.Heard.Count(news => news == "up"), Is.EqualTo(1));
    }

    [Test]
    public void EveryHandlerOnTheObjectHearsEachEventAlsoWhenOneThrows()
    {
        var second = new Listener();
        button.Object.Add(second);
        button.onNews = news =>
        {
            if (news == "down")
                throw new InvalidOperationException("oops");
        };
        Press(on);
        Release(on);

        Assert.That(second.Story, Is.EqualTo("enter, down, up, click, exit"));
        // The exception goes to the fault list instead of ending the event. Taking it here also
        // proves that it was reported once.
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void AHandlerMayRemoveItselfAndOthersWhileTheyListen()
    {
        var second = new Listener();
        button.Object.Add(second);
        button.onNews = news =>
        {
            // Only this component goes, not its object, so the second listener must neither be
            // skipped nor lose the rest of the press.
            if (news == "down")
                button.DestroyNow();
        };
        Press(on);
        Release(on);

        Assert.That(second.Story, Is.EqualTo("enter, down, up, click, exit"));
    }

    [Test]
    public void ADisabledRayCasterBlocksTheInput()
    {
        page.Get<CanvasRayCaster>()!.enabled = false;
        Press(on);
        Assert.That(button.Story, Is.Empty);
        Assert.That(Host.Events.IsOverInterface(0), Is.False);
    }

    /// <summary>
    /// Each row holds a name, a maker for the cover and whether the button still hears the press.
    /// The covers are made by functions, so that each is built inside its running test and not when
    /// the cases are collected.
    /// </summary>
    private static readonly object[] covers =
    [
        new object[] { "a plate", new Func<SceneObject>(() => new Box("Cover") { new PointerArea() }), false },
        new object[] { "a faded plate", new Func<SceneObject>(() => new Box("Cover") { new CanvasGroup { alpha = 0 }, new PointerArea() }), false },
        new object[] { "a plate that lets pointers through", new Func<SceneObject>(() => new Box("Cover") { new CanvasGroup { blocksPointers = false }, new PointerArea() }), true },
        new object[] { "a plate cut by a mask", new Func<SceneObject>(() => new Box("Window", Rect.TopRight(0, 0, 50, 50)) { new BoxMask(), new Box("Cover", Rect.Centre(4000, 4000)) { new PointerArea() } }), true },
        new object[] { "a canvas that is switched off", new Func<SceneObject>(() => new Box("Cover") { new Canvas { enabled = false }, new PointerArea() }), true },
        new object[] { "a canvas below", new Func<SceneObject>(() => new Box("Cover") { new Canvas { ownOrder = true, order = -1 }, new PointerArea() }), true },
    ];

    [TestCaseSource(nameof(covers))]
    public void WhoeverCoversTheButtonGetsThePress(string name, Func<SceneObject> cover, bool buttonHears)
    {
        page.Add(cover());
        // The question is put before the press and must give the same answer as the press itself,
        // without any handler hearing of it.
        Assert.That(Host.Events.WouldPress(on) == button.Object, Is.EqualTo(buttonHears), name);
        Assert.That(button.Story, Is.Empty, "asking sends nothing");

        Press(on);
        Assert.That(button.Story, Is.EqualTo(buttonHears ? "enter, down" : ""), name);
    }

    [Test]
    public void GameCodeLearnsInItsFrameWhetherATouchBelongsToTheWorld()
    {
        Input.Press(0, on);
        Input.Press(1, far);
        Steps(1);
        Assert.That((Host.Events.IsOverInterface(0), Host.Events.IsOverInterface(1)), Is.EqualTo((true, false)));
        Release(on);
        // The release keeps its touch alive for the frame in which it is delivered, so game code
        // can still tell whose it was. One step later the answer is gone.
        Assert.That(Host.Events.IsOverInterface(0), Is.True, "still in the frame of the release");
        Steps(1);
        Assert.That(Host.Events.IsOverInterface(0), Is.False);
    }

    [Test]
    public void AnotherEventSystemWaitsAndVanishesWithoutATrace()
    {
        // With two event systems present the words must not double, and removing the waiting one
        // in mid-press must not break the press.
        var second = Screens.Events();
        Host.Scenes.Active.Place(second);
        Press(on);
        second.DestroyNow();
        Release(on);

        Assert.That(button.Story, Is.EqualTo("enter, down, up, click, exit"));
    }

    [Test]
    public void AModuleOfTheGameHearsOfTouchesBeforeTheButtons()
    {
        var module = new EarlyModule { button = button };
        page.ChildNamed("Events")!.Add(module);
        // The ordinary module has to go, since both would otherwise handle the same touch.
        page.ChildNamed("Events")!.Get<PointerModule>()!.DestroyNow();
        Press(on);

        Assert.That(module.Seen, Is.EqualTo("Began on Button, which has heard 0"));
        Assert.That(button.Story, Is.EqualTo("enter, down"));
    }

    /// <summary>
    /// Looks at the touches before the base class sends their events, which is why the button has
    /// heard 0 at that moment. Each touch must be over something, as its name is read without a
    /// check.
    /// </summary>
    private sealed class EarlyModule : PointerModule
    {
        [NotStored] public Listener button = null!;
        public string Seen { get; private set; } = "";

        public override void Process()
        {
            foreach (var touch in Host.Input.Touches)
                Seen += $"{touch.Phase} on {PointerOf(touch).Over!.Name}, which has heard {button.Heard.Count}";
            base.Process();
        }
    }
}
