/*
 * Collects every popup of the main screen under one sheet. Build makes one entry of menu state,
 * page and way back for each popup, and hands the list to PopupPages together with the selector of
 * the menu state. Page, Heading, Band and Lines are the building blocks for the pages themselves.
 * A page with Lines also gets a FrameForLines, which fits the height of the frame to its content
 * while the popup is open.
 */
using Content.Store;
using Engine;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content;

/// <summary>All popups of the main screen. Each is named like the menu state that shows it.</summary>
public static class PopupTree
{
    /// <summary>From the frame's upper edge to what stands in it, header included.</summary>
    public const float Top = 98;

    /// <summary>
    /// The band starts 77 below the frame's upper edge and so ends at 273; what a page puts under
    /// it has to start lower than that.
    /// </summary>
    public const float BandHeight = 196;

    /// <summary>
    /// The boxes coin and gem are the goals that the bursts fly to, so they have to be built before
    /// this is called.
    /// </summary>
    public static SceneObject Build(HudNodes hud, WheelNodes wheel, UiDataPanelIdleMainMenuSurvey survey, Box coin, Box gem)
    {
        // The third value goes to PopupPages as the page's way back. It is not always the close
        // button: the two offline rewards name the collect button, and BeingRaided the one that
        // begins the defence. A new menu state needs an entry here, or PopupPages has no page for
        // it.
        var (close, collect) = (hud.closeMenuButton, hud.offlineReward.collectButton);
        (Popup State, Box Page, UiDataStorageNodeButton? Back)[] pages =
        [
            (Popup.Settings, SettingsTree.Build(hud), close),
            (Popup.Language, LanguageTree.Build(hud), close),
            (Popup.OfflineRewards1, OfflineTree.Welcome(hud), collect),
            (Popup.OfflineRewards2, OfflineTree.Reward(hud), collect),
            (Popup.Campaign, OfflineTree.Campaign(hud), close),
            (Popup.Manager, FeatureTree.Manager(hud), close),
            (Popup.NoAds, FeatureTree.NoAdverts(hud), close),
            (Popup.DoubleMoney, FeatureTree.DoubleMoney(hud), close),
            (Popup.Prestige, MessageTree.Prestige(hud), close),
            (Popup.Discord, MessageTree.Community(hud), close),
            (Popup.Popup, MessageTree.Content(hud), close),
            (Popup.Battle, BattleTree.Build(hud), close),
            (Popup.BeingRaided, RaidPopupTree.BeingRaided(hud), hud.beginDefensiveRaidButton),
            (Popup.Shielded, RaidPopupTree.Shielded(hud), close),
            (Popup.RecruitSpecOps, RaidPopupTree.Recruiting(hud), close),
            (Popup.Spin1, WheelTree.Wheel(hud, wheel), close),
            (Popup.Spin2, WheelTree.Prize(hud, wheel), close),
            (Popup.Spin3, WheelTree.Final(hud, wheel), close),
            (Popup.SpecialOffer, OfferPopups.Special(hud), close),
            (Popup.NonConsumable, OfferPopups.Product(hud), close),
            (Popup.PiggyBank, PiggyTree.Build(hud), close),
            (Popup.Survey, SurveyTree.Survey(hud, survey), close),
            (Popup.Review, SurveyTree.Review(hud), close),
            // This one waits for an answer.
            (Popup.SaveGame, MessageTree.SavedGame(hud), null),
        ];
        // Added once the page is complete, so it comes after the page's own content. Spin1 alone
        // passes a button along; all the others pass null.
        foreach (var (state, page, _) in pages)
            page.Add(FirstMoment.Build(state == Popup.Spin1 ? wheel.collectButton : null));
        // Hidden switches each page off and returns the same box, so the sheet and stateList hold
        // the same objects. The bursts stand in a box beside the pages, because a page that is
        // switched off would take its children with it.
        return HudTree.Sheet("Popups", ScreenOrder.Popups,
            new Box("Free of adverts")
            {
                new RoomForBanner { selectorData = hud.bannerSelector }, WheelTree.Dusk(hud), pages.Select(page => page.Page.Hidden()),
                new PopupPages
                {
                    selectorData = hud.menuStateSelector, stateList = [.. pages.Select(static page => PopupPages.State.Of(page.State, page.Page, page.Back))],
                },
            },
            // Coins fly on while their popup leaves.
            new Box("Flying on")
            {
                new CanvasGroup { blocksPointers = false }, new UiParticlePrefabPopulator { prefabData = Coins(hud.offlineReward.collectEffect, coin) },
                new Box("From the piggy") { new UiParticlePrefabPopulator { prefabData = PiggyTree.Gems(hud.piggyBuyParticles, gem) } },
            });
    }

    /// <summary>A frame over the dimmed world. Whoever may leave it presses its cross or the ground beside it.</summary>
    public static Box Page(Popup state, Box title, Rect wide, Rect tall, UiDataStorageNodeButton? close, params SceneObject[] inside) =>
        Page(state, title, Colours.Hud, wide, tall, close, inside);

