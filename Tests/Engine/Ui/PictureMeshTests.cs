/*
 * Checks the triangles that PictureMesh writes for stretched, filled, round and tiled sprites,
 * without a host or a screen. Each test has one shape written into the shared builder, then looks
 * at vertex positions, at places on the texture page or at the total area from Covered. The area
 * catches gaps and overlaps alike, since a triangle lying on another is counted twice. The builder
 * has to be emptied between shapes, which the set-up does before each test and the round test also
 * does within itself.
 */
using System.Numerics;

namespace Tests.Engine.Ui;

public class PictureMeshTests
{
    private static readonly Texture page = new("page", 64, 64, new byte[64 * 64 * 4]);
    /// <summary>
    /// The sides are given as left, bottom, right and top. Uneven values reveal a side that is
    /// mixed up with another.
    /// </summary>
    private static readonly Sprite plate = new("framed", new SpritePage("page", page), new RectArea(8, 8, 32, 32)) { Border = new Sides(8, 6, 4, 2) };
    private static readonly Sprite bare = new("bare", new SpritePage("page", page), new RectArea(0, 0, 16, 16));

    /// <summary>
    /// NUnit by default runs the tests of a fixture on one instance, so this builder would carry
    /// triangles from one test into the next.
    /// </summary>
    private readonly MeshBuilder mesh = new();

    [SetUp]
    public void Empty() => mesh.Clear();

    [Test]
    public void CornersKeepTheirSizeWhileTheMiddleStretches()
    {
        PictureMesh.Sliced(mesh, new RectArea(0, 0, 200, 100), plate, Colour.White);

        // The left border keeps its 8 units, and the right one its 4, so it begins at 200 - 4 =
        // 196.
        Assert.That(mesh.Vertices.ToArray().Select(v => v.Position.X).Distinct(), Is.EqualTo(new[] { 0f, 8, 196, 200 }));
        Assert.That(mesh.Vertices.ToArray().Select(v => v.Position.Y).Distinct(), Is.EqualTo(new[] { 0f, 6, 98, 100 }));
        // Place is a fraction of the page, which is 64 wide. In page units the sprite begins at 8,
        // its middle runs from 16 to 36, and it ends at 40.
        Assert.That(mesh.Vertices.ToArray().Select(v => v.Place.X * 64).Distinct(), Is.EqualTo(new[] { 8f, 16, 36, 40 }).Within(1e-3f));
        Assert.That(Covered(), Is.EqualTo(200 * 100).Within(.5f));
    }

    [Test]
    public void CornersShrinkEvenlyWhereThereIsNoRoom()
    {
        PictureMesh.Sliced(mesh, new RectArea(0, 0, 100, 4), plate, Colour.White);

        // Half as high as its borders, so all of them halve: a round end stays round.
        Assert.That(mesh.Vertices[1].Position.X, Is.EqualTo(4));
        Assert.That(Covered(), Is.EqualTo(400).Within(.1f));
    }

    [Test]
    public void ThePictureMayReachBeyondItsElement()
    {
        var shadowed = new Sprite("shadowed", new SpritePage("page", page), new RectArea(0, 0, 20, 24)) { Border = new Sides(5, 5, 5, 5), Padding = new Sides(0, -4, 0, 0) };

        PictureMesh.Sliced(mesh, new RectArea(0, 0, 50, 50), shadowed, Colour.White);

        // The padding of -4 at the bottom moves the lower edge from 0 to -4, while the upper edge
        // stays at 50.
        Assert.That(mesh.Vertices.ToArray().Min(v => v.Position.Y), Is.EqualTo(-4));
        Assert.That(mesh.Vertices.ToArray().Max(v => v.Position.Y), Is.EqualTo(50));
    }

    /// <summary>
    /// The amounts .03 and .98 cut through a border of the framed sprite: from the left, 80 * .03 =
    /// 2.4 lies within the first 8 units, and 80 * .98 = 78.4 lies beyond 76, where the right
    /// border begins.
    /// </summary>
    [Test]
    public void AFillCoversItsShare(
        [Values(FillDirection.FromLeft, FillDirection.FromRight, FillDirection.FromBottom, FillDirection.FromTop)] FillDirection direction,
        [Values(0, .03f, .5f, .98f, 1)] float amount, [Values] bool framed)
    {
        PictureMesh.Filled(mesh, new RectArea(-20, 10, 80, 40), framed ? plate : bare, Colour.White, direction, amount);

        Assert.That(Covered(), Is.EqualTo(80 * 40 * amount).Within(1));
    }

    [Test]
    public void TheCutShowsThePictureUnstretched()
    {
        PictureMesh.Filled(mesh, new RectArea(0, 0, 32, 32), plate, Colour.White, FillDirection.FromLeft, .5f);

        // The element is as large as the sprite, 32 by 32, so one unit on screen is one on the
        // page, counted from the sprite's left edge at 8.
        foreach (var vertex in mesh.Vertices)
            Assert.That(vertex.Place.X * 64, Is.EqualTo(8 + vertex.Position.X).Within(.01f));
    }

    [Test]
    public void ARoundFillCoversItsShare([Values(0, .1f, .25f, .5f, .625f, .75f, .9f, 1)] float amount, [Values] bool clockwise)
    {
        PictureMesh.Filled(mesh, new RectArea(0, 0, 40, 40), bare, Colour.White, FillDirection.Round, amount, clockwise);

        // Only at eighths of a turn is the share of a square that of the angle.
        var exact = amount * 8 % 1 == 0;
        // At .1 the hand stands at 36 degrees and covers 20 * 20 * tan(36°) / 2, about 145 instead
        // of 160, hence the wide tolerance.
        Assert.That(Covered(), Is.EqualTo(1600 * amount).Within(exact ? 1 : 60));
    }

