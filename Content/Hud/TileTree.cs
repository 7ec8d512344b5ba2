/*
 * Builds two sheets for the main screen: Build makes the tiles that lie below the menus, Lasting
 * the small ones for goods bought once. Tile, Small and Pressable shape a button from its data
 * node and a pair of places, one for wide windows and one for tall ones. Most tiles start hidden,
 * and a populator or component placed in a box around them turns them on when the data says so.
 * Nodes drive texts, badges and animators in the same way, so once a tree is built no method here
 * has to be called again. Two animator controllers are made once and shared: the sale's ribbon and
 * the sliding news.
 */
using System.Numerics;
using Content.Store;
using Engine;
using Game;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;
using Places = (Engine.Rect Wide, Engine.Rect Tall);

namespace Content;

/// <summary>The tiles around the world: each has its place in <see cref="ScreenPlan"/>, and stays hidden until its node shows it.</summary>
public static class TileTree
{
    private static readonly Colour missions = Colour.Hex("#159BB0"), raid = Colour.Hex("#C23B30"), store = Colour.Hex("#8A4BE0"),
        season = Colour.Hex("#6B3FD0"), offer = Colour.Hex("#F2763A"), spin = Colour.Hex("#F0588E"),
        promotion = Colour.Hex("#35B2E6"), wardrobe = Colour.Hex("#35B2E6");

    /// <summary>
    /// Made once, when the class is first used, and handed to the animators built later. The clips
    /// find their boxes by name, so renaming a box such as "Ribbon" in the tree means renaming it
    /// in the clip too.
    /// </summary>
    private static readonly AnimatorController unrolls = Unrolls(), slide = Slide();

    /// <summary>
    /// The night's hiding lies on the tiles alone, while that of full menus lies on the sheet and
    /// so takes the save notice along. The switch for the tiles is on the sheet as well: inside the
    /// box that it turns off, it would go off together with it.
    /// </summary>
    public static SceneObject Build(
        HudNodes hud, UiDataPanelIdleMainMenuSpin wheel, UiDataPanelIdleMainMenuShared days, UiDataPanelSeasonPass pass, UiDataPanelIdleMainMenuSale sale)
    {
        var tiles = new Box("Tiles") { new HiddenBy { night = true }, Ways(hud, sale), Days(hud, wheel, days), Goods(hud), Season(pass) };
        var sheet = HudTree.Sheet("Below menus", ScreenOrder.Tiles, tiles, SaveNotice.Build());
        sheet.Add(Switch(hud.selectorUIButtons, tiles));
        sheet.Add(new HiddenBy { fullMenus = true });
        return sheet;
    }

    /// <summary>What is bought once, and lasts. In wide windows it lies in the strip.</summary>
    public static SceneObject Lasting(HudNodes hud)
    {
        // The manager has no switch as the other two have, because two nodes must agree before he
        // is offered; ManagerOffer below joins them.
        var manager = Small(hud.managerMenuButton, ScreenPlan.Manager, "manager").Hidden();
        var money = Small(hud.doubleMoneyButton, ScreenPlan.DoubleMoney, "coins", "x2").Hidden();
        var adverts = Small(hud.noadvertsButton, ScreenPlan.NoAdverts, "no-adverts").Hidden();
        var goods = new Box("Goods")
        {
            new HiddenBy { menus = true, night = true }, manager, money, adverts,
            Switch(hud.doubleMoneyMenuActiveSelector, money),
            Switch(hud.noAdvertsMenuActiveSelector, adverts),
            new ManagerOffer { features = hud.topRightSelector, isWanted = hud.managerButtonEnable, tile = manager },
        };
        // One step past the strip's own order, as these tiles lie in the strip in wide windows.
        var sheet = HudTree.Sheet("Lasting goods", ScreenOrder.Strip + 1, goods);
        sheet.Add(Switch(hud.selectorUIButtons, goods));
        return sheet;
    }

