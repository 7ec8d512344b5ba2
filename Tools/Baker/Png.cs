using SkiaSharp;

namespace Baker;

public static class Png
{
    /// <summary>Writes the bytes as they are: pages of the interface are stored with alpha already multiplied in.</summary>
    public static void Write(string path, SKBitmap bitmap)
    {
        var raw = bitmap.Info.WithAlphaType(bitmap.Info.ColorType == SKColorType.Gray8 ? SKAlphaType.Opaque : SKAlphaType.Unpremul);
        using var pixels = new SKPixmap(raw, bitmap.GetPixels(), bitmap.RowBytes);
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 9))
            ?? throw new InvalidOperationException($"{path} could not be encoded.");
        using var file = File.Create(path);
        data.SaveTo(file);
    }
}
