/*
 * Renew compares the version of the still meshes with the versions last drawn and redraws what is
 * out of date; Light then hands a shader the pictures, with the matrix and area that belong to
 * them. Each picture is first drawn into a large temporary surface, then blurred in two passes
 * into one of half the size, which is kept until its successor is due. Lamps are added to the
 * picture from above after its blur.
 */
using System.Numerics;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>
/// Two pictures that light the world: depths seen from the sun, for soft shadows, and heights and lamps seen from above,
/// for dark corners and pools of light. Both are drawn only when a building changes.
/// </summary>
internal sealed class LightPictures : IDisposable
{
    private const int SunSize = 1536, AboveSize = 1024;

    private readonly ShaderProgram depth = new("sun depth", Shaders.StillVertex, Shaders.SunFragment);
    private readonly ShaderProgram spreads = new("spreads", Shaders.WholeVertex, Shaders.SpreadFragment);
    private readonly ShaderProgram height = new("height", Shaders.StillVertex, Shaders.HeightFragment);
    private readonly ShaderProgram blur = new("blur", Shaders.WholeVertex, Shaders.BlurFragment);
    private readonly ShaderProgram lampPool = new("lamp", Shaders.WholeVertex, Shaders.LampFragment);
    private readonly WholePicture whole = new();
    private Surface? sun, above;
    private Matrix4x4 sunMatrix = Matrix4x4.Identity;
    /// <summary>
    /// Least x and z, then one divided by the extent of each: (x - area.X) * area.Z runs from 0 to
    /// 1 across the picture. With x from -50 to 150, area.Z is .005 and x = 50 lands at .5.
    /// </summary>
    private Vector4 area = new(0, 0, 1, 1);
    private Vector3 low, high;
    /// <summary>
    /// The version of the meshes that each picture shows. Meshes still at version 0 cause no
    /// drawing.
    /// </summary>
    private int sunVersion, aboveVersion;

    public bool AreThere => sun is not null && above is not null;

    /// <summary>Draws what is older than the meshes: both pictures, or only one, which takes half as long. False when there was nothing to do.</summary>
    public bool Renew(StillMeshes meshes, DrawingList list, bool both = true)
    {
        var (from, to) = list.ShadedArea;
        // The overlap of meshes and shaded area, with heights kept between -1 and 60. A changed
        // area alone redraws nothing: only the version decides.
        low = Vector3.Max(meshes.Minimum, new Vector3(from.X, -1, from.Y));
        high = Vector3.Min(meshes.Maximum, new Vector3(to.X, 60, to.Y));
        var withSun = sunVersion != meshes.Version;
        // With both false, a new version draws the sun's picture in this call and the one from
        // above in the next.
        var withAbove = aboveVersion != meshes.Version && (both || !withSun);
        if (!withSun && !withAbove)
            return false;
        Pipeline.Begin();
        if (withSun)
            DrawSun(meshes);
        if (withAbove)
            DrawAbove(meshes, list.Lamps);
        // The last surface is still bound, and later drawing would land in it.
        Rlgl.DisableFramebuffer();
        Pipeline.End();
        sunVersion = meshes.Version;
        if (withAbove)
            aboveVersion = meshes.Version;
        return true;
    }

    /// <summary>Gives a shader all it needs to light a point. Texture slots 0 and 1 are taken by it.</summary>
    public void Light(ShaderProgram shader, LightSettings light)
    {
        shader.Set("sunDirection", LightSettings.SunDirection);
        shader.Set("sun", light.Sun);
        shader.Set("sky", light.Sky);
        shader.Set("bounce", light.Bounce);
        shader.Set("lamps", light.Lamps);
        shader.Set("sunMatrix", sunMatrix);
        shader.Set("aboveArea", area);
        shader.Set("sunPicture", 0, sun?.Colour ?? 0);
        shader.Set("abovePicture", 1, above?.Colour ?? 0);
    }

