using SkiaSharp;

namespace Baker;

public static class Png
{
    public static void Write(string path, SKBitmap bitmap)
    {
        using var data = Pack(path, bitmap);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    /// <summary>Takes the bytes as they are: pages of the interface are stored with alpha already multiplied in.</summary>
    public static SKData Pack(string name, SKBitmap bitmap)
    {
        var raw = bitmap.Info.WithAlphaType(bitmap.Info.ColorType == SKColorType.Gray8 ? SKAlphaType.Opaque : SKAlphaType.Unpremul);
        using var pixels = new SKPixmap(raw, bitmap.GetPixels(), bitmap.RowBytes);
        return pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 9))
            ?? throw new InvalidOperationException($"{name} could not be encoded.");
    }
}
