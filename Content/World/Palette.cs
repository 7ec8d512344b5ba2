/*
 * Keeps the shared colours as read-only fields, parsed from hex once, which other files use by
 * their bare names through a static using, so a change here recolours everything that reads the
 * field.
 */
using Engine;

namespace Content;

/// <summary>The few colours every world shares: walls, wood, steel and the accents of the toy box.</summary>
public static class Palette
{
    public static readonly Colour Wall = Colour.Hex("FFF0D4");
    /// <summary>
    /// Also the pool's rim, the odd tyres on the tank lot, the sheep's wool and the deer's spots.
    /// </summary>
    public static readonly Colour Cream = Colour.Hex("FFF8E8");
    public static readonly Colour Wood = Colour.Hex("D2965A");
    /// <summary>
    /// The deer's legs use this too.
    /// </summary>
    public static readonly Colour DarkWood = Colour.Hex("A26A3C");
    public static readonly Colour Steel = Colour.Hex("B4C0D0");
    public static readonly Colour DarkSteel = Colour.Hex("495268");
    public static readonly Colour Tyre = Colour.Hex("3A4154");
    public static readonly Colour Stone = Colour.Hex("D9D2D0");
    public static readonly Colour Plot = Colour.Hex("D5CDD8");
    public static readonly Colour Red = Colour.Hex("F0583E");
    public static readonly Colour Blue = Colour.Hex("3C8FE0");
    public static readonly Colour Teal = Colour.Hex("27B5A6");
    public static readonly Colour Yellow = Colour.Hex("FFC637");
    public static readonly Colour Orange = Colour.Hex("FF8F3A");
    public static readonly Colour Violet = Colour.Hex("8A6CDA");
    public static readonly Colour Olive = Colour.Hex("6F8F3E");
    public static readonly Colour Khaki = Colour.Hex("B8B070");
    public static readonly Colour Glass = Colour.Hex("6FB6E8");
    /// <summary>
    /// Legs, face and ears of the sheep, and the deer's nose.
    /// </summary>
    public static readonly Colour Night = Colour.Hex("3B4260");
}
