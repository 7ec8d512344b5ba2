/*
 * Holds ready-made dresses and figure kinds in static fields, made once and shared by whoever
 * reads them. A dress can still be changed through its field, which reaches everybody who holds
 * it, while Hero makes a new Figure at each call.
 */
using Engine;

namespace Content;

/// <summary>What special people wear: hats, masks and tails that tell them apart from far above.</summary>
public static class Looks
{
    public static readonly FigureDress Night = new() { headgear = Colour.Hex("3B4260"), shirt = Colour.Hex("4C5670"), trousers = Colour.Hex("3E465E"), pack = Colour.Hex("2F3548") };
    public static readonly FigureDress Evening = new() { headgear = Colour.Hex("2F2A3A"), shirt = Colour.Hex("2F2A3A"), trousers = Colour.Hex("2F2A3A"), pack = Colour.Clear };

    public static readonly FigureKind SpecialForces = new("Special forces", Headgear.Cap);
    public static readonly FigureKind Visitor = new("Visitor", Headgear.Hair);

    public static Figure Hero(string name) => new() { kind = FigureKind.Instructor, dress = FigureDress.Instructor, scale = 1.15f };
}
