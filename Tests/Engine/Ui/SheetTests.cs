/*
 * Checks the sheets of vertices and batches that the interface hands over for drawing. Set-up
 * places a screen with a canvas in the active scene, and the tests add boxes to it. Reading Sheet
 * runs a frame and returns the last sheet, so a change shows in its vertices, batches or version
 * at the next read. Tests that read Host.Ui.Sheets directly have to run a step of their own first.
 * Colours are packed with alpha in the top byte and red in the lowest.
 */
using System.Numerics;

namespace Tests.Engine.Ui;

/// <summary>What reaches the graphics card.</summary>
public class SheetTests : HostTest
{
    private Box screen = null!;

    [SetUp]
    public void MakeScreen()
    {
        screen = new Box("Screen") { new Canvas() };
        Host.Scenes.Active.Place(screen);
    }

    /// <summary>
    /// Reading this has an effect: it steps the host by no time, so that pending changes are
    /// packed. The last sheet belongs to the canvas drawn on top, which need not be the one of the
    /// screen.
    /// </summary>
    private UiSheet Sheet
    {
        get
        {
            Host.Step(0);
            return Host.Ui.Sheets[^1];
        }
    }

    [Test]
    public void PicturesAndTextsShareOneDrawCall()
    {
        for (var i = 0; i < 50; i++)
        {
            screen.Add(new Box("Row", Rect.TopLeft(0, i * 20, 300, 20))
            {
                new Picture { sprite = "card" },
                new Box("Icon", Rect.Left(0, 20, 20)) { new Picture { sprite = "coin" } },
                new Box("Text", Rect.Fill()) { new Label { text = "Row", swollen = true } },
            });
        }

        // The 50 rows hold 150 graphics, so a break between sprites and letters would show up as
        // many batches.
        Assert.That(Sheet.Batches.Length, Is.EqualTo(1));
    }

    [Test]
    public void OnlyACoverAndWhatLiesAboveItAreDrawn()
    {
        var cover = new Box("Splash") { new Canvas { order = 1 }, new Cover() };
        Host.Scenes.Active.Place(cover);
        Host.Scenes.Active.Place(new Box("Question") { new Canvas { order = 2 }, new Picture { sprite = "card" } });
        var question = Sheet;
        Assert.That(Host.Ui.Sheets, Has.Count.EqualTo(2).And.Contains(question));

        cover.Active = false;
        // The list is read directly below, so the frame that brings the covered canvas back has to
        // be run here.
        Host.Step(0);

        Assert.That(Host.Ui.Sheets, Has.Count.EqualTo(3).And.Contains(question), "the world's, the screen's and the question's");
    }

    [Test]
    public void NothingIsPackedWhileNothingChanges()
    {
        screen.Add(new Box("Text", Rect.Centre(100, 30)) { new Label { text = "12" }.As(out var label) });
        var version = Sheet.Version;

        // Adding a number to a string happens at run time and makes a new string with equal
        // characters, so this passes only if texts are compared by content and not by reference.
        label.text = "1" + 2;
        label.colour = label.colour;
        label.Transform.LocalPosition = label.Transform.LocalPosition;
        Assert.That(Sheet.Version, Is.EqualTo(version));

        label.text = "13";
        // The version rises by exactly one for a frame with a change, so it also counts how often
        // the sheet was packed.
        Assert.That(Sheet.Version, Is.EqualTo(version + 1));
        ((BoxTransform)label.Transform).AnchoredPosition = new(5, 0);
        Assert.That(Sheet.Version, Is.EqualTo(version + 2));
        label.Object.Active = false;
        Assert.That(Sheet.Vertices.Length, Is.Zero);
    }

