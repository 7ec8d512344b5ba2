/*
 * Checks the lesson about the first full boat: it starts for a player already at the harbour, is
 * skipped once a boat was sent, and leaves the view alone afterwards. SetUp leaves the launch
 * phase as the single open one and fills the boat. The tests then change the currency, which makes
 * the controller look for a due lesson at once.
 */
using System.Numerics;
using Game;
using Tests.Game.Base;

namespace Tests.Game.Tutorial;

/// <summary>The first full boat, with a player who doesn't know yet that it waits for him.</summary>
public class HarbourLessonTests : LineTest
{
    private TutorialController Lessons => Base.TutorialController!;
    private TutorialPhase Launch => Lessons.Phases.Single(static phase => phase.name == "launch");
    private WarBoat Duck => Base.WarBoatsController!.Boats[0];
    private Vector3 View => Base.CameraController!.FollowPosition;

    [SetUp]
    public void FillTheFirstBoat()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        StartGame();
        TutorialController.SkipsLessons = false;
        foreach (var phase in Lessons.Phases)
            phase.Complete = phase != Launch;
        // Time passes before the boat is filled, so the lesson is not held back by the start of
        // the game.
        PlayFor(6);
        Base.WarController!.GetMission("region_01").Start(Base);
        Duck.ReadyToLaunch();
    }

    [Test]
    public void HeAlsoTellsWhoeverIsThereAlready()
    {
        Base.GoToHarbour();
        PlayFor(1);
        Base.Currency += 1;
        Assert.That(Lessons.CurrentPhase.Live?.name, Is.EqualTo("launch"));
    }

    [Test]
    public void WhoeverHasSentABoatNeedsNoLesson()
    {
        Duck.hud!.OnLaunch();
        Base.Currency += 1;
        Assert.That(TutorialController.active, Is.False);
    }

    [Test]
    public void WhoeverLooksAroundAtTheHarbourStaysThere()
    {
        // With the lesson out of the way, any movement of the view must have another cause.
        Launch.Complete = true;
        Base.GoToHarbour();
        PlayFor(1);
        Duck.hud!.OnLaunch();
        PlayFor(1);
        Finger.Drag(new(700, 400), new(820, 400), 10);
        Finger.Lift(new(820, 400), 30);
        var here = View;

        // Nine seconds give a late camera movement time to show.
        PlayFor(9);

        Assert.That(Vector3.Distance(View, here), Is.LessThan(1));
    }
}
