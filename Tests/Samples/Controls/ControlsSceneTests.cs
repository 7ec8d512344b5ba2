/*
 * Plays the controls sample with a simulated finger. Before each test the scene is loaded and its
 * RecyclingList kept in a field. The tests turn objects into points on the screen through
 * MiddleOf, which takes the centre of BoxOnScreen, and read a row's level back as text with
 * LevelOf.
 */
using System.Numerics;
using Content;
using Halvik.Ui;

namespace Tests.Samples.Controls;

public class ControlsSceneTests : HostTest
{
    private RecyclingList list = null!;

    [SetUp]
    public void OpenScene()
    {
        Host.Scenes.Register("controls", "", ControlsScene.Build);
        Host.Scenes.Load("controls");
        Steps(3);
        list = Host.Scenes.Find<RecyclingList>()!;
    }

    private static string LevelOf(SceneObject row) => row.ChildNamed("Level/Lv 1")!.Get<Label>()!.text;

    private static Vector2 MiddleOf(SceneObject thing) => BoxOnScreen(thing).Centre;

    private static RectArea BoxOnScreen(SceneObject thing)
    {
        var corners = ((BoxTransform)thing.Transform).GetWorldCorners();
        // Corners 0 and 2 lie diagonally opposite, so their difference gives the width and the
        // height.
        return new RectArea(corners[0].X, corners[0].Y, corners[2].X - corners[0].X, corners[2].Y - corners[0].Y);
    }

    [TestCase(1280, 720)]
    [TestCase(540, 960)]
    public void RowsAreBoughtByAPressAndNeverByScrolling(int width, int height)
    {
        Host.Drawing.ScreenSize = new Vector2(width, height);
        Steps(2);
        var row = list.Shown[0].Row;
        var buy = MiddleOf(row.GetBelow<PressButton>()!.Object);

        Finger.Tap(buy, after: 2);
        Assert.That(LevelOf(row), Is.EqualTo("Lv 2"));

        // This drag starts on the button that the tap has just bought with, so a purchase by
        // mistake would show as Lv 3.
        Finger.Drag(buy, buy + new Vector2(0, 30), 1);
        Finger.Lift(buy + new Vector2(0, 30), 2);
        Assert.That(LevelOf(row), Is.EqualTo("Lv 2"));
        Assert.That(list.IsDragged, Is.False);
    }

    [Test]
    public void AHeldButtonCountsFasterAndStopsWhenTheFingerSlidesOff()
    {
        var train = Host.Scenes.Find<HalvikButton>()!;
        var count = 0;
        train.PressHasRepeated += _ => count++;
        var on = MiddleOf(train.Object);
        Finger.Hold(on, 45);
        var early = count;
        // As many steps again as the 45 before, so a larger count in this half means that the
        // repeats have quickened.
        Steps(45);
        Assert.That(count - early, Is.GreaterThan(early));

        Host.Input.Move(0, new Vector2(700, 20));
        Steps(1);
        early = count;
        Steps(30);
        Assert.That(count, Is.EqualTo(early));
    }
}