    // ---- Ways to the menus ----

    private static Box Ways(HudNodes hud, UiDataPanelIdleMainMenuSale sale)
    {
        // Gathers the labels of this group: Tile adds its word to it, and Store gets the same one
        // for the shop's tile. It is a part of the box as well, so it has to be listed among the
        // contents below.
        var words = new OneSize();
        var map = Tile(hud.worldMapMenuButton, ScreenPlan.Missions, "loc_idle_hud_missions", "boat", missions, words).Hidden().Tagged("WarButton");
        // Opens the same map, at the rivals.
        var raids = Tile(hud.worldMapMenuButton, ScreenPlan.RaidOrPromotion, "loc_idle_hud_raid", "target", raid, words, out var button).Hidden();
        // Needs the button itself, which is why this tile uses the longer form of Tile.
        raids.Add(new RivalsWish { button = button });
        // Takes the same place as the raid. They are turned on by different things: this one by
        // its selector, the raid by FromSecondArea.
        var next = Tile(hud.prestigeMenuButton, ScreenPlan.RaidOrPromotion, "loc_idle_hud_prestige", "crown", promotion, words).Hidden();
        // The place belongs to the wrapper that the node shows, so the badge within just fills it.
        next.Add(Shown(hud.prestigeBadgeEnable, corner, Badge("!", Rect.Fill())));
        var awards = Tile(hud.achievementsMenuButton, ScreenPlan.Awards, "loc_idle_hud_awards", "medal", Colours.Reward, words).Hidden();
        Count(awards, hud.achievementsUnclaimedText, hud.achievementsUnclaimedSelector);
        var shop = Store(hud, sale, words).Hidden();
        // The tile for upgrades is the one here that isn't hidden and has no switch, so it is
        // there from the start.
        return new Box("Ways")
        {
            words, map, raids, next, shop, awards, Tile(hud.modifierMenuButton, ScreenPlan.Upgrades, "loc_idle_hud_upgrades", "chevrons", Colours.Buy, words),
            Switch(hud.worldMapButtonActiveSelector, map),
            Switch(hud.prestigeButtonActiveSelector, next),
            Switch(hud.achievementsMenuActiveSelector, awards),
            new FromSecondArea { part = raids, needsRivals = true }, new FromSecondArea { part = shop },
        };
    }

    /// <summary>A sale unrolls a ribbon over it.</summary>
    private static Box Store(HudNodes hud, UiDataPanelIdleMainMenuSale sale, OneSize words)
    {
        var tile = Tile(hud.softCurrencyStoreButton, ScreenPlan.Store, "loc_idle_hud_store", "cart", store, words);
        // The animator sits on this box and not on the ribbon: its clips reach down to the child
        // named "Ribbon", and their call finds SaleFanfare beside the animator. The populator
        // hands the sale's data to the animator, and another one fills the ribbon from the sale's
        // prefab.
        tile.Add(new Box("Sale", Rect.TopCentre(100, 30, -14))
        {
            new Tilt { degrees = 5 },
            new Box("Ribbon") { new UiPrefabPopulator { prefabData = sale.badgePrefab } },
            new Animator { controller = unrolls, ignoresTimeScale = true }.As(out var animator),
            new UiAnimatorPopulator { animatorData = sale.badgeAnimator, animator = animator },
            new SaleFanfare(),
        });
        return tile;
    }

