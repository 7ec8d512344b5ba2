using Engine;
using static Content.Palette;

namespace Content;

/// <summary>What special people wear. Measures are those of the figure; every shape stands at the joint of its part and looks along +z.</summary>
public static class Outfits
{
    public static readonly Colour Gold = Colour.Hex("FFC83A"), Ink = Colour.Hex("33303F");

    public static readonly FigureDress Dark = new() { headgear = Colour.Hex("3B4260"), shirt = Colour.Hex("4C5670"), trousers = Colour.Hex("3E465E"), pack = Colour.Hex("2F3548") };
    public static readonly FigureDress Suit = new() { headgear = Colour.Hex("D8D3DC"), shirt = Colour.Hex("3A3648"), trousers = Colour.Hex("3A3648"), pack = Colour.Clear };

    /// <summary>Adds something to a part, made with the same kit as houses and lots.</summary>
    public static FigureKind Wears(this FigureKind kind, FigurePart part, Action<Spot> make) => kind.With(part, kit => make(new Spot(kit)));

    public static readonly FigureKind SpecialForces = new FigureKind("Special forces", Headgear.Helmet, crowd: true)
        .Wears(FigurePart.Head, head =>
        {
            // A black mask, and goggles that glow green.
            head.At(0, -.02f, .06f).Box(.74f, .17f, .68f, Colour.Hex("2A2E40"), .05f);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                head.At(side * .16f, .19f, .44f).Leaning(90).Cylinder(.13f, .14f, Colour.Hex("74F0A0"), 7);
            head.At(0, .22f, .36f).Block(.84f, .12f, .08f, Ink);
        });

    public static readonly FigureKind Visitor = new FigureKind("Visitor", Headgear.Hair)
        .Wears(FigurePart.Head, head => head.At(0, .17f, .4f).Block(.62f, .17f, .05f, Ink))
        .Wears(FigurePart.Chest, chest =>
        {
            chest.At(0, .2f, .23f).Block(.22f, .38f, .04f, Cream);
            chest.At(0, .16f, .25f).Block(.08f, .38f, .04f, Red);
            chest.At(.2f, .42f, .235f).Block(.12f, .06f, .04f, Gold);
        })
        .Wears(FigurePart.LeftForearm, arm =>
        {
            arm.At(0, -.78f, 0).Box(.16f, .42f, .66f, Colour.Hex("9A5B34"), .05f);
            arm.At(0, -.4f, 0).Block(.06f, .1f, .22f, Ink);
        });
}