    [Test]
    public void AQuarterOfARoundFillLiesAtTheUpperRight()
    {
        PictureMesh.Filled(mesh, new RectArea(0, 0, 40, 40), bare, Colour.White, FillDirection.Round, .25f);

        // The middle of the square is at 20, so nothing may lie to the left of it or below it.
        Assert.That(mesh.Vertices.ToArray().Min(v => v.Position.X), Is.EqualTo(20).Within(.01f));
        Assert.That(mesh.Vertices.ToArray().Min(v => v.Position.Y), Is.EqualTo(20).Within(.01f));
    }

    [TestCase(FillDirection.RoundBottom)]
    [TestCase(FillDirection.RoundCorner)]
    public void HalfAndQuarterTurnsFillTheWholeAtTheEnd(FillDirection direction)
    {
        PictureMesh.Filled(mesh, new RectArea(0, 0, 40, 40), bare, Colour.White, direction, .9999f);

        Assert.That(Covered(), Is.EqualTo(1600).Within(2));
    }

    [Test]
    public void EveryRoundFillBeginsAtItsPlaceAndCoversItsShare([Range(0, 3)] int origin, [Values(1, 2, 4)] int quarters, [Values] bool clockwise)
    {
        var fill = quarters switch
        {
            1 => RoundFill.QuarterTurn(origin),
            2 => RoundFill.HalfTurn(origin),
            _ => RoundFill.WholeTurn(origin * .25f),
        };
        // A quarter turn is measured at .5 alone, where the hand lies on the diagonal. At .25 it
        // stands at 22.5 degrees and covers tan(22.5°) / 2, about .21 of the square.
        foreach (var amount in (float[])[.25f, .5f, .75f, .999f])
        {
            mesh.Clear();
            PictureMesh.Round(mesh, new RectArea(0, 0, 40, 40), bare, Colour.White, fill, amount, clockwise);
            // A quarter of a quarter turn covers less of the square than its angle.
            if (quarters > 1 || amount == .5f)
                Assert.That(Covered(), Is.EqualTo(1600 * amount).Within(quarters == 2 && amount is .25f or .75f ? 1 : 5), $"{fill} {amount}");
        }

        // The first sliver lies where the hand begins, as seen from the hub.
        mesh.Clear();
        PictureMesh.Round(mesh, new RectArea(0, 0, 40, 40), bare, Colour.White, fill, .01f, clockwise);
        // Turns count clockwise from straight up, so sine gives x and cosine y: a quarter turn
        // points right. Counterclockwise, the hand sets out from the other end of the range.
        var (x, y) = MathF.SinCos((clockwise ? fill.From : fill.From + fill.Turns) * MathF.Tau);
        var hub = fill.Hub * 40;
        // The first vertex is left out because the hub has no direction from itself: normalizing a
        // zero vector gives NaN, which fails the comparison. A product above .99 allows about 8
        // degrees.
        foreach (var vertex in mesh.Vertices[1..])
            Assert.That(Vector2.Dot(Vector2.Normalize(vertex.Position - hub), new Vector2(x, y)), Is.GreaterThan(.99f));
    }

    [Test]
    public void ABorderRunsRoundTheTiles([Values] bool withMiddle)
    {
        // 20 by 24 units of the sprite repeat within its border.
        PictureMesh.Tiled(mesh, new RectArea(0, 0, 112, 56), plate, Colour.White, withMiddle: withMiddle);

        // The inside measures 100 by 48 and holds 5 by 2 tiles. The border adds a column or row on
        // each side, which makes 7 * 4 = 28 quads, or 18 without the middle.
        Assert.That(mesh.TriangleCount / 2, Is.EqualTo((5 + 2) * (2 + 2) - (withMiddle ? 0 : 5 * 2)));
        Assert.That(Covered(), Is.EqualTo(112 * 56 - (withMiddle ? 0 : 100 * 48)).Within(.1f));
    }

    [Test]
    public void TilesCoverTheAreaAndTheLastAreCut()
    {
        PictureMesh.Tiled(mesh, new RectArea(0, 0, 40, 24), bare, Colour.White);

        // Tiles of 16 need 3 columns for 40 and 2 rows for 24. The last ones are cut to 8, and
        // each of the 6 tiles has two triangles.
        Assert.That(mesh.TriangleCount, Is.EqualTo(3 * 2 * 2));
        Assert.That(Covered(), Is.EqualTo(40 * 24).Within(.1f));
        Assert.That(mesh.Vertices.ToArray().Max(v => v.Position.X), Is.EqualTo(40));
    }

    [Test]
    public void AHugeAreaOfTinyTilesStaysWithinTheLimit()
    {
        // At 16 units a tile this would take 6250 * 6250 tiles, about 39 million.
        PictureMesh.Tiled(mesh, new RectArea(0, 0, 100000, 100000), bare, Colour.White);

        Assert.That(mesh.Count, Is.LessThanOrEqualTo(MeshBuilder.Limit));
    }

    private float Covered()
    {
        var sum = 0f;
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            Vector2 a = mesh.Vertices[mesh.Triangles[i]].Position, b = mesh.Vertices[mesh.Triangles[i + 1]].Position, c = mesh.Vertices[mesh.Triangles[i + 2]].Position;
            // Half the cross product of two edges is the triangle's area. Its sign depends on the
            // winding, so Math.Abs keeps triangles of opposite winding from cancelling out.
            sum += Math.Abs((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X)) / 2;
        }
        return sum;
    }
}