    /// <summary>
    /// Three states in a ring: Away, Unrolls, Hangs and back to Away. Away is left when "Show" is
    /// set, and Unrolls leads on by itself when its clip ends. As only Hangs leads back, a sale
    /// that is over while the ribbon unrolls still plays the clip to its end before the ribbon
    /// goes.
    /// </summary>
    private static AnimatorController Unrolls()
    {
        const float seconds = .45f;
        const string ribbon = "Ribbon";
        Vector3 rolled = new(.02f, 1, 1);
        var controller = new AnimatorController("Sale").Bool("Show");
        var away = controller.State("Away", new AnimationClip("Away", 1).Show(ribbon, (0, false)));
        // Only the width changes: from 2% at the start to 112% after .315 seconds (.45 × .7), then
        // back to 100% at .45. The clip doesn't loop, so the announcement at its start comes once
        // for each unrolling.
        var unrolling = controller.State("Unrolls", new AnimationClip("Unrolls", seconds, loops: false)
            .Show(ribbon, (0, true))
            .Scale(ribbon, (0, rolled), (seconds * .7f, new(1.12f, 1, 1)), (seconds, Vector3.One))
            .Call(0, nameof(SaleFanfare.Announce)));
        // Holds the scale at which Unrolls ends, so the change without a blend doesn't show as a
        // jump.
        var hangs = controller.State("Hangs", new AnimationClip("Hangs", 1).Scale(ribbon, (0, Vector3.One)));
        away.To(unrolling, 0).When("Show");
        unrolling.To(hangs, 0).AtEnd();
        hangs.To(away, 0).Unless("Show");
        return controller;
    }

    // ---- What each day brings ----

    private static Box Days(HudNodes hud, UiDataPanelIdleMainMenuSpin wheel, UiDataPanelIdleMainMenuShared days)
    {
        var words = new OneSize();
        var lucky = Tile(wheel.menuButton, ScreenPlan.Spin, "loc_idle_hud_spin", "wheel", spin, words).Hidden();
        // The count's label isn't needed here, as no BadgeNotice watches it; compare Count.
        lucky.Add(Shown(wheel.badgeEnabled, corner, Counted(wheel.count, out _)));
        var daily = Tile(hud.dailyRVButton, ScreenPlan.Daily, "loc_idle_hud_daily", "calendar", Colours.Neutral, words).Hidden();
        // Two badges with a selector each. The one that calls is larger, 38 against 32, and lies 2
        // farther out, so it covers the other where both are on.
        Box waits = Badge("!", corner), calls = Badge("!", Rect.TopRight(-10, -10, 38, 38));
        daily.Add(waits);
        daily.Add(calls);
        daily.Add(Switch(days.dailyRVNotifyAnimSelector, waits));
        daily.Add(Switch(days.dailyRVSlideAnimSelector, calls));
        var piggy = Tile(hud.piggyBankButton, ScreenPlan.PiggyBank, "loc_idle_hud_piggy_bank", "piggy-bank", spin, words).Hidden();
        piggy.Add(Shown(hud.piggyBadgeEnable, corner, Badge("!", Rect.Fill())));
        var style = Tile(hud.customizationMenuButton, ScreenPlan.Wardrobe, "loc_idle_hud_customise", "paint", wardrobe, words).Hidden();
        // The wheel and the daily reward have plain enable nodes, the piggy bank and the wardrobe
        // have selectors, hence the two kinds of populators. The news has neither: its tile stays
        // active and is moved out of sight by its animator.
        return new Box("Days")
        {
            words, lucky, daily, piggy, style, News(hud, words),
            new UiEnablePopulator { enableData = wheel.enabled, enableGameObject = lucky },
            new UiEnablePopulator { enableData = days.usingDailyRewardsEnable, enableGameObject = daily },
            Switch(hud.piggyBankButtonToggle, piggy),
            Switch(hud.customizationButtonActiveSelector, style),
        };
    }

