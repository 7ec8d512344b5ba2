using System.Numerics;
using Engine;
using Halvik.Maths;

namespace Halvik.Helper;

/// <summary>Simple solids. All but the sphere are built upright and then turned onto an axis. Their vertices are white, so that a tint colours them.</summary>
public static class MeshHelper
{
    private const float FullTurn = 6.2831855f;

    private static readonly Normal defaultGenerationAxis = Normal.up;

    public static Vector3[] Transform(IReadOnlyList<Vector3> vectors, Vector3 origin) => [.. vectors.Select(vector => vector + origin)];

    public static Vector3[] Transform(IReadOnlyList<Vector3> vectors, Normal generationAxis)
    {
        var turn = Turn(generationAxis);
        return [.. vectors.Select(vector => Vector3.Transform(vector, turn))];
    }

    public static Vector3[] Transform(IReadOnlyList<Vector3> vectors, Vector3 origin, Normal generationAxis) =>
        Transform(Transform(vectors, generationAxis), origin);

    // ---- Cuboid ----

    public static Mesh GenerateCuboid(Vector3 size, Vector3 origin, Normal generationAxis, string name = "Cube") =>
        GenerateCuboid(new Mesh(), size, origin, generationAxis, name);

    public static Mesh GenerateCuboid(Mesh mesh, Vector3 size, Vector3 origin, Normal generationAxis, string name = "Cube")
    {
        var h = size / 2;
        Vector3[] p =
        [
            new(-h.X, -h.Y, h.Z), new(h.X, -h.Y, h.Z), new(h.X, -h.Y, -h.Z), new(-h.X, -h.Y, -h.Z),
            new(-h.X, h.Y, h.Z), new(h.X, h.Y, h.Z), new(h.X, h.Y, -h.Z), new(-h.X, h.Y, -h.Z),
        ];
        var solid = new Solid(24, 36);
        Face(0, 1, 2, 3, -Vector3.UnitY);
        Face(7, 4, 0, 3, -Vector3.UnitX);
        Face(4, 5, 1, 0, Vector3.UnitZ);
        Face(6, 7, 3, 2, -Vector3.UnitZ);
        Face(5, 6, 2, 1, Vector3.UnitX);
        Face(7, 6, 5, 4, Vector3.UnitY);
        return solid.Fill(mesh, name, origin, generationAxis);

        void Face(int a, int b, int c, int d, Vector3 normal)
        {
            var first = solid.Count;
            solid.Add(p[a], normal, new(1, 1));
            solid.Add(p[b], normal, new(0, 1));
            solid.Add(p[c], normal, new(0, 0));
            solid.Add(p[d], normal, new(1, 0));
            solid.Triangle(first + 3, first + 1, first);
            solid.Triangle(first + 3, first + 2, first + 1);
        }
    }

    // ---- Cone and its kin ----

    public static Mesh GenerateCone(
        float near, float nearRadius, float far, float farRadius, int numSides, Vector3 origin, Normal generationAxis, string name = "Cone") =>
        GenerateCone(new Mesh(), near, nearRadius, far, farRadius, numSides, origin, generationAxis, name);

