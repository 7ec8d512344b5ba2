/*
 * Checks where boxes stand on the screen for the words of Rect, for scaled canvases and for
 * changes made afterwards. The tests put boxes on a canvas through Screens.Place, change the
 * window, the canvas or the box, and compare the outcome of OnScreen. Areas are x, y, width and
 * height in pixels, measured from the lower left corner with y going up.
 */
using System.Numerics;

namespace Tests.Engine.Ui;

public class BoxTests : HostTest
{
    /// <summary>
    /// Expected areas in a window of 400 by 200. Right, for example, ends 12 before the edge, so x
    /// = 400 - 12 - 150 = 238, and it is centred and raised by 6, so y = (200 - 54) / 2 + 6 = 79.
    /// The four margins of Fill are left, top, right and bottom. The last row moves the point a box
    /// is held by, which must not move its area.
    /// </summary>
    private static readonly object[] places =
    [
        new object[] { "Fill", Rect.Fill(10), new RectArea(10, 10, 380, 180) },
        new object[] { "Fill with four margins", Rect.Fill(1, 2, 3, 4), new RectArea(1, 4, 396, 194) },
        new object[] { "Top", Rect.Top(76), new RectArea(0, 124, 400, 76) },
        new object[] { "Bottom", Rect.Bottom(30, up: 5, margin: 20), new RectArea(20, 5, 360, 30) },
        new object[] { "Left", Rect.Left(10, 58, 58), new RectArea(10, 71, 58, 58) },
        new object[] { "Right", Rect.Right(12, 150, 54, y: 6), new RectArea(238, 79, 150, 54) },
        new object[] { "Left column", Rect.LeftColumn(50, x: 4, top: 20, bottom: 10), new RectArea(4, 10, 50, 170) },
        new object[] { "Centre", Rect.Centre(100, 40, x: 5, y: -5), new RectArea(155, 75, 100, 40) },
        new object[] { "From the upper left corner", Rect.TopLeft(24, 30, 100, 50), new RectArea(24, 120, 100, 50) },
        new object[] { "From the lower right corner", Rect.BottomRight(24, 30, 100, 50), new RectArea(276, 30, 100, 50) },
        new object[] { "A part", Rect.Part(0, .5f, .5f, 1, margin: 4), new RectArea(4, 104, 192, 92) },
        new object[] { "Held elsewhere", Rect.Fill(10).Around(0, 1), new RectArea(10, 10, 380, 180) },
    ];

    [TestCaseSource(nameof(places))]
    public void WordsSayWhereABoxStands(string name, Rect rect, RectArea expected)
    {
        var box = new Box(name, rect);
        Screens.Place(new Vector2(400, 200), box);

        Assert.That(OnScreen(box), Is.EqualTo(expected));
    }

    [Test]
    public void BoxesFollowTheWindow()
    {
        var corner = new Box("Corner", Rect.BottomRight(10, 10, 50, 50));
        Screens.Place(new Vector2(800, 600), new Box("Page", Rect.Fill(20)) { corner });

        Host.Drawing.ScreenSize = new Vector2(400, 700);
        // The page now ends at x = 380 and starts at y = 20. The corner keeps 10 from both: x =
        // 380 - 10 - 50 = 320 and y = 30.
        Steps(1);

        Assert.That(OnScreen(corner), Is.EqualTo(new RectArea(320, 30, 50, 50)));
    }

    [Test]
    public void WorldPointsArePixelsWhateverTheScale()
    {
        var box = new Box("Box", Rect.BottomLeft(100, 50, 20, 20));
        var canvas = Screens.Place(new Vector2(2560, 1440), box);
        canvas.Add(new CanvasScaler());
        Steps(1);

        // The scaler makes one canvas unit two pixels here, so the box at (100, 50) with side 20
        // shows at (200, 100) with side 40.
        Assert.That(canvas.BoxTransform.Size, Is.EqualTo(new Vector2(1280, 720)));
        Assert.That(OnScreen(box), Is.EqualTo(new RectArea(200, 100, 40, 40)));
    }

