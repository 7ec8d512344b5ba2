using System.Numerics;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>
/// The standing world, drawn once at up to twice the resolution and somewhat wider than the view. Each frame copies
/// colour and depth from it, so panning and a little zooming only shift the copy, and edges come out smooth.
/// Where the view leaves what was drawn, a strip is added in the place of what lies furthest behind: the layer is a roll without an end.
/// While the view turns, no layer would serve a second time: then each frame, people and all, is drawn plainly into a smaller picture.
/// </summary>
internal sealed class StillLayer(StillMeshes meshes, LightPictures lights) : IDisposable
{
    private const float Margin = 1.25f;

    /// <summary>How far the view may widen over the same layer. Some of its margin is left for edges.</summary>
    private const float Widest = 1.2f;
    private const float PixelLimit = 6_000_000;

    /// <summary>Of the plain picture. Nobody sees fine edges in a turn.</summary>
    private const float PlainPixelLimit = 540_000;

    private readonly ShaderProgram colours = new("still", Shaders.StillVertex, Shaders.StillFragment);
    private readonly ShaderProgram copy = new("copy", Shaders.WholeVertex, Shaders.CopyFragment);
    private readonly WholePicture whole = new();
    private Surface? surface, plain;

    // What the layer shows, to tell whether it still serves.
    private Matrix4x4 view;
    private Vector3 eye;

    /// <summary>How far it has been rolled on since it was drawn as a whole, in its own points.</summary>
    private (int X, int Y) rolled;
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

    /// <summary>Into the camera's part of the window.</summary>
    public void Draw(Camera camera, LightSettings now)
    {
        var turning = Differ(camera.Transform.Rotation, lastRotation);
        var zooming = camera.size != lastSize;
        (lastRotation, lastSize) = (camera.Transform.Rotation, camera.size);
        IsPlain = camera.orthographic && turning && Redraws > 0 && version == meshes.Version;
        if (!camera.orthographic)
        {
            ClearItsArea(camera);
            DrawDirectly(camera, now);
            return;
        }
        if (IsPlain)
        {
            DrawPlainly(camera, now);
            return;
        }
        if (AlwaysRedraw || !Serves(camera, now, zooming))
        {
            Redraw(camera, now);
        }
        else
        {
            RollOn(camera, now);
        }
        WorldPainter.BeginWindow(camera);
        Copy(camera);
    }

    private void DrawDirectly(Camera camera, LightSettings now)
    {
        colours.Use();
        colours.Set("view", camera.View * camera.Projection);
        lights.Light(colours, now);
        meshes.Draw();
    }

    private void DrawPlainly(Camera camera, LightSettings now)
    {
        var pixels = PixelsOf(camera);
        pixels *= MathF.Min(1, MathF.Sqrt(PlainPixelLimit / (pixels.X * pixels.Y)));
        Prepare(ref plain, (int)pixels.X, (int)pixels.Y);
        plain!.Begin();
        DrawAtOnce(camera, now);
    }

    /// <summary>Without keeping anything, into the picture that has been begun.</summary>
    public void DrawAtOnce(Camera camera, LightSettings now)
    {
        var projection = camera.Projection;
        projection.M43 += 2 * Further(camera) / (camera.far - camera.near);
        Fill(camera, camera.View * projection, now);
    }

    /// <summary>Into the target that the camera draws to.</summary>
    public void ShowPlain() => Copy(plain!, new Vector4(0, 0, 1, 1), 0);

    /// <summary>
    /// How far everything that stands still is pushed back: people stand at height 0, and the surfaces of lots are drawn up to .17
    /// above it.
    /// </summary>
    private static float Further(Camera camera) => .30f + .003f * camera.size;

    private bool Serves(Camera camera, LightSettings now, bool zooming)
    {
        if (surface is null || version != meshes.Version || light != now || background != camera.background || pixels != PixelsOf(camera))
            return false;
        if (Differ(rotation, camera.Transform.Rotation) || near != camera.near || far != camera.far)
            return false;
        // Wider than the layer, the view would see its roll begin anew.
        if (camera.size != size && (!zooming || camera.size < size * .6f || camera.size > size * Widest))
            return false;
        return MathF.Abs(Vector3.Dot(camera.Transform.Position - eye, camera.Transform.Forward)) < FreeDepth(camera);
    }

    /// <summary>How far the view may go ahead or back until the ground at its lower or upper edge would be cut off.</summary>
    private float FreeDepth(Camera camera)
    {
        const float highestThings = 12;
        var (forward, up) = (camera.Transform.Forward, camera.Transform.Up);
        if (forward.Y >= 0)
            return (far - near) / 4;
        var (middle, slope) = (-camera.Transform.Position.Y / forward.Y, half.Y * up.Y / -forward.Y);
        return MathF.Min(middle - slope - near, far - middle - slope) - highestThings;
    }

