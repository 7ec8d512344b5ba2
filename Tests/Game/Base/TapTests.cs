/*
 * The tests turn places in the world into points on the screen, touch them and check which menu
 * opens, if any. Show moves the camera to a named object and returns its point; Tap touches that
 * point, and Open touches any place in the world and demands a certain menu. Press plays a touch
 * by time instead of frames. A point holds only while the camera stays where it is, so each new
 * target needs its own Show.
 */
using System.Numerics;
using Content;
using Game;

namespace Tests.Game.Base;

/// <summary>Short touches on everything in the world that answers them.</summary>
public class TapTests : LineTest
{
    [SetUp]
    public void OpenTheGame()
    {
        // One test touches a fixed pixel, which fits only this window size.
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        StartGame();
        PlayFor(1);
    }

    private void Tap(string name) => Finger.Tap(Show(name), 3, 3);

    /// <summary>Where it lies on the screen.</summary>
    private Vector2 Show(string name)
    {
        var target = ObjectNamed(name);
        Base.CameraController!.SetZoomLevel(20);
        Base.CameraController.PanToTarget(target.Transform, .1f);
        // The camera must have come to rest before the point is worked out, or the touch would
        // land beside the target.
        PlayFor(3);
        // Aims at the middle of the collider's bounds, since an object's position may lie at its
        // foot or edge. Without a collider, the position must do.
        var place = Base.MainCam!.ToScreen(target.Get<Collider>().Live is { } box ? box.Bounds.Centre : target.Transform.Position);
        return new(place.X, place.Y);
    }

    [TestCase("Area_Excercise")]
    [TestCase("Entrance")]
    [TestCase("BusStop")]
    [TestCase("ManagementAcademy")]
    [TestCase("BoatsUpgrade")]
    [TestCase("WorldMap")]
    [TestCase("SpecOps")]
    public void ATapOpensTheMenu(string thing)
    {
        Tap(thing);

        Assert.That(Base.GameMenuController!.MenuOpen);
    }

    [Test]
    public void AJettyOpensTheHarboursMenu()
    {
        Tap("Jetty 4");
        PlayFor(1);
        Assert.That(Base.GameMenuController!.CurrentMenu.Live, Is.InstanceOf<BoatsMenu>());
    }

    /// <summary>The arrow of a lesson has rings on the ground, so wide that they reach beyond many a thing.</summary>
    [TestCase("BusStop", typeof(BuildingMenu))]
    [TestCase("Lane 2", typeof(EntranceMenu))]
    [TestCase("Harbour door", typeof(BoatsMenu))]
    public void WhatALessonPointsAtOpensWhereverItsRingsArePressed(string place, Type menu)
    {
        Show(place);
        var middle = ObjectNamed(place).Transform.Position;
        // Eight places around the middle, 45 degrees apart: the offset of 2 units, a little above
        // the ground, is turned each time.
        for (var angle = 0; angle < 360; angle += 45)
            Open(middle + Vector3.Transform(new(2, .24f, 0), Angles.Turn(0, angle)), menu, $"at {angle} degrees");
    }

    [Test]
    public void ACrateThatLandsCloseBehindTheGatesOpensWhereverItIsPressed()
    {
        var crate = Host.Scenes.Find<RVCrate>(inactive: true)!;
        crate.Go();
        // Set after Go, so it replaces whatever place the crate was given: 9 units along X from
        // the lowest corner of the spawn bounds, on the ground.
        crate.Transform.Position = crate.spawnBounds.Bounds.Minimum with { Y = 0 } + new Vector3(9, 0, 0);
        // Until this collider is active, a touch has nothing of the crate to hit.
        StepUntil(() => crate.tapCollider.Active, Frame);
        Show("Crate");
        Open(crate.Transform.Position + new Vector3(0, .5f, -1), typeof(VideoRewardPopup), "at its foot");
    }

    /// <summary>Seen from afar, each area has a round emblem, which reaches beyond its ground.</summary>
    [Test]
    public void AnEmblemOpensItsAreaWhereverItIsPressed()
    {
        Show("Area_Excercise");
        // Show leaves the zoom at 20, so it is widened afterwards, and 6 seconds let the view
        // settle.
        Base.CameraController!.SetZoomLevel(35);
        PlayFor(6);
        var emblem = ObjectNamed("Area_Excercise").FindNamed("Emblem")!.Transform;
        // The places are laid out in the emblem's own space, 1.4 from its centre, and its matrix
        // takes them into the world. At 90 degrees the offset is (0, 1.4, 0) before that.
        for (var angle = 0; angle < 360; angle += 45)
            Open(Vector3.Transform(Vector3.Transform(new(1.4f, 0, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle * Angles.ToRadians)), emblem.Matrix), typeof(BuildingMenu), $"at {angle} degrees");
    }

    private void Open(Vector3 place, Type menu, string where)
    {
        var point = Base.MainCam!.ToScreen(place);
        Finger.Tap(new Vector2(point.X, point.Y), 3, 3);
        Assert.That(Base.GameMenuController!.CurrentMenu.Live, Is.InstanceOf(menu), where);
        // Closed by force, so that the next press in a loop finds no menu in its way and cannot
        // pass because of the old one.
        Base.GameMenuController.ForceCloseMenu();
    }

    [TestCase("Gate tower", 5)]
    [TestCase("Watch tower", 7)]
    public void AllThatStandsAtTheGatesOpensTheirMenu(string tower, float height)
    {
        Show(tower);
        // Aims above the tower's position by the given height, to touch its top and not its foot.
        var roof = Base.MainCam!.ToScreen(ObjectNamed(tower).Transform.Position + new Vector3(0, height, 0));

        Finger.Tap(new Vector2(roof.X, roof.Y), 3, 3);

        Assert.That(Base.GameMenuController!.CurrentMenu, Is.InstanceOf<EntranceMenu>());
    }