    /// <summary>The special offer, and goods that stand in the wardrobe's place until they are bought.</summary>
    private static Box Goods(HudNodes hud)
    {
        // The lowest 16 are left free of the picture, for the time that lies over the bottom edge.
        var art = OfferArt.Shown(hud.specialOfferPrefab, Rect.Fill(5, 0, 5, 16));
        // Made with Pressable and not with Tile, since a picture takes the place of the icon and
        // the word.
        var special = Pressable(hud.specialOfferButton, ScreenPlan.SpecialOffer, offer, out _, art).Hidden();
        // Two units of time don't fit.
        hud.specialOfferTimer.unitLimit = 1;
        special.Add(TimePill(hud.specialOfferTimer, Rect.Bottom(26, -4, -2), 17, hasClock: false));
        var picture = Image(hud.nonConsumableCellImage, Rect.Fill(10, 8, 10, 8));
        // This cell is also the pattern that Copies gets, together with the list's node. It uses
        // the wardrobe's place, where Days has its own tile.
        var product = Cell(hud.nonConsumableButtonCell, Pressable(hud.nonConsumableCellButton, ScreenPlan.Wardrobe, wardrobe, out _, picture));
        return new Box("Goods") { special, product, Copies(hud.nonConsumableButtonsList, product), Switch(hud.specialOfferSelectorToggle, special) };
    }

    /// <summary>The season's pass: in wide windows with its tier and the way to the next.</summary>
    private static Box Season(UiDataPanelSeasonPass pass)
    {
        // One tile with two layouts. Its face stands at the left in wide windows and at the top in
        // tall ones; "More" is there only in wide windows, "Time" only in tall ones. The time left
        // therefore has two labels on one node, and a change to that text has to suit both.
        var ticket = Pressable(pass.seasonPassButton, ScreenPlan.Season, season, out _,
            new Seat("Face", Rect.Left(1, 58, 58), Rect.TopCentre(56, 52, -3)) { Image(pass.seasonPassIcon, Rect.Fill(), "ticket") },
            new Box("More", Rect.Fill(61, 0, 6, 2))
            {
                new WideOnly(),
                // Clear of the badge.
                Shapes.Title("", Rect.TopLeft(0, 0, 79, 30), out var tier, 24).Shrinking(.45f),
                new TierCaption { label = tier, tier = pass.seasonPassTierValueText },
                new Box("Way", Rect.Bottom(28))
                {
                    Plate("bar", Colours.Dark),
                    new Box("Fill", Rect.Fill(4))
                    {
                        new Picture { sprite = "bar-fill", colour = Colours.Reward, takesPointers = false, style = PictureStyle.Filled }.As(out var way),
                        new UiImagePopulator { image = way, imageData = pass.seasonPassTierFillMask },
                    },
                    Title(pass.seasonPassTimeLeftText, Rect.Fill(9, 0, 9, 0), 18).Shrinking(),
                },
            },
            new Box("Time", Rect.Bottom(28, up: -8, margin: 0)) { new TallOnly(), Title(pass.seasonPassTimeLeftText, Rect.Fill(), 17).Shrinking() }).Hidden();
        Count(ticket, pass.seasonPassNotificationText, pass.seasonPassNotificationSelector);
        // The switch stands beside the ticket, so it isn't turned off with it.
        return new Box("Season") { ticket, Switch(pass.seasonPassButtonSelector, ticket) };
    }

    /// <summary>Comes in from the edge after an update, and goes when it was pressed.</summary>
    private static Seat News(HudNodes hud, OneSize words) => new("News", ScreenPlan.News)
    {
        // Clips count from the middle of what is around them.
        new Box("Middle")
        {
            // The animator moves the box that it is on, and the tile rides along inside.
            new Box("Slides", Rect.Fill())
            {
                // The seat around it has the place on the screen already, so the tile fills its
                // parent in both kinds of windows.
                Tile(hud.changelogButton, (Rect.Fill(), Rect.Fill()), "loc_idle_hud_news", "news", Colours.Neutral, words),
                new Animator { controller = slide }.As(out var animator),
            },
        },
        new UiAnimatorPopulator { animatorData = hud.changelogAnimator, animator = animator },
    };

