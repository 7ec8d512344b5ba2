/*
 * Drives scroll views with fingers, the wheel and panel data, and checks where the content comes
 * to rest. Show builds a 300 by 300 view with four pages and fills the fields the tests share, so
 * it has to run before they are read; the selector test builds its own list instead. Input or data
 * is given first, then steps are run so that the scroll can settle, and only then is the position
 * compared with the view.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class ScrollViewTests : PanelTest
{
    /// <summary>
    /// Tests name pages 0 to 3 and expect flicks to stop at 3, so another count breaks them.
    /// </summary>
    private const int PageCount = 4;

    private readonly List<string> pressed = [];
    private UiDataStorageNodeScrollViewPageSnap pages = null!;
    private UiDataStorageNodeScrollView view = null!;
    private ScrollRect scroll = null!;
    private ScrollViewPageSnap snap = null!;

    [TestCase(true, 300)]
    [TestCase(false, 300)]
    [TestCase(true, 220)]
    [TestCase(false, 220)]
    public void APageComesToRestWhereItIsSeenWhole(bool upright, int pageSize)
    {
        Show(upright, pageSize);
        AssertPage(0, pageSize < 300);
        foreach (var page in new[] { 2, 3, 1, 0, 3 })
        {
            pages.targetPage.Value = page;
            Steps(90);
            AssertPage(page, pageSize < 300);
        }
    }

    [TestCase(true)]
    [TestCase(false)]
    public void DragsAndFlicksTurnPagesAndPressNothing(bool upright)
    {
        Show(upright, 300);
        // Slowly over more than half of a page, then flicks: always one page, never beyond the ends.
        foreach (var (way, frames, expected) in new[] { (-180f, 40, 1), (-90f, 3, 2), (-90f, 3, 3), (-90f, 3, 3), (90f, 3, 2), (60f, 40, 2), (180f, 40, 1), (90f, 3, 0), (90f, 3, 0) })
        {
            // A negative way leads to the next page: left for a row, up for a column. A slow drag
            // of 180 passes half of 300 and turns the page; a slow 60 does not, so page 2 stays;
            // 90 in 3 frames is short of half but turns as a flick.
            Drag(upright ? new Vector2(0, -way) : new Vector2(way, 0), frames);
            Steps(90);
            Assert.That((snap.ActivePage, pages.FirstInstancePage), Is.EqualTo((expected, expected)), $"after {way} in {frames} frames");
            AssertPage(expected);
        }
        Assert.That(pressed, Is.Empty);
    }

    [Test]
    public void AHeldButtonKeepsItsListStillAndAWobblingFingerStillBuys()
    {
        Show(upright: true, 300);
        Finger.Hold(new Vector2(150));
        // Switched off under a finger that is already down, the view may not follow the 40 units
        // of movement, and with no drag begun the lift still counts as a click on page 0.
        view.interactable.Value = false;
        Steps(1);
        Host.Input.Move(0, new Vector2(150, 190));
        Steps(2);
        Finger.Lift(new Vector2(150, 190));
        Assert.That((snap.ActivePage, scroll.Dragging, string.Join(' ', pressed)), Is.EqualTo((0, false, "page 0")));

        view.interactable.Value = true;
        Steps(1);
        Drag(new Vector2(0, 180), 40);
        Steps(90);
        AssertPage(1);
    }

    [Test]
    public void HoldingTheViewStillDuringADragEndsTheDragOnce()
    {
        Show(upright: true, 300);
        var told = new List<bool>();
        scroll.draggingChanged += told.Add;
        Finger.Hold(new Vector2(150, 100));
        Host.Input.Move(0, new Vector2(150, 160));
        Steps(2);
        // Switching off ends the running drag and tells false; switching on again must not resume
        // it, so the later lift has nothing left to end.
        scroll.Interactable = false;
        scroll.Interactable = true;
        Finger.Lift(new Vector2(150, 160), 60);
        Assert.That(told, Is.EqualTo(new[] { true, false }));
        Drag(new Vector2(0, 180), 40);
        Steps(90);
        AssertPage(1);
    }

    [Test]
    public void TheWheelTurnsWholePages()
    {
        Show(upright: true, 300);
        Host.Input.PointerMoved(new Vector2(150, 150));
        for (var turn = 0; turn < 2; turn++)
        {
            // Five steps of -.4 add up to -2 and must turn a single page, not one for each step.
            for (var step = 0; step < 5; step++)
            {
                Host.Input.TurnWheel(-.4f);
                Steps(1);
            }
            Steps(90);
            AssertPage(turn + 1);
        }
        scroll.Interactable = false;
        Host.Input.TurnWheel(1);
        Steps(90);
        AssertPage(2);
    }

    [Test]
    public void APositionWrittenTogetherWithNewRowsCountsForThem()
    {
        Show(upright: true, 300);
        // Left on, the snap could pull the content to a page and hide what is tested.
        snap.enabled = false;
        for (var i = 0; i < 3; i++)
        {
            scroll.content.Add(new Box("more", Rect.TopLeft(0, 0, 300, 200)));
            // Writing 1 first makes the 0 a change in each round. The pages make 1200, of which
            // 900 can scroll; a row of 200 raises that to 1100, so an offset left at 900 would
            // read about .18 instead of 0.
            view.normalizedVerticalPosition.Value = 1;
            view.normalizedVerticalPosition.Value = 0;
            Steps(5);
            Assert.That(scroll.VerticalPosition, Is.Zero.Within(.001));
        }
    }

    [Test]
    public void AFirstZeroScrollsToTheLowerEnd()
    {
        Show(upright: true, 300);
        Assert.That(scroll.VerticalPosition, Is.EqualTo(1).Within(.001));
        snap.enabled = false;
        // The first write to this node must take effect although it is zero; the view stands at 1,
        // the upper end.
        view.normalizedVerticalPosition.Value = 0;
        Steps(2);
        Assert.That(scroll.VerticalPosition, Is.Zero.Within(.001));
    }

    [Test]
    public void ASelectorScrollsToTheElementItNamesAndBack()
    {
        SceneObject[] rows = [];
        ScrollRect list = null!;
        var panel = Open<ChoiceData>("choice", nodes =>
        {
            // Set while the panel is being built, so the list has to open at Camp without a later
            // change of state.
            nodes.choice.state = Choice.Camp;
            var content = new Box("Content", Rect.Top(1000));
            var locators = new List<ScrollViewLocator>();
            foreach (var name in Enum.GetNames<Choice>())
            {
                // With the pivot at the upper edge, a chosen row lands at the top of the view.
                var locator = new ScrollViewLocator { locatorId = name, overridePivot = true, pivot = new Vector2(.5f, 1) };
                locators.Add(locator);
                // The count already includes this locator, hence the minus one: rows start 0, 250,
                // 500 and 750 down.
                content.Add(new Box(name, Rect.Top(250, down: 250 * (locators.Count - 1))) { locator });
            }
            rows = [.. content.Children];
            list = new ScrollRect { content = content };
            return new Box("Screen")
            {
                new Canvas(),
                new Box("View", Rect.BottomLeft(0, 0, 300, 300))
                {
                    list, content,
                    new ScrollViewSelector { scrollRect = list, content = content.BoxTransform, locatorList = [.. locators], smoothing = .01f }.As(out var selector),
                    new UiSelectorPopulatorScrollView { selectorData = nodes.choice, scrollViewSelector = selector },
                },
            };
        });
        var choice = panel.GetPanelData<ChoiceData>()!.choice;
        Steps(90);
        AssertOnTop((int)Choice.Camp);
        choice.CurrentState = Choice.Gate;
        Steps(90);
        AssertOnTop((int)Choice.Gate);
        // Moved away by hand while the state stays Gate, so naming Gate again must scroll back
        // though the state does not change.
        list.VerticalPosition = 0;
        choice.CurrentState = Choice.Gate;
        Steps(90);
        AssertOnTop((int)Choice.Gate);

        // Rows follow the enumeration, so its value is the row's index. Tower could not pass this
        // check: 1000 of content in a 300 view scrolls 700, and Tower starts at 750.
        void AssertOnTop(int row) => Assert.That(list.GetContentRectangle(((Box)rows[row]).BoxTransform).Maximum.Y, Is.EqualTo(list.View.Area.Maximum.Y).Within(6));
    }

    private enum Choice { Gate, Camp, Pier, Tower }

    private sealed class ChoiceData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeSelectorEnumeration<Choice> choice = new();
    }

    private void Show(bool upright, int pageSize)
    {
        pressed.Clear();
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        var panel = Open<PageData>("pages", nodes =>
        {
            LineGroup line = upright ? new VerticalGroup() : new HorizontalGroup();
            // The fitter sizes the content along the way it scrolls, from the pages in the group,
            // so the 100 given here does not last.
            var content = new Box("Content", upright ? Rect.Top(100) : Rect.LeftColumn(100)) { line, new SizeFitter { width = upright ? FitSize.Free : FitSize.Preferred, height = upright ? FitSize.Preferred : FitSize.Free } };
            for (var i = 0; i < PageCount; i++)
            {
                // Declared inside the loop, so each handler keeps the name of its own page.
                var name = $"page {i}";
                var button = new PressButton();
                button.Clicked += () => pressed.Add(name);
                content.Add(new Box(name, Rect.TopLeft(0, 0, upright ? 300 : pageSize, upright ? pageSize : 300)) { new PointerArea(), button });
            }
            scroll = new ScrollRect { content = content, horizontal = !upright, vertical = upright };
            snap = new ScrollViewPageSnap { scrollRect = scroll, content = content.BoxTransform };
            return new Box("Screen")
            {
                new Canvas(), new GraphicRaycaster(),
                new Box("View", Rect.BottomLeft(0, 0, 300, 300))
                {
                    new PointerArea(), scroll, snap, content,
                    new UiScrollViewPageSnapPopulator { id = "store", scrollViewPageSnap = snap, scrollViewPageSnapData = nodes.pages },
                },
                new Box("Other") { new UiScrollViewPopulator { scrollRect = scroll, scrollViewData = nodes.view } },
            };
        });
        (pages, view) = (panel.GetPanelData<PageData>()!.pages, panel.GetPanelData<PageData>()!.view);
        Steps(10);
    }

    /// <summary>
    /// Lets each edge lie outside the view by less than 1. Pages of 300 must also match its size;
    /// smaller ones, such as 220, may rest anywhere inside.
    /// </summary>
    private void AssertPage(int page, bool smaller = false)
    {
        var seen = scroll.GetContentRectangle(((Box)scroll.content.Children[page]).BoxTransform);
        var whole = scroll.View.Area;
        Assert.That(seen.X, Is.GreaterThan(whole.X - 1), $"page {page}");
        Assert.That(seen.Y, Is.GreaterThan(whole.Y - 1), $"page {page}");
        Assert.That(seen.Maximum.X, Is.LessThan(whole.Maximum.X + 1), $"page {page}");
        Assert.That(seen.Maximum.Y, Is.LessThan(whole.Maximum.Y + 1), $"page {page}");
        if (!smaller)
            Assert.That(seen.Size, Is.EqualTo(whole.Size));
    }

    private static void Drag(Vector2 way, int frames)
    {
        // Centres the way on the middle of the view: 180 up runs from 60 to 240, which keeps both
        // ends inside the 300.
        var from = new Vector2(150, 150) - way / 2;
        Finger.Drag(from, from + way, frames);
        Finger.Lift(from + way);
    }

    private sealed class PageData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeScrollViewPageSnap pages = new();
        public readonly UiDataStorageNodeScrollView view = new();
    }
}
