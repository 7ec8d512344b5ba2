/*
 * Walks through the named screens of the menus scene with plenty of money and checks their
 * buttons, their texts and their layout. Open is the common way in: it goes home, refills the
 * money, opens the screen and waits until it has settled. Reachable tells which buttons a finger
 * could really hit, and StillPlaces records where resting boxes stand, so that two records can be
 * compared after the window has turned. StartRich fixes the clock before the game starts, since
 * the date decides what is on offer.
 */
using System.Numerics;
using Content;
using Game;
using Halvik.Ui;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Menus;

/// <summary>All menus and popups of the game with a rich save, one after the other.</summary>
public class EveryMenuTests : LineTest
{
    /// <summary>Frames for waiting.</summary>
    private const double Coarse = .08;

    private static readonly Vector2 wide = new(1280, 720), tall = new(540, 960);

    /// <summary>The other two ask outside services that the game ships without.</summary>
    private static readonly IEnumerable<string> screens = MenusScene.Names.Except(["menus-survey", "menus-review"]);

    [SetUp]
    public void StartRich()
    {
        // A Thursday without any sale.
        Host.Clock.Wall = new DateTime(2026, 6, 4, 12, 0, 0, DateTimeKind.Utc);
        Host.Drawing.ScreenSize = wide;
        SampleBook.Register(static _ => { });
        StartGame(scene: "menus");
        PlayFor(1);
    }

    /// <summary>Each is pressed as by a finger. What several screens share is pressed once.</summary>
    [Test]
    public void EveryButtonIsHeard()
    {
        var pressed = new HashSet<string>();
        var silent = new List<string>();
        var heard = 0;
        // Only clips with these two beginnings count as an answer to a press, so other sounds of
        // the game can't make a silent button pass.
        Host.Audio.HasStarted += sound => heard += sound.Clip.Name.StartsWith("ui-") || sound.Clip.Name.StartsWith("stinger-") ? 1 : 0;
        foreach (var screen in screens)
        {
            Open(screen);
            // Looked up anew after each tap. The path is remembered before the tap, so the loop
            // ends once a screen offers nothing new, and a button with the same path on a later
            // screen is skipped.
            while (Reachable().Find(button => !pressed.Contains(button.Object.Path)).Live is { } button)
            {
                var path = button.Object.Path;
                pressed.Add(path);
                heard = 0;
                Finger.Tap(button, down: 2);
                PlayFor(.4, Coarse);
                if (heard == 0)
                    silent.Add($"{screen}: {path}");
                // The tap may have led anywhere, so the screen is opened afresh before the next
                // button is sought.
                Open(screen);
            }
        }
        // Guards against a run that passes because hardly any button could be reached.
        Assert.That(pressed, Has.Count.GreaterThan(90));
        Assert.That(silent, Is.Empty, string.Join('\n', silent));
    }

    [Test]
    public void EverythingStandsRightAfterTwoChangesOfTheWindow([Values("de", "ja")] string language)
    {
        Base.SetLanguage(language);
        var problems = new List<string>();
        foreach (var screen in screens)
        {
            // Both directions are needed: a layout may recover when opened wide and still go wrong
            // when opened tall.
            foreach (var (first, second) in new[] { (wide, tall), (tall, wide) })
            {
                Turn(first);
                Open(screen);
                var before = StillPlaces();
                Read(screen);
                Turn(second);
                Read(screen);
                Turn(first);
                var after = StillPlaces();
                // Compares only boxes found in both records; what vanished or moves by itself is
                // left out.
                problems.AddRange(before.Where(one => after.TryGetValue(one.Key, out var place) && IsFar(place, one.Value))
                    .Select(one => $"{screen} opened at {first.X}: {one.Key.Object.Path} stood at {Tell(one.Value)}, now at {Tell(after[one.Key])}"));
            }
        }
        Assert.That(problems, Is.Empty, string.Join('\n', problems.Distinct()));

        static string Tell(RectArea area) => $"{area.X:0} {area.Y:0} {area.Width:0}x{area.Height:0}";

        void Read(string screen)
        {
            // Reads the texts of an open menu only. A screen that shows just a popup is checked
            // for its places, not here.
            if (Base.GameMenuController!.CurrentMenu.Live is { } menu)
                problems.AddRange(TextCheck.Problems($"{screen} at {Host.Drawing.ScreenSize.X}", menu.Object));
        }
    }

    [Test]
    public void TheArrowsBringRowsBackAlsoWhenTheWindowTurnsMeanwhile()
    {
        Base.OpenPanel(AreaId.Area_Excercise);
        PlayFor(1);
        var menu = (BuildingMenu)Base.GameMenuController!.CurrentMenu!;
        var before = Rows();
        menu.ScrollRight();
        Turn(tall);
        menu.ScrollRight();
        // Only four steps pass before the window turns again, so that the second scroll may still
        // be on its way.
        Steps(4);
        Turn(wide);
        Assert.That(Rows(), Is.EqualTo(before));
        menu.ScrollLeft();
        PlayFor(1);
        Assert.That(Rows(), Is.EqualTo(before));

        RectArea[] Rows() => [.. menu.Cells.Select(cell => cell.OnScreen())];
    }