    private void DrawSun(StillMeshes meshes)
    {
        var towards = -LightSettings.SunDirection;
        // The sun must not stand straight overhead: this cross product would be zero and have no
        // direction.
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, towards));
        var up = Vector3.Cross(towards, right);
        Vector3 least = new(1e9f), most = new(-1e9f);
        // The bits of corner choose low or high for each axis: 5 is 101 in binary, so high X, low
        // Y, high Z.
        for (var corner = 0; corner < 8; corner++)
        {
            var point = new Vector3(
                (corner & 1) == 0 ? low.X : high.X,
                (corner & 2) == 0 ? low.Y : high.Y,
                (corner & 4) == 0 ? low.Z : high.Z);
            var seen = new Vector3(Vector3.Dot(point, right), Vector3.Dot(point, up), Vector3.Dot(point, towards));
            least = Vector3.Min(least, seen);
            most = Vector3.Max(most, seen);
        }
        // Fits the box into -1 to 1 on each axis. If it reaches from 10 to 50 along right, scale
        // is .05 and middle 30, so 50 becomes (50 - 30) * .05 = 1.
        var scale = new Vector3(2) / (most - least);
        var middle = (most + least) / 2;
        sunMatrix = new Matrix4x4(
            right.X * scale.X, up.X * scale.Y, towards.X * scale.Z, 0,
            right.Y * scale.X, up.Y * scale.Y, towards.Y * scale.Z, 0,
            right.Z * scale.X, up.Z * scale.Y, towards.Z * scale.Z, 0,
            -middle.X * scale.X, -middle.Y * scale.Y, -middle.Z * scale.Z, 1);

        // Only depths count here, so no colours are worked out, and their picture is the smallest there is. The blur makes the picture from them.
        using var seenBySun = new Surface(SunSize, SunSize, PixelFormat.UncompressedGrayscale, depth: true);
        seenBySun.Begin();
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(false, false, false, false);
        depth.Use();
        depth.Set("view", sunMatrix);
        meshes.Draw();
        // The blur writes colours, so the mask has to be lifted before it.
        Rlgl.ColorMask(true, true, true, true);
        sun?.Dispose();
        sun = Blurred(seenBySun.Depth, SunSize, PixelFormat.UncompressedR32G32B32A32, spreads);
    }

    private void DrawAbove(StillMeshes meshes, IReadOnlyList<LightArea> lamps)
    {
        area = new Vector4(low.X, low.Z, 1 / (high.X - low.X), 1 / (high.Z - low.Z));
        const float reach = 100;
        // x and z become the picture's two directions, and height becomes depth with its sign
        // turned: a roof at 60 gets -.6, nearer than ground at 0, so the highest surface wins.
        var view = new Matrix4x4(
            2 * area.Z, 0, 0, 0, 0, 0, -1 / reach, 0, 0, 2 * area.W, 0, 0,
            -2 * low.X * area.Z - 1, -2 * low.Z * area.W - 1, 0, 1);

        using var heights = new Surface(AboveSize, AboveSize, PixelFormat.UncompressedR8G8B8A8, depth: true);
        heights.Begin();
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableBackfaceCulling();
        height.Use();
        height.Set("view", view);
        meshes.Draw();
        Rlgl.EnableBackfaceCulling();
        above?.Dispose();
        above = Blurred(heights.Colour, AboveSize, PixelFormat.UncompressedR8G8B8A8, blur, width: 1.4f);

        // Lamps go straight into the finished picture, so the blur does not touch them.
        above.Begin();
        Rlgl.DisableDepthTest();
        Pipeline.Additive();
        // Factors 1 and 1 add up the colours, while 0 and 1 leave the alpha as the blur wrote it.
        // They take effect only with the SetBlendMode that follows.
        Rlgl.SetBlendFactorsSeparate(1, 1, 0, 1, 0x8006, 0x8006);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        lampPool.Use();
        lampPool.Set("area", area);
        foreach (var lamp in lamps)
        {
            var place = lamp.Transform.Position;
            lampPool.Set("lamp", new Vector3(place.X, place.Z, lamp.radius));
            // Only the lamp's own surroundings are worth touching.
            int left = (int)((place.X - lamp.radius - low.X) * area.Z * above.Width), bottom = (int)((place.Z - lamp.radius - low.Z) * area.W * above.Width);
            // With area.Z at .005 and a picture 512 wide, a radius of 10 gives 51.2, so 51 + 2 =
            // 53 pixels. The 2 makes up for what the casts cut off.
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(left, bottom, (int)(lamp.radius * 2 * area.Z * above.Width) + 2, (int)(lamp.radius * 2 * area.W * above.Width) + 2);
            whole.Draw();
        }
        Rlgl.DisableScissorTest();
        Rlgl.EnableDepthTest();
        Pipeline.Opaque();
    }

    /// <summary>A soft copy of half the size: whoever reads it mixes neighbours anyway.</summary>
    private Surface Blurred(uint picture, int size, PixelFormat format, ShaderProgram first, float width = 1)
    {
        // The first pass halves the width, the second the height, each blurring along the side it
        // halves. A width of 1 steps by one pixel of the source both times, as narrow still has
        // the full height. The caller owns the result.
        using var narrow = new Surface(size / 2, size, format, depth: false);
        var soft = new Surface(size / 2, size / 2, format, depth: false);
        Rlgl.DisableDepthTest();
        Pass(first, picture, narrow, new Vector2(width / size, 0));
        Pass(blur, narrow.Colour, soft, new Vector2(0, width / size));
        Rlgl.EnableDepthTest();
        return soft;
    }

    private void Pass(ShaderProgram program, uint from, Surface to, Vector2 stride)
    {
        to.Begin();
        program.Use();
        program.Set("picture", 0, from);
        program.Set("stride", stride);
        whole.Draw();
    }

    public void Dispose()
    {
        sun?.Dispose();
        above?.Dispose();
        depth.Dispose();
        spreads.Dispose();
        height.Dispose();
        blur.Dispose();
        lampPool.Dispose();
        whole.Dispose();
    }
}
