using System.Numerics;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>
/// The standing world, drawn once at up to twice the resolution and somewhat wider than the view. Each frame copies
/// colour and depth from it, so panning and a little zooming only shift the copy, and edges come out smooth.
/// While the view turns, no layer would serve a second time: then each frame, people and all, is drawn plainly into a smaller picture.
/// </summary>
internal sealed class StillLayer : IDisposable
{
    private const float Margin = 1.25f;
    private const float PixelLimit = 6_000_000;

    /// <summary>Of the plain picture. Nobody sees fine edges in a turn.</summary>
    private const float PlainPixelLimit = 540_000;

    private readonly ShaderProgram colours = new("still", Shaders.StillVertex, Shaders.StillFragment);
    private readonly ShaderProgram copy = new("copy", Shaders.WholeVertex, Shaders.CopyFragment);
    private readonly WholePicture whole = new();
    private Surface? surface, plain;

    // What the layer shows, to tell whether it still serves.
    private Vector3 eye;
    private Quaternion rotation;
    private Vector2 half, pixels;
    private Colour background;
    private float size, near, far;
    private LightSettings? light;
    private int version;
    private Quaternion lastRotation;
    private float lastSize;

    /// <summary>Counts redraws, for measuring.</summary>
    public int Redraws { get; private set; }
    public bool AlwaysRedraw { get; set; }

    /// <summary>Whether the plain picture is being drawn. All that moves then goes into it, too, before <see cref="ShowPlain"/>.</summary>
    public bool IsPlain { get; private set; }

    public void Draw(Camera camera, StillMeshes meshes, int meshVersion, LightPictures lights, LightSettings now, Action<Camera> returnToTarget)
    {
        var turning = camera.Transform.Rotation != lastRotation;
        var zooming = camera.size != lastSize;
        (lastRotation, lastSize) = (camera.Transform.Rotation, camera.size);
        IsPlain = camera.orthographic && turning && Redraws > 0 && version == meshVersion;
        if (!camera.orthographic)
        {
            ClearItsArea(camera);
            DrawDirectly(camera, meshes, lights, now);
            return;
        }
        if (IsPlain)
        {
            DrawPlainly(camera, meshes, lights, now);
            return;
        }
        if (AlwaysRedraw || !Serves(camera, meshVersion, now, zooming))
        {
            Redraw(camera, meshes, lights, now);
            version = meshVersion;
            returnToTarget(camera);
        }
        Copy(camera);
    }

    private void DrawDirectly(Camera camera, StillMeshes meshes, LightPictures lights, LightSettings now)
    {
        colours.Use();
        colours.Set("view", camera.View * camera.Projection);
        lights.Light(colours, now);
        meshes.Draw();
    }

    private void DrawPlainly(Camera camera, StillMeshes meshes, LightPictures lights, LightSettings now)
    {
        var pixels = PixelsOf(camera);
        pixels *= MathF.Min(1, MathF.Sqrt(PlainPixelLimit / (pixels.X * pixels.Y)));
        Prepare(ref plain, (int)pixels.X, (int)pixels.Y);
        var projection = camera.Projection;
        projection.M43 += 2 * Further(camera) / (camera.far - camera.near);
        Draw(plain!, camera, projection, meshes, lights, now);
    }

    /// <summary>Into the target that the camera draws to.</summary>
    public void ShowPlain() => Copy(plain!, new Vector4(0, 0, 1, 1), 0);

    /// <summary>
    /// How far everything that stands still is pushed back: people stand at height 0, and the surfaces of lots are drawn up to .17
    /// above it.
    /// </summary>
    private static float Further(Camera camera) => .30f + .003f * camera.size;

