using System.Numerics;
using Engine;
using Game;
using static Content.Palette;

namespace Content;

/// <summary>A meter over the head of everybody who trains, when the view is close enough. They turn with the view and take from a pool.</summary>
public sealed class Meters : Component
{
    /// <summary>The fill ends a little before the round ends of its track.</summary>
    private const float Width = 1.78f, Filled = 1.7f;

    /// <summary>From farther away they would hide the people.</summary>
    public float widestView = 26;

    private readonly List<(SceneObject Plate, Transform Fill)> meters = [];
    private readonly Mesh plate = Shape(Plate), fill = Shape(Fill);

    protected override void LateFrameHook()
    {
        if (Host.Drawing.Main.Live is not { } camera)
            return;
        var turn = camera.Transform.Rotation;
        var used = 0;
        // By index: an enumerator behind an interface would be a new object in each frame.
        var all = ProgressMeter.progressRoot.Object.Active ? ProgressMeter.progressRoot.Meters : [];
        for (var i = 0; i < all.Count; i++)
        {
            // A full one has nothing left to tell: its owner waits for a place.
            if (!all[i].Shows || all[i].Progress >= 1)
                continue;
            var person = all[i].parentTransform.Object.Get<Figure>();
            // From afar people's meters would hide the people; the bus's always tells when it comes.
            if (person.Live is not null && camera.size > widestView)
                continue;
            if (used == meters.Count)
                meters.Add(Make());
            var (meter, bar) = meters[used++];
            meter.Active = true;
            meter.Transform.Position = PlaceOf(all[i], person);
            meter.Transform.Rotation = turn;
            bar.LocalScale = new(MathF.Max(.02f, all[i].Progress * Filled), 1, 1);
        }
        for (var i = used; i < meters.Count; i++)
            meters[i].Plate.Active = false;
    }

    /// <summary>Above the head, also of somebody who lies on a mat.</summary>
    public static Vector3 PlaceOf(ProgressMeter meter, Figure? person)
    {
        // Somebody inside a vehicle, or played by an actor, is only where his object is.
        if (person.Live is not { visible: true } figure)
            return meter.Place;
        var above = figure.Above;
        return above with { Y = MathF.Min(above.Y + .35f, figure.Bone(FigurePart.Head).Translation.Y + 2 * figure.scale) + meter.ExtraOffset };
    }

    private (SceneObject, Transform) Make()
    {
        var meter = new SceneObject("Meter")
        {
            new MeshRenderer { mesh = plate, moves = true, casts = false },
            new SceneObject("Fill", At.Point(-Filled / 2, 0, 0)) { new MeshRenderer { mesh = fill, moves = true, casts = false } }.As(out var bar),
        };
        Object.Add(meter);
        return (meter, bar.Transform);
    }

    private static Mesh Shape(Action<Spot> draw)
    {
        var kit = new Modeller(1);
        draw(new Spot(kit));
        return kit.Finish();
    }

    /// <summary>Looks towards -z.</summary>
    private static void Plate(Spot spot)
    {
        var face = spot.Leaning(-90);
        face.Paint(Modeller.Rounded(1.9f, .36f, .17f, 3), 0, Cream);
        face.Paint(Modeller.Rounded(Width, .24f, .11f, 3), .02f, Colour.Hex("4B5670"));
    }

    /// <summary>One unit long from its left end, with a light streak.</summary>
    private static void Fill(Spot spot)
    {
        Face(spot, -.1f, .1f, -.04f, Colour.Hex("5FCB4E"));
        Face(spot, .02f, .07f, -.05f, Colour.Hex("A6EC8C"));
    }

    private static void Face(Spot spot, float low, float high, float z, Colour colour) =>
        spot.Quad(new(0, low, z), new(0, high, z), new(1, high, z), new(1, low, z), colour);
}
