using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// A cloth at the top of a pole. All flags take their stripes from the picture "_Flag" of the material "mat_flag_01":
/// each column is one flag, its pixels the stripes from top to bottom. Change the picture, and every flag changes.
/// </summary>
public sealed class Flag : Component
{
    public const string MaterialPath = "mat_flag_01", Picture = "_Flag";
    public const float Length = 2.9f, Height = 1.7f;
    private const int Steps = 8;

    /// <summary>Which column of the picture this flag shows; counted round if there are fewer.</summary>
    public int column;
    [Needed] public MeshRenderer? cloth;

    private Material? material;
    private int shownMaterial = -1, shownPicture = -1;

    public static Material DefaultLook()
    {
        Colour[] colours = [Palette.Blue, Palette.Red, Palette.Orange, Palette.Violet, Palette.Yellow, Palette.Teal];
        var pixels = new byte[colours.Length * 3 * 4];
        for (var stripe = 0; stripe < 3; stripe++)
            for (var i = 0; i < colours.Length; i++)
                BitConverter.TryWriteBytes(pixels.AsSpan((stripe * colours.Length + i) * 4), (stripe == 1 ? Palette.Cream : colours[i]).ToBytes());
        var look = new Material(MaterialPath);
        look.Set(Picture, new Texture("flags", colours.Length, 3, pixels));
        return look;
    }

    protected override void EnableHook()
    {
        material = Host.Resources.Get<Material>(MaterialPath);
        Renew();
    }

    protected override void LateFrameHook() => Renew();

    /// <summary>Weaves the cloth of another column.</summary>
    public void Change(int newColumn)
    {
        (column, shownMaterial) = (newColumn, -1);
        Renew();
    }

    private void Renew()
    {
        if (material?.Texture(Picture) is not { } picture || shownMaterial == material.Version && shownPicture == picture.Version)
            return;
        (shownMaterial, shownPicture) = (material.Version, picture.Version);
        cloth!.mesh = Weave(picture, column);
    }

    public static Mesh Weave(Texture picture, int column)
    {
        var mesh = new Mesh();
        var stripes = Math.Min(picture.Height, 12);
        for (var stripe = 0; stripe < stripes; stripe++)
        {
            var colour = Paint.Waving(picture.Pixel(column % picture.Width, stripe * picture.Height / stripes)).ToBytes();
            float top = -Height * stripe / stripes, bottom = -Height * (stripe + 1) / stripes;
            for (var step = 0; step < Steps; step++)
            {
                float near = Length * step / Steps, far = Length * (step + 1) / Steps;
                foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                {
                    var normal = new Vector3(0, .35f, side);
                    var first = mesh.Vertices.Count;
                    // The distance from the pole says how far the wind moves it.
                    mesh.Add(new(new(near, top, 0), normal, colour, new(0, near)));
                    mesh.Add(new(new(far, top, 0), normal, colour, new(0, far)));
                    mesh.Add(new(new(far, bottom, 0), normal, colour, new(0, far)));
                    mesh.Add(new(new(near, bottom, 0), normal, colour, new(0, near)));
                    if (side < 0)
                    {
                        mesh.Triangle(first, first + 1, first + 2);
                        mesh.Triangle(first, first + 2, first + 3);
                    }
                    else
                    {
                        mesh.Triangle(first, first + 2, first + 1);
                        mesh.Triangle(first, first + 3, first + 2);
                    }
                }
            }
        }
        return mesh.Finish();
    }
}