    [Test]
    public void MasksCutToPixelsAndNest()
    {
        screen.Add(new Box("List", Rect.BottomLeft(100, 50, 200, 100))
        {
            new BoxMask(),
            new Box("Inner", Rect.BottomLeft(150, 0, 200, 40)) { new BoxMask(), new Box("Seen", Rect.Fill()) { new Picture() } },
            new Box("Far away", Rect.BottomLeft(0, 5000, 200, 40)) { new Picture() },
        });

        var sheet = Sheet;
        Assert.That(sheet.Batches.Length, Is.EqualTo(1));
        // The list spans 100 to 300 across and 50 to 150 upward, the inner mask 250 to 450 and 50
        // to 90. Both share 250 to 300 and 50 to 90.
        Assert.That(sheet.Batches[0].Clip, Is.EqualTo(new RectArea(250, 50, 50, 40)));
        Assert.That(sheet.Vertices.Length, Is.EqualTo(4), "Rows outside the list cost nothing.");
    }

    [Test]
    public void GroupsFadeWhatLiesBelowThem()
    {
        screen.Add(new Box("Panel", Rect.Fill())
        {
            new CanvasGroup { alpha = .5f }.As(out var outer),
            new Box("Inner", Rect.Fill()) { new CanvasGroup { alpha = .5f }, new Picture() },
        });

        // Nested groups multiply: .5 * .5 * 255 is about 64. With the outer one at 1, half of 255
        // remains.
        Assert.That(Sheet.Vertices[0].Colour >> 24, Is.EqualTo(64).Within(1));
        outer.alpha = 1;
        Assert.That(Sheet.Vertices[0].Colour >> 24, Is.EqualTo(128).Within(1));
        outer.alpha = 0;
        // What is wholly transparent leaves no vertices at all, instead of some with alpha 0.
        Assert.That(Sheet.Vertices.Length, Is.Zero);
    }

    [Test]
    public void APageFadesWhatLiesOnACanvasOfItsOwn()
    {
        screen.Add(new Box("Page")
        {
            new CanvasGroup().As(out var page),
            new Box("Coins") { new Canvas { ownOrder = true, order = 1 }, new Picture() },
        });
        // The canvas of the coins has an order of its own above the screen, so the last sheet is
        // theirs. The page's alpha has to reach across that border: .2 * 255 = 51.
        Assert.That(Sheet.Vertices[0].Colour >> 24, Is.EqualTo(255));

        page.alpha = .2f;
        Assert.That(Sheet.Vertices[0].Colour >> 24, Is.EqualTo(51));
    }

    [Test]
    public void SiblingsAreDrawnInTheirOrder()
    {
        screen.Add(new Box("First", Rect.Fill()) { new Picture { colour = new Colour(1, 0, 0) } });
        screen.Add(new Box("Second", Rect.Fill()) { new Picture { colour = new Colour(0, 1, 0) } }.As(out var second));
        // Vertices are packed in drawing order, so the first one belongs to the rearmost picture,
        // here the red one.
        Assert.That(Sheet.Vertices[0].Colour, Is.EqualTo(0xFF0000FF));

        second.SiblingIndex = 0;

        Assert.That(Sheet.Vertices[0].Colour, Is.EqualTo(0xFF00FF00));
    }

    [Test]
    public void ACopiedRowLooksTheSame()
    {
        var row = new Box("Row", Rect.Centre(200, 60))
        {
            new Picture { sprite = "button", colour = new Colour(.2f, .7f, .1f), borderScale = .5f },
            new Box("Words", Rect.Fill()) { new Label { text = "Buy", size = 30, swollen = true, align = Align.Centre } },
        };
        screen.Add(row);
        var original = Sheet.Vertices.ToArray();

        row.Copy(screen);
        // The source has to be gone before the next frame, or the sheet would hold the vertices of
        // both rows.
        row.DestroyNow();

        Assert.That(Sheet.Vertices.ToArray(), Is.EqualTo(original));
    }

