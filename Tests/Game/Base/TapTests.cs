using System.Numerics;
using Content;
using Game;

namespace Tests.Game.Base;

/// <summary>Short touches on everything in the world that answers them.</summary>
public class TapTests : LineTest
{
    private readonly List<Building> refused = [];

    [SetUp]
    public void OpenTheGame()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        StartGame();
        PlayFor(1);
        refused.Clear();
        Base.LockedBuildingHasBeenTapped += refused.Add;
    }

    private void Tap(string name, Action? meanwhile = null)
    {
        var target = ObjectNamed(name);
        Base.CameraController!.SetZoomLevel(20);
        Base.CameraController.PanToTarget(target.Transform, .1f);
        PlayFor(3);
        var place = Base.MainCam!.ToScreen(target.Get<Collider>().Live is { } box ? box.Bounds.Centre : target.Transform.Position);
        Finger.Hold(new(place.X, place.Y), 3);
        meanwhile?.Invoke();
        Finger.Lift(new(place.X, place.Y), 3);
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
    public void AFingerMeansWhatItCameDownOnThoughTheViewGlidesOn()
    {
        Tap("Entrance", () =>
        {
            Base.CameraController!.PanToTarget(ObjectNamed("ManagementAcademy").Transform, .1f);
            PlayFor(.15);
        });

        Assert.That(Base.GameMenuController!.CurrentMenu, Is.InstanceOf<EntranceMenu>());
    }

    [Test]
    public void ALockedLotRefusesAndASiteOffersToHurry()
    {
        Tap("Area_ObstacleCourse");
        Assert.That((refused.Select(one => one.AreaName), Base.GameMenuController!.MenuOpen), Is.EqualTo((new[] { "Area_ObstacleCourse" }, false)).Using<(IEnumerable<string> Lots, bool Open)>((got, want) => got.Lots.SequenceEqual(want.Lots) && got.Open == want.Open));
        PlayFor(1.2);
        Assert.That(Vector3.Distance(Base.CameraController!.FollowPosition, ObjectNamed("ManagementAcademy").Transform.Position), Is.LessThan(1), "areas are built there");

        Base.DebugUnlockArea("Area_ObstacleCourse");
        Tap("Area_ObstacleCourse");
        Assert.That(Base.GameMenuController.CurrentMenu, Is.InstanceOf<RushConstructionPopup>());
        Base.SetLanguage("de");
        Assert.That(Base.GameMenuController.CurrentMenu!.titleText!.text, Is.EqualTo("Hindernisbahn"));
    }

    [Test]
    public void WhatHasNoMenuIsLeftAlone()
    {
        Host.Scenes.Active.Place(new SceneObject("Nobody's thing", At.Point(-9, 0, 0)) { new BoxCollider { size = new(9, 9, 9) } }.On(14));
        Tap("Nobody's thing");

        Assert.That(Base.GameMenuController!.MenuOpen, Is.False);
    }
}
