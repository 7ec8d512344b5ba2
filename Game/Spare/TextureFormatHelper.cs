namespace Game;

public static class TextureFormatHelper
{
    private static readonly int[] bits =
    [
        8, 16, 24, 32, 32, 0, 16, 0, 16, 4, 0, 8, 16, 32, 16, 16, 16, 32, 32, 32, 8, 9, 0, 8, 8, 4, 8, 4, 4, 2, 2, 4, 4, 4, 0, 0,
        0, 0, 0, 0, 4, 4, 8, 8, 4, 4, 8, 4, 4, 4, 4, 4, 4, 0, 0, 0, 0, 0, 0, 0, 0, 4, 4, 4, 4, 4, 4, 4, 4, 4, 4,
    ];

    /// <summary>Of a texture format's number; 0 where the size is not fixed.</summary>
    public static int GetBitsPerPixel(int format) => format >= 1 && format <= bits.Length ? bits[format - 1] : 0;
}
