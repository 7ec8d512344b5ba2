/*
 * Builds a tappable clothes line and lets its washing swing in the wind. Build makes posts, line
 * and the things beside them as one still shape, but gives each set of clothes an object of its
 * own under "Washing". FrameHook then turns the children of that object, which Build hands over as
 * washing.
 */
using Engine;
using Game;
using static Content.Palette;

namespace Content;

/// <summary>Uniforms hang out to dry beside the office. A tap on them opens the wardrobe for everybody.</summary>
public sealed class ClothesLine : Component
{
    /// <summary>
    /// The middle of four sets is 1.5, so (i - 1.5) * Apart hangs them at -2.43, -.81, .81 and
    /// 2.43, between posts at -3.5 and 3.5. Another number of sets needs another middle.
    /// </summary>
    private const float Length = 7, Height = 3, Apart = 1.62f;

    /// <summary>Shirt and trousers of each set.</summary>
    private static readonly (string Shirt, string Trousers)[] sets = [("6FC3F2", "F2E9D8"), ("D8324A", "343B4C"), ("FFCB3D", "5A3A9C"), ("86A34A", "E0C68E")];

    [Needed] public SceneObject washing = null!;

    public static SceneObject Build(Place place, Workshop workshop) => new SceneObject(CustomizationMenu.Id, At.Ground(place.X, place.Z))
    {
        workshop.Still("Clothes line", static (spot, _) => Posts(spot)),
        new BoxCollider { centre = new(0, Height / 2, 0), size = new(Length + .8f, Height + .4f, 1.4f), blocksWay = true },
        new SceneObject("Washing")
        {
            sets.Select((set, i) => new SceneObject($"Set {i + 1}", At.Point((i - 1.5f) * Apart, Height - .08f, 0)) { workshop.Moving($"Washing {i}", (spot, _) => Set(spot, Colour.Hex(set.Shirt), Colour.Hex(set.Trousers))) }),
        }.As(out var washing),
        new ClothesLine { washing = washing },
    }.On(Layers.Tappable);

    private static void Posts(Spot spot)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            spot.At(side * Length / 2, 0, 0).Box(.26f, Height + .25f, .26f, Wood, .04f);
            spot.At(side * Length / 2, Height, 0).Box(.2f, .2f, 1.2f, Wood, .04f);
        }
        spot.Beam(new(-Length / 2, Height + .1f, 0), new(Length / 2, Height + .1f, 0), .07f, Cream, 4);
        spot.At(2.6f, 0, -1).Cylinder(.5f, .55f, spot.Vary(Wood, .08f), 10, .6f);
        spot.At(2.6f, .5f, -1).Ball(.42f, Cream, 7, 3);
    }

    /// <summary>Hangs down from the line.</summary>
    private static void Set(Spot spot, Colour shirt, Colour trousers)
    {
        // Heights are negative because the set's origin lies at the line: a turn about it swings
        // the clothes from their top.
        spot.At(0, -1.1f, 0).Box(.86f, 1.05f, .2f, shirt, .05f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            spot.Beam(new(side * .38f, -.2f, 0), new(side * .72f, -.72f, 0), .26f, shirt, 5);
            spot.At(side * .22f, -2.1f, .02f).Box(.34f, .95f, .17f, trousers, .04f);
            spot.At(side * .3f, -.06f, 0).Box(.08f, .2f, .26f, Yellow, 0);
        }
        spot.At(0, -1.24f, .02f).Box(.8f, .22f, .19f, trousers, .04f);
    }

    /// <summary>A light wind from the sea.</summary>
    protected override void FrameHook()
    {
        // Dropping whole turns doesn't change the sine, and keeps the float small enough to stay
        // exact after hours of play.
        var wave = (float)(Host.Clock.Time * 1.7 % MathF.Tau);
        // The angle runs from 4 - 7 = -3 to 4 + 7 = 11, and .8 radians between neighbours keep
        // them out of step.
        for (var i = 0; i < washing.Children.Count; i++)
            washing.Children[i].Transform.LocalRotation = Angles.Turn(7 * MathF.Sin(wave + i * .8f) + 4, 0);
    }
}
