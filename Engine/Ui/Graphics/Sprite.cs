using System.Numerics;

namespace Engine;

/// <summary>Four distances from the edges of a rectangle.</summary>
public readonly record struct Sides(float Left, float Bottom, float Right, float Top)
{
    public static Sides operator *(Sides sides, float factor) => new(sides.Left * factor, sides.Bottom * factor, sides.Right * factor, sides.Top * factor);
}

/// <summary>
/// A picture on a page.
/// Baked ones are asked for by name: <c>new Picture { sprite = "coin" }</c>.
/// </summary>
public sealed class Sprite(string name, SpritePage page, RectArea pixels, float pixelsPerUnit = 1)
{
    private static readonly Lazy<Dictionary<string, Sprite>> baked = new(static () => SpritePage.ReadBaked(BakedFolder));

    private Sprite? finer;

    public static string BakedFolder => Path.Combine(AppContext.BaseDirectory, "Baked");

    /// <summary>The plain white square.</summary>
    public static Sprite? White => Find("white");

    public string Name { get; } = name;
    public SpritePage Page { get; } = page;
    public Texture Texture => Page.Texture;

    /// <summary>Where it lies on its page: upper left corner and size, in pixels.</summary>
    public RectArea Pixels { get; } = pixels;
    public float PixelsPerUnit { get; } = pixelsPerUnit;

    /// <summary>What keeps its size when the sprite is stretched, in units.</summary>
    public Sides Border { get; init; }

    /// <summary>Empty space that was cut off around the picture, in units. Negative where the picture reaches beyond its element, as a shadow does.</summary>
    public Sides Padding { get; init; }
    public Vector2 Pivot { get; init; } = new(.5f);

    /// <summary>Takes the colour of its element: the page says how much of white, of that colour and of ink each pixel has.</summary>
    public bool Tinted { get; init; }

    /// <summary>Between these distances from top and bottom, the face runs from a lighter colour to the plain one.</summary>
    public float FaceTop { get; init; }
    public float FaceBottom { get; init; }

    /// <summary>An outline of its own in place of the rectangle: points in units from the lower left corner, and triangles.</summary>
    public (Vector2[] Points, ushort[] Triangles)? OwnMesh { get; init; }

    /// <summary>The size of its element at which nothing is stretched, in units.</summary>
    public Vector2 Size => Pixels.Size / PixelsPerUnit + new Vector2(Padding.Left + Padding.Right, Padding.Bottom + Padding.Top);
    public Vector2 SmallestSize => new(Border.Left + Border.Right, Border.Bottom + Border.Top);

    /// <summary>The element's rectangle around the pivot.</summary>
    public RectArea Bounds => new(-Pivot * Size, Size);

    /// <summary>The texture places of its left, lower, right and upper edge. They count from the upper left corner of the page, so the lower edge has the larger number.</summary>
    public Vector4 OuterPlace { get; } = new(pixels.X / page.Width, (pixels.Y + pixels.Height) / page.Height, (pixels.X + pixels.Width) / page.Width, pixels.Y / page.Height);

    /// <summary>The texture place in its middle. With <see cref="White"/>, a shape gets plain colour there.</summary>
    public Vector2 MiddlePlace => new Vector2(OuterPlace.X + OuterPlace.Z, OuterPlace.Y + OuterPlace.W) / 2;

    /// <summary>The same for the part that stretches.</summary>
    public Vector4 InnerPlace
    {
        get
        {
            // The border counts from the element's edge, the picture may begin before it.
            var border = Border * PixelsPerUnit;
            var padding = Padding * PixelsPerUnit;
            return new Vector4(
                OuterPlace.X + (border.Left - padding.Left) / Page.Width, OuterPlace.Y - (border.Bottom - padding.Bottom) / Page.Height,
                OuterPlace.Z - (border.Right - padding.Right) / Page.Width, OuterPlace.W + (border.Top - padding.Top) / Page.Height);
        }
    }

    public bool HasBorder => Border != default;

    /// <summary>A baked sprite by name. An unknown name gives a visible stand-in and one line in the log.</summary>
    public static Sprite? Named(string name)
    {
        if (Find(name) is { } sprite)
            return sprite;
        Host.Log.Once($"There is no sprite '{name}'. Icons lie in Tools/Baker/Icons, plates in Tools/Baker/Shapes.cs.");
        return Find("close");
    }

    public static Sprite? Find(string name) => baked.Value.GetValueOrDefault(name);

    public static implicit operator Sprite?(string? name) => string.IsNullOrEmpty(name) ? null : Named(name);

    /// <summary>The same picture with enough pixels for that many a unit, or the finest there is.</summary>
    public Sprite ForDensity(float pixelsPerUnit)
    {
        var best = this;
        // A little too few pixels are not seen, a page more is.
        while (best.PixelsPerUnit * 1.05f < pixelsPerUnit && best.finer is { } next)
            best = next;
        return best;
    }

    public float AlphaAt(Vector2 partOfPicture)
    {
        var x = Pixels.X + Math.Clamp(partOfPicture.X, 0, 1) * (Pixels.Width - 1);
        var y = Pixels.Y + (1 - Math.Clamp(partOfPicture.Y, 0, 1)) * (Pixels.Height - 1);
        return Texture.Pixel((int)x, (int)y).A;
    }

    internal void AddFiner(Sprite sprite)
    {
        if (finer is null)
            finer = sprite;
        else
            finer.AddFiner(sprite);
    }
}