    /// <summary>
    /// The clips are still poses, 200 to the right and at 0. The movement itself is the blend of .3
    /// seconds between them, so that is the number to change for a slower slide.
    /// </summary>
    private static AnimatorController Slide()
    {
        var controller = new AnimatorController("News").Bool("Slide");
        AnimatorState away = controller.State("Away", At("Away", 200)), here = controller.State("Here", At("Here", 0));
        away.To(here, .3f).When("Slide");
        here.To(away, .3f).Unless("Slide");
        return controller;

        // The empty path means the animator's own box, and a single key at 0 holds it in place.
        static AnimationClip At(string name, float x) => new AnimationClip(name, .1f).Move("", (0, new Vector3(x, 0, 0)));
    }

    // ---- The shapes that only the main screen has ----

    /// <summary>Where badges sit.</summary>
    private static readonly Rect corner = Rect.TopRight(-8, -8, 32, 32);

    /// <summary>A badge with how many things wait behind a tile. It says so when they become more.</summary>
    private static void Count(Box tile, UiDataStorageNodeTextCommon number, UiDataStorageNodeSelectorToggle isShown)
    {
        // The switch and the notice are put on the tile and not on this box, so they stay on while
        // the badge is off. The label comes out of Counted so that the notice can watch the same
        // text that the node fills.
        var badge = new Box("Waiting", corner) { Counted(number, out var label) };
        tile.Add(badge);
        tile.Add(Switch(isShown, badge));
        tile.Add(new BadgeNotice { label = label, badge = badge });
    }

    /// <summary>
    /// The populator goes on the label's own object, and from then on the text follows the node.
    /// The label is handed out for callers that watch it.
    /// </summary>
    private static Box Counted(UiDataStorageNodeTextCommon number, out Label label)
    {
        var badge = Badge("", Rect.Fill(), out label);
        label.Object.Add(For(number, label));
        return badge;
    }

    /// <summary>
    /// The thing is listed under "On" alone, and "Off" enables nothing. Add the result to a box
    /// around the thing, as the callers here do, and never to the thing itself, or it would be
    /// turned off with what it has to turn on again.
    /// </summary>
    private static UiSelectorPopulatorEnable Switch(UiDataStorageNodeSelectorToggle node, SceneObject thing) =>
        new() { selectorData = node, stateList = [new() { state = "On", enableList = [thing] }, new() { state = "Off" }] };

    /// <summary>
    /// For tiles whose button nobody needs afterwards.
    /// </summary>
    private static Box Tile(UiDataStorageNodeButton node, Places places, string word, string icon, Colour colour, OneSize words) =>
        Tile(node, places, word, icon, colour, words, out _);

    /// <summary>An icon, and a word on the lower edge.</summary>
    private static Box Tile(UiDataStorageNodeButton node, Places places, string word, string icon, Colour colour, OneSize words, out HalvikButton button)
    {
        const float large = 100;
        // The place in wide windows alone decides the size of the word, also when the window is
        // tall: a width of 101 gives 22, one of 100 gives 19. The word hangs 8 below the tile's
        // edge.
        var title = Shapes.Title(word, Rect.Bottom(28, up: -8, margin: 1), out var label, places.Wide.SizeDelta.X > large ? 22 : 19).Shrinking(.5f);
        words.Add(label);
        // The title comes after the icon, so that it lies over the icon's lower part.
        return Pressable(node, places, colour, out button, Icon(icon, Rect.Part(.13f, .24f, .87f, .98f)), title);
    }