    /// <summary>Slow computers draw few frames, and every hand presses in its own way. It trembles, too.</summary>
    [Test]
    public void EveryShortPressCountsHoweverSlowTheFrames([Values(3, 5, 12, 60)] int framesInASecond)
    {
        var place = Show("BusStop");
        foreach (var seconds in new[] { .06, .15, .25 })
        {
            // The finger comes down at different parts of a frame, because that decides how many
            // frames see it.
            foreach (var part in new[] { .1, .5, .9 })
            {
                Press(place, seconds, 1.0 / framesInASecond, part);
                Assert.That(Base.GameMenuController!.MenuOpen, $"{seconds * 1000} ms, {part} frames after one began");
                Base.GameMenuController.ForceCloseMenu();
            }
        }
        // A touch of 1.2 seconds must not count as a tap at any frame rate.
        Press(place, 1.2, 1.0 / framesInASecond, .5);
        Assert.That(Base.GameMenuController!.MenuOpen, Is.False, "a finger that rests");
    }

    /// <summary>The window tells of a finger when the next frame begins.</summary>
    private static void Press(Vector2 place, double seconds, double frame, double part)
    {
        // With frames of .2 s and a part of .5, the finger is down at .1. A press of .15 s ends at
        // .25: pressed in the first frame, released in the second. One of .06 s ends at .16, so
        // both reach the input before the same step.
        double now = 0, down = part * frame, up = down + seconds;
        var (isDown, isUp) = (false, false);
        while (!isUp)
        {
            now += frame;
            if (!isDown && now >= down)
                Host.Input.Press(0, place);
            // Set after the check above, so that Press is sent once only.
            isDown |= now >= down;
            if (now >= up)
                Host.Input.Release(0, place + new Vector2(2, -2));
            else if (isDown)
                Host.Input.Move(0, place + new Vector2(Host.Clock.Frame % 2 == 0 ? 2 : -2, 2));
            // Between press and release the finger jumps from side to side by 4 pixels, which must
            // not count as a drag.
            isUp = now >= up;
            Host.Step(frame);
        }
        Host.Step(frame);
    }

    [Test]
    public void APressWhileAPopupClosesCounts([Values(.05, .3)] double after)
    {
        // Found before the popup opens, because Show plays 3 seconds, and the press has to follow
        // the closing at once.
        var place = Show("BusStop");
        Finger.Tap(new Vector2(1238, 692), 2, 30);
        Assert.That(Base.DisplayingMenu);
        Finger.Escape(after: 0);
        PlayFor(after);
        Finger.Tap(place, 2, 0);
        PlayFor(1);
        Assert.That(Base.GameMenuController!.CurrentMenu.Live, Is.InstanceOf<BuildingMenu>());
    }

    [Test]
    public void APressWhileAMenuSlidesAwayOpensNothing()
    {
        var place = Show("BusStop");
        Base.OpenPanel("WorldMap");
        PlayFor(1);
        Base.GameMenuController!.CloseMenu();
        PlayFor(.25);
        // A quarter of a second after CloseMenu the menu is still on its way out, and a touch then
        // must not reach the bus stop behind it.
        Finger.Tap(place, 1, 0);
        PlayFor(.5);
        Assert.That((Base.GameMenuController.MenuFullyClosed, Base.CurrentBuilding.Live), Is.EqualTo((true, (Building?)null)));
    }

    [Test]
    public void ASiteOffersToHurry()
    {
        Base.DebugUnlockArea("Area_ObstacleCourse");
        Tap("Area_ObstacleCourse");
        Assert.That(Base.GameMenuController!.CurrentMenu, Is.InstanceOf<RushConstructionPopup>());
        // Changed while the popup is open, so its title has to follow without being opened again.
        Base.SetLanguage("de");
        Assert.That(Base.GameMenuController.CurrentMenu!.titleText!.text, Is.EqualTo("Hindernisbahn"));
    }

    [Test]
    public void AHoldAJerkAndALockedLotOpenNothing()
    {
        var lot = Show("Area_ObstacleCourse");
        Finger.Tap(lot, 3, 3);
        Assert.That(Base.GameMenuController!.MenuOpen, Is.False, "locked");
        var place = Show("BusStop");
        Finger.Tap(place, 10, 3);
        Assert.That(Base.GameMenuController.MenuOpen, Is.False, "held for a third of a second");
        Finger.Drag(place, place + new Vector2(7, 0), 1);
        Finger.Lift(place + new Vector2(7, 0), 3);
        Assert.That(Base.GameMenuController.MenuOpen, Is.False, "moved 7 pixels within a frame");
        // The same place opens when held for 8 but not for 10, so the limit lies between. It also
        // shows that the refusals above were not due to a bad place.
        Finger.Tap(place, 8, 3);
        Assert.That(Base.GameMenuController.MenuOpen);
    }

    [Test]
    public void WhatHasNoMenuIsLeftAlone()
    {
        // Has a collider, so the touch hits it, but no component that could open a menu.
        Host.Scenes.Active.Place(new SceneObject("Nobody's thing", At.Point(-9, 0, 0)) { new BoxCollider { size = new(9, 9, 9) } }.On(14));
        Tap("Nobody's thing");

        Assert.That(Base.GameMenuController!.MenuOpen, Is.False);
    }
}
