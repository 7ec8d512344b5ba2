/*
 * Checks the walking pose of a figure and the life of the parade yard. The first test poses a
 * Figure through Stroller, without stepping the host, and measures its left foot. The second runs
 * the whole scene and watches its soldiers.
 */
using System.Numerics;
using Content;

namespace Tests;

public class ParadeTests : HostTest
{
    /// <summary>
    /// Hands the figure the walking pose at a phase that the test sets directly.
    /// </summary>
    private sealed class Stroller : Component, IPoseSource
    {
        [NotStored] public double phase;

        public void WritePose(ref FigurePose pose) => Drill.Walk.PoseAt(phase, out pose);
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
            // A standing foot slips back under the body as fast as the body advances. Adding the
            // way walked, stride times phase, should therefore give nearly the same number
            // throughout.
            planted.Add(foot.Z + Drill.WalkStride * (float)stroller.phase);
        }

        Assert.That(planted.Max() - planted.Min(), Is.LessThan(.13f));
    }

    /// <summary>Some minutes in the yard: nobody throws, nobody stands in a wall, and the work goes round.</summary>
    [Test]
    public void TheYardLives()
    {
        SceneBook.Register();
        Host.Scenes.Load("parade");
        var yard = Host.Scenes.FindAll<Yard>()[0];
        // The pattern takes both names together: a box must block the way and be called Barracks
        // or Lamp.
        var walls = Host.Scenes.FindAll<BoxCollider>().Where(box => box.blocksWay && box.Object.Name is "Barracks" or "Lamp").ToList();
        var trained = new HashSet<string>();
        for (var frame = 0; frame < 3 * 60 * 30; frame++)
        {
            Host.Step(1 / 30.0);
            // Of 5400 frames, three minutes in all, one in thirty is looked at, which is once a
            // second.
            if (frame % 30 > 0)
                continue;
            foreach (var soldier in yard.Soldiers)
            {
                trained.Add(soldier.animator!.Moment().State);
                Assert.That(walls.Exists(wall => wall.Contains(soldier.Transform.Position)), Is.False, "a soldier stands in a wall");
            }
        }

        Assert.That(yard.Soldiers, Has.Count.InRange(yard.soldiersWanted - 10, yard.soldiersWanted + 1));
        Assert.That(trained, Is.SupersetOf(new[] { "Stand", "Walk", "Push-up", "Star jump", "Shoot", "Throw", "March", "Salute" }));
    }
}
