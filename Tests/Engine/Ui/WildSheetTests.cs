/*
 * Fills the active scene with a camera, two random trees of boxes and a sign with text, then
 * changes something forty times. After each change the drawn sheets are written down as text, the
 * graphics and the order of the sheets are marked as changed, and one more frame must give the
 * same text. Tree builds the boxes and Change alters them, both with the test's one Random, so a
 * seed repeats its run.
 */
using System.Numerics;

namespace Tests.Engine.Ui;

/// <summary>Elements that come, go, fade and hide: what is drawn after each change must be what a fresh look at the screen gives.</summary>
public class WildSheetTests : HostTest
{
    private static readonly string[] sprites = ["button", "coin", "card", "counter", "gem"];

    [Test]
    public void ChangesShowAsIfAllWereDrawnAnew([Range(1, 15)] int seed)
    {
        var random = new Random(seed);
        var eye = new SceneObject("Camera", At.Point(0, 0, -20)) { new Camera { size = 10, near = 1 } };
        eye.Tag = Camera.MainTag;
        Host.Scenes.Active.Place(eye);
        Screens.Place(new Vector2(800, 600), Tree(random, 3), Tree(random, 3));
        Host.Scenes.Active.Place(new SceneObject("Sign") { new Box("Board", Rect.Centre(4, 2)) { new Picture(), new WorldText { text = "Gate", size = .5f } } });
        for (var step = 0; step < 40; step++)
        {
            Change(random);
            Steps(1);
            var before = Drawn();
            // The graphics and the order of each sheet are marked separately, and the next step
            // has to work through both before Drawn is asked again.
            foreach (var graphic in Host.Scenes.FindAll<Graphic>())
                graphic.MarkAll();
            foreach (var sheet in Host.Ui.Sheets)
                sheet.MarkOrder();
            Steps(1);
            Assert.That(Drawn(), Is.EqualTo(before), $"after change {step}");
        }
    }

    /// <summary>
    /// Flattens the sheets into lines: the numbers of batches and indices, then the vertices, then
    /// the batches. The lists are compared in order, so the same vertices in another sequence count
    /// as a difference.
    /// </summary>
    private static List<string> Drawn()
    {
        var drawn = new List<string>();
        foreach (var sheet in Host.Ui.Sheets)
        {
            drawn.Add($"sheet {sheet.Batches.Length} {sheet.Indices.Length}");
            foreach (ref readonly var vertex in sheet.Vertices)
                drawn.Add($"{vertex.Position.X:0.0} {vertex.Position.Y:0.0} {vertex.Colour:X} {vertex.Kind} {vertex.Look}");
            foreach (ref readonly var batch in sheet.Batches)
                drawn.Add($"{batch.Clip} {batch.FirstVertex} {batch.IndexCount}");
        }
        return drawn;
    }

    private static Box Tree(Random random, int depth)
    {
        var box = new Box($"{depth}{random.Next(100)}", Rect.Centre(random.Next(50, 400), random.Next(50, 400), random.Next(-100, 100), random.Next(-100, 100)));
        if (random.Next(3) == 0)
            box.Add(new Canvas { order = random.Next(3), ownOrder = random.Next(2) == 0 });
        if (random.Next(3) > 0)
            box.Add(new Picture { sprite = sprites[random.Next(sprites.Length)] });
        // The alpha is one of 0, .25, .5, .75 and 1, so groups that are wholly hidden or wholly
        // opaque occur as well.
        if (random.Next(4) == 0)
            box.Add(new CanvasGroup { alpha = random.Next(5) / 4f, ignoreAbove = random.Next(3) == 0 });
        if (random.Next(4) == 0)
            box.Add(new BoxMask());
        if (random.Next(3) == 0)
            box.Add(new Box("Words") { new Label { text = "Bus 7", size = 20 } });
        // At depth 0 there are no further children, which ends the recursion; above it there are
        // one to three.
        for (var i = depth > 0 ? random.Next(1, 4) : 0; i > 0; i--)
            box.Add(Tree(random, depth - 1));
        return box;
    }

    private static void Change(Random random)
    {
        // Looked up anew each time, since an earlier change may have added or destroyed boxes.
        var boxes = Host.Scenes.FindAll<BoxTransform>(inactive: true);
        // With one box, Next(1, 1) would give index 1, which is past the end; with none, Next(1,
        // 0) would throw.
        if (boxes.Count < 2)
            return;
        var box = boxes[random.Next(1, boxes.Count)];
        var thing = box.Object;
        // A case whose condition fails falls through to nothing, and that step compares an
        // unchanged screen.
        switch (random.Next(16))
        {
            case 0: thing.Active = !thing.Active; break;
            case 1: thing.SiblingIndex = random.Next(4); break;
            case 2: box.AnchoredPosition += new Vector2(random.Next(-50, 50), random.Next(-50, 50)); break;
            case 3: box.SetSize(new Vector2(random.Next(20, 300))); break;
            // The scale is 0, .5, 1 or 1.5, so a box can shrink to nothing and come back later.
            case 4: box.LocalScale = new(random.Next(0, 4) / 2f); break;
            case 5 when thing.Get<CanvasGroup>().Live is { } group: group.alpha = random.Next(5) / 4f; break;
            case 6 when thing.Get<CanvasGroup>().Live is { } group: group.ignoreAbove ^= true; break;
            case 7 when thing.Get<Canvas>().Live is { } canvas && thing.Parent != null: canvas.ownOrder ^= true; break;
            case 8 when thing.Get<Canvas>().Live is { } canvas: canvas.order = random.Next(4); break;
            // The component at index 0 is never picked, here or in case 13.
            case 9 when thing.Components.Count > 1: thing.Components[random.Next(1, thing.Components.Count)].enabled ^= true; break;
            // The target must not lie below the moved object, or the tree would close into a ring.
            // It is drawn within the condition, so a refused move has used up a random number,
            // while an object without a parent has not.
            case 10 when thing.Parent != null && boxes[random.Next(boxes.Count)].Object is var other && !other.IsBelow(thing): thing.MoveTo(other, random.Next(2) == 0); break;
            // Objects without a parent stay, and so do the last eight boxes, so that there is
            // enough left to change.
            case 11 when boxes.Count > 8 && thing.Parent != null: thing.DestroyNow(); break;
            case 12 when boxes.Count < 120: thing.Add(Tree(random, 1)); break;
            case 13 when thing.Components.Count > 2: thing.Components[random.Next(1, thing.Components.Count)].DestroyNow(); break;
            // Adds one of the three only where none of them is present yet.
            case 14 when thing.Get<BoxMask>() == null && thing.Get<CanvasGroup>() == null && thing.Get<Canvas>() == null:
                thing.Add(random.Next(3) switch { 0 => new BoxMask(), 1 => new CanvasGroup { alpha = .5f }, _ => new Canvas { ownOrder = true, order = 1 } });
                break;
            case 15: Host.Drawing.ScreenSize = random.Next(2) == 0 ? new Vector2(800, 600) : new Vector2(540, 960); break;
        }
    }
}
