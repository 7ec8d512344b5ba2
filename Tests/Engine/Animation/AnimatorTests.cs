/*
 * Exercises animator controllers, clip players, timelines and tweens by placing objects in the
 * host's active scene, moving time on and comparing what happened. Clip events reach components on
 * the animated object by method name, and a Diary there writes them down, so the order of its
 * lines is the order of the calls. Tests set parameters first and then move time with Host.Step,
 * with Steps (a count and an optional step length) or with Animator.Advance. The expected values
 * rest on a default of a thirtieth of a second for Steps.
 */
using System.Numerics;

namespace Tests.Engine.Animation;

public class AnimatorTests : HostTest
{
    /// <summary>
    /// The handlers are reached through the names given to AnimationClip.Call, so renaming one
    /// means changing the strings in the clips too.
    /// </summary>
    private sealed class Diary : Component
    {
        [NotStored] public readonly List<string> Lines = [];

        private void OnStep() => Lines.Add("step");
        private void OnFire(string what) => Lines.Add("fire " + what);
        private void OnCount(int number) => Lines.Add("count " + number);
        private void OnDone() => Lines.Add("done");
        /// <summary>
        /// Runs while the animator is still advancing the clip that sent the event, so the trigger
        /// arrives in the middle of a step. It needs an Animator on the same object.
        /// </summary>
        private void OnGo() => Object.Get<Animator>()!.SetTrigger("Go");
    }

    private static (Animator, Diary) Place(AnimatorController controller)
    {
        // As hands out the very instance being added, which lets the tests keep hold of components
        // created inside the initialiser.
        var man = new SceneObject("Man") { new Diary().As(out var diary), new Animator { controller = controller }.As(out var animator) };
        Host.Scenes.Active.Place(man);
        return (animator, diary);
    }

    /// <summary>
    /// Stand is the state it starts in, and the Walk bool switches between Stand and Walk. Shoot
    /// can be entered from any state and falls back to Stand when its clip has run out.
    /// </summary>
    private static AnimatorController Soldier()
    {
        // The order of declaration is checked by the test that lists the parameters, so a new one
        // changes that expectation.
        var soldier = new AnimatorController("Soldier").Float("Speed", 1).Bool("Walk").Trigger("Shoot", "Go").Integer("Move");
        var stand = soldier.State("Stand", new AnimationClip("Stand", 2));
        // Two calls in a loop of .1 seconds make 20 steps a second at speed 1.
        var walk = soldier.State("Walk", new AnimationClip("Walk", .1f).Call(0, "OnStep").Call(.05f, "OnStep")).SpeedBy("Speed");
        // Two events share the moment .12 and must come in the order written; the one at .5 lies
        // exactly on the end of the clip and must still be called before the state is left.
        var shoot = soldier.State("Shoot", new AnimationClip("Shoot", .5f, loops: false).Call(.12f, "OnFire", "first").Call(.12f, "OnCount", 2).Call(.4f, "OnFire", "last").Call(.5f, "OnDone"));
        stand.To(walk).When("Walk");
        walk.To(stand).Unless("Walk");
        soldier.FromAny(shoot, .1f).When("Shoot");
        shoot.To(stand, .2f).AtEnd();
        return soldier;
    }

    /// <summary>
    /// A third of a second spans more than three walk loops, so one step has to deliver several
    /// events; 1/144 is far shorter than the gap between two of them.
    /// </summary>
    [TestCase(1 / 30.0)]
    [TestCase(1 / 3.0)]
    [TestCase(1 / 144.0)]
    public void EveryEventComesInOrderWhateverTheStep(double step)
    {
        var (animator, diary) = Place(Soldier());
        animator.SetBool("Walk", true);
        // The small margin keeps rounding in the summed time from adding one step too many: thirty
        // times 1/30 may end just below 1.
        for (var time = 0.0; time < 1 - 1e-9; time += step)
            Host.Step(step);
        // The walk begins with its fade; 20 steps a second from then on, and the one at the very end.
        Assert.That(diary.Lines, Is.EqualTo(Enumerable.Repeat("step", 21)));

        diary.Lines.Clear();
        animator.SetBool("Walk", false);
        // Leaving Walk and shooting are both possible now. The shot has to start at once, since
        // the phase checked below counts from its end.
        animator.SetTrigger("Shoot");
        for (var time = 0.0; time < 1 - 1e-9; time += step)
            Host.Step(step);
        // Walking goes on while it fades away.
        Assert.That(diary.Lines, Is.EqualTo(new[] { "step", "step", "fire first", "count 2", "fire last", "done" }));
        Assert.That(animator.Moment().State, Is.EqualTo("Stand"));
        // The shot takes .5 of the second that passed, so Stand has run for .5 of its 2 seconds: a
        // phase of .25, and times 2 gives seconds again.
        Assert.That(animator.Moment().Phase * 2, Is.EqualTo(.5).Within(1e-6), "it stands since the end of the shot");
    }

