/*
 * Checks the walking figures and the yard of the parade sample. The walk is tested on a lone
 * figure whose pose comes from Stroller at a phase that the test sets. The others load the parade
 * scene and either send touches and clicks to points on the screen or let the yard run for minutes
 * while they look at its soldiers once a second.
 */
using System.Numerics;
using Content;

namespace Tests;

public class ParadeTests : HostTest
{
    /// <summary>
    /// Poses the figure in its walk at whatever phase the test has set, so no clock is involved.
    /// </summary>
    private sealed class Stroller : Component, IPoseSource
    {
        [NotStored] public double phase;

        public void WritePose(ref FigurePose pose) => Clips.Walk.PoseAt(phase, out pose);
    }

    [Test]
    public void FeetStayWhereTheyStand()
    {
        var man = new SceneObject("Man") { new Stroller().As(out var stroller), new Figure().As(out var figure) };
        Host.Scenes.Active.Place(man);
        List<float> planted = [];
        for (stroller.phase = .05; stroller.phase < .45; stroller.phase += .02)
        {
            var foot = Vector3.Transform(new Vector3(0, -.4f, 0), figure.Bone(FigurePart.LeftShin));
            // The figure walks on the spot, so a standing foot slides back under it. Adding the
            // way the body would have gone by this phase gives the foot's place on the ground,
            // which should stay nearly the same.
            planted.Add(foot.Z + Clips.WalkStride * (float)stroller.phase);
        }

        Assert.That(planted.Max() - planted.Min(), Is.LessThan(.13f));
    }

    [Test]
    public void ATapChoosesASoldierAndADragDoesNot()
    {
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load("parade");
        Steps(30);
        var camera = Host.Drawing.Main!;
        // Takes a soldier whose place on the screen lies between 240 and 1040 across, so the drag
        // of 60 stays clear of the sides of a 1280 wide window.
        var soldier = Host.Scenes.FindAll<Yard>()[0].Soldiers.First(one => one.Progress >= 0 && MathF.Abs(camera.ToScreen(one.Transform.Position).X - 640) < 400);
        var mark = Host.Scenes.FindAll<YardHand>()[0].mark!;
        // Aims one unit above the soldier's position instead of at the ground point itself.
        var at = camera.ToScreen(soldier.Transform.Position + new Vector3(0, 1, 0));

        Host.Input.Press(0, new(at.X, at.Y));
        Steps(2);
        Host.Input.Move(0, new(at.X + 60, at.Y));
        Steps(2);
        Host.Input.Release(0, new(at.X + 60, at.Y));
        Steps(60);
        Assert.That(mark.Active, Is.False);

        // Worked out again, since the soldier may have walked on during the 64 steps since the
        // first press.
        at = camera.ToScreen(soldier.Transform.Position + new Vector3(0, 1, 0));
        Host.Input.Press(0, new(at.X, at.Y));
        Steps(2);
        Host.Input.Release(0, new(at.X, at.Y));
        Steps(2);
        Assert.That(mark.Active);
        Assert.That(Vector3.Distance(mark.Transform.Position, soldier.Transform.Position), Is.LessThan(2));
    }

    [Test]
    public void TheButtonsSetTheNumberOfSoldiers()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load("parade");
        Steps(3);
        var yard = Host.Scenes.FindAll<Yard>()[0];
        var before = yard.soldiersWanted;

        // The point is in pixels and hits the button only in a window of 1280 by 720, which is why
        // the size is set first.
        Host.Input.PointerMoved(new(750, 55));
        Host.Input.PointerButton(0, true);
        Host.Input.PointerButton(0, false);
        Steps(3);

        Assert.That(yard.soldiersWanted, Is.EqualTo(before + 25));
    }

    /// <summary>Some minutes in the yard: nobody throws, nobody stands in a wall, and the work goes round.</summary>
    [Test]
    public void TheYardLives()
    {
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load("parade");
        var yard = Host.Scenes.FindAll<Yard>()[0];
        // The pattern covers both names, so a box has to block the way and be called either
        // Barracks or Lamp.
        var walls = Host.Scenes.FindAll<BoxCollider>().Where(box => box.blocksWay && box.Object.Name is "Barracks" or "Lamp").ToList();
        var trained = new HashSet<string>();
        // 5400 frames of a thirtieth of a second make three minutes.
        for (var frame = 0; frame < 3 * 60 * 30; frame++)
        {
            Host.Step(1 / 30.0);
            // Looks only at every 30th frame, once a second, so a state counts as seen only if a
            // soldier is in it at such a moment.
            if (frame % 30 > 0)
                continue;
            foreach (var soldier in yard.Soldiers)
            {
                trained.Add(soldier.animator!.Moment().State);
                Assert.That(walls.Exists(wall => wall.Contains(soldier.Transform.Position)), Is.False, "a soldier stands in a wall");
            }
        }

        // The yard may lack up to 10 soldiers or have one too many.
        Assert.That(yard.Soldiers, Has.Count.InRange(yard.soldiersWanted - 10, yard.soldiersWanted + 1));
        Assert.That(trained, Is.SupersetOf(new[] { "Stand", "Walk", "Push-up", "Star jump", "Shoot", "Throw", "March", "Salute" }));
    }
}
