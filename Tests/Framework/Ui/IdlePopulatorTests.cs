/*
 * Proves that an open panel costs no managed memory per step once its values have settled. Build
 * makes one screen with many kinds of populator and ties them to the nodes of IdleData. The test
 * opens it, gives the prefab node something to show, steps until one-off work is over, and
 * compares the thread's allocation counter before and after a hundred more steps. Nothing may
 * write to a node between the two readings, or the cost of a change would be measured instead.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class IdlePopulatorTests : PanelTest
{
    [Test]
    public void NothingIsAllocatedWhileNothingChanges()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        var panel = Open<IdleData>("idle", Build);
        // The box names amount and fill and the disabler's id ribbon repeat the ids in the lists
        // that Build gives the badge, and {amount} in the title repeats the identifier of its
        // substitution. Change one side alone and the two no longer match, which would leave that
        // part out of the measurement.
        panel.GetPanelData<IdleData>()!.badge.prefab.Value = new Box("Badge")
        {
            new Box("amount") { new HalvikTextMeshPro { text = "1" } }, new Box("title") { new HalvikTextMeshPro { text = "{amount}" } },
            new Box("fill") { new HalvikImage() }, new Box("Ribbon") { new GameObjectDisabler { id = "ribbon" } },
        };
        // Opening the panel, building the prefab and filling texts create objects, so that work
        // has to be over before the first reading.
        Steps(200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Steps(100);
        // The counter adds up over all hundred steps, so one small allocation in a single step is
        // enough to fail. Work on other threads is not counted.
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private static SceneObject Build(IdleData nodes)
    {
        nodes.amount.identifier = "amount";
        nodes.amount.text.SetConstant("5");
        nodes.link.url = "https://bay.org";
        nodes.link.displayText = nodes.linkText;
        nodes.badge.substitutionList = [nodes.amount];
        nodes.badge.textList = [new() { id = "amount", data = nodes.amount }];
        nodes.badge.progressList = [new() { id = "fill", data = nodes.fill }];
        nodes.badge.enableList = [new() { id = "ribbon", data = nodes.ribbon }];
        // Three pages of 300 fill the content's 900, and the view below is 300 high, so there is
        // something to scroll, snap and show dots for.
        var content = new Box("Content", Rect.Top(900)) { new Box("Page", Rect.Top(300)), new Box("Page", Rect.Top(300, 300)), new Box("Page", Rect.Top(300, 600)) };
        // As hands out a component while the tree is being written, so a component must stand
        // before the populator that takes it.
        return new Box("Screen")
        {
            new Canvas().As(out var canvas), new UiCanvasPopulator { canvas = canvas, canvasData = nodes.canvas },
            new CanvasGroup().As(out var group), new UiCanvasGroupPopulator { canvasGroup = group, canvasGroupData = nodes.group },
            new Box("Switch") { new PressButton().As(out var press), new UiSwitchPopulator { switchData = nodes.toggle, button = press } },
            new Box("Tick") { new Toggle().As(out var tick), new UiTogglePopulator { toggle = tick, toggleData = nodes.tick } },
            new Box("Slider") { new Slider().As(out var slider), new UiSliderPopulator { slider = slider, sliderData = nodes.slider } },
            new Box("Link")
            {
                new PressButton().As(out var open), new HalvikTextMeshPro().As(out var label), new UiUrlButtonPopulator { button = open, text = label, buttonData = nodes.link },
            },
            new Box("View", Rect.BottomLeft(0, 0, 300, 300))
            {
                content, new ScrollRect { content = content }.As(out var scroll),
                new ScrollViewPageSnap { scrollRect = scroll, content = content.BoxTransform }.As(out var snap),
                new UiScrollViewPopulator { scrollRect = scroll, scrollViewData = nodes.view },
                new UiScrollViewPageSnapPopulator { id = "view", scrollViewPageSnap = snap, scrollViewPageSnapData = nodes.pages },
                new Box("Dots") { new Box("Dot") { new Picture().As(out var dot) }, new ScrollViewPageDots { scrollView = snap, dot = dot } },
            },
            new Box("Coin", Rect.Centre(20, 20)) { new UiTransformPopulator { id = "coin", transformData = nodes.coin } },
            new Box("Place") { new UiPrefabPopulator { prefabData = nodes.badge } },
            new Box("Coins") { new HalvikTextMeshPro().As(out var sum), new UiRawTextMeshProPopulator { text = sum, textData = nodes.coins } },
        };
    }

    private sealed class IdleData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeCanvas canvas = new();
        public readonly UiDataStorageNodeCanvasGroup group = new();
        public readonly UiDataStorageNodeSwitch toggle = new();
        public readonly UiDataStorageNodeToggle tick = new();
        public readonly UiDataStorageNodeSlider slider = new();
        public readonly UiDataStorageNodeUrlButton link = new();
        public readonly UiDataStorageNodeLocalisationValue linkText = new() { value = "{url}" };
        public readonly UiDataStorageNodeScrollView view = new();
        public readonly UiDataStorageNodeScrollViewPageSnap pages = new();
        public readonly UiDataStorageNodeTransform coin = new();
        public readonly UiDataStorageNodePrefab badge = new();
        public readonly UiDataStorageNodeRawText amount = new();
        public readonly UiDataStorageNodeProgress fill = new();
        public readonly UiDataStorageNodeEnable ribbon = new();
        /// <summary>
        /// A number shown in short form has to be turned into text, which would show up in the
        /// count if it were done again on each step.
        /// </summary>
        public readonly UiDataStorageNodeNumberText coins = new() { number = 12_450_000, displayShortText = true };
    }
}
