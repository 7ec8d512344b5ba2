/*
 * Holds the fixed palette that the interface draws with, and two extension methods that derive
 * further shades from a colour by mixing it with white or with Ink.
 */
using Engine;

namespace Content;

/// <summary>The colours of the interface. A page has one theme colour; everything else follows from it.</summary>
public static class Colours
{
    public static readonly Colour
        Ink = Colour.Hex("#1C2733"), Slate = Colour.Hex("#3B4C5C"), Dark = Colour.Hex("#2E3B49"),
        Cream = Colour.Hex("#FFF7E6"), Soft = Colour.Hex("#6E5F4B"), Gold = Colour.Hex("#FFE27A"), Prize = Colour.Hex("#FFD93B"),
        Buy = Colour.Hex("#58C02E"), Gems = Colour.Hex("#A355F2"), Reward = Colour.Hex("#FFBB14"),
        Neutral = Colour.Hex("#2E9BF2"), Stop = Colour.Hex("#EF4B3C"), Off = Colour.Hex("#A4B0BB"),
        Hud = Colour.Hex("#41678C"), Link = Colour.Hex("#1B6EC2");

    /// <summary>
    /// The part is how much white is mixed in, so a larger part gives a paler colour.
    /// </summary>
    public static Colour Lighter(this Colour colour, float part) => Colour.Mix(colour, Colour.White, part);
    public static Colour Inkier(this Colour colour, float part) => Colour.Mix(colour, Ink, part);
}
