using System.Numerics;
using Template;

namespace Tests.Game.Spare;

public class TabViewTests : HostTest
{
    private TabView view = null!;
    private Box background = null!;
    private Box[] tabs = [];

    [SetUp]
    public void Open()
    {
        background = new Box("Background");
        tabs = [.. Enumerable.Range(0, 3).Select(i => new Box($"Tab {i}", Rect.TopLeft(i * 100, 0, 90, 60)) { new PressButton() })];
        view = new TabView { background = background.Transform, tabs = [.. tabs.Select(tab => tab.BoxTransform)], inactiveOffet = new(0, -8) };
        Host.Scenes.Active.Place(new Box("Tabs") { new Canvas(), background, tabs, view });
        Steps(1);
    }

    [Test]
    public void TheChosenTabStandsInFrontAndTheOthersStepAside()
    {
        var chosen = new List<int>();
        view.CurrentHasChanged += chosen.Add;
        tabs[1].Get<PressButton>()!.Click();
        tabs[1].Get<PressButton>()!.Click();
        Steps(10);
        Assert.That(chosen, Is.EqualTo(new[] { 1 }));
        Assert.That((tabs[1].SiblingIndex, background.SiblingIndex), Is.EqualTo((3, 2)));
        Assert.That(tabs.Select(tab => tab.BoxTransform.AnchoredPosition.Y), Is.EqualTo(new[] { -8f, 0, -8 }).Within(.01f));

        view.Current = 7;
        view.Current = -1;
        Assert.That((view.Current, view.ActiveTab, background.SiblingIndex), Is.EqualTo((-1, (BoxTransform?)null, 0)));
        Assert.That(chosen, Is.EqualTo(new[] { 1, -1 }), "Nothing is chosen only once.");
    }

    [Test]
    public void TabsAreCountedFromTheFirst()
    {
        view.EnabledCount = 2;
        Assert.That(tabs.Select(tab => tab.Active), Is.EqualTo(new[] { true, true, false }));
        view.EnabledCount = 0;
        Assert.That(view.EnabledCount, Is.Zero);
    }

    [Test]
    public void AMinimisedStripComesBackToItsPlace()
    {
        view.minimisedOffset = new Vector2(0, 80);
        var rest = view.RectTransform.AnchoredPosition;
        view.Minimised = true;
        Steps(12);
        Assert.That(view.RectTransform.AnchoredPosition, Is.EqualTo(rest + new Vector2(0, 80)));
        view.Minimised = false;
        Steps(12);
        Assert.That(view.RectTransform.AnchoredPosition, Is.EqualTo(rest));
    }
}
