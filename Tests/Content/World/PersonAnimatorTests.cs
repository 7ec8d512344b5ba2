/*
 * Plays a person's animator in the active scene and checks it from outside. The set-up places a
 * fresh person with two components, the animator and a Listener that writes down the events it is
 * told of. A test sets parameters, lets the host step on, and then compares the state the animator
 * is in and what the listener has heard. Time moves on through those steps, so their number
 * decides how far a movement has got.
 */
using Content;

namespace Tests.Content.World;

public class PersonAnimatorTests : HostTest
{
    /// <summary>
    /// Nothing here calls its private methods: the animation's events reach them by their names, so
    /// a renamed method would hear nothing.
    /// </summary>
    private sealed class Listener : Component
    {
        [NotStored] public readonly List<string> Heard = [];

        private void OnWeaponUp() => Heard.Add("up");
        private void OnFire() => Heard.Add("fire");
        private void OnWeaponDown() => Heard.Add("down");

        private void FinishedMMAMove()
        {
            Heard.Add("moved");
            // Puts the number back to 0 once a move is over. The ring test counts on this, as it
            // sets 1, 2 and 3 but clears none of them itself.
            Object.Get<Animator>()!.SetInteger("MMA_Movement", 0);
        }
    }

    private Animator animator = null!;
    private Listener listener = null!;

    [SetUp]
    public void PlacePerson() =>
        Host.Scenes.Active.Place(new SceneObject("Person") { new Animator { controller = PersonAnimator.Controller }.As(out animator), new Listener().As(out listener) });

    [Test]
    public void ParametersComeInTheOrderThatGameLogicKnows() => Assert.That(
        animator.Parameters.Take(8).Select(one => (one.Name, one.Kind)),
        Is.EqualTo(new[]
        {
            ("Speed", ParameterKind.Float), ("IdleBlend", ParameterKind.Float), ("Speed Multiplier", ParameterKind.Float), ("Walk", ParameterKind.Bool),
            ("Idle", ParameterKind.Trigger), ("Step", ParameterKind.Trigger), ("March", ParameterKind.Trigger), ("MMA_Movement", ParameterKind.Integer),
        }));

    /// <summary>
    /// The coarse step of a third of a second checks that no event gets lost or doubled when much
    /// of a movement passes in one step.
    /// </summary>
    [TestCase(1 / 30.0)]
    [TestCase(1 / 3.0)]
    public void AGunIsRaisedFiredAndLowered(double step)
    {
        animator.SetTrigger("Idle");
        Host.Step(step);
        animator.SetTrigger("Shoot");
        // The wait stands before the trigger, so the first round gives the gun time to be raised.
        // The last burst gets its time from the loop that follows.
        for (var shot = 0; shot < 3; shot++)
        {
            for (var time = 0.0; time < 2; time += step)
                Host.Step(step);
            animator.SetTrigger("Fire");
        }
        for (var time = 0.0; time < 2; time += step)
            Host.Step(step);
        animator.SetTrigger("Idle");
        for (var time = 0.0; time < 2; time += step)
            Host.Step(step);

        Assert.That(listener.Heard.First(), Is.EqualTo("up"));
        Assert.That(listener.Heard.Last(), Is.EqualTo("down"));
        Assert.That(listener.Heard.Count(one => one == "fire"), Is.EqualTo(9), "three bursts of three");
        Assert.That(animator.Moment().State, Is.EqualTo("Stand"));
    }

    /// <summary>On the battlefield, people stop, fire and go on with the rifle in their hands.</summary>
    [Test]
    public void WhoIsArmedFiresAndWalksOn()
    {
        animator.SetBool("Armed", true);
        animator.SetBool("Walk", true);
        Steps(30);
        Assert.That(animator.Moment().State, Is.EqualTo("Walk armed"));
        // The listener must hear three shots and neither "up" nor "down": whoever is armed has the
        // rifle in hand already.
        animator.SetBool("Walk", false);
        Steps(15);
        animator.SetTrigger("Fire");
        Steps(25);
        animator.SetBool("Walk", true);
        Steps(15);

        Assert.That(listener.Heard, Is.EqualTo(new[] { "fire", "fire", "fire" }));
        Assert.That(animator.Moment().State, Is.EqualTo("Walk armed"));
    }

    [Test]
    public void EachMoveOfTheRingIsReportedOnce()
    {
        for (var move = 1; move <= 3; move++)
        {
            animator.SetInteger("MMA_Movement", move);
            Steps(60);
        }

        Assert.That(listener.Heard, Is.EqualTo(new[] { "moved", "moved", "moved" }));
    }

    [Test]
    public void ExercisesLoopUntilToldToStop()
    {
        foreach (var exercise in new[] { "PushUps", "StarJumps", "SitUps", "March" })
        {
            animator.SetTrigger(exercise);
            Steps(300);
            Assert.That(animator.Moment().State, Is.Not.EqualTo("Stand"), exercise);
            // The return to "Stand" is also where the next exercise starts from.
            animator.SetTrigger("Idle");
            Steps(20);
            Assert.That(animator.Moment().State, Is.EqualTo("Stand"), exercise);
        }
    }

    [Test]
    public void AThrowIsNeverCutShort()
    {
        animator.SetTrigger("Throw");
        Steps(20);
        // Asks for "Idle" in the middle of the throw. The state has to stay for 20 more steps and
        // reach "Stand" within the next 90.
        animator.SetTrigger("Idle");
        Steps(20);
        Assert.That(animator.Moment().State, Is.EqualTo("Throw"));

        Steps(90);
        Assert.That(animator.Moment().State, Is.EqualTo("Stand"));
        Assert.That(listener.Heard, Is.EqualTo(new[] { "up", "fire" }));
    }
}
