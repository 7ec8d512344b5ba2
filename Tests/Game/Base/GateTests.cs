/*
 * Checks the gates at the entrance of a running base: how many are open, how long they hold
 * people, and whom they let in or turn away. Each test starts a game, changes a limit, an upgrade
 * or a gate, and lets time pass. The results are read from the queues, the soldier count and the
 * characters in the scene. Tell adds the state of the whole line to many of the failures.
 */
using System.Numerics;
using Game;
using Template;

namespace Tests.Game.Base;

public class GateTests : LineTest
{
    private Entrance Gates => Buildings.Entrance;
    /// <summary>
    /// Built anew on each read, so a gate opened by an upgrade shows up at once.
    /// </summary>
    private List<Queue> Open => [.. Gates.Queues.Where(gate => gate.Object.ActiveInHierarchy)];

    [SetUp]
    public void OpenTheGame() => StartGame();

    [Test]
    public void AnotherGateTakesItsShareAtOnce()
    {
        Assert.That(Open, Has.Count.EqualTo(1));
        Base.Currency = 1e12;
        // The second gate must be open without a single frame in between.
        Base.Upgrade(IdleUpgrade.Input3Modifier);
        Assert.That(Open, Has.Count.EqualTo(2));

        PlayFor(40);
        Assert.That(Everybody.OfType<Civilian>().Select(one => one.TargetQueue).Distinct().Count(), Is.EqualTo(2), Tell());
    }

    [Test]
    public void AnExpressLaneLetsEverybodyThroughUntilItEnds()
    {
        // Kept so that the end of the express lane can be checked against the gate's own waiting
        // time.
        var wait = Open[0].WaitTime;
        Buildings.SetExpressCheckinEnabled(true);
        Assert.That((Open[0].WaitTime, Open[0].Object.Children[0].Active), Is.EqualTo((0f, true)));
        Buildings.SetExpressCheckinEnabled(false);
        Assert.That((Open[0].WaitTime, Open[0].Object.Children[0].Active), Is.EqualTo((wait, false)));
    }

    [Test]
    public void AFullBaseHoldsItsGatesAndGoesOnWhenSomebodyLeaves()
    {
        Base.MaxSoldiers = 3;
        PlayFor(90);
        Assert.That(Base.CurrentSoldiers, Is.EqualTo(3), Tell());
        // The base is full while people still wait, so it is the limit that holds them and not a
        // lack of visitors.
        Assert.That(Open[0].IsEmpty, Is.False);

        Character.soldiers[0].Object.Destroy();
        PlayFor(3);
        Assert.That(Base.CurrentSoldiers, Is.EqualTo(3), "The next one has come in.");
    }

    [Test]
    public void TheViewFollowsAnInvitedVisitorUntilHeLeaves()
    {
        var view = Base.CameraController!;
        Base.Bus!.Invite(Host.Resources.Get<SceneObject>("People/Visitor")!);
        // Live is null for somebody who has been destroyed as well as for nobody at all, so the
        // same test serves for his arrival and his departure.
        PlayUntil(() => view.followOverride.Live is not null, 60);
        Assert.That(view.followOverride!.Object.Get<VIPCharacter>() != null);
        Assert.That(Everybody.OfType<VIPCharacter>().Count(), Is.EqualTo(1));

        PlayUntil(() => view.followOverride.Live is null, 600);
        Assert.That(Everybody.OfType<VIPCharacter>(), Is.Empty, Tell());

        // Steps until the condition holds or the time is up. Checking it once more at the end
        // makes running out of time a failure.
        void PlayUntil(Func<bool> isSo, double seconds)
        {
            for (var passed = 0.0; passed < seconds && !isSo(); passed += Frame)
                Host.Step(Frame);
            Assert.That(isSo(), Tell());
        }
    }

    [Test]
    public void WhoeverIsTurnedAwayGoesAndIsForgotten()
    {
        var gate = Open[0];
        gate.Pause(true);
        // One place, which the soldier takes, and a paused gate that does not let him through. The
        // visitor therefore finds no room.
        gate.Size = 1;
        Base.MaxSoldiers = 0;
        var visitor = CharacterSpawner.Spawn(Host.Resources.Get<SceneObject>("People/Visitor")!, gate.GetPosition(3), Quaternion.Identity, Buildings, WorldExitController.FindAll(), null);
        StopTheBus();
        Soldier(gate.GetPosition(0)).JoinQueue(gate);
        PlayFor(1);
        visitor.JoinQueue(gate);
        PlayFor(1);
        Assert.That(visitor.Live is null || visitor.CurrentState == Character.State.FuckingOff);
        Assert.That(Base.CameraController!.followOverride, Is.Null, "The view is free again.");
        PlayFor(40);

        // The variable still holds its reference; comparing with null is true here once the
        // character has been destroyed.
        Assert.That(visitor == null);
    }
}
