/*
 * Measures the basic costs of the object tree: moving parents and reading world positions, calling
 * frame hooks, and copying a row of objects. Each line builds its objects first and times only the
 * repeated work. The two copying lines share PlaceRow for the template and AndClear, which empties
 * the list between calls so that it does not grow from run to run.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Objects, transforms, hooks and copies.</summary>
internal static class ObjectLines
{
    /// <summary>
    /// Takes the sum of the positions, so that the reading has a result that is used and cannot be
    /// left out as dead work.
    /// </summary>
    private static Vector3 seen;

    [Line("transforms_ms", "ms")]
    private static double Transforms()
    {
        var soldiers = new List<Transform>();
        var all = new List<Transform>();
        var scene = Host.Scenes.Create("yard");
        for (var i = 0; i < 500; i++)
        {
            var soldier = new SceneObject("Soldier", At.Ground(i % 25, i / 25));
            for (var limb = 0; limb < 10; limb++)
                soldier.Add(new SceneObject("Limb", At.Point(0, limb * .1f, 0)));
            scene.Place(soldier);
            soldiers.Add(soldier.Transform);
            all.Add(soldier.Transform);
            all.AddRange(soldier.Children.Select(limb => limb.Transform));
        }
        var step = 0f;
        return Measure.Milliseconds(() =>
        {
            // The step grows with each call, so the soldiers really move. Only the 500 parents are
            // set, but 5,500 positions are read, and those of the limbs depend on their parents.
            step += .01f;
            foreach (var soldier in soldiers)
                soldier.LocalPosition = new Vector3(step, 0, step);
            var sum = Vector3.Zero;
            foreach (var one in all)
                sum += one.Position;
            seen = sum;
        });
    }

    [Line("hooks_ms", "ms")]
    private static double FrameHooks()
    {
        var scene = Host.Scenes.Create("yard");
        for (var i = 0; i < 2000; i++)
            scene.Place(new SceneObject("Counter") { new Counter() });
        // One step of no length goes by before the measure, which then calls the frame hooks alone
        // and not a whole step.
        Host.Step(0);
        return Measure.Milliseconds(Host.Calls.Frame, runs: 1000);
    }

    [Line("copy_rows_ms", "ms")]
    private static double CopyRows()
    {
        // A call makes 1,000 copies, hence only 15 runs; the other line times a single copy.
        var (row, list) = PlaceRow();
        return Measure.Milliseconds(() =>
        {
            for (var i = 0; i < 1000; i++)
                row.Copy(list);
        }, AndClear(list), runs: 15);
    }

    [Line("copy_row_ms", "ms")]
    private static double CopyRow()
    {
        var (row, list) = PlaceRow();
        return Measure.Milliseconds(() => row.Copy(list), AndClear(list));
    }

    /// <summary>
    /// Walks over an array of the children, because destroying a row takes it out of the list.
    /// </summary>
    private static Action AndClear(SceneObject list) => () =>
    {
        foreach (var row in list.Children.ToArray())
            row.DestroyNow();
    };

    /// <summary>A dormant row of 30 objects with two components each, and the live list for its copies.</summary>
    private static (SceneObject Row, SceneObject List) PlaceRow()
    {
        var row = new SceneObject("Row") { new Plate(), new Caption() };
        // Each caption points to the plate of its own cell, so the template also holds references
        // between its parts, beside texts, numbers and colours.
        for (var i = 0; i < 29; i++)
            row.Add(new SceneObject("Cell") { new Plate().As(out var plate), new Caption { behind = plate, text = "Recruit" } });
        var list = new SceneObject("List");
        Host.Scenes.Create("yard").Place(list);
        return (row, list);
    }

    private sealed class Counter : Component
    {
        private int frames;
        protected override void FrameHook() => frames++;
    }

    private sealed class Plate : Component
    {
        public string sprite = "panel";
        public Colour colour = Colour.White;
        public Vector4 border = new(12);
        public bool target = true;
    }

    private sealed class Caption : Component
    {
        public string text = "";
        public float size = 24;
        public Colour colour = Colour.Black;
        public Plate? behind;
    }
}