    /// <summary>
    /// Close is set while no way out of the current state asks for it, so it stays set. Open then
    /// leads to the Open state, where the waiting Close leads straight back within the same step,
    /// both fades being 0. Each trigger is used up by the transition it allows, which GetBool
    /// shows.
    /// </summary>
    [Test]
    public void ATriggerWaitsUntilSomebodyUsesIt()
    {
        var controller = new AnimatorController("Gate").Trigger("Open", "Close");
        var closed = controller.State("Closed", new AnimationClip("Closed", 1));
        var open = controller.State("Open", new AnimationClip("Open", 1));
        closed.To(open, 0).When("Open");
        open.To(closed, 0).When("Close");
        var (animator, _) = Place(controller);

        animator.SetTrigger("Close");
        Steps(10);
        Assert.That(animator.Moment().Is("Closed"));
        animator.SetTrigger("Open");
        Steps(1);

        Assert.That(animator.Moment().Is("Closed"), "the waiting trigger closes it again at once");
        Assert.That(animator.GetBool("Open") || animator.GetBool("Close"), Is.False);
    }

    [Test]
    public void ParametersAreListedAsWrittenAndUnknownOnesAreIgnored()
    {
        var (animator, _) = Place(Soldier());

        Assert.That(animator.Parameters.Select(parameter => parameter.Name), Is.EqualTo(new[] { "Speed", "Walk", "Shoot", "Go", "Move" }));
        Assert.DoesNotThrow(() =>
        {
            animator.SetTrigger("Dance");
            // Neither an undeclared name nor an empty one may throw.
            animator.SetBool("", true);
        });
        animator.SetTrigger("Walk");
        Assert.That(animator.GetBool("Walk"), "a bool may be written as a trigger");
    }

    /// <summary>
    /// Time left over after a state ends must flow into the next one, even several times in one
    /// call. Of the 1.2 seconds, Red takes .3, Green .5 and Red .3 again, which leaves .1 for
    /// Green: .1 / .5 is a phase of .2.
    /// </summary>
    [Test]
    public void StatesLeftAtTheirEndAreLeftAtThatVeryMoment()
    {
        var controller = new AnimatorController("Lamp");
        var red = controller.State("Red", new AnimationClip("Red", .3f, loops: false));
        var green = controller.State("Green", new AnimationClip("Green", .5f, loops: false));
        red.To(green, 0).AtEnd();
        green.To(red, 0).AtEnd();
        var (animator, _) = Place(controller);

        animator.Advance(.3 + .5 + .3 + .1);

        Assert.That(animator.Moment().State, Is.EqualTo("Green"));
        Assert.That(animator.Moment().Phase, Is.EqualTo(.2).Within(1e-6));
    }

    /// <summary>
    /// The event at .5 sets the trigger within a single step of .8. Jump must begin at that moment
    /// and receive the remaining .3 seconds, which carries it past its own event at .25 and to a
    /// phase of .3.
    /// </summary>
    [Test]
    public void AnEventMaySendItsOwnAnimatorOn()
    {
        var controller = new AnimatorController("Jumper").Trigger("Go");
        var wait = controller.State("Wait", new AnimationClip("Wait", 1).Call(.5f, "OnGo"));
        var jump = controller.State("Jump", new AnimationClip("Jump", 1).Call(.25f, "OnStep"));
        wait.To(jump, 0).When("Go");
        var (animator, diary) = Place(controller);

        Host.Step(.8);

        Assert.That(diary.Lines, Is.EqualTo(new[] { "step" }));
        Assert.That(animator.Moment().Phase, Is.EqualTo(.3).Within(1e-6));
    }

    [TestCase(false, "Stand")]
    [TestCase(true, "Walk")]
    public void AfterBeingOffItStartsAnewUnlessItKeepsItsState(bool keeps, string expected)
    {
        var (animator, _) = Place(Soldier());
        animator.keepsState = keeps;
        animator.SetBool("Walk", true);
        Steps(10);
        Assert.That(animator.Moment().State, Is.EqualTo("Walk"));

        // No time passes between these two lines, so the state survives whatever keepsState says.
        animator.Object.Active = false;
        animator.Object.Active = true;
        Assert.That(animator.Moment().State, Is.EqualTo("Walk"), "off and on within a call changes nothing");

        animator.Object.Active = false;
        // One step while inactive is enough to make the absence count. The state is then read
        // before another step runs, so it shows what reactivation itself left behind.
        Steps(1);
        animator.Object.Active = true;
        Assert.That(animator.Moment().State, Is.EqualTo(expected));
    }