    /// <summary>A plate of the main screen, and whatever lies on it and sinks with it. It pops in when it is new.</summary>
    private static Box Pressable(UiDataStorageNodeButton node, Places places, Colour colour, out HalvikButton button, params SceneObject[] content)
    {
        // Written to the node and not to the button, so tiles that share a node, as the map and
        // the raid do, share the sound.
        node.pressedSound = UiSoundManager.ButtonSound.Tap;
        // Both places are turned around their middle, so a change of scale grows from there and
        // not from a corner. The content goes into "Words", which PlateLook gets together with the
        // face to move them as one. The button has to be listed before PlateLook and the
        // populator, since both take the variable that it fills.
        return new Seat("Tile", places.Wide.Around(.5f, .5f), places.Tall.Around(.5f, .5f))
        {
            new PointerArea(), new PopIn(),
            new Box("Plate")
            {
                new Box("Face") { Plate("tile", colour).As(out var face) },
                new Box("Words", Rect.Fill(4, 4, 4, 10)) { content }.As(out var words),
            },
            new HalvikButton().As(out button),
            new PlateLook { control = button, face = face, words = words, colour = colour, sprite = "tile", sunkSprite = "tile-down" },
            new UiButtonPopulator { buttonData = node, button = button },
        };
    }

    /// <summary>
    /// Arguments are evaluated from left to right, so SmallPlate has set the button by the time
    /// Press gets it as its last argument.
    /// </summary>
    private static Box Small(UiDataStorageNodeButton node, Places places, string icon, string sign = "") => new Seat("Small tile", places)
    {
        Press(node, SmallPlate(icon, sign, out var button), button),
    };

    /// <summary>Grey, as the settings are. What lies in the strip takes presses over its whole height.</summary>
    internal static Box SmallPlate(string icon, string sign, out HalvikButton button)
    {
        // Button is given a size for words, and an icon comes out 1.5 times as large: for an icon
        // of 38 it gets about 25.3.
        const float iconSize = 38, ofWords = 1.5f;
        var plate = Button("", Colours.Hud.Lighter(.12f), Rect.Fill(), new HalvikButton().As(out button), icon, iconSize / ofWords);
        plate.Add(Title(sign, Rect.BottomRight(4, 3, 50, 24), 17, Colours.Gold, Align.Right).Shrinking());
        return plate.AsHighAsStrip();
    }

    internal static Box AsHighAsStrip(this Box button)
    {
        // Negative insets reach past the button, 2 above and 4 below: one that is 50 high takes
        // presses over 56. What is drawn stays as it was.
        button.Add(new Box("Reach", Rect.Fill(0, -2, 0, -4)) { new PointerArea() });
        return button;
    }

    /// <summary>Heard when a sale begins.</summary>
    private sealed class SaleFanfare : Component
    {
        /// <summary>
        /// Set when the ribbon starts to unroll, and kept until the sound could be played.
        /// </summary>
        private bool isDue;

        /// <summary>
        /// Called by the clip through its name, at the start of Unrolls.
        /// </summary>
        public void Announce() => isDue = true;

        // A menu may still lie over it.
        protected override void LateFrameHook()
        {
            // While the tile can't be seen the sound waits and isn't lost. Several announcements
            // in that time still give one sound, as there is just one flag.
            if (!isDue || CanvasGroup.AlphaOf(Object) <= 0)
                return;
            isDue = false;
            Host.Audio.Play("ui-notice", SoundGroups.Interface);
        }
    }

    /// <summary>Shows the manager's tile while the store sells him.</summary>
    private sealed class ManagerOffer : Component
    {
        [Needed] public UiDataStorageNodeSelectorIdleMenu features = null!;
        [Needed] public UiDataStorageNodeEnable isWanted = null!;
        [Needed] public SceneObject tile = null!;

        /// <summary>
        /// Asks both nodes in every frame. It runs on the box around the tile, and so goes on while
        /// the tile itself is off.
        /// </summary>
        protected override void FrameHook()
        {
            // A value that was never assigned counts as no, so the tile stays away until the data
            // has arrived.
            var isShown = features.HasState(IdleTemplateGameManager.MenuLayout.Manager) && isWanted.enabledSelf is { Assigned: true, Value: true };
            // Written only when it differs, so the tile isn't set anew in each frame.
            if (tile.Active != isShown)
                tile.Active = isShown;
        }
    }
}
