using System.Globalization;
using SkiaSharp;
using Svg.Skia;

namespace Baker;

/// <summary>Lays shapes and icons on a shared page, large icons on pages of their own, and lists where each one lies.</summary>
public static class Pages
{
    /// <summary>Large on the shared page, too: those of the first lessons, and those that stand in texts, which may show several.</summary>
    private static readonly string[] sharedIcons = ["hand", "soldier", "star", "coin", "gem", "shield", "trophy"];

    private sealed record Entry(string Name, int Width, int Height, Action<SKCanvas> Draw, string Rest);

    public static void Bake(string folder, string icons)
    {
        // Icons up to 128 pixels lie with the shapes, so that most screens need a single page.
        var shared = new List<Entry>();
        foreach (var shape in new Shapes().All)
        {
            const int scale = Shapes.PixelsPerUnit;
            var (left, bottom, right, top) = (shape.Beyond[0], shape.Beyond[1], shape.Beyond[2], shape.Beyond[3]);
            shared.Add(new Entry(shape.Name, (int)MathF.Ceiling((shape.Width + left + right) * scale), (int)MathF.Ceiling((shape.Height + top + bottom) * scale), canvas =>
            {
                canvas.Scale(scale);
                canvas.Translate(left, top);
                shape.Draw(canvas);
            }, string.Create(CultureInfo.InvariantCulture, $"{scale} tinted {string.Join(' ', shape.Border)} {string.Join(' ', shape.Beyond)} {shape.FaceTop} {shape.FaceBottom}")));
        }
        var large = new List<Entry>();
        foreach (var file in Directory.GetFiles(icons, "*.svg").Order(StringComparer.Ordinal))
        {
            foreach (var scale in (int[])[1, 2, 4])
                (scale == 4 && !sharedIcons.Contains(Path.GetFileNameWithoutExtension(file)) ? large : shared).Add(new Entry(Path.GetFileNameWithoutExtension(file), 64 * scale, 64 * scale, canvas => DrawIcon(canvas, file, scale), $"{scale} coloured"));
        }
        using var list = new StreamWriter(Path.Combine(folder, "sprites.txt")) { NewLine = "\n" };
        list.WriteLine("# name, place and size on the page, pixels per unit, kind; then border, reach beyond the element (left bottom right top), face from top and bottom");
        WritePage("shapes", shared, 2048, gap: 4);
        // One page each: a menu loads only those it shows.
        Directory.CreateDirectory(Path.Combine(folder, "Icons"));
        foreach (var icon in large)
            WritePage($"Icons/{icon.Name}", [icon], icon.Width, gap: 0);
        // The desktop shows these beside a reminder, so they are pictures of their own.
        foreach (var (reminder, near, far) in (ReadOnlySpan<(string, string, string)>)[("reminder", "whistle", "soldier"), ("seasonpass", "ticket", "ticket"), ("spin", "wheel", "wheel"), ("war", "anchor", "boat"), ("construction", "hammer", "hammer")])
        {
            WriteIcon($"{reminder}_small", near, 64);
            WriteIcon($"{reminder}_large", far, 256);
        }

        void WriteIcon(string name, string icon, int size)
        {
            using var picture = DrawIcon(Path.Combine(icons, icon + ".svg"), size);
            Png.Write(Path.Combine(folder, name + ".png"), picture);
        }

        void WritePage(string name, List<Entry> entries, int width, int gap)
        {
            var (places, height) = Shelves.Arrange([.. entries.Select(e => (e.Width, e.Height))], width, gap, step: 4);
            list.WriteLine($"page {name} {width} {height}");
            using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear(SKColors.Transparent);
            for (var i = 0; i < entries.Count; i++)
            {
                var (x, y) = places[i];
                list.WriteLine($"{entries[i].Name} {x} {y} {entries[i].Width} {entries[i].Height} {entries[i].Rest}");
                canvas.Save();
                canvas.ClipRect(SKRect.Create(x, y, entries[i].Width, entries[i].Height));
                canvas.Translate(x, y);
                entries[i].Draw(canvas);
                canvas.Restore();
            }
            canvas.Flush();
            Png.Write(Path.Combine(folder, name + ".png"), bitmap);
        }
    }

    /// <summary>A drawing of any size that only a sample shows becomes a picture beside it, so that the game never loads it.</summary>
    public static void BakeAlone(string file)
    {
        const int scale = 3;
        using var svg = new SKSvg();
        var picture = svg.Load(file) ?? throw new InvalidDataException($"{file} is no picture the baker can read.");
        var size = picture.CullRect;
        using var pixels = new SKBitmap(new SKImageInfo((int)size.Width * scale, (int)size.Height * scale, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(scale);
        canvas.DrawPicture(picture);
        canvas.Flush();
        Png.Write(Path.ChangeExtension(file, ".png"), pixels);
    }

    /// <summary>As a picture of its own, with a clear ground.</summary>
    public static SKBitmap DrawIcon(string file, int size)
    {
        var picture = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        DrawIcon(canvas, file, size / 64f);
        canvas.Flush();
        return picture;
    }

    private static void DrawIcon(SKCanvas canvas, string file, float scale)
    {
        using var svg = new SKSvg();
        var picture = svg.Load(file) ?? throw new InvalidDataException($"{file} is no picture the baker can read.");
        canvas.Scale(scale);
        canvas.DrawPicture(picture);
    }
}