    [Test]
    public void ClipsMoveTheirPartsAndGiveThemBack()
    {
        // Part names are paths below the object that carries the animator. Shut has no tracks for
        // the arm or the lamp, so on returning to it both must go back to the values they had
        // before Open touched them.
        var controller = new AnimatorController("Barrier").Bool("Open");
        var shut = controller.State("Shut", new AnimationClip("Shut", 1));
        var open = controller.State("Open", new AnimationClip("Open", 1, loops: false)
            .Turn("Post/Arm", (0, default), (1, new Vector3(0, 0, 80)))
            .Show("Post/Lamp", (0, false), (.5f, true)));
        shut.To(open, 0).When("Open");
        open.To(shut, 0).Unless("Open");
        var gate = new SceneObject("Gate")
        {
            new SceneObject("Post") { new SceneObject("Arm").As(out var arm), new SceneObject("Lamp", active: false).As(out var lamp) },
            new Animator { controller = controller }.As(out var animator),
        };
        Host.Scenes.Active.Place(gate);

        animator.SetBool("Open", true);
        // Ten steps are about .33 seconds, before the lamp's key at .5; thirty more pass the end
        // of the clip, where the arm holds its last key of 80 degrees.
        Steps(10);
        Assert.That(lamp.Active, Is.False);
        Steps(30);
        Assert.That(arm.Transform.LocalEulerAngles.Z, Is.EqualTo(80).Within(.01f));
        Assert.That(lamp.Active);

        animator.SetBool("Open", false);
        Steps(1);
        Assert.That(arm.Transform.LocalEulerAngles.Z, Is.Zero);
        Assert.That(lamp.Active, Is.False);
    }

    /// <summary>The game animates distant people in one frame of ten, at ten times the speed.</summary>
    [Test]
    public void AThrottledAnimatorTellsTheSameStory()
    {
        var (steady, first) = Place(Soldier());
        var (throttled, second) = Place(Soldier());
        foreach (var animator in new[] { steady, throttled })
        {
            animator.SetBool("Walk", true);
            animator.SetTrigger("Shoot");
        }
        // Six enabled frames at ten times the speed cover the same 2 seconds as sixty plain ones,
        // and frame 60 is an enabled one, so both clocks agree when they are compared.
        throttled.speed = 10;
        for (var frame = 1; frame <= 60; frame++)
        {
            // Switching the component off must merely pause it. If it started anew, as after
            // deactivating its object, the shot would not get past .33 seconds and "fire last"
            // would be missing.
            throttled.enabled = frame % 10 == 0;
            Host.Step(1 / 30.0);
        }

        Assert.That(second.Lines, Is.EqualTo(first.Lines));
        Assert.That(throttled.Moment().State, Is.EqualTo(steady.Moment().State));
        Assert.That(throttled.Moment().Phase, Is.EqualTo(steady.Moment().Phase).Within(1e-5));
    }

    [Test]
    public void StepsKeepPaceWithTheGround()
    {
        var controller = new AnimatorController("Walker");
        // At speed 4 the clip's own length of .8 would cover 3.2 units a loop, so the phase has to
        // come from the distance walked instead. It counts whole loops as well: 20 units make a
        // phase of 10.
        controller.State("Walk", new AnimationClip("Walk", .8f)).Stride(2);
        var man = new SceneObject("Man") { new NavAgent { speed = 4 }.As(out var agent), new Animator { controller = controller }.As(out var animator) };
        Host.Scenes.Active.Place(new SceneObject("Yard") { new NavGround() });
        Host.Scenes.Active.Place(man);
        agent.Destination = new Vector3(20, 0, 0);
        Steps(400);

        Assert.That(animator.Moment().Phase, Is.EqualTo(man.Transform.Position.X / 2).Within(.15), "one loop every two units, also while speeding up and slowing down");
    }

