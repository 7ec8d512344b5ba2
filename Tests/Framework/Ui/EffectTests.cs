/*
 * Tests the graphics that change their picture, shape, material or rotation: sprite sheets,
 * slanted and bordered images, tinted materials and spinners. Graphics are placed through Show in
 * a canvas and a centred box of known size, and the results are read from texture coordinates,
 * mesh vertices, scale or material. Spinners are placed without a canvas and judged by their
 * rotation after a number of steps. The numbers rest on one sheet of 80 by 40 pixels that starts
 * at (10, 10) on a page of 100 by 60.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class EffectTests : HostTest
{
    private static readonly Texture page = new("page", 100, 60, new byte[100 * 60 * 4]);
    private static readonly Sprite sheet = new("sheet", new SpritePage("page", page), new RectArea(10, 10, 80, 40));

    [Test]
    public void ASheetPlaysItsFramesRowByRow()
    {
        var image = Show(new HalvikImageSheet { sprite = sheet, gridWidth = 4, gridHeight = 2, frameRate = 10 });
        // A frame without time lets the image set itself up while the first picture is still due.
        Steps(1, 0);
        var shown = new List<(int, int)>();
        for (var i = 0; i < 8; i++)
        {
            // The grid of 4 by 2 makes frames of 20 by 20. The sum of two edges times half the
            // page size is the middle in pixels; less the margin of 10 and divided by 20 it gives
            // column and row.
            var uv = image.GetUv();
            // The middle of the frame, counted from the sheet's upper left corner.
            shown.Add(((int)(((uv.X + uv.Z) * 50 - 10) / 20), (int)(((uv.Y + uv.W) * 30 - 10) / 20)));
            Assert.That((uv.Z - uv.X) * 100, Is.InRange(18.9f, 19.6f), "half a pixel is left out on the side of each neighbour");
            // Slightly more than a tenth of a second, so rounding cannot leave the image one frame
            // behind.
            Steps(1, .1001);
        }

        Assert.That(shown, Is.EqualTo(new[] { (0, 0), (1, 0), (2, 0), (3, 0), (0, 1), (1, 1), (2, 1), (3, 1) }));
        image.frameRate = 0;
        Steps(1);
        // Without a frame rate the whole sheet is shown instead of one frame.
        Assert.That(image.GetUv(), Is.EqualTo(sheet.OuterPlace));
    }

    /// <summary>
    /// Four columns in a box of the coin's full size enlarge each frame four times, so the version
    /// for density 4 has to be drawn.
    /// </summary>
    [TestCase(1, 1), TestCase(2, 2), TestCase(4, 4)]
    public void AFrameIsAsFineAsAWholePictureOfItsSize(int columns, int finer)
    {
        var coin = Sprite.Find("coin")!;
        var image = Show(new HalvikImageSheet { sprite = coin, gridWidth = columns, gridHeight = columns }, coin.Size);
        Steps(1);

        // What is left out beside the neighbour is half a pixel of the version that is drawn.
        var (drawn, uv) = (coin.ForDensity(finer), image.GetUv());
        // The first frame has a neighbour on one side only, hence half a pixel. A single column
        // has none and loses nothing.
        Assert.That((uv.Z - uv.X) * drawn.Page.Width, Is.EqualTo(drawn.Pixels.Width / columns - (columns > 1 ? .5f : 0)).Within(.05f));
    }

    /// <summary>
    /// The last two numbers are the shifts of the lower and upper edge. Together they span 100, the
    /// picture's width, as the tangent of 45 degrees is 1.
    /// </summary>
    [TestCase(SkewImage.SkewMode.Horizontal, SkewImage.UniformSide.SideOne, 100, 0)]
    [TestCase(SkewImage.SkewMode.Horizontal, SkewImage.UniformSide.SideTwo, 0, 100)]
    [TestCase(SkewImage.SkewMode.Horizontal, SkewImage.UniformSide.Center, -50, 50)]
    public void ASlantedPictureKeepsOneSide(SkewImage.SkewMode mode, SkewImage.UniformSide side, float low, float high)
    {
        var image = Show(new Slanted { skewingMode = mode, uniformSide = side, skewAngle = 45 }, new(100, 50));
        var mesh = image.Build();

        // Takes each vertex back to its unshifted corner at -50 or 50, leaving the shift. For the
        // first case the lower left vertex is at 50; that is below 100, so it belongs to -50 and
        // was moved by 100.
        Assert.That(mesh.Vertices.ToArray().Select(vertex => vertex.Position.X - (vertex.Position.X < (vertex.Position.Y < 0 ? low : high) ? -50 : 50)).Distinct(), Is.EquivalentTo(new[] { low, high }));
    }

    [Test]
    public void AFlatPictureStaysAsItIs()
    {
        // With no height the slant must not lead to a division that gives infinite or undefined
        // positions.
        var image = Show(new Slanted { skewAngle = 45 }, new(100, 0));

        Assert.That(image.Build().Vertices.ToArray().All(vertex => float.IsFinite(vertex.Position.X)));
        // Nothing is compared for the empty box; it only has to get through two frames.
        Show(new AutoAdjustImage { autoPixelsPerUnit = true, sprite = sheet }, Vector2.Zero);
        Steps(2);
    }

    /// <summary>
    /// The sheet is 40 high, so a box of 10 gives 10 / 40 = .25. In a larger box the corners stay
    /// at 1 and do not grow.
    /// </summary>
    [TestCase(400, 10, .25f)]
    [TestCase(400, 200, 1)]
    public void CornersShrinkWithTheirBox(float width, float height, float scale)
    {
        var image = Show(new AutoAdjustImage { autoPixelsPerUnit = true, sprite = sheet }, new(width, height));
        image.UpdatePixelsPerUnit();

        Assert.That(image.borderScale, Is.EqualTo(scale));
    }

    [Test]
    public void ColoursComeFromTheDefaultMaterials()
    {
        // The materials have to be registered before the graphics are placed, as they are looked
        // up from there.
        DefaultMaterials.Register();
        var gradient = Show(new GradientImage { primaryTint = Colour.Black, secondaryTint = Colour.White });
        var other = Show(new GradientImage());
        var grey = Show(new GreyscaleImage());
        Steps(1);

        Assert.That(gradient.MaterialInUse!.Colour("_Color"), Is.EqualTo(Colour.Black));
        // Two gradients need separate materials, or the tints of one would show on the other. Grey
        // images have no colours of their own and share one.
        Assert.That(other.MaterialInUse, Is.Not.SameAs(gradient.MaterialInUse));
        Assert.That(grey.MaterialInUse, Is.SameAs(ElementMaterials.Greyscale));
    }

    [Test]
    public void ASpinnerStandsStillWithTheGame()
    {
        Host.Scenes.Active.Place(new SceneObject("Spinner") { new UiSpinner { speed = 90 } }.As(out var spinner));
        Steps(30);
        // The first 30 steps make the quarter turn. The next 30 run with the clock stopped and
        // must not add to it.
        Host.Clock.Scale = 0;
        Steps(30);

        Assert.That(spinner.Transform.EulerAngles.Z, Is.EqualTo(90).Within(4));
    }

    [Test]
    public void ASpinnerNeverStretchesWhatItTurns()
    {
        Host.Scenes.Active.Place(new SceneObject("Spinner") { new UiSpinner { speed = 50 } }.As(out var spinner));
        // Each small turn adds a rounding error to the quaternion. Over 20,000 of them its length
        // would drift from 1, and scale the object, unless it is kept at unit length.
        Steps(20_000);

        Assert.That(spinner.Transform.LocalRotation.Length(), Is.EqualTo(1).Within(1e-5));
    }

    /// <summary>
    /// Without a size the box is as large as the sheet, 80 by 40.
    /// </summary>
    private static T Show<T>(T graphic, Vector2? size = null) where T : Graphic
    {
        var (width, height) = (size?.X ?? 80, size?.Y ?? 40);
        Host.Scenes.Active.Place(new Box("Canvas") { new Canvas(), new Box("Picture", Rect.Centre(width, height)) { graphic } });
        return graphic;
    }

    private sealed class Slanted : SkewImage
    {
        public MeshBuilder Build()
        {
            // The area has to be set first, because the mesh is built within it.
            var mesh = new MeshBuilder { Area = Area };
            BuildMesh(mesh);
            return mesh;
        }
    }
}
