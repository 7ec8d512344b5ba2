/*
 * Exercises the populators that place a copy of a template in a panel and bind its parts to nodes:
 * texts, progress, visibility, buttons, particles and selector states. Most tests assign a
 * template to a prefab node, step the host so that the copy appears, and then look the copy up by
 * name. Show and Badge supply a panel and a template whose names match, and the node's events are
 * logged in the data's told list.
 */
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class PrefabPopulatorTests : PanelTest
{
    [Test]
    public void ABadgeIsBoundByTheNamesOfItsParts()
    {
        var data = Show();
        data.badge.prefab.Value = Badge("Badge");
        Steps(2);
        var badge = Host.Scenes.FindNamed("Badge")!;
        // The amount has no value yet, so the designed text stays and the placeholder is left
        // standing. The title has gone through the converter, which added "(en)".
        Assert.That((TextOf(badge, "amount"), TextOf(badge, "title")), Is.EqualTo(("designed", "loc_sale {amount} (en)")));

        data.amount.text.Value = "5";
        data.fill.progressValue.Value = .25f;
        data.ribbon.enabledSelf.Value = false;
        data.buy.pressEnabled.Value = false;
        Steps(1);
        Assert.That(TextOf(badge, "amount"), Is.EqualTo("5"));
        // The title is not bound to a node of its own; it changes because its text contains the
        // amount's placeholder.
        Assert.That(TextOf(badge, "title"), Is.EqualTo("loc_sale 5 (en)"));
        Assert.That(badge.FindNamed("fill")!.Get<HalvikImage>()!.fillAmount, Is.EqualTo(.25f));
        // The object is called "Ribbon" while the list entry says "ribbon", which matches the
        // string given to its GameObjectDisabler.
        Assert.That(badge.FindNamed("Ribbon")!.Active, Is.False);
        Assert.That(badge.FindNamed("buy")!.Get<PressButton>()!.interactable, Is.False);

        data.ribbon.enabledSelf.Value = true;
        // The button has to be enabled again and a step has to pass before the click, which must
        // then reach the action exactly once.
        data.buy.pressEnabled.Value = true;
        Steps(1);
        var bought = 0;
        data.buy.pressedAction += () => bought++;
        badge.FindNamed("buy")!.Get<PressButton>()!.Click();
        Assert.That((badge.FindNamed("Ribbon")!.Active, bought), Is.EqualTo((true, 1)));

        badge.Get<UiPrefabEventHandler>()!.Trigger("offscreen");
        // One trigger is told twice, first as the event Offscreen and then as the raw text. The
        // change comes first in the list, from when the copy was made.
        Assert.That(data.told, Is.EqualTo(new[] { "changed badge", "event Offscreen", "animation offscreen" }));
    }

    [Test]
    public void AnotherTemplateReplacesTheCopyAndAnotherParentMovesIt()
    {
        var data = Show();
        data.badge.prefab.Value = Badge("First");
        Steps(2);
        var first = Host.Scenes.FindNamed("First")!;
        data.badge.parent.Value = new UiDataStorageNode.RectTransformChild(((Box)Host.Scenes.FindNamed("Screen")!).BoxTransform, "Corner");
        Steps(1);
        // The existing copy moves to the corner and keeps its offset of 7 from the template, so it
        // is neither made anew nor shifted.
        Assert.That((first.Parent!.Name, ((Box)first).BoxTransform.AnchoredPosition.X), Is.EqualTo(("Corner", 7f)));

        data.badge.prefab.Value = Badge("Second");
        Steps(2);
        // The parent stays assigned when the template changes, so the second copy appears in the
        // corner and the first is destroyed.
        Assert.That((first == null, Host.Scenes.FindNamed("Second")!.Parent!.Name), Is.EqualTo((true, "Corner")));
        data.badge.prefab.Unset();
        // The text changes before the steps in which the copy goes, so a bound value is updated
        // while there is no longer a template.
        data.amount.text.Value = "9";
        Steps(2);
        Assert.That(Host.Scenes.FindNamed("Second") == null);
    }

    [Test]
    public void AChangeOfAnyTextInATextIsNoticed()
    {
        var node = DataAsset.Make<UiDataStorageNodePrefab>();
        var (first, second) = (Named("a", "1"), Named("b", "2"));
        node.substitutionList = [first, second];
        Assert.That(node.ProcessSubstitutions("{a}+{b}+{a}+{c}"), Is.EqualTo("1+2+1+{c}"));
        // With nothing changed between the calls, the result must be the same instance and not
        // merely an equal text.
        Assert.That(node.ProcessSubstitutions("{a}+{b}+{a}+{c}"), Is.SameAs(node.ProcessSubstitutions("{a}+{b}+{a}+{c}")));

        // Exchanged, so that anything that adds them up stays the same.
        (first.value, second.value) = (second.value, first.value);
        Assert.That(node.ProcessSubstitutions("{a}+{b}+{a}+{c}"), Is.EqualTo("2+1+2+{c}"));

        static UiDataStorageNodeStringValue Named(string name, string text) => DataAsset.Make<UiDataStorageNodeStringValue>(made => (made.identifier, made.value) = (name, text));
    }

    [Test]
    public void ATriggerPlaysOnce()
    {
        // The burst lasts .2, so it is over well within the 30 steps that follow each trigger.
        var burst = new SpriteBurst { sprites = [null], seconds = .2f };
        var panel = Open<BurstData>("burst", nodes => new Box("Screen")
        {
            new Canvas(),
            new Box("Burst") { new UiParticlePrefabPopulator { prefabData = nodes.burst } },
        });
        var data = panel.GetPanelData<BurstData>()!.burst;
        data.prefab.Value = new Box("Coins") { burst };
        Steps(3);
        var shown = Host.Scenes.FindNamed("Coins")!.Get<SpriteBurst>()!;
        // Showing the copy must not start the burst; only a trigger does.
        Assert.That(shown.IsPlaying, Is.False);
        // The second round shows that a finished burst can be triggered again.
        for (var i = 0; i < 2; i++)
        {
            data.Trigger();
            Steps(2);
            // The trigger plays without assigning the active value, which would otherwise outlast
            // this one burst.
            Assert.That((shown.IsPlaying, data.active.Assigned), Is.EqualTo((true, false)));
            Steps(30);
            Assert.That(shown.IsPlaying, Is.False);
        }
    }

    [Test]
    public void EachStateShowsItsTemplateAndOthersNone()
    {
        var panel = Open<CardData>("cards", nodes =>
        {
            nodes.timer.textList = [new() { id = "amount", data = nodes.seconds }];
            return new Box("Screen")
            {
                new Canvas(),
                new Box("Place")
                {
                    new UiSelectorPopulatorPrefab { selectorData = nodes.shown, stateList = [new() { state = "On", prefabData = nodes.timer }] },
                },
            };
        });
        var data = panel.GetPanelData<CardData>()!;
        data.timer.prefab.Value = Badge("Timer");
        data.seconds.text.Value = "12";
        // The toggle has not been touched, yet the template of "On" appears, so an unassigned
        // toggle counts as on here.
        Steps(2);
        Assert.That(TextOf(Host.Scenes.FindNamed("Timer")!, "amount"), Is.EqualTo("12"));
        data.shown.CurrentBooleanState = false;
        Steps(2);
        Assert.That(Host.Scenes.FindNamed("Timer") == null);
        data.shown.CurrentBooleanState = true;
        Steps(1);
        // The earlier copy was destroyed, so this is a new one, and it has to be bound to the text
        // that was set long before.
        Assert.That(TextOf(Host.Scenes.FindNamed("Timer")!, "amount"), Is.EqualTo("12"));
    }

    [Test]
    public void ACopyGoesWithItsNodesWishEvenIfTheTemplateWentBefore()
    {
        var panel = Open<CardData>("cards", nodes => new Box("Screen")
        {
            new Canvas(),
            new Box("Place")
            {
                new UiPrefabPopulator { prefabData = nodes.timer },
                new UiSelectorPopulatorPrefab { selectorData = nodes.shown, stateList = [new() { state = "On", prefabData = nodes.timer }] },
            },
        });
        // Both populators listen to this one value, each making its own copy, which is why the
        // place has two children.
        var timer = panel.GetPanelData<CardData>()!.timer.prefab;
        var template = Badge("Timer");
        timer.Value = template;
        Steps(2);
        Assert.That(ObjectNamed("Place").Children, Has.Count.EqualTo(2));

        // The template goes first, so by the time the value is unset it already compares equal to
        // null. The populators must still notice that their copies have to go.
        template.DestroyNow();
        timer.Unset();
        Steps(2);
        Assert.That(ObjectNamed("Place").Children, Is.Empty);
    }

    private sealed class CardData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeSelectorToggle shown = new();
        public readonly UiDataStorageNodePrefab timer = new();
        public readonly UiDataStorageNodeRawText seconds = new();
    }

    private BadgeData Show()
    {
        var panel = Open<BadgeData>("badges", nodes =>
        {
            // The placeholder "{amount}" is matched against this identifier, while the list entry
            // "amount" below refers to the part of that name in the template.
            nodes.amount.identifier = "amount";
            nodes.badge.substitutionList = [nodes.amount];
            nodes.badge.textList = [new() { id = "amount", data = nodes.amount }];
            nodes.badge.progressList = [new() { id = "fill", data = nodes.fill }];
            nodes.badge.enableList = [new() { id = "ribbon", data = nodes.ribbon }];
            nodes.badge.buttonList = [new() { id = "buy", data = nodes.buy }];
            return new Box("Screen")
            {
                new Canvas(), new Box("Corner"),
                new Box("Place") { new UiPrefabPopulator { id = "badge", prefabData = nodes.badge } },
            };
        });
        var data = panel.GetPanelData<BadgeData>()!;
        // The handlers are attached before a test assigns a template, so even the first change is
        // logged.
        data.badge.PrefabHasChanged += id => data.told.Add("changed " + id);
        data.badge.EventHasTriggered += what => data.told.Add("event " + what);
        data.badge.AnimationEventHasTriggered += text => data.told.Add("animation " + text);
        return data;
    }

    /// <summary>
    /// The names of the parts are what the entries in Show refer to, so renaming one here would
    /// leave its node without effect. The 7 is the horizontal offset that the move to another
    /// parent checks.
    /// </summary>
    private static Box Badge(string name) => new(name, Rect.Centre(50, 50, 7))
    {
        new Box("amount") { new HalvikTextMeshPro { text = "designed" } },
        new Box("title") { new HalvikTextMeshPro { text = "loc_sale {amount}" } },
        new Box("fill") { new HalvikImage { type = HalvikImage.Type.Filled } },
        new Box("Ribbon") { new GameObjectDisabler { id = "ribbon" } },
        new Box("buy") { new PressButton() },
    };

    private static string TextOf(SceneObject badge, string name) => badge.FindNamed(name)!.Get<Label>()!.text;

    private sealed class BadgeData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodePrefab badge = new();
        public readonly UiDataStorageNodeRawText amount = new();
        public readonly UiDataStorageNodeProgress fill = new();
        public readonly UiDataStorageNodeEnable ribbon = new();
        public readonly UiDataStorageNodeButton buy = new();
        [NotStored] public readonly List<string> told = [];
    }

    private sealed class BurstData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeParticlePrefab burst = new();
    }
}
