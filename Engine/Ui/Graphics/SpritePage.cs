using System.Globalization;

namespace Engine;

/// <summary>A picture with sprites on it. Those that share one can be drawn together.</summary>
public sealed class SpritePage
{
    private Texture? texture;
    private readonly string? file;

    /// <summary>A page made at run time. Who made the texture disposes it.</summary>
    public SpritePage(string name, Texture texture)
    {
        (Name, Width, Height, this.texture) = (name, texture.Width, texture.Height, texture);
        Kind = PageKind.Own;
    }

    private SpritePage(string name, string file, int width, int height, PageKind kind) =>
        (Name, this.file, Width, Height, Kind) = (name, file, width, height, kind);

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }
    public PageKind Kind { get; }
    public List<Sprite> Sprites { get; } = [];

    /// <summary>The pixels, readable by the processor. Baked pages have their alpha multiplied in.</summary>
    public Texture Texture
    {
        get
        {
            // The window asks from another thread while the first scene is built.
            lock (Sprites)
                return texture ??= new Texture(Name, Width, Height, PngReader.Read(file!).Pixels) { Mipmaps = true };
        }
    }

    /// <summary>The pages that the baker made, by sprite name.</summary>
    internal static Dictionary<string, Sprite> ReadBaked(string folder)
    {
        var pages = new List<SpritePage>();
        var sprites = new Dictionary<string, Sprite>(StringComparer.OrdinalIgnoreCase);
        var list = Path.Combine(folder, "sprites.txt");
        if (!File.Exists(list))
            return sprites;
        foreach (var line in File.ReadLines(list))
        {
            var words = line.Split(' ');
            if (words[0] is "#" or "")
                continue;
            if (words[0] == "page")
            {
                pages.Add(new SpritePage(words[1], Path.Combine(folder, words[1] + ".png"), Number(2), Number(3), pages.Count == 0 ? PageKind.Shapes : PageKind.LargeIcon));
                continue;
            }
            var tinted = words[6] == "tinted";
            var sprite = new Sprite(words[0], pages[^1], new RectArea(Number(1), Number(2), Number(3), Number(4)), Number(5))
            {
                Tinted = tinted,
                Border = tinted ? new Sides(Part(7), Part(8), Part(9), Part(10)) : default,
                Padding = tinted ? new Sides(-Part(11), -Part(12), -Part(13), -Part(14)) : default,
                FaceTop = tinted ? Part(15) : 0,
                FaceBottom = tinted ? Part(16) : 0,
            };
            pages[^1].Sprites.Add(sprite);
            if (sprites.TryGetValue(sprite.Name, out var coarser))
                coarser.AddFiner(sprite);
            else
                sprites[sprite.Name] = sprite;

            int Number(int word) => int.Parse(words[word], CultureInfo.InvariantCulture);
            float Part(int word) => float.Parse(words[word], CultureInfo.InvariantCulture);
        }
        return sprites;
    }
}

public enum PageKind
{
    /// <summary>A texture of the game's own.</summary>
    Own,
    /// <summary>Plates, and icons for ordinary sizes.</summary>
    Shapes,
    /// <summary>A single icon in its largest size.</summary>
    LargeIcon,
}
