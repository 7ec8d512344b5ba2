using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Short-lived things in the air: particles, trails, lines. All of them are written into one buffer of squares
/// and bands that face the camera, and cost one draw call together.
/// </summary>
public sealed class Effects
{
    /// <summary>As many squares as 16-bit indices reach.</summary>
    public const int Limit = 16000;

    private struct DebugLine
    {
        public Vector3 From, To;
        public Colour Colour;
        public double Until;
        public int Frame;
        public bool Covered;
    }

    private readonly List<IEffect> all = [];
    private readonly List<DebugLine> lines = [];
    private MeshVertex[] vertices = new MeshVertex[1024 * 4];
    private Vector3 right = Vector3.UnitX, up = Vector3.UnitY, forward = Vector3.UnitZ;

    public int Count { get; private set; }
    public ReadOnlySpan<MeshVertex> Vertices => vertices.AsSpan(0, Count * 4);

    /// <summary>A line for whoever looks for a fault. Stays for some seconds of game time, or one frame. Things before it may cover it.</summary>
    public void Line(Vector3 from, Vector3 to, Colour colour, double seconds = 0, bool covered = true) =>
        lines.Add(new DebugLine { From = from, To = to, Colour = colour, Until = Host.Clock.Time + seconds, Frame = Host.Clock.Frame, Covered = covered });

    internal void Add(IEffect effect) => all.Add(effect);
    internal void Remove(IEffect effect) => all.Remove(effect);

    internal void Arrange(Camera camera, in Sight sight)
    {
        Count = 0;
        (right, up, forward) = (camera.Transform.Right, camera.Transform.Up, camera.Transform.Forward);
        foreach (var effect in CollectionsMarshal.AsSpan(all))
            effect.Write(this, camera, sight);
        // Every camera of its frame sees a line, so the next frame takes it away.
        lines.RemoveAll(static line => line.Frame != Host.Clock.Frame && line.Until <= Host.Clock.Time);
        foreach (ref readonly var line in CollectionsMarshal.AsSpan(lines))
        {
            var (from, fromScale) = line.Covered ? (line.From, 1) : InFront(line.From, camera);
            var (to, toScale) = line.Covered ? (line.To, 1) : InFront(line.To, camera);
            Band(from, to, .06f * fromScale, .06f * toScale, line.Colour, line.Colour);
        }
    }

    /// <summary>The point that looks the same but lies before everything else, and how much smaller things are there.</summary>
    private (Vector3 Point, float Scale) InFront(Vector3 point, Camera camera)
    {
        var eye = camera.Transform.Position;
        var (distance, nearest) = (Vector3.Dot(point - eye, forward), camera.near * 1.01f);
        if (distance <= nearest)
            return (point, 1);
        return camera.orthographic ? (point - forward * (distance - nearest), 1) : (eye + (point - eye) * (nearest / distance), nearest / distance);
    }

    /// <summary>A round puff. With glow 1 it adds its light, with 0 it covers what lies behind.</summary>
    internal void Puff(Vector3 centre, float radius, Colour colour, float glow)
    {
        var bytes = Multiplied(colour, glow);
        Vector3 x = right * radius, y = up * radius;
        if (!Room())
            return;
        var at = Count++ * 4;
        vertices[at] = new(centre - x - y, default, bytes, new(-1, -1));
        vertices[at + 1] = new(centre - x + y, default, bytes, new(-1, 1));
        vertices[at + 2] = new(centre + x + y, default, bytes, new(1, 1));
        vertices[at + 3] = new(centre + x - y, default, bytes, new(1, -1));
    }

    /// <summary>A straight band between two points, turned to the camera.</summary>
    internal void Band(Vector3 from, Vector3 to, float fromWidth, float toWidth, Colour fromColour, Colour toColour, float glow = 0)
    {
        // In this order its corners run clockwise for who looks at it; otherwise nobody would see it.
        var side = Vector3.Cross(forward, to - from);
        if (side.LengthSquared() < 1e-10f || !Room())
            return;
        side = Vector3.Normalize(side) / 2;
        uint first = Multiplied(fromColour, glow), second = Multiplied(toColour, glow);
        var at = Count++ * 4;
        vertices[at] = new(from - side * fromWidth, default, first, new(0, -1));
        vertices[at + 1] = new(from + side * fromWidth, default, first, new(0, 1));
        vertices[at + 2] = new(to + side * toWidth, default, second, new(0, 1));
        vertices[at + 3] = new(to - side * toWidth, default, second, new(0, -1));
    }

    private bool Room()
    {
        if (Count >= Limit)
            return false;
        if (vertices.Length < (Count + 1) * 4)
            Array.Resize(ref vertices, Math.Min(vertices.Length * 2, Limit * 4));
        return true;
    }

    private static uint Multiplied(Colour colour, float glow) => colour.Times(colour.A).WithAlpha(colour.A * (1 - glow)).ToBytes();
}

/// <summary>Writes its squares and bands each frame.</summary>
internal interface IEffect
{
    void Write(Effects into, Camera camera, in Sight sight);
}