    /// <summary>
    /// Five objects destroy themselves inside the round that advances the animators, and the
    /// witness is placed after them. If a removal shifted the list under the running loop, its turn
    /// could be skipped and "step" would be missing.
    /// </summary>
    [Test]
    public void AnimatorsThatComeAndGoInTheMiddleOfARoundCostNobodyHisTurn()
    {
        var controller = new AnimatorController("Short life");
        // The Diary has no OnDie, so for it that event passes without effect and OnStep follows.
        controller.State("Live", new AnimationClip("Live", .1f).Call(.05f, "OnDie").Call(.05f, "OnStep"));
        for (var i = 0; i < 5; i++)
            Host.Scenes.Active.Place(new SceneObject("Fly") { new Mortal(), new Animator { controller = controller } });
        var (_, diary) = Place(controller);

        // One step of .06 passes the events at .05 once and stays within the first loop of .1.
        Steps(1, .06);

        Assert.That(diary.Lines, Is.EqualTo(new[] { "step" }));
        Assert.That(Host.Animations.AnimatorCount, Is.EqualTo(1));
    }

    [Test]
    public void AClipPlayerThatEndsInItsOwnEventCostsNobodyHisTurn()
    {
        // Both players hold the same clip instance, so the end of the first must not disturb the
        // second.
        var live = new AnimationClip("Live", .1f, loops: false).Call(.05f, "OnDie").Call(.05f, "OnStep");
        Host.Scenes.Active.Place(new SceneObject("Fly") { new Mortal(), new ClipPlayer { clips = [live] } });
        Host.Scenes.Active.Place(new SceneObject("Man") { new Diary().As(out var diary), new ClipPlayer { clips = [live] } });

        Steps(1, .06);

        Assert.That(diary.Lines, Is.EqualTo(new[] { "step" }));
    }

    private sealed class Mortal : Component
    {
        /// <summary>
        /// DestroyNow takes effect within the call, so the object is gone while its clip still has
        /// an event due at the same moment.
        /// </summary>
        private void OnDie() => Object.DestroyNow();
    }

    /// <summary>
    /// On is a bool and is not used up like a trigger, so with fades of 0 both ways stay open for
    /// ever. A step must stop following them at some point; which state it stops in is left open.
    /// </summary>
    [Test]
    public void WaysThatLeadInACircleDoNotHangTheGame()
    {
        var controller = new AnimatorController("Dizzy").Bool("On", true);
        var a = controller.State("A");
        var b = controller.State("B");
        a.To(b, 0).When("On");
        b.To(a, 0).When("On");
        var (animator, _) = Place(controller);

        Steps(3);

        Assert.That(animator.Moment().State, Is.AnyOf("A", "B"));
    }

    /// <summary>
    /// An empty path drives the object that carries the player. After .3 seconds alpha is past its
    /// last key at .2 and held at 1, while the bar stands at .8 * .3 / .5 = .48. Once the clip is
    /// over, the player leaves the final values in place.
    /// </summary>
    [Test]
    public void ClipsDriveTheInterfaceAndStayWhereTheyEnded()
    {
        var popup = new Box("Popup", Rect.Centre(400, 300)) { new CanvasGroup { alpha = 0 }.As(out var group), new Box("Bar", Rect.Fill()) { new Picture { fillAmount = 0 }.As(out var bar) } };
        popup.Add(new ClipPlayer
        {
            clips = [new AnimationClip("Open", .5f, loops: false)
                .Drive("", Animated.Alpha, Curve.Eased(0, 0, .2f, 1))
                .Drive("Bar", Animated.Fill, Curve.Linear(0, 0, .5f, .8f))],
        }.As(out var player));
        Host.Scenes.Active.Place(popup);

        Steps(6, .05);
        Assert.That(group.alpha, Is.EqualTo(1));
        Assert.That(bar.fillAmount, Is.EqualTo(.48f).Within(.001f));
        Steps(10, .05);
        Assert.That(player.IsPlaying, Is.False);
        Assert.That(bar.fillAmount, Is.EqualTo(.8f).Within(.001f));

        // Even an infinite time must leave the clip near its end.
        player["Open"]!.Time = double.PositiveInfinity;
        Assert.That(player["Open"]!.NormalisedTime, Is.EqualTo(1).Within(.2), "a looping clip would call its events for ever");
    }

    /// <summary>
    /// Lines given the same list show how the beginnings and ends of different clips interleave.
    /// </summary>
    private sealed class Line(List<string> said, string text) : TimelineClip
    {
        public Line() : this([], "") { }

        protected internal override void Begin(Timeline timeline) => said.Add(text);

        protected internal override void End(Timeline timeline) => said.Add("end of " + text);
    }