    public static Mesh GenerateCone(
        Mesh mesh, float near, float nearRadius, float far, float farRadius, int numSides, Vector3 origin, Normal generationAxis, string name = "Cone")
    {
        var n = numSides;
        var solid = new Solid(4 * n + 4, 12 * n + 3);

        solid.Add(new(0, near, 0), -Vector3.UnitY, new(.5f));
        for (var i = 1; i <= n; i++)
            solid.Add(Rim(i, near, nearRadius), -Vector3.UnitY, RimPlace(i));
        solid.Add(new(0, far, 0), Vector3.UnitY, new(.5f));
        for (var i = n + 2; i <= 2 * n + 1; i++)
            solid.Add(Rim(i - n - 1, far, farRadius), Vector3.UnitY, RimPlace(i));
        for (var k = 0; k <= n; k++)
        {
            // The last pair repeats the first, where the picture round the side begins anew.
            var corner = k % n;
            var outwards = Rim(corner, 0, 1);
            solid.Add(Rim(corner, far, farRadius), outwards, new((float)k / n, 1));
            solid.Add(Rim(corner, near, nearRadius), outwards, new((float)k / n, 0));
        }

        for (var t = 1; t < n; t++)
            solid.Triangle(0, t, t + 1);
        solid.Triangle(0, n, 1);
        for (var t = n; t < 2 * n; t++)
            solid.Triangle(t + 2, t + 1, n + 1);
        solid.Triangle(n + 2, 2 * n + 1, n + 1);
        for (var k = 0; k < n; k++)
        {
            var a = 2 * n + 2 + 2 * k;
            solid.Triangle(a + 2, a + 1, a);
            solid.Triangle(a + 2, a + 3, a + 1);
        }
        return solid.Fill(mesh, name, origin, generationAxis);

        Vector3 Rim(int corner, float height, float radius)
        {
            var (sine, cosine) = MathF.SinCos((float)corner / n * FullTurn);
            return new(cosine * radius, height, sine * radius);
        }

        Vector2 RimPlace(int corner)
        {
            var (sine, cosine) = MathF.SinCos((float)corner / n * FullTurn);
            return new(cosine * .5f + .5f, sine * .5f + .5f);
        }
    }

    public static Mesh GenerateCone(float near, float far, Angle fov, int numSides, Vector3 origin, Normal generationAxis, string name = "Cylinder") =>
        GenerateCone(new Mesh(), near, far, fov, numSides, origin, generationAxis, name);

    public static Mesh GenerateCone(Mesh mesh, float near, float far, Angle fov, int numSides, Vector3 origin, Normal generationAxis, string name = "Cylinder") =>
        GenerateCone(mesh, near, near * fov.Sin(), far, far * fov.Sin(), numSides, origin, generationAxis, name);

    public static Mesh GenerateCylinder(float height, float radius, int nbSides, Vector3 origin, Normal generationAxis, string name = "Cylinder") =>
        GenerateCylinder(new Mesh(), height, radius, nbSides, origin, generationAxis, name);

    public static Mesh GenerateCylinder(Mesh mesh, float height, float radius, int nbSides, Vector3 origin, Normal generationAxis, string name = "Cylinder") =>
        GenerateCone(mesh, 0, radius, height, radius, nbSides, origin, generationAxis, name);

    public static Mesh GenerateFrustum(float near, float far, Angle fov, Vector3 origin, Normal generationAxis, string name = "Frustum") =>
        GenerateFrustum(new Mesh(), near, far, fov, origin, generationAxis, name);

    public static Mesh GenerateFrustum(Mesh mesh, float near, float far, Angle fov, Vector3 origin, Normal generationAxis, string name = "Frustum") =>
        GenerateCone(mesh, near, far, fov, 4, origin, generationAxis, name);

    // ---- Round ones ----

    public static Mesh GenerateTorus(Vector3 origin, Normal generationAxis, string name = "Torus") => GenerateTorus(new Mesh(), origin, generationAxis, name);

    public static Mesh GenerateTorus(Mesh mesh, Vector3 origin, Normal generationAxis, string name = "Torus")
    {
        const int segments = 24, sides = 18;
        const float tube = .3f;
        var solid = new Solid((segments + 1) * (sides + 1), 2850);
        for (var s = 0; s <= segments; s++)
        {
            var t1 = (float)(s % segments) / segments * FullTurn;
            var (sine1, cosine1) = MathF.SinCos(t1);
            var middle = new Vector3(cosine1, 0, sine1);
            for (var j = 0; j <= sides; j++)
            {
                var (sine2, cosine2) = MathF.SinCos((float)(j % sides) / sides * FullTurn);
                var away = middle * (sine2 * tube) + Vector3.UnitY * (cosine2 * tube);
                solid.Add(middle + away, new Normal(away), new((float)s / segments, (float)j / sides));
            }
        }
        for (var s = 0; s < segments; s++)
        {
            for (var j = 0; j < sides; j++)
            {
                int c = s * (sides + 1) + j, m = c + sides + 1;
                solid.Triangle(c, m, m + 1);
                solid.Triangle(c, m + 1, c + 1);
            }
        }
        // The closing row lies on the first one: its triangles join the last ring to itself and are as good as empty.
        return solid.Fill(mesh, name, origin, generationAxis);
    }