    private void Open(string screen)
    {
        // The money is set after going home and before opening, so purchases made by earlier
        // presses don't change what the next screen can afford.
        GoHome();
        (Base.DebugMoney, Base.DebugHardMoney) = (1e12, 1280);
        MenusScene.Open(screen, Base);
        // Some go on by themselves after a second.
        PlayFor(1.4, Coarse);
    }

    /// <summary>Away from whatever is open, until the settings' wheel can be pressed again.</summary>
    private void GoHome()
    {
        Base.CloseAllMenus();
        PlayFor(.5, Coarse);
        for (var tries = 0; tries < 8; tries++)
        {
            // Taken before Escape is pressed; the tap further down uses this same list. The first
            // two tries press Escape alone, and from the third on the last button in the list is
            // tapped too.
            var reached = Reachable();
            if (!Base.IapVisible && !Base.DisplayingMenu && Base.GameMenuController!.MenuFullyClosed && reached.Exists(static button => button.Object.Name == "Button gear"))
                return;
            Finger.Escape(after: 1);
            PlayFor(.6, Coarse);
            // What Escape leaves open thanks for a purchase, or wants an answer.
            if (tries > 1 && reached.Count > 0)
                Finger.Tap(reached[^1], down: 2);
            PlayFor(.6, Coarse);
        }
    }

    private static void Turn(Vector2 size)
    {
        Host.Drawing.ScreenSize = size;
        PlayFor(1, Coarse);
    }

    /// <summary>
    /// A button counts only if a press on its centre would reach its own object, which leaves out
    /// those covered by a popup or pushed off the screen.
    /// </summary>
    private static List<PressButton> Reachable() => Host.Scenes.FindAll<PressButton>().FindAll(static button =>
        button.ActiveAndEnabled && button.IsInteractable && button.Transform.Live is BoxTransform box && Host.Events.WouldPress(box.OnScreen().Centre) == button.Object);

    /// <summary>Of everything on the screen that doesn't move by itself, counted from the box around it. Lists may have been scrolled.</summary>
    private static Dictionary<BoxTransform, RectArea> StillPlaces()
    {
        // The content box of a scroll view shifts when scrolled, so it gets no entry itself. The
        // boxes inside it do, as they are measured from their parent.
        var scrolled = Host.Scenes.FindAll<ScrollView>().ConvertAll(static view => view.content.Live?.BoxTransform);
        var places = new Dictionary<BoxTransform, RectArea>();
        foreach (var graphic in Host.Scenes.FindAll<Graphic>())
        {
            // Leaves out what is switched off, sprite bursts, what is nearly transparent, and
            // whatever has no canvas or one that stands in the world.
            if (!graphic.ActiveAndEnabled || graphic.Live is SpriteBurst || CanvasGroup.AlphaOf(graphic.Object) < .1f || Canvas.Of(graphic.Object).Live is not { mode: not CanvasMode.World })
                continue;
            // Climbs from each graphic through its parents, and stops at one already recorded,
            // since that one's parents were visited then. A box without a parent box has nothing
            // to be measured from.
            for (var box = graphic.Transform as BoxTransform; box.Live?.ParentBox.Live is not null && !places.ContainsKey(box!); box = box!.ParentBox)
            {
                if (!scrolled.Contains(box!))
                    places[box!] = PlaceOf(box!);
            }
        }
        // Looks three times, .13 apart, and drops each box that has gone or moved by more than .1
        // from its first place.
        for (var look = 0; look < 3; look++)
        {
            PlayFor(.13);
            foreach (var (box, place) in places.ToArray())
            {
                if (box.Live is null || IsFar(PlaceOf(box), place, .1f))
                    places.Remove(box);
            }
        }
        return places;
    }

    private static RectArea PlaceOf(BoxTransform box)
    {
        // Measured from the parent, so a shifted panel is reported once and not again for each
        // child: a box at X 130 in a parent at X 100 gives 30.
        var (area, around) = (box.OnScreen(), box.ParentBox!.OnScreen());
        return new(area.X - around.X, area.Y - around.Y, area.Width, area.Height);
    }

    /// <summary>
    /// Width and height are added up: 1 off in each makes 2, which is over the usual 1.5 although
    /// neither is alone.
    /// </summary>
    private static bool IsFar(RectArea one, RectArea other, float limit = 1.5f) =>
        Vector2.Distance(one.Centre, other.Centre) > limit || Math.Abs(one.Width - other.Width) + Math.Abs(one.Height - other.Height) > limit;
}