    [Test]
    public void PointersMissTheEmptyCornersOfARoundPicture()
    {
        screen.Add(new Box("Disc", Rect.BottomLeft(0, 0, 100, 100)) { new Picture { sprite = "circle", pointerAlpha = .5f }.As(out var disc) });

        // The disc has a radius of 50 around (50, 50). The point (5, 5) is inside the box but
        // about 64 away from the middle, while (50, 5) is only 45 away.
        Assert.That(disc.IsAt(new Vector2(50, 50), null));
        Assert.That(disc.IsAt(new Vector2(5, 5), null), Is.False);
        Assert.That(disc.IsAt(new Vector2(50, 5), null));
    }

    [Test]
    public void AMarkCanBeSkippedOnce()
    {
        screen.Add(new Box("Picture", Rect.Fill()) { new Picture().As(out var picture) });
        var version = Sheet.Version;

        // The skip is used up by the next mark of this kind: turning black leaves the sheet as it
        // was, and turning red packs it again.
        picture.SkipNext(GraphicMarks.Vertices);
        picture.colour = Colour.Black;
        Assert.That(Sheet.Version, Is.EqualTo(version));
        picture.colour = new Colour(1, 0, 0);
        Assert.That(Sheet.Version, Is.EqualTo(version + 1));
    }

    [Test]
    public void AMeshThatCannotBeBuiltLeavesTheOthers()
    {
        screen.Add(new Box("Broken", Rect.Fill()) { new BrokenGraphic() });
        // An infinite skew gives positions that cannot be drawn. This picture must drop out like
        // the broken graphic, leaving the 4 vertices of the last box.
        screen.Add(new Box("Endless", Rect.Fill()) { new Picture(), new MeshSkew { across = float.PositiveInfinity } });
        screen.Add(new Box("Whole", Rect.Fill()) { new Picture() });

        Assert.That(Sheet.Vertices.Length, Is.EqualTo(4));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void ManyMetersInTheWorldShareOneSheet()
    {
        // The camera's size is half the height it shows, so 5 stands for 10 units over 720 pixels,
        // or 72 pixels a unit.
        Host.Scenes.Active.Place(new SceneObject("Camera", At.Point(0, 0, -10)) { new Camera { size = 5 } });
        Host.Scenes.Active.Roots[^1].Tag = Camera.MainTag;
        for (var i = 0; i < 20; i++)
        {
            var meter = new Box("Meter", Rect.Centre(1, .2f)) { new Canvas { mode = CanvasMode.World }, new Picture() };
            Host.Scenes.Active.Place(meter);
            meter.Transform.Position = new Vector3(i - 10, 0, 0);
        }

        Host.Step(0);

        var world = Host.Ui.Sheets[0];
        Assert.That(world.Batches.Length, Is.EqualTo(1));
        // 720 pixels show 10 units.
        var first = world.Vertices.ToArray().Select(v => v.Position).OrderBy(p => p.X).First();
        // A meter is .2 high and centred on the middle of the screen, so it reaches .1 * 72 = 7.2
        // pixels above 360.
        Assert.That(world.Vertices.ToArray().Max(v => v.Position.Y), Is.EqualTo(360 + 7.2f).Within(.1f));
        // The leftmost meter stands at -10 and is 1 wide, so its edge lies 10.5 units left of the
        // middle at 640.
        Assert.That(first.X, Is.EqualTo(640 - 10.5f * 72).Within(.1f));
    }

    [Test]
    public void RunningNumbersNeedNoNewMemory()
    {
        // The strings are made beforehand so that their own memory does not enter the count.
        string[] numbers = [.. Enumerable.Range(1000, 10).Select(n => n.ToString())];
        screen.Add(new Box("Text", Rect.Centre(100, 30)) { new Label { swollen = true }.As(out var label) });
        void Count(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                label.text = numbers[i % 10];
                Host.Step(.01);
            }
        }

        // These frames let buffers and caches grow to their full size. Without them the measured
        // frames would include that one-time memory.
        Count(200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Count(100);

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private sealed class BrokenGraphic : Graphic
    {
        protected override void BuildMesh(MeshBuilder mesh) => throw new InvalidOperationException("No paint left.");
    }
}