    /// <summary>Draws what the view has come to, where that is not there already.</summary>
    private void RollOn(Camera camera, LightSettings now)
    {
        var (width, height) = (surface!.Width, surface.Height);
        var away = camera.Transform.Position - eye;
        var (x, y) = (Roll(rolled.X, width, Vector3.Dot(away, camera.Transform.Right), camera.size * camera.Aspect, half.X),
            Roll(rolled.Y, height, Vector3.Dot(away, camera.Transform.Up), camera.size, half.Y));
        var (right, up) = (x - rolled.X, y - rolled.Y);
        if (right == 0 && up == 0)
            return;
        surface.Begin();
        Rlgl.EnableScissorTest();
        var (newColumns, newRows) = (Math.Min(Math.Abs(right), width), Math.Min(Math.Abs(up), height));
        AddPart(right > 0 ? x + width - newColumns : x, y, newColumns, height);
        AddPart(right > 0 ? x : x + newColumns, up > 0 ? y + height - newRows : y, width - newColumns, newRows);
        Rlgl.DisableScissorTest();
        rolled = (x, y);

        void AddPart(int left, int bottom, int columns, int rows)
        {
            foreach (var row in Pieces(bottom, rows, height))
            {
                foreach (var column in Pieces(left, columns, width))
                {
                    Rlgl.Viewport(column.Place, row.Place, column.Length, row.Length);
                    Rlgl.Scissor(column.Place, row.Place, column.Length, row.Length);
                    Fill(camera, view * Window(column.From, row.From, column.Length, row.Length), now);
                }
            }
        }
    }

    /// <summary>What reaches over the roll's edge goes on at the other one.</summary>
    private static IEnumerable<(int From, int Place, int Length)> Pieces(int from, int length, int size)
    {
        for (var end = from + length; from < end;)
        {
            var place = (from % size + size) % size;
            var part = Math.Min(end - from, size - place);
            yield return (from, place, part);
            from += part;
        }
    }

    /// <summary>Brings the view into the middle of the layer once it has left that.</summary>
    /// <param name="away">Of the view's middle from where the layer was begun, like <paramref name="seen"/> and <paramref name="half"/> in units of the world.</param>
    private static int Roll(int rolled, int size, float away, float seen, float half)
    {
        var point = 2 * half / size;
        // Neighbours are mixed, so the last point belongs to the edge.
        return MathF.Abs(away - rolled * point) + seen <= half - point ? rolled : (int)MathF.Round(away / point);
    }

    /// <summary>The projection that shows a part of the roll, counted in points from where it began.</summary>
    private Matrix4x4 Window(int left, int bottom, int columns, int rows)
    {
        var point = 2 * half / new Vector2(surface!.Width, surface.Height);
        var part = new Vector2(columns, rows) * point / 2;
        var middle = new Vector2(left, bottom) * point - half + part;
        var shown = Camera.Flat(part.X, part.Y, near, far);
        (shown.M41, shown.M42) = (-middle.X / part.X, -middle.Y / part.Y);
        return shown;
    }

    /// <summary>A camera that is only moved still wavers in its last digits.</summary>
    private static bool Differ(Quaternion a, Quaternion b) => (a - b).LengthSquared() > 1e-12f;

    private static Vector2 PixelsOf(Camera camera) => new(camera.PixelArea.Z, camera.PixelArea.W);

    private void Redraw(Camera camera, LightSettings now)
    {
        (background, pixels) = (camera.background, PixelsOf(camera));
        var sharper = Math.Clamp(MathF.Sqrt(PixelLimit / (pixels.X * pixels.Y * Margin * Margin)), 1, 2);
        int width = (int)(pixels.X * Margin * sharper), height = (int)(pixels.Y * Margin * sharper);
        if (Prepare(ref surface, width, height))
        {
            Surface.Filter(surface!.Colour, smooth: true, repeats: true);
            Surface.Filter(surface.Depth, smooth: false, repeats: true);
        }
        (view, rolled) = (camera.View, default);
        (eye, rotation, size, near, far) = (camera.Transform.Position, camera.Transform.Rotation, camera.size, camera.near, camera.far);
        (light, version) = (now, meshes.Version);
        half = new Vector2(size * camera.Aspect, size) * Margin;
        Redraws++;

        surface!.Begin();
        Fill(camera, view * Camera.Flat(half.X, half.Y, near, far), now);
    }

    /// <summary>True for a new one.</summary>
    private static bool Prepare(ref Surface? surface, int width, int height)
    {
        if (surface is not null && surface.Width == width && surface.Height == height)
            return false;
        surface?.Dispose();
        surface = new Surface(width, height, PixelFormat.UncompressedR8G8B8A8, depth: true);
        return true;
    }

    private void Fill(Camera camera, in Matrix4x4 seen, LightSettings now)
    {
        Clear(camera);
        Pipeline.Opaque();
        colours.Use();
        colours.Set("view", seen);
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

    public void Dispose()
    {
        surface?.Dispose();
        plain?.Dispose();
        colours.Dispose();
        copy.Dispose();
        whole.Dispose();
    }
}
