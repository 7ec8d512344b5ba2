using System.Numerics;

namespace Engine;

/// <summary>The sea along a coast: foam at the shore, deeper blue further out.</summary>
public sealed class WaterSurface : Component
{
    public const float Level = -.42f;

    /// <summary>Each vertex says in its place how far the shore is, and where along it.</summary>
    public Mesh? mesh;

    protected override void EnableHook() => Host.Drawing.Water = this;

    protected override void DisableHook()
    {
        if (ReferenceEquals(Host.Drawing.Water, this))
            Host.Drawing.Water = null;
    }

    /// <summary>A surface on the right-hand side of the coast's points, seen along their direction.</summary>
    public static Mesh Along(IReadOnlyList<Vector2> coast, float reach = 260)
    {
        if (coast.Count < 2)
            throw new ArgumentException("A coast needs at least two points.");
        var points = Spread(coast, 2);
        ReadOnlySpan<float> offsets = [-1.5f, 0, 1.5f, 3, 5, 8, 14, 26, 60, reach];
        var mesh = new Mesh();
        var along = 0f;
        for (var i = 0; i < points.Count; i++)
        {
            if (i > 0)
                along += Vector2.Distance(points[i], points[i - 1]);
            // Far rows fan out gently, so directions are taken over a longer stretch and never cross.
            foreach (var offset in offsets)
            {
                var reachPoints = Math.Clamp((int)(MathF.Abs(offset) / 2) + 1, 1, 14);
                var ahead = points[Math.Min(points.Count - 1, i + reachPoints)] - points[Math.Max(0, i - reachPoints)];
                var outwards = Vector2.Normalize(new Vector2(ahead.Y, -ahead.X));
                var at = points[i] + outwards * offset;
                mesh.Add(new MeshVertex(new Vector3(at.X, Level, at.Y), Vector3.UnitY, 0xFFFFFFFF, new Vector2(TrueDistance(points, at, i, offset), along)));
            }
        }
        for (var i = 0; i + 1 < points.Count; i++)
        for (var j = 0; j + 1 < offsets.Length; j++)
        {
            int a = i * offsets.Length + j, b = a + offsets.Length;
            mesh.Triangle(a, b, b + 1);
            mesh.Triangle(a, b + 1, a + 1);
        }
        return mesh.Finish();
    }

    private static float TrueDistance(List<Vector2> coast, Vector2 point, int near, float offset)
    {
        if (offset <= 0)
            return offset;
        var nearest = float.MaxValue;
        for (var i = Math.Max(0, near - 40); i + 1 < Math.Min(coast.Count, near + 41); i++)
        {
            var step = coast[i + 1] - coast[i];
            var part = Math.Clamp(Vector2.Dot(point - coast[i], step) / step.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector2.DistanceSquared(point, coast[i] + step * part));
        }
        return MathF.Sqrt(nearest);
    }

    private static List<Vector2> Spread(IReadOnlyList<Vector2> coast, float step)
    {
        var points = new List<Vector2> { coast[0] };
        for (var i = 1; i < coast.Count; i++)
        {
            var length = Vector2.Distance(coast[i - 1], coast[i]);
            var parts = Math.Max(1, (int)MathF.Round(length / step));
            for (var j = 1; j <= parts; j++)
                points.Add(Vector2.Lerp(coast[i - 1], coast[i], j / (float)parts));
        }
        return points;
    }
}
