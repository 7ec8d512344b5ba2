using Engine;

namespace Content;

/// <summary>
/// All soldiers take their colours from the picture "_MainTex" of the material "mat_soldier_01": from left to right
/// helmet, shirt, trousers and pack; each row is another cut. Change the picture, and everybody changes at once.
/// </summary>
public sealed class Uniforms
{
    public const string MaterialPath = "mat_soldier_01", Path = "People/Uniforms", Picture = "_MainTex";
    public const int Cuts = 4;

    private readonly FigureDress[] dresses = [new(), new(), new(), new()];
    private Material? material;
    private Texture? shown;
    private int shownVersion;

    public static void Register()
    {
        Host.Resources.Register(MaterialPath, DefaultLook);
        Host.Resources.Register(Path, () => new Uniforms());
    }

    private static Material DefaultLook()
    {
        string[] colours =
        [
            "56762F", "86A34A", "E0C68E", "9C7A4C",
            "56762F", "7D9B45", "D8BC80", "9C7A4C",
            "4F6E2C", "86A34A", "E0C68E", "8B6A40",
            "5C7C34", "8EAB52", "E6CE9A", "A98656",
        ];
        var pixels = new byte[colours.Length * 4];
        for (var i = 0; i < colours.Length; i++)
            BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), Colour.Hex(colours[i]).ToBytes());
        var look = new Material(MaterialPath);
        look.Set(Picture, new Texture("uniforms", 4, Cuts, pixels) { Smooth = false });
        return look;
    }

    /// <summary>Shared by everybody in this cut.</summary>
    public FigureDress this[int cut]
    {
        get
        {
            Renew();
            return dresses[cut % Cuts];
        }
    }

    /// <summary>Costs nothing while the picture stays the same.</summary>
    public void Renew()
    {
        material ??= Host.Resources.Get<Material>(MaterialPath);
        if (material?.Texture(Picture) is not { } picture || picture == shown && picture.Version == shownVersion)
            return;
        (shown, shownVersion) = (picture, picture.Version);
        for (var cut = 0; cut < Cuts; cut++)
            Cut(dresses[cut], picture, cut);
    }

    /// <summary>A picture of any size will do: the middle of each of its sixteen fields counts.</summary>
    public static FigureDress Cut(FigureDress dress, Texture picture, int cut)
    {
        var y = (cut * 2 + 1) * picture.Height / (Cuts * 2);
        dress.headgear = picture.Pixel(picture.Width / 8, y);
        dress.shirt = picture.Pixel(picture.Width * 3 / 8, y);
        dress.trousers = picture.Pixel(picture.Width * 5 / 8, y);
        dress.pack = picture.Pixel(picture.Width * 7 / 8, y);
        return dress;
    }
}
