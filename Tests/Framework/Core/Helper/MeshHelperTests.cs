/*
 * Checks the meshes of MeshHelper by their geometry. Solids pairs each mesh with its expected
 * reach, and the first test measures the vertices against it before it walks the triangles to see
 * that the surface is closed and faces outwards. Origin and axis are off-centre and slanted, so a
 * generator that ignored either would miss its bounds. The second test pins down counts and one
 * vertex position in the list.
 */
using System.Numerics;
using Halvik.Helper;
using Halvik.Maths;

namespace Tests.Framework.Core.Helper;

public class MeshHelperTests : HostTest
{
    private static readonly Vector3 origin = new(3, -2, 5);
    private static readonly Normal axis = new(new Vector3(1, 2, -1));

    // How far each one reaches along its axis and across it, seen from its origin.
    private static IEnumerable<TestCaseData> Solids()
    {
        // The side of 4 lies along the axis and reaches 2 either way. Across it, the corner of a 2
        // by 2 square is the square root of 2 away.
        yield return new TestCaseData(MeshHelper.GenerateCuboid(new(2, 4, 2), origin, axis), -2f, 2f, MathF.Sqrt(2)).SetName("cuboid");
        yield return new TestCaseData(MeshHelper.GenerateCone(1, .5f, 4, 2, 7, origin, axis), 1f, 4f, 2f).SetName("cone");
        yield return new TestCaseData(MeshHelper.GenerateCylinder(2, 1, 8, origin, axis), 0f, 2f, 1f).SetName("cylinder");
        yield return new TestCaseData(MeshHelper.GenerateFrustum(1, 4, Angle.FromDegrees(30), origin, axis), 1f, 4f, 2f).SetName("frustum");
        // A ring of radius 1 with a tube of .3 fits these numbers: .3 up and down, and 1 + .3
        // outwards.
        yield return new TestCaseData(MeshHelper.GenerateTorus(origin, axis), -.3f, .3f, 1.3f).SetName("torus");
        yield return new TestCaseData(MeshHelper.GenerateSphere(2, origin), -2f, 2f, 2f).SetName("sphere");
    }

    [TestCaseSource(nameof(Solids))]
    public void ASolidIsClosedAndLooksOutwards(Mesh mesh, float lowest, float highest, float radius)
    {
        // The sphere is generated without an axis, so any fixed direction will do for it.
        var along = mesh.Name == "Sphere" ? Normal.up : axis;
        var heights = mesh.Vertices.Select(vertex => Vector3.Dot(vertex.Position - origin, along)).ToList();
        Assert.That((heights.Min(), heights.Max()), Is.EqualTo((lowest, highest)).Using<(float A, float B)>((a, b) => MathF.Abs(a.A - b.A) + MathF.Abs(a.B - b.B) < .03f));
        // Taking away the part along the axis leaves the part across it, whose greatest length is
        // the radius.
        Assert.That(mesh.Vertices.Max(vertex => (vertex.Position - origin - along * Vector3.Dot(vertex.Position - origin, along)).Length()), Is.EqualTo(radius).Within(.03f));

        // Each edge is walked once in either direction, and what lies within the faces is more than nothing.
        var edges = new Dictionary<(Vector3, Vector3), int>();
        var volume = 0f;
        for (var i = 0; i < mesh.Triangles.Count; i += 3)
        {
            Vector3 a = Corner(i), b = Corner(i + 1), c = Corner(i + 2);
            // A triangle with two corners in one place has no area and would add an edge from a
            // point to itself.
            if (a == b || b == c || c == a)
                continue;
            // Each product is six times the signed volume between the triangle and the origin.
            // Only the sign of the sum matters: a mesh turned inside out gives a negative one.
            volume += Vector3.Dot(a - origin, Vector3.Cross(b - origin, c - origin));
            foreach (var (from, to) in new[] { (a, b), (b, c), (c, a) })
                edges[(from, to)] = edges.GetValueOrDefault((from, to)) + 1;
        }
        // At a hole, an edge lacks its opposite. A doubled or flipped face walks an edge twice in
        // the same direction.
        Assert.That(edges.Where(edge => edge.Value != 1 || !edges.ContainsKey((edge.Key.Item2, edge.Key.Item1))), Is.Empty);
        Assert.That(volume, Is.GreaterThan(0), "front faces turn clockwise");

        Vector3 Corner(int index)
        {
            var place = mesh.Vertices[mesh.Triangles[index]].Position;
            // Neighbouring faces may hold vertices of their own at the same place. Rounding makes
            // these equal, so that they match as dictionary keys.
            return new(MathF.Round(place.X, 3), MathF.Round(place.Y, 3), MathF.Round(place.Z, 3));
        }
    }

    [Test]
    public void VerticesStandWhereOthersCountOnThem()
    {
        var cone = MeshHelper.GenerateCone(0, 1, 1, 1, 3, default, Normal.up);
        Assert.That((cone.Vertices.Count, cone.Triangles.Count), Is.EqualTo((16, 39)));
        // Four vertices for each of six faces make 24, so 23 is the last one.
        Assert.That(MeshHelper.GenerateCuboid(Vector3.One, default, Normal.right).Vertices[23].Normal, Is.EqualTo(Vector3.UnitX).Using<Vector3>((a, b) => Vector3.Distance(a, b) < 1e-5f));
        // These are counts of indices, three to a triangle: 2850 stands for 950 triangles and 2412
        // for 804.
        Assert.That((MeshHelper.GenerateTorus(default, Normal.up).Triangles.Count, MeshHelper.GenerateSphere(1, default).Triangles.Count), Is.EqualTo((2850, 2412)));
    }
}