    /// <summary>A lane of an obstacle course: it brings its own figure and a moving spot, and starts by its first parameter.</summary>
    [Test]
    public void ASetPieceMovesItsActorsAndItsSpot()
    {
        // Two equal poses keep the figure the same throughout the clip, so the moment of reading
        // does not matter.
        var crawl = new AnimationClip("Crawl", 1).Pose(new() { Lean = 80 }).Pose(new() { Lean = 80 });
        var climb = new AnimationClip("Climb", 1).Pose(new() { Height = 1 }).Pose(new() { Height = 1 });
        var lane = new AnimatorController("Lane").Trigger("Start").Integer("characters").Float("speed_multiplier", 1);
        var idle = lane.State("Empty", new AnimationClip("Empty", 1).Show("Actor", (0, false)));
        // Crawl fills the first 2 seconds and climb the next 2, while the spot moves 2 units a
        // second. At a multiplier of 2 the whole run lasts 2 seconds of game time.
        var run = lane.State("Run", new AnimationClip("Run", 4, loops: false)
            .Show("Actor", (0, true))
            .Act("Actor", 0, 2, crawl).Act("Actor", 2, 4, climb)
            .Drive("Spot", Animated.Position, Joint.Straight, (0, default), (4, new Vector3(0, 0, 8)))
            .Call(4, "OnStep")).SpeedBy("speed_multiplier");
        idle.To(run, 0).When("Start");
        run.To(idle, 0).AtEnd();
        var piece = new SceneObject("Lane")
        {
            new SceneObject("Actor") { new Actor().As(out var actor) }, new SceneObject("Spot").As(out var spot),
            new Diary().As(out var diary), new Animator { controller = lane }.As(out var animator),
        };
        Host.Scenes.Active.Place(piece);
        Steps(1);
        Assert.That(actor.Object.Active, Is.False);

        // Index 0 is Start because it was declared first.
        animator.SetTrigger(animator.Parameters[0].Name);
        animator.SetFloat("speed_multiplier", 2);
        // Fifteen steps are half a second, or 1 second of the clip: still crawling, with the spot
        // at 2. Thirty more reach second 3, in the climb.
        Steps(15);
        var pose = new FigurePose();
        actor.WritePose(ref pose);
        Assert.That(pose.Lean, Is.EqualTo(80));
        Assert.That(spot.Transform.LocalPosition.Z, Is.EqualTo(2).Within(.01f));
        Steps(30);
        actor.WritePose(ref pose);
        Assert.That(pose.Height, Is.EqualTo(1));

        // The run ends during these steps and calls OnStep once; back in Empty, the actor is
        // hidden and the spot returns to its starting place.
        Steps(30);
        Assert.That(diary.Lines, Is.EqualTo(new[] { "step" }));
        Assert.That(actor.Object.Active, Is.False);
        Assert.That(spot.Transform.LocalPosition, Is.EqualTo(Vector3.Zero));
    }

    /// <summary>
    /// In small steps the clips overlap from .3 to .4, so "bye" begins before "hello" ends. A step
    /// of 1 passes both entirely, and each clip is then begun and ended in turn, so none is lost.
    /// </summary>
    [TestCase(.05, "hello, bye, end of hello, end of bye")]
    [TestCase(1, "hello, end of hello, bye, end of bye")]
    public void ATimelineBeginsAndEndsItsClipsOnOneClock(double step, string expected)
    {
        List<string> said = [];
        var timeline = new Timeline { clips = [new Line(said, "hello") { start = .1, length = .3 }, new Line(said, "bye") { start = .3, length = .3 }] };
        Host.Scenes.Active.Place(new SceneObject("Cutscene") { timeline });

        Steps(20, step);

        Assert.That(string.Join(", ", said), Is.EqualTo(expected));
        Assert.That(timeline.IsPlaying, Is.False);
    }

    /// <summary>
    /// BackOut overshoots on its way, yet the comparison has no tolerance, so the last step must
    /// land on the target itself. The other tween loses its target after about .17 of its .5
    /// seconds and must not report completion: its callback would make calls 101.
    /// </summary>
    [Test]
    public void TweensArriveExactlyAndEndWithTheirTarget()
    {
        var coin = new SceneObject("Coin");
        var other = new SceneObject("Other");
        Host.Scenes.Active.Place(coin);
        Host.Scenes.Active.Place(other);
        var calls = 0;
        Tween.Position(coin.Transform, new Vector3(1, 2, 3), .5).With(Ease.BackOut).Then(() => calls++);
        Tween.Position(other.Transform, Vector3.One, .5).Then(() => calls += 100);
        Steps(5);
        other.DestroyNow();
        Steps(20);

        Assert.That(coin.Transform.LocalPosition, Is.EqualTo(new Vector3(1, 2, 3)));
        Assert.That(calls, Is.EqualTo(1));
    }
}
