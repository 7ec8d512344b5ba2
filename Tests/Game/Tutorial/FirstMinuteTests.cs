/*
 * Plays the first lessons from start to end with simulated players: quick, slow, fidgeting,
 * straying into other menus or quitting halfway. Begin sets the screen and starts the game with
 * lessons, Learn lets a Pupil act frame by frame until the lessons stop or a given step is
 * reached, and AssertFree checks that nothing holds the player afterwards. Other tests look at the
 * arrows, the closing cross, the waving recruits, and the texts and places that the steps refer
 * to.
 */
using System.Numerics;
using Content;
using Game;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Tutorial;

/// <summary>The lessons over the real base, with players of all kinds. Whatever they do, they end up free.</summary>
public class FirstMinuteTests : LineTest
{
    private static readonly Vector2 wide = new(1280, 720), tall = new(540, 960);

    private TutorialController Lessons => Base.TutorialController!;
    private TutorialPhase First => Lessons.Phases[0];

    private void Begin(Vector2 screen)
    {
        // The size is set before the game starts, so the base is laid out for this screen from its
        // first frame.
        Host.Drawing.ScreenSize = screen;
        StartGame(withLessons: true);
    }

    /// <summary>
    /// Returns the game seconds that passed. With no condition given, the null result of until
    /// differs from true, so the loop runs for as long as a lesson is active. If none is active at
    /// the start, it returns 0 without a step.
    /// </summary>
    private double Learn(Pupil pupil, double longest = 1500, Func<bool>? until = null)
    {
        var passed = 0.0;
        while (TutorialController.active && until?.Invoke() != true)
        {
            // The pupil acts before the frame, so the step that follows already handles his input.
            pupil.Act(Frame);
            Host.Step(Frame);
            passed += Frame;
            // A lesson that never ends would hang the run, so it fails here and names the phase
            // and step where it stuck.
            if (passed > longest)
                Assert.Fail($"Still in '{Lessons.CurrentPhase.Live?.name}/{Lessons.CurrentPhase.Live?.CurrentState.Live?.id}' after {passed:0} s.\n{Tell()}");
        }
        // A finger still down would go on pressing in whatever the test does next.
        pupil.LetGo();
        return passed;
    }

    /// <summary>
    /// One second is played first, so that closing movements can finish. The checks are grouped, so
    /// a failure lists everything that is still in the way.
    /// </summary>
    private void AssertFree()
    {
        PlayFor(1);
        Assert.Multiple(() =>
        {
            Assert.That(First.Complete, "the lesson counts as given");
            Assert.That(Base.InputEnabled && Base.CameraController!.InputEnabled, "the world can be touched");
            Assert.That(Lessons.uiBlocker!.Object.ActiveInHierarchy || Lessons.arrow!.Active || Lessons.tutorialNode!.Active, Is.False, "nothing is in the way");
            Assert.That(Base.CameraController!.followOverride, Is.Null);
            Assert.That(Base.CameraController.ZoomedClose, Is.False, "the whole base is seen");
            Assert.That(ObjectNamed("Ways").ActiveInHierarchy, "the tiles are there");
        });
    }

    /// <summary>
    /// Adds up the levels of three upgrades in one area. One purchase of each gives 3, and a higher
    /// sum means the pupil bought more than he was shown.
    /// </summary>
    private double Spent()
    {
        var area = nameof(AreaId.Area_Excercise);
        return new[] { IdleUpgrade.Product, IdleUpgrade.ProcessingRate, IdleUpgrade.ProcessingCapacity1 }.Sum(upgrade => (double)Base.GetUpgradeLevel(upgrade, area));
    }

    [TestCase(.6, true)]
    [TestCase(.6, false)]
    [TestCase(180, true)]
    public void APlayerIsLedToHisFirstCoins(double thinks, bool isWide)
    {
        Begin(isWide ? wide : tall);
        var pupil = new Pupil(Base) { Thinks = thinks };

        var seconds = Learn(pupil);

        TestContext.Out.WriteLine($"{seconds:0.0} s");
        Assert.That(pupil.Presses, Is.EqualTo(5), "yard, three upgrades and the cross");
        Assert.That(Spent(), Is.EqualTo(3), "one of each");
        // Five presses are expected, and each may cost one time of thinking on top of 65 seconds:
        // 68 seconds for a pupil who thinks for .6, and 965 for one who takes 180, which is still
        // below the limit in Learn.
        Assert.That(seconds, Is.LessThan(65 + 5 * thinks));
        AssertFree();
    }

    [Test]
    public void WhoeverTapsEverywhereGetsThere()
    {
        Begin(wide);

        // Random taps cover the full width but 640 of the 720 in height, so a strip along one edge
        // is left out.
        Learn(new Pupil(Base) { Fidgets = static () => new(Chance.Range(0f, 1280), Chance.Range(0f, 640)) });

        Assert.That(Spent(), Is.EqualTo(3), "nothing but what he was shown");
        // The stray taps may have left a menu open, which would spoil the check of the free base.
        Base.CloseAllMenus();
        AssertFree();
    }

    [TestCase(AreaId.BusStop)]
    [TestCase(AreaId.Entrance)]
    public void AnotherMenuIsPutRight(AreaId other)
    {
        Begin(wide);
        var pupil = new Pupil(Base);
        Learn(pupil, until: () => First.CurrentState.Live?.id == "open_building");
        // The other menu opens just when the lesson waits for its own building, so the lesson has
        // to recover by itself.
        Base.OpenPanel(other);

        Learn(pupil);

        Assert.That(Spent(), Is.EqualTo(3));
        AssertFree();
    }