    public static Mesh GenerateSphere(float radius, Vector3 origin, string name = "Sphere") => GenerateSphere(new Mesh(), radius, origin, name);

    public static Mesh GenerateSphere(Mesh mesh, float radius, Vector3 origin, string name = "Sphere")
    {
        const int rings = 16, columns = 24;
        var solid = new Solid(rings * (columns + 1) + 2, 2412);
        Add(Vector3.UnitY, new(0, 1));
        for (var l = 0; l < rings; l++)
        {
            var (sine1, cosine1) = MathF.SinCos(MathF.PI * (l + 1) / (rings + 1));
            for (var j = 0; j <= columns; j++)
            {
                var (sine2, cosine2) = MathF.SinCos((j % columns) * FullTurn / columns);
                Add(new(sine1 * cosine2, cosine1, sine1 * sine2), new((float)j / columns, 1 - (l + 1f) / (rings + 1)));
            }
        }
        Add(-Vector3.UnitY, Vector2.Zero);

        for (var j = 0; j < columns; j++)
            solid.Triangle(j + 2, j + 1, 0);
        for (var l = 0; l < rings - 1; l++)
        {
            for (var j = 0; j < columns; j++)
            {
                int c = l * (columns + 1) + j + 1, m = c + columns + 1;
                solid.Triangle(c, c + 1, m + 1);
                solid.Triangle(c, m + 1, m);
            }
        }
        var last = solid.Count - 1;
        for (var j = 0; j < columns; j++)
            solid.Triangle(last, last - j - 2, last - j - 1);
        return solid.Fill(mesh, name, origin, defaultGenerationAxis);

        void Add(Vector3 direction, Vector2 place) => solid.Add(direction * radius, radius == 0 ? Vector3.Zero : direction, place);
    }

    private static Quaternion Turn(Normal axis)
    {
        var cosine = Normal.Dot(defaultGenerationAxis, axis);
        if (cosine < -.99999f)
            return Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI);
        var side = Vector3.Cross(defaultGenerationAxis, axis);
        return Quaternion.Normalize(new Quaternion(side, 1 + cosine));
    }

    /// <summary>Vertices and triangles until they go into their mesh. Room that is left over is filled with empty triangles.</summary>
    private sealed class Solid(int vertices, int indices)
    {
        private readonly List<Vector3> places = new(vertices), normals = new(vertices);
        private readonly List<Vector2> pictures = new(vertices);
        private readonly List<int> triangles = new(indices);

        public int Count => places.Count;

        public void Add(Vector3 place, Vector3 normal, Vector2 picture)
        {
            places.Add(place);
            normals.Add(normal);
            pictures.Add(picture);
        }

        public void Triangle(int a, int b, int c) => triangles.AddRange([a, b, c]);

        public Mesh Fill(Mesh mesh, string name, Vector3 origin, Normal axis)
        {
            mesh.Clear();
            mesh.Name = name;
            var (turnedPlaces, turnedNormals) = (MeshHelper.Transform(places, origin, axis), MeshHelper.Transform(normals, axis));
            for (var i = 0; i < Count; i++)
                mesh.Add(new MeshVertex(turnedPlaces[i], turnedNormals[i], uint.MaxValue, pictures[i]));
            mesh.Triangles.AddRange(triangles);
            while (mesh.Triangles.Count < indices)
                mesh.Triangle(0, 0, 0);
            return mesh.Finish();
        }
    }
}
