using System.Numerics;
using Engine;

namespace Content;

/// <summary>Makes sprites of things of the world: cut out, and with the ink line that all icons have.</summary>
public static class PhotoStudio
{
    /// <summary>Far from the base, where no other camera looks.</summary>
    private static readonly Vector3 stage = new(3000, 0, 2400);

    /// <summary>Drawn at twice the size, which smooths the edges.</summary>
    private const int Finer = 2;

    private const int Steps = 16;

    /// <summary>Turns people, and the camera with them, until the sun shines into their faces.</summary>
    public const float IntoTheSun = -50;

    /// <summary>None without a window. Only what moves is taken; whatever stands still counts as ground.</summary>
    /// <param name="model">Is used up.</param>
    /// <param name="middle">What the camera looks at, in the model's units.</param>
    /// <param name="size">From there to the upper edge.</param>
    /// <param name="turn">Of model and camera together: only the light changes.</param>
    /// <param name="line">The ink line's width in pixels of the sprite.</param>
    public static Sprite? Take(SceneObject model, Vector3 middle, float size, int width, int height, Quaternion towards, float line = 4, float turn = 0)
    {
        if (Host.Drawing.Device is null)
        {
            model.DestroyNow();
            return null;
        }
        Host.Scenes.Active.Place(model);
        var turned = Angles.Turn(0, turn);
        (model.Transform.Position, model.Transform.Rotation, towards) = (stage, turned, turned * towards);
        foreach (var part in model.GetAllBelow<Transform>(inactive: true))
            part.Object.Layer = Layers.RenderTexture;
        var camera = new Camera { size = size, background = Colours.Ink, enabled = false, near = 1, far = 60 };
        var studio = new SceneObject("Studio", new At(stage + Vector3.Transform(middle, turned) - Vector3.Transform(Vector3.UnitZ, towards) * 30, towards, Vector3.One)) { camera };
        Host.Scenes.Active.Place(studio);
        using var drawn = new TargetTexture(model.Name, width * Finer, height * Finer) { CutsOut = true };
        camera.DrawOnce(drawn, 1u << Layers.RenderTexture);
        var picture = drawn.ReadBack();
        model.DestroyNow();
        studio.DestroyNow();
        if (picture?.Pixels is not { } pixels)
            return null;
        var texture = new Texture(model.Name, width, height, Outline(pixels, width, height, line)) { Mipmaps = true };
        return new Sprite(model.Name, new SpritePage(model.Name, texture), new RectArea(0, 0, width, height));
    }

    /// <summary>Shrinks the drawn picture and lays ink around what it shows.</summary>
    private static byte[] Outline(byte[] drawn, int width, int height, float line)
    {
        // Premultiplied red, green and blue, and how much of the pixel is covered. People and machines leave no alpha behind.
        var solid = new Vector4[width * height];
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var sum = Vector4.Zero;
                for (var part = 0; part < Finer * Finer; part++)
                {
                    var at = ((y * Finer + part / Finer) * width * Finer + x * Finer + part % Finer) * 4;
                    var cover = 1 - drawn[at + 3] / 255f;
                    sum += new Vector4(drawn[at] * cover, drawn[at + 1] * cover, drawn[at + 2] * cover, cover);
                }
                solid[y * width + x] = sum / (Finer * Finer);
            }
        });
        var around = new (int X, int Y)[Steps];
        for (var i = 0; i < Steps; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Steps);
            around[i] = ((int)MathF.Round(cosine * line), (int)MathF.Round(sine * line));
        }
        var ink = new Vector3(Colours.Ink.R, Colours.Ink.G, Colours.Ink.B) * 255;
        var pixels = new byte[width * height * 4];
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var own = solid[y * width + x];
                var dark = own.W;
                foreach (var (right, down) in around)
                {
                    if (x + right >= 0 && x + right < width && y + down >= 0 && y + down < height)
                        dark = MathF.Max(dark, solid[(y + down) * width + x + right].W);
                }
                if (dark <= 0)
                    continue;
                var colour = (new Vector3(own.X, own.Y, own.Z) + ink * (dark - own.W)) / dark;
                var at = (y * width + x) * 4;
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) = ((byte)colour.X, (byte)colour.Y, (byte)colour.Z, (byte)(dark * 255));
            }
        });
        return pixels;
    }
}