    [Test]
    public void ACanvasMayLeaveAPartOfTheWindowToOthers()
    {
        var box = new Box("Box", Rect.TopRight(10, 20, 50, 50));
        var canvas = Screens.Place(new Vector2(800, 600), box);
        // The area is given in parts of the window: the full width and the upper half, that is 800
        // by 300 pixels starting at y = 300.
        canvas.Get<Canvas>()!.area = new Vector4(0, .5f, 1, .5f);
        canvas.Add(new CanvasScaler { referenceSize = new Vector2(1600, 600) });
        Steps(1);

        Assert.That(canvas.BoxTransform.Size, Is.EqualTo(new Vector2(1600, 600)));
        // 1600 units on 800 pixels make a scale of .5. The margins of 10 and 20 become 5 and 10
        // and the side 25, so x = 800 - 5 - 25 = 770 and y = 600 - 10 - 25 = 565.
        Assert.That(OnScreen(box), Is.EqualTo(new RectArea(770, 565, 25, 25)));
    }

    [Test]
    public void WritingAPlaceInTheWorldMovesTheBoxAndKeepsItsSize()
    {
        var box = new Box("Box", Rect.Top(40));
        Screens.Place(new Vector2(400, 200), new Box("Frame", Rect.Fill(10)) { box });

        box.Transform.Position = new Vector3(200, 100, 0);

        Assert.That(OnScreen(box), Is.EqualTo(new RectArea(10, 60, 380, 40)));
        // The box is held by its upper edge, whose anchor is the frame's top at 190, so 100 - 190
        // = -90.
        Assert.That(box.BoxTransform.AnchoredPosition.Y, Is.EqualTo(-90));
    }

    [Test]
    public void EdgesCanBeSetOneByOne()
    {
        var box = new Box("Box", Rect.Centre(100, 50));
        Screens.Place(new Vector2(400, 200), box);

        // The arguments are the edge, the distance from it and the size along that direction: y =
        // 200 - 10 - 30 = 160, and below x = 400 - 20 - 60 = 320.
        box.BoxTransform.SetFromEdge(Edge.Top, 10, 30);
        box.BoxTransform.SetFromEdge(Edge.Right, 20, 60);
        Assert.That(OnScreen(box), Is.EqualTo(new RectArea(320, 160, 60, 30)));

        // Moves the left edge alone. The right one stays at 380, so the box grows from 60 to 70.
        box.BoxTransform.OffsetMinimum += new Vector2(-10, 0);
        Assert.That(OnScreen(box), Is.EqualTo(new RectArea(310, 160, 70, 30)));
    }

    [Test]
    public void ACopiedRowFitsItsNewParent()
    {
        var inner = new Box("Inner", Rect.Fill(5));
        var row = new Box("Row", Rect.Top(40)) { inner };
        Screens.Place(new Vector2(400, 200), new Box("Wide", Rect.Fill()) { row }, new Box("Narrow", Rect.Centre(100, 100)).As(out var narrow));

        var copy = row.Copy(narrow);

        // Narrow covers 150 to 250 across and 50 to 150 upwards. The row takes its upper 40, and
        // the margin of 5 leaves 90 by 30. Sizes carried over from the wide parent would give a
        // far wider area.
        Assert.That(OnScreen(copy.ChildNamed("Inner")!), Is.EqualTo(new RectArea(155, 115, 90, 30)));
    }

    [Test]
    public void NumbersThatAreNotFiniteAreIgnored()
    {
        var box = new Box("Box", Rect.Centre(100, 50));
        Screens.Place(box);

        box.BoxTransform.AnchoredPosition = new Vector2(float.NaN, 0);
        box.BoxTransform.SizeDelta = new Vector2(float.PositiveInfinity, 0);

        // The height of 0 came with an infinite width, and neither is taken.
        Assert.That(box.BoxTransform.Size, Is.EqualTo(new Vector2(100, 50)));
    }

    internal static RectArea OnScreen(SceneObject box)
    {
        // Corner 0 is the lower left and corner 2 the upper right, so their difference is the
        // size. This holds for boxes that aren't turned.
        var corners = ((BoxTransform)box.Transform).GetWorldCorners();
        return new RectArea(corners[0].X, corners[0].Y, corners[2].X - corners[0].X, corners[2].Y - corners[0].Y);
    }
}
