/*
 * Checks how groups size and place boxes, and how little is measured again after a change. Wishes
 * plays the part of content: it answers requests for sizes from its fields, counts them, and marks
 * the layout of its box in Grow. The tests of placement build a tree, run a step so that the
 * layout happens, change or mark something, run another step and compare the boxes on screen. Y
 * runs upward there, so distances from the top are taken from 720.
 */
using System.Numerics;

namespace Tests.Engine.Ui;

public class LayoutTests : HostTest
{
    private sealed class Wishes : Component, ILayoutSizes
    {
        public int Asked;
        public float width, height;

        public int LayoutPriority => 0;

        /// <summary>
        /// Axis 0 asks for the width and the other one for the height. Both raise Asked, so tests
        /// compare the count before and after a change instead of expecting a fixed number.
        /// </summary>
        public LayoutSizes SizesAlong(int axis)
        {
            Asked++;
            return new LayoutSizes(-1, axis == 0 ? width : height);
        }

        /// <summary>
        /// Setting the fields marks nothing by itself. This call makes the next step lay the box
        /// out again, also for a height that was set beforehand.
        /// </summary>
        public void Grow(float width)
        {
            this.width = width;
            ((BoxTransform)Transform).MarkLayout();
        }
    }

    /// <summary>
    /// The box starts at 10 by 10, so a position that reckons with 50 or 80 shows that a group
    /// applied the wish.
    /// </summary>
    private static Box Item(out Wishes wishes, float width = 50, float height = 20) =>
        new("Item", Rect.Centre(10, 10)) { new Wishes { width = width, height = height }.As(out wishes) };

    [Test]
    public void AChangeStaysInsideItsRowWhileTheRowKeepsItsSize()
    {
        // The LayoutElement fixes the row at 200 by 40 whatever its items wish, so a wider item
        // changes nothing outside the row.
        Box Row(out Wishes left, out Wishes outer) => new("Row", Rect.Top(40))
        {
            new HorizontalGroup { spacing = 5, controlsWidth = true },
            new LayoutElement { preferredWidth = 200, preferredHeight = 40 },
            Item(out left), Item(out outer),
        };
        Screens.Place(new Box("List", Rect.TopLeft(0, 0, 300, 300)) { new VerticalGroup { controlsHeight = true }, Row(out var text, out var right), Row(out var other, out _) });
        Steps(1);
        var asked = other.Asked;

        text.Grow(80);
        Steps(1);

        // The right item begins behind the grown left one and the spacing: 80 + 5 = 85.
        Assert.That(BoxTests.OnScreen(right.Object).X, Is.EqualTo(85), "in the same frame");
        Assert.That(other.Asked, Is.EqualTo(asked), "the other row was not even asked");
    }

    [Test]
    public void AGrowingTextMovesWhatStandsBelowIt()
    {
        var first = new Box("First") { new VerticalGroup { controlsWidth = true, controlsHeight = true, padding = 10 }, Item(out var text) };
        var second = new Box("Second") { new LayoutElement { preferredHeight = 30 } };
        Screens.Place(new Box("List", Rect.TopLeft(0, 0, 300, 300)) { new VerticalGroup { controlsHeight = true, spacing = 5 }, first, second });
        Steps(1);
        // The first box is as high as its item and the padding on both sides, 20 + 2 * 10 = 40.
        // Below it come the spacing of 5 and the 30 of the second box, whose lower edge is at 645.
        Assert.That(BoxTests.OnScreen(second).Y, Is.EqualTo(720 - 40 - 5 - 30));

        text.height = 50;
        text.Grow(50);
        Steps(1);
        Assert.That(BoxTests.OnScreen(second).Y, Is.EqualTo(720 - 70 - 5 - 30));
        first.Active = false;
        Steps(1);
        // An inactive box takes neither room nor spacing, so the second one moves up to 690.
        Assert.That(BoxTests.OnScreen(second).Y, Is.EqualTo(720 - 30));
    }

    [Test]
    public void TheHighestPriorityDecidesAndTheLargerOfEqualOnes()
    {
        var box = new Box("Box") { new Wishes { width = 40 }, new Wishes { width = 60 }, new LayoutElement { preferredHeight = 5 } };
        Screens.Place(box);
        Assert.That(LayoutSizes.Of(box.BoxTransform, 0).Preferred, Is.EqualTo(60));
        // Here 10 beats 60, so priority goes before size. The LayoutElement already present states
        // no width and therefore left the first answer to the wishes.
        box.Add(new LayoutElement { preferredWidth = 10 });
        Assert.That(LayoutSizes.Of(box.BoxTransform, 0).Preferred, Is.EqualTo(10));
    }

    [TestCase(1280, 720)]
    [TestCase(540, 960)]
    public void ASecondPassChangesNothing(int width, int height)
    {
        var grid = new Box("Grid", Rect.Fill(10)) { new GridGroup { cellSize = new(90, 40), spacing = new(7, 3), padding = 5 } };
        for (var i = 0; i < 20; i++)
            grid.Add(new Box("Cell") { new HorizontalGroup { controlsWidth = true, expandsWidth = true, padding = 3 }, Item(out _), Item(out _) });
        grid.Add(new Box("Fitted") { new SizeFitter { width = FitSize.Preferred }, new LayoutElement { ignoresLayout = true }, new Wishes { width = 33 } });
        var canvas = Screens.Place(grid);
        Host.Drawing.ScreenSize = new Vector2(width, height);
        Steps(1);
        // ToList reads the places now. A lazy query would run after the second pass and compare
        // that pass with itself.
        var places = canvas.GetAllBelow<BoxTransform>().Select(box => BoxTests.OnScreen(box.Object)).ToList();

        foreach (var box in canvas.GetAllBelow<BoxTransform>())
            box.MarkLayout();
        Steps(1);

        Assert.That(canvas.GetAllBelow<BoxTransform>().Select(box => BoxTests.OnScreen(box.Object)), Is.EqualTo(places));
    }
}
