using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour of four floats, 0 to 1. A colour read back equals the one written; bytes exist only in the vertex.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", with or without the hash.</summary>
    public static Colour Hex(string text) =>
        TryHex(text, out var colour) ? colour : throw new FormatException($"'{text}' is no colour; write it as #RRGGBB or #RRGGBBAA.");

    public static bool TryHex(string text, out Colour colour)
    {
        colour = White;
        var digits = text.AsSpan().Trim().TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return false;
        if (digits.Length == 6)
            value = (value << 8) | 0xFF;
        colour = new Colour((value >> 24) / 255f, ((value >> 16) & 255) / 255f, ((value >> 8) & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    public static Colour Mix(Colour a, Colour b, float partOfB) => new(
        a.R + (b.R - a.R) * partOfB, a.G + (b.G - a.G) * partOfB, a.B + (b.B - a.B) * partOfB, a.A + (b.A - a.A) * partOfB);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Brightness changed by a factor, alpha kept.</summary>
    public Colour Times(float factor) => new(R * factor, G * factor, B * factor, A);

    public Vector4 ToVector() => new(R, G, B, A);

    /// <summary>Packed as the vertex wants it: red in the lowest byte.</summary>
    public uint ToBytes() => Byte(R) | (Byte(G) << 8) | (Byte(B) << 16) | (Byte(A) << 24);

    private static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + .5f);
}