    /// <summary>
    /// With null for close the page gets neither a cross nor a button on the ground, so its own
    /// content has to offer the way out.
    /// </summary>
    public static Box Page(Popup state, Box title, Colour theme, Rect wide, Rect tall, UiDataStorageNodeButton? close, params SceneObject[] inside)
    {
        var frame = PopupFrame(title, theme, wide, tall, inside);
        // PiggyBank, for example, gets the shade that leaves the strip bright, while Settings gets
        // the plain one.
        var dim = IsAboutMoney(state) ? DimBelowStrip() : Dim();
        if (close.Live is { } leave)
        {
            // The negative insets let the cross stick out over the frame's upper right corner.
            frame.Add(Cross(leave, Rect.TopRight(-12, -8, 64, 64)));
            frame.WithoutRivets();
            dim.Add(new HalvikButton().As(out var beside));
            // The ground presses the same node as the cross, so both ways out have the same
            // effect.
            Press(leave, dim, beside);
        }
        // The dim comes first and so lies behind the frame; the other way round it would cover the
        // popup.
        return new Box($"{state}") { dim, frame, new PopupMotion { frame = frame } };
    }

    /// <summary>Where coins or gems are paid or won, their counters stay bright.</summary>
    private static bool IsAboutMoney(Popup state) =>
        state is Popup.OfflineRewards1 or Popup.OfflineRewards2 or Popup.PiggyBank or Popup.SpecialOffer
            or Popup.RecruitSpecOps or Popup.Survey or Popup.Prestige;

    /// <summary>
    /// Catching presses and darkening are split here. The outer box takes the pointers, while the
    /// shade has a canvas of its own, sorted just below the strip, and takes none. The fill of -200
    /// reaches past the edges of its parent on all sides.
    /// </summary>
    public static Box DimBelowStrip() => new("Dim", Rect.Fill(-200))
    {
        new PointerArea(),
        new Box("Shade")
        {
            new Canvas { ownOrder = true, order = ScreenOrder.Strip - 1 }, new Picture { colour = Colours.Ink.WithAlpha(.62f), takesPointers = false },
        },
    };

    public static Box Heading(string key) => Title(key, Rect.Fill(), 38);

    /// <summary>Something to celebrate, on a band of rays below the header.</summary>
    public static Box Band(Colour light, Colour rays, params SceneObject[] shown) => new("Band", Rect.Top(BandHeight, 77, 5))
    {
        new Picture { colour = light, takesPointers = false },
        new Box("Rays") { new Rays { colour = rays, turn = 15, takesPointers = false }.As(out var turning), new TurningRays { rays = turning } },
        new Box("Line", Rect.Bottom(4, -2)) { new Picture { colour = Colours.Ink, takesPointers = false } },
        shown,
    };

    /// <summary>Lines below each other; those that have nothing to do leave no gap. The popup is as high as they need.</summary>
    public static Box Lines(float down, float wideRest, float tallRest, params SceneObject[] lines) => new("Lines", Rect.Top(200, down, 24))
    {
        new VerticalGroup { spacing = 12, controlsWidth = true, controlsHeight = true, expandsWidth = true }, new SizeFitter { height = FitSize.Preferred },
        new FrameForLines { above = down, wideRest = wideRest, tallRest = tallRest }, lines,
    };

    /// <summary>
    /// Puts the burst into the node as its prefab and returns that same node, so that the call can
    /// stand inside an initialiser.
    /// </summary>
    private static UiDataStorageNodeParticlePrefab Coins(UiDataStorageNodeParticlePrefab effect, Box counter)
    {
        effect.prefab.Value = new Box("Coins", Rect.Centre(150, 110, y: 150))
        {
            new Handful { sprites = ["coin"], size = 54, seconds = 4, speed = 420, startsAt = .3f, target = counter.BoxTransform }.As(out var burst),
            new Arrivals { burst = burst, kind = "coin", clips = ["ui-coin-1", "ui-coin-2", "ui-coin-3"] }, new SoundWithBurst { clip = "ui-coins" },
        };
        return effect;
    }

    /// <summary>Makes a popup as high as its lines and what follows them.</summary>
    private sealed class FrameForLines : Component
    {
        /// <summary>
        /// Set by Lines: the room above the lines, and the room below them in wide and in tall
        /// windows.
        /// </summary>
        public float above, wideRest, tallRest;

        /// <summary>
        /// Checked in each frame, because lines may come and go and the window may change its shape
        /// while the popup is open.
        /// </summary>
        protected override void LateFrameHook()
        {
            // Resizes its direct parent, so the box made by Lines has to stand immediately inside
            // whatever is to grow.
            var frame = (BoxTransform)Object.Parent!.Transform;
            var height = above + ((BoxTransform)Transform).Height + (WindowScaler.IsWide(Host.Drawing.ScreenSize) ? wideRest : tallRest);
            // Differences of up to half a unit are left alone, so that rounding does not resize
            // the frame again and again.
            if (Math.Abs(frame.Height - height) > .5f)
                frame.SizeDelta = frame.SizeDelta with { Y = height };
        }
    }

    /// <summary>A small burst: always five pieces.</summary>
    private sealed class Handful : SpriteBurst, IParticles
    {
        /// <summary>
        /// Callers that know it just as IParticles give no number, so the number of pieces is fixed
        /// here.
        /// </summary>
        void IParticles.Play() => Play(5);
    }
}
