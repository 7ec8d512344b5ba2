/*
 * Plays one timeline with a clip of each kind and checks what it leaves behind, however it is
 * stepped, paused, cut off or repeated. SetUp builds a new Stage for each test; the Stage owns the
 * scene objects and the timeline and records the notifications it hears. Tests call Play, step the
 * host, and mostly compare Stage.ToString, which puts the whole outcome into one line. Nothing
 * moves before Play, as the timeline does not start by itself.
 */
using Halvik.Timeline;
using Timeline = Engine.Timeline;

namespace Tests.Framework.Core.Cutscenes;

public class CutsceneTests : FrameworkTest
{
    private const float Length = 4;

    private Stage stage = null!;

    [SetUp]
    public void SetTheStage()
    {
        MainScene("Theatre", static _ => { });
        stage = new Stage(Start("Theatre"));
    }

    [Test]
    public void ItEndsAlikeHoweverItIsWatched([Range(0, 12)] int seed)
    {
        var luck = new Random(seed);
        stage.Timeline.Play();
        // The time is 0 until a step has run, and the loop below takes 0 for the end.
        Steps(1);
        // The first one watches it straight through.
        while (stage.Timeline.Time > 0)
        {
            // Seed 0 never pauses, but like the others it may call Play on a timeline that is
            // already running, which must do no harm. After a pause the loop goes on until chance
            // calls Play again.
            if (seed > 0 && luck.Next(5) == 0)
                stage.Timeline.Pause();
            else if (luck.Next(3) == 0)
                stage.Timeline.Play();
            // Steps last from 0 to .6 seconds, so a clip's start or end usually falls inside a
            // step and must not be missed.
            Host.Step(luck.NextDouble() * .6);
        }

        // A single "start end" also shows that each notification came once and in order, despite
        // pauses and repeated Play calls.
        Assert.That(stage.ToString(), Is.EqualTo("bars off, fade off, title clear, guard up, sheet gone, gate at 1, start end"));
    }

    [Test]
    public void CutOffItLeavesNothingOnTheScreen([Values(.3, 1.1, 2.2, 3.9)] double after)
    {
        stage.Timeline.Play();
        // Counts thirty steps to a second, so .3 gives 9 steps.
        Steps((int)(after * 30));
        // Switching the object off ends the show midway, without the timeline reaching its end.
        stage.Timeline.Object.Active = false;

        // Guard, sheet and gate depend on how far the timeline came, so only the parts on the
        // screen are compared.
        Assert.That(stage.ToString(), Does.StartWith("bars off, fade off, title clear"));
    }

    [Test]
    public void BarsSlideInAndOutAndFadesTakeNoTimeIfTheyHaveNone()
    {
        stage.Timeline.Play();
        Steps(1, .5);
        Steps(1, .5);
        // The bar is 40 high and slides to 0, so 20 is half way.
        Assert.That(stage.TopBar.AnchoredPosition.Y, Is.EqualTo(20).Within(.01f), "half way in after half a second");
        Steps(3, .5);
        Assert.That(stage.TopBar.AnchoredPosition.Y, Is.Zero);
        // The title is given no fade time. Dividing by that zero would make the alpha NaN or
        // infinite, which this catches.
        Assert.That(float.IsFinite(stage.Title.colour.A) && stage.Title.colour.A == 1);
        Assert.That(stage.Title.text, Is.Not.Empty);
    }

    [Test]
    public void ATitleThatPlaysAgainShowsTodaysText()
    {
        Watch();
        Assert.That(stage.Title.text, Is.EqualTo("Hi"));
        stage.Timeline.Stop();
        // Changed between two runs of the same clip, so the second run must read the text anew and
        // not show what it typed before.
        stage.Words.SetLocalisedText("Yo");
        Watch();
        Assert.That(stage.Title.text, Is.EqualTo("Yo"));

        void Watch()
        {
            stage.Timeline.Play();
            Steps(30);
        }
    }

    /// <summary>One of each clip, all at work for the same four seconds.</summary>
    private sealed class Stage
    {
        private readonly SceneObject bars, fade, sheet;
        private readonly Animator guard;
        private readonly ClipPlayer gate;
        /// <summary>
        /// Notifications in the order of their arrival.
        /// </summary>
        private readonly List<string> heard = [];