    /// <summary>Before the first gift the lesson begins again; after it, the base is free and keeps what was given.</summary>
    [TestCase("first_gate", false)]
    [TestCase("buy_value", false)]
    [TestCase("buy_speed", true)]
    [TestCase("first_training", true)]
    public void WhoeverQuitsInTheMiddleGoesOnAfterwards(string step, bool isOver)
    {
        Begin(wide);
        Learn(new Pupil(Base), until: () => First.CurrentState.Live?.id == step);
        // Taken before quitting, to be compared with what the restarted game has loaded.
        var (coins, levels) = (Base.Currency, Spent());

        Host.Quit();
        Host.End();
        // The new host uses the same data folder, so it finds what the old one saved. With another
        // folder the game would simply start afresh.
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Begin(wide);
        PlayFor(3);

        Assert.That(Lessons.IsFirstPhase, Is.EqualTo(!isOver));
        Assert.That((Base.Currency, Spent()), Is.EqualTo((coins, levels)), "nothing is lost and no gift is given twice");
        // When the first phase was not over, this plays it again to its end.
        Learn(new Pupil(Base));
        Base.CloseAllMenus();
        AssertFree();
    }

    /// <summary>Nobody is ever locked in.</summary>
    [Test]
    public void ALostButtonEndsTheLesson()
    {
        Begin(wide);
        Learn(new Pupil(Base), until: () => First.CurrentState.Live?.id == "buy_speed");
        // The lesson is waiting for a button in the menu that closes here. It has to give up
        // within the five seconds allowed below.
        Base.CloseAllMenus();

        Learn(new Pupil(Base), 5);

        AssertFree();
    }

    /// <summary>The lesson comes first, then the office that has something to sell, then the invitation to the map.</summary>
    [Test]
    public void OnlyOneArrowPointsAtATime()
    {
        Begin(wide);
        Learn(new Pupil(Base));
        PlayFor(8);
        Base.DebugMoney = 600;
        PlayFor(2);
        Assert.That(Arrows(), Is.EqualTo(new[] { "Place arrow" }));

        // Further lessons would bring arrows of their own, so they are skipped before the upgrade
        // and the office's arrow can be seen alone.
        TutorialController.SkipsLessons = true;
        Base.DebugUpgrade(IdleUpgrade.Product, nameof(AreaId.Area_Excercise), Base.World, Base.Zone, 5);
        Learn(new Pupil(Base));
        // Until a soldier has paid.
        PlayFor(4);
        Assert.That(Arrows(), Is.EqualTo(new[] { "ManagementAcademy" }));

        // Without money the office has nothing to sell, and its arrow makes room for the one at
        // the map.
        Base.DebugMoney = 0;
        PlayFor(2);
        Assert.That(Arrows(), Is.EqualTo(new[] { "WorldMap" }));

        // An arrow scaled to zero counts as hidden. The name comes from the arrow's parent, or
        // from one level higher where that parent is itself just called Arrow.
        static string[] Arrows() => [.. Host.Scenes.FindAll<ArrowBounce>().Where(static arrow => arrow.Transform.LocalScale.X > 0).Select(static arrow => arrow.Object.Parent!).Select(static place => place.Name == "Arrow" ? place.Parent!.Name : place.Name)];
    }

    [Test]
    public void AMenuShowsItsCrossWhenItMayBeLeft()
    {
        Begin(wide);
        Learn(new Pupil(Base), until: () => First.CurrentState.Live?.id == "buy_speed");
        // One more frame lets the menu follow the step that was just reached.
        PlayFor(Frame);
        Assert.That(Cross(), Is.Zero);

        Learn(new Pupil(Base), until: () => First.CurrentState.Live?.id == "close_menu");
        PlayFor(Frame);
        Assert.That(Cross(), Is.EqualTo(1));

        float Cross() => CanvasGroup.AlphaOf(Base.GameMenuController!.CurrentMenu!.closeButton!.Object);
    }

    [Test]
    public void RecruitsWaveBackWhileThePlayerCanOnlyWatch()
    {
        Begin(wide);
        PlayFor(11);
        Finger.Hold(new(900, 300), 15);
        Assert.That(Waving(), Is.GreaterThan(0));

        Finger.Lift(new(900, 300), 75);
        Assert.That(Waving(), Is.Zero);

        static int Waving() => Character.charactersRoot.Object.Children.Count(static person => person.Get<Animator>().Live?.Moment().Is("Wave") == true);
    }

    [Test]
    public void EveryStepHasItsTextAndEveryPlaceExists()
    {
        Begin(wide);
        foreach (var phase in Lessons.Phases)
        {
            foreach (var step in phase.states)
            {
                // A missing text is recognised by a result that still ends with the step's id.
                // Steps whose id begins with quiet_ must have no text, so a text found there fails
                // as well.
                var hasText = !Base.Localise(step.id, "ftue").EndsWith(step.id, StringComparison.Ordinal);
                Assert.That(hasText, Is.EqualTo(!step.id.StartsWith("quiet_", StringComparison.Ordinal)), $"{phase.name}/{step.id}: text");
                foreach (var place in step.actions.OfType<TutorialActionAtPlace>().Select(action => action.place).Where(place => place.Length > 0))
                    Assert.That(TutorialActionAtPlace.FindPlace(place), Is.Not.Null, $"{phase.name}/{step.id}: there is no '{place}'");
                // Inactive buttons are searched too, because the menus that hold them are closed
                // at this point.
                foreach (var tag in step.actions.OfType<TutorialActionFocusOnButtonByTag>().Select(action => action.buttonTag))
                    Assert.That(Host.Scenes.FindAll<PressButton>(inactive: true).Exists(button => button.Object.Tag == tag), $"{phase.name}/{step.id}: nothing is tagged '{tag}'");
            }
        }
    }
}
