/*
 * Registers four resources by name and cuts sprites from the two sheets among them. Register only
 * stores how to make each one, while Sheet and Frames ask for a texture and so need Register to
 * have run. Files are looked up under AppContext.BaseDirectory.
 */
using Engine;
using Halvik.Helper;

namespace Content.Panels;

/// <summary>Drawings and the film that only this page shows. Each is read when somebody first asks for it.</summary>
public static class PictureFiles
{
    public const string March = "Pictures/march", Drummer = "Pictures/drummer", Still = "Pictures/base-film", Film = "Films/base-film";
    public const int Columns = 4, Rows = 2;

    private const int PixelsPerUnit = 3;

    public static void Register()
    {
        foreach (var sheet in (string[])[March, Drummer])
            Host.Resources.Register(sheet, () => Read(sheet + ".png"));
        Host.Resources.Register(Still, static () => Read(Still + ".jpg"));
        // The key says Films though the file lies in Pictures: Pictures/base-film is already the
        // key of the still.
        Host.Resources.Register(Film, static () => new VideoClip(Film, PathOf("Pictures/base-film.mp4")));
    }

    /// <summary>All frames as one sprite.</summary>
    public static Sprite Sheet(string name)
    {
        var texture = Host.Resources.Get<Texture>(name)!;
        return new Sprite(name, new SpritePage(name, texture), new RectArea(0, 0, texture.Width, texture.Height), PixelsPerUnit);
    }

    /// <summary>A sprite for each frame, row by row.</summary>
    public static Sprite[] Frames(string name)
    {
        var texture = Host.Resources.Get<Texture>(name)!;
        var page = new SpritePage(name, texture);
        // Whole-number division: pixels beyond a multiple of 4 across or 2 down belong to no
        // frame.
        var (width, height) = (texture.Width / Columns, texture.Height / Rows);
        // Frame 5 is column 1 of row 1, from 5 % 4 and 5 / 4.
        return [.. Enumerable.Range(0, Columns * Rows).Select(i => new Sprite($"{name} {i}", page, new RectArea(i % Columns * width, i / Columns * height, width, height), PixelsPerUnit))];
    }

    private static Texture Read(string file)
    {
        var read = PictureReader.ReadTexture(File.ReadAllBytes(PathOf(file)), file, 4096);
        return new Texture(file, read.Width, read.Height, read.Pixels) { Mipmaps = true };
    }

    private static string PathOf(string file) => Path.Combine(AppContext.BaseDirectory, file);
}