        public Stage(TestInitialiser initialiser)
        {
            // The readDelay of 60 is far longer than the clip, so the title is still showing when
            // the clip ends and the clip's end has to clear it.
            var title = new FadeTypewritePlayableAsset { length = Length, parameters = new() { letterPause = .05f, targetAlpha = 1, readDelay = 60 } };
            title.SetLocalisedText("Hi");
            Host.Scenes.Active.Place(new Box("Screen", Rect.Fill())
            {
                new Box("Bars") { new Box("Top", Rect.Top(40)), new Box("Bottom", Rect.Bottom(40)) }.As(out var barsBox),
                new Box("Fade") { new Box("Black") { new Picture().As(out var black) } }.As(out var fadeBox),
                new Box("Title") { new Label().As(out var label) },
            });
            // The guard is to end up in the second state, so "up" cannot be reached by leaving the
            // animator alone.
            var poses = new AnimatorController("Guard");
            poses.State("Sleeping", new AnimationClip("Sleep", 1, false));
            poses.State("Standing", new AnimationClip("Stand", 1, false));
            Host.Scenes.Active.Place(new SceneObject("Guard") { new Animator { controller = poses }.As(out guard) });
            // The clip lifts the gate from 0 to 1 within a second. It begins at second 1 of the
            // timeline, so the gate has arrived by second 2.
            Host.Scenes.Active.Place(new SceneObject("Gate")
            {
                new ClipPlayer { playsAutomatically = false, clips = [new AnimationClip("Open", 1, false).Move("", (0, default), (1, System.Numerics.Vector3.UnitY))] }.As(out gate),
            });
            sheet = Host.Scenes.Active.Place(new SceneObject("Sheet"));
            (bars, fade, Words, Title, TopBar) = (barsBox, fadeBox, title, label, (BoxTransform)barsBox.Children[0].Transform);
            (bars.Active, fade.Active) = (false, false);
            // The label exists only once the screen has been built, so the title clip gets it here
            // and not in its initialiser.
            title.textUi = label;
            // Listening begins before the timeline exists, so no notification can be missed.
            initialiser.NotificationManager.Listen<NotificationTimelineStart>(initialiser, _ => heard.Add("start"));
            initialiser.NotificationManager.Listen<NotificationTimelineEnd>(initialiser, _ => heard.Add("end"));
            Host.Scenes.Active.Place(new SceneObject("Opening")
            {
                new Timeline
                {
                    // The tests call Play themselves. Among the clips, one sets the guard's state
                    // and disables him, and another enables him at second 2, so the state has to
                    // outlast the time he is off. The null beside the sheet stands for an object
                    // that is already missing and must be passed over.
                    playsAtStart = false,
                    clips =
                    [
                        new NotificationTriggerPlayableAsset { initialiser = initialiser },
                        new CutsceneBarsPlayableAsset { length = Length, barsRoot = barsBox.BoxTransform },
                        new FadeToBlackPlayableAsset { length = Length, fadeUi = black, fadeType = FadeToBlackPlayableAsset.FadeType.FadeFromBlack, resetColor = Colour.Clear },
                        title,
                        new AnimatorEnablePlayableAsset { animatorBehaviour = guard, toEnable = true, start = 2 },
                        new SetAnimatorStatePlayableAsset { animatorStates = [new(guard, "Standing", setAndDisable: true)] },
                        new LegacyAnimationPlayableAsset { legacyAnimation = gate, animationName = "Open", start = 1 },
                        new DestroyObjectsPlayableAsset { objectsToDestroy = [sheet, null], start = 2 },
                        new NotificationTriggerPlayableAsset { initialiser = initialiser, notification = NotificationTriggerPlayableAsset.NotificationType.TimelineEnd, start = 3 },
                    ],
                }.As(out var timeline),
            });
            Timeline = timeline;
        }

        public Timeline Timeline { get; }
        public BoxTransform TopBar { get; }
        public FadeTypewritePlayableAsset Words { get; }
        public Label Title { get; }

        /// <summary>
        /// The parts on the screen come first because the test that cuts the show off compares only
        /// the beginning of this line. The guard counts as up only if he is both enabled and
        /// standing.
        /// </summary>
        public override string ToString() =>
            $"bars {(bars.Active ? "on" : "off")}, fade {(fade.Active ? "on" : "off")}, title {(Title.colour.A == 0 ? "clear" : "seen")}, "
            + $"guard {(guard.enabled && guard.Moment().Is("Standing") ? "up" : "asleep")}, sheet {(sheet.Destroyed ? "gone" : "there")}, gate at {gate.Transform.Position.Y}, {string.Join(' ', heard)}";
    }
}