    private bool Serves(Camera camera, int meshVersion, LightSettings now, bool zooming)
    {
        if (surface is null || version != meshVersion || light != now || background != camera.background || pixels != PixelsOf(camera))
            return false;
        if (rotation != camera.Transform.Rotation || near != camera.near || far != camera.far)
            return false;
        if (camera.size != size && (!zooming || camera.size < size * .6f))
            return false;
        var away = camera.Transform.Position - eye;
        var seen = new Vector2(camera.size * camera.Aspect, camera.size);
        return MathF.Abs(Vector3.Dot(away, camera.Transform.Right)) + seen.X <= half.X
            && MathF.Abs(Vector3.Dot(away, camera.Transform.Up)) + seen.Y <= half.Y;
    }

    private static Vector2 PixelsOf(Camera camera) => new(camera.PixelArea.Z, camera.PixelArea.W);

    private void Redraw(Camera camera, StillMeshes meshes, LightPictures lights, LightSettings now)
    {
        (background, pixels) = (camera.background, PixelsOf(camera));
        var sharper = Math.Clamp(MathF.Sqrt(PixelLimit / (pixels.X * pixels.Y * Margin * Margin)), 1, 2);
        int width = (int)(pixels.X * Margin * sharper), height = (int)(pixels.Y * Margin * sharper);
        Prepare(ref surface, width, height);
        (eye, rotation, size, near, far, light) = (camera.Transform.Position, camera.Transform.Rotation, camera.size, camera.near, camera.far, now);
        half = new Vector2(size * camera.Aspect, size) * Margin;
        Redraws++;

        Draw(surface!, camera, Flat(half, near, far), meshes, lights, now);
    }

    private static void Prepare(ref Surface? surface, int width, int height)
    {
        if (surface is not null && surface.Width == width && surface.Height == height)
            return;
        surface?.Dispose();
        surface = new Surface(width, height, PixelFormat.UncompressedR8G8B8A8, depth: true);
    }

    private void Draw(Surface into, Camera camera, in Matrix4x4 projection, StillMeshes meshes, LightPictures lights, LightSettings now)
    {
        into.Begin();
        Clear(camera);
        Pipeline.Opaque();
        colours.Use();
        colours.Set("view", camera.View * projection);
        lights.Light(colours, now);
        meshes.Draw();
    }

    /// <summary>The background takes shadows like any ground in the sun.</summary>
    private static void Clear(Camera camera)
    {
        var colour = camera.background.WithAlpha(.42f).ToBytes();
        Rlgl.ClearColor((byte)colour, (byte)(colour >> 8), (byte)(colour >> 16), (byte)(colour >> 24));
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>The same within the camera's part of the window.</summary>
    public static void ClearItsArea(Camera camera)
    {
        var pixels = camera.PixelArea;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)pixels.X, (int)pixels.Y, (int)pixels.Z, (int)pixels.W);
        Clear(camera);
        Rlgl.DisableScissorTest();
    }

    private void Copy(Camera camera)
    {
        var away = camera.Transform.Position - eye;
        var seen = new Vector2(camera.size * camera.Aspect, camera.size);
        var scale = seen / half;
        var shift = new Vector2(Vector3.Dot(away, camera.Transform.Right), Vector3.Dot(away, camera.Transform.Up)) / (2 * half);
        var start = new Vector2(.5f) + shift - scale / 2;
        var further = (Further(camera) - Vector3.Dot(away, camera.Transform.Forward)) / (far - near);
        Copy(surface!, new Vector4(start, scale.X, scale.Y), further);
    }

    private void Copy(Surface from, Vector4 part, float further)
    {
        Pipeline.Opaque();
        copy.Use();
        copy.Set("picture", 0, from.Colour);
        copy.Set("depths", 1, from.Depth);
        copy.Set("part", part);
        copy.Set("further", further);
        whole.Draw();
    }

    private static Matrix4x4 Flat(Vector2 half, float near, float far) => new(
        1 / half.X, 0, 0, 0, 0, 1 / half.Y, 0, 0, 0, 0, 2 / (far - near), 0, 0, 0, -(far + near) / (far - near), 1);

    public void Dispose()
    {
        surface?.Dispose();
        plain?.Dispose();
        colours.Dispose();
        copy.Dispose();
        whole.Dispose();
    }
}
