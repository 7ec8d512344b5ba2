using System.Numerics;
using Game;
using Halvik.Ui;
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
        PlayFor(6);
        Base.WarController!.GetMission("region_01").Start(Base);
        Duck.ReadyToLaunch();
    }

    [Test]
    public void TheSergeantPointsAtTheBoatAndTheViewStaysThePlayers()
    {
        var home = View;
        Base.OpenPanel("WorldMap");
        PlayFor(1);
        Base.Currency += 1;
        Assert.That(TutorialController.active, Is.False, "not over a menu");
        Base.GameMenuController!.CloseMenu();
        PlayFor(6);

        Base.Currency += 1;
        PlayFor(2);
        Assert.That((Lessons.CurrentPhase.Live?.CurrentState.Live?.id, Lessons.arrow!.Active, Lessons.HoldsPlayer), Is.EqualTo(("launch_boat", true, false)));
        Assert.That((Vector3.Distance(View, home), WayThere.Object.ActiveInHierarchy), Is.EqualTo((0, true)), "an arrow shows the way");

        Duck.hud!.OnLaunch();
        PlayFor(1);
        Assert.That((TutorialController.active, Lessons.arrow.Active, Launch.Complete), Is.EqualTo((false, false, true)));
        Assert.That(Vector3.Distance(View, home), Is.Zero);
    }

    /// <summary>Wherever the player has moved his view, he can press what the sergeant speaks of.</summary>
    [TestCase(1280, 720)]
    [TestCase(540, 960)]
    public void TheSergeantLeavesThePlateOfTheBoatFree(int width, int height)
    {
        Host.Drawing.ScreenSize = new(width, height);
        Base.Currency += 1;
        PlayFor(2);
        var plate = Duck.Object.GetBelow<HalvikButton>()!;
        var moved = 0;
        foreach (var (aside, down) in new[] { (0f, 0f), (.2f, .2f), (.25f, .35f), (-.2f, .3f) })
        {
            var view = new SceneObject("View", At.Point(Duck.hull!.Transform.Position + Base.MainCam!.Transform.Right * (aside * 60) + Base.MainCam.Transform.Up * (down * 60)));
            Host.Scenes.Active.Place(view);
            Base.CameraController!.FollowTransform(view.Transform);
            PlayFor(1);
            var (bubble, button) = (ObjectNamed("Bubble").Get<VerticalGroup>()!.OnScreen(), plate.OnScreen());
            var isFree = bubble.Maximum.X < button.Minimum.X || button.Maximum.X < bubble.Minimum.X || bubble.Maximum.Y < button.Minimum.Y || button.Maximum.Y < bubble.Minimum.Y;
            Assert.That(isFree, $"{bubble} and {button}, view {aside} {down}");
            moved += button.Minimum.Y < height / 2f ? 1 : 0;
        }
        Assert.That(moved, Is.Positive, "The plate came where he usually speaks.");
    }

    [Test]
    public void ALostMissionEndsTheLessonToo()
    {
        Base.Currency += 1;
        PlayFor(2);
        Assert.That(TutorialController.active);

        Base.WarController!.MissionFailed(Base.WarController.CurrentMission!);
        PlayFor(2);

        Assert.That((TutorialController.active, Base.GameMenuController!.CurrentMenu.Live), Is.EqualTo((false, Base.GameMenuController.CurrentMenu)));
        Assert.That(Base.GameMenuController.CurrentMenu, Is.InstanceOf<DominationToast>());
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
        Assert.That((TutorialController.active, Lessons.AllTutorialsDone), Is.EqualTo((false, true)));
    }

    [Test]
    public void WhoeverLooksAroundAtTheHarbourStaysThere()
    {
        Launch.Complete = true;
        Base.GoToHarbour();
        PlayFor(1);
        Duck.hud!.OnLaunch();
        PlayFor(1);
        Finger.Drag(new(700, 400), new(820, 400), 10);
        Finger.Lift(new(820, 400), 30);
        var here = View;

        PlayFor(9);

        Assert.That(Vector3.Distance(View, here), Is.LessThan(1));
    }
}
