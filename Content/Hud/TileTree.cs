using System.Numerics;
using Content.Store;
using Engine;
using Game;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;

namespace Content;

/// <summary>The tiles around the world: offers at the sides, ways to the menus below. Those of later features wait in the drawing, switched off.</summary>
public static class TileTree
{
    /// <summary>In wide windows, five of them stand above the ribbon of a sale.</summary>
    private const float SideTile = 88;

    private static readonly Vector2 sideTile = new(84, 84);

    private static readonly Colour missions = Colour.Hex("#159BB0"), raid = Colour.Hex("#C23B30"), store = Colour.Hex("#8A4BE0"),
        season = Colour.Hex("#6B3FD0"), offer = Colour.Hex("#F2763A"), spin = Colour.Hex("#F0588E"), promotion = Colour.Hex("#35B2E6");

    private static readonly AnimatorController unrolls = Unrolls(), slide = Slide();

    /// <summary>How large a tile is in both shapes of the window, and whose words are as large as its own.</summary>
    private readonly record struct Measure(float Wide, Vector2 Tall, OneSize Words)
    {
        public static Measure Side(OneSize words) => new(SideTile, sideTile, words);

        /// <summary>Along the lower edge of narrow windows stand four alike.</summary>
        public static Measure Low(float wide, OneSize words) => new(wide, new(120, 112), words);
    }

    public static SceneObject Build(
        HudNodes hud, UiDataPanelIdleMainMenuSpin wheel, UiDataPanelIdleMainMenuShared days, UiDataPanelSeasonPass pass, UiDataPanelIdleMainMenuSale sale)
    {
        var tiles = new Box("Tiles")
        {
            new RoomForBanner { selectorData = hud.bannerSelector }.As(out var room),
            new BesideBanner { room = room },
            new Box("Seen")
            {
                new HiddenBy { night = true },
                Left(hud, pass),
                Right(hud, wheel, days),
                WaysOut(hud),
                WaysOn(hud, sale),
            }.As(out var seen),
            SaveNotice.Build(), new TilesComeAnyway(),
            Switch(hud.selectorUIButtons, seen),
        };
        var sheet = HudTree.Sheet("Below menus", ScreenOrder.Tiles, tiles);
        sheet.Add(new HiddenBy { fullMenus = true });
        return sheet;
    }

    // ---- The two rows along the lower edge ----

    private static Box WaysOut(HudNodes hud)
    {
        var words = new OneSize();
        var map = Tile(hud.worldMapMenuButton, "loc_idle_hud_missions", "boat", missions, Measure.Low(120, words)).Hidden().Tagged("WarButton");
        var raids = Raids(hud, new(104, sideTile, words));
        return Row("Ways out", Rect.BottomLeft(16, 16, 400, 120), Rect.BottomLeft(12, 12, 120, 112), Align.BottomLeft,
            [map, raids],
            words, Switch(hud.worldMapButtonActiveSelector, map), new WithRaids { part = raids, inWide = true }, new TilePlaces());
    }

    private static Box WaysOn(HudNodes hud, UiDataPanelIdleMainMenuSale sale)
    {
        var words = new OneSize();
        var awards = Tile(hud.achievementsMenuButton, "loc_idle_hud_awards", "medal", Colours.Reward, Measure.Low(104, words)).ComesWith(TileLessons.Awards).Hidden();
        Count(awards, hud.achievementsUnclaimedText, hud.achievementsUnclaimedSelector);
        var upgrades = Tile(hud.modifierMenuButton, "loc_idle_hud_upgrades", "chevrons", Colours.Buy, Measure.Low(120, words)).ComesWith(TileLessons.Upgrades);
        return Row("Ways on", Rect.BottomRight(16, 16, 480, 120), Rect.BottomRight(12, 12, 384, 112), Align.BottomRight,
            [Store(hud, sale, words), awards, upgrades],
            words, Switch(hud.achievementsMenuActiveSelector, awards), new TilePlaces());
    }

    /// <summary>A sale unrolls a ribbon over it.</summary>
    private static Box Store(HudNodes hud, UiDataPanelIdleMainMenuSale sale, OneSize words)
    {
        var tile = Tile(hud.softCurrencyStoreButton, "loc_idle_hud_store", "cart", store, Measure.Low(104, words)).ComesWith(TileLessons.Store);
        tile.Add(new Box("Sale", Rect.TopCentre(104, 32, -12))
        {
            new Tilt { degrees = 5 },
            new Box("Ribbon") { new UiPrefabPopulator { prefabData = sale.badgePrefab } },
            new Animator { controller = unrolls, ignoresTimeScale = true }.As(out var animator),
            new UiAnimatorPopulator { animatorData = sale.badgeAnimator, animator = animator },
            new SaleFanfare(),
        });
        return tile;
    }

    private static AnimatorController Unrolls()
    {
        const float seconds = .45f;
        const string ribbon = "Ribbon";
        Vector3 rolled = new(.02f, 1, 1);
        var controller = new AnimatorController("Sale").Bool("Show");
        var away = controller.State("Away", new AnimationClip("Away", 1).Show(ribbon, (0, false)));
        var unrolling = controller.State("Unrolls", new AnimationClip("Unrolls", seconds, loops: false)
            .Show(ribbon, (0, true))
            .Scale(ribbon, (0, rolled), (seconds * .7f, new(1.12f, 1, 1)), (seconds, Vector3.One))
            .Call(0, nameof(SaleFanfare.Announce)));
        var hangs = controller.State("Hangs", new AnimationClip("Hangs", 1).Scale(ribbon, (0, Vector3.One)));
        away.To(unrolling, 0).When("Show");
        unrolling.To(hangs, 0).AtEnd();
        hangs.To(away, 0).Unless("Show");
        return controller;
    }

    /// <summary>Opens the same map, at the rivals.</summary>
    private static Box Raids(HudNodes hud, Measure measure)
    {
        var tile = Tile(hud.worldMapMenuButton, "loc_idle_hud_raid", "target", raid, measure, out var button);
        tile.Add(new RivalsWish { button = button });
        return tile.ComesWith(TileLessons.Raids);
    }

    // ---- The column at the left ----

    private static Box Left(HudNodes hud, UiDataPanelSeasonPass pass)
    {
        var words = new OneSize();
        var ticket = Ticket(pass);
        var raids = Raids(hud, new(84, sideTile, words));
        return Column("Left", Rect.TopLeft(16, 76, 228, 480), Rect.TopLeft(12, 76, 96, 620), Align.TopLeft,
            [ticket, raids],
            words, Switch(pass.seasonPassButtonSelector, ticket), new WithRaids { part = raids, inWide = false }, new TilePlaces { isColumn = true });
    }

    /// <summary>The season's pass: in wide windows with its tier and the way to the next.</summary>
    private static Box Ticket(UiDataPanelSeasonPass pass)
    {
        var ticket = Pressable(pass.seasonPassButton, Rect.TopLeft(0, 0, 228, 88), Rect.TopLeft(0, 0, 84, 84), season, out _,
            new Seat("Face", Rect.Left(2, 78, 78), Rect.TopCentre(66, 62, -3)) { Image(pass.seasonPassIcon, Rect.Fill(), "ticket") },
            new Box("More", Rect.Fill(84, 2, 10, 6))
            {
                new WideOnly(),
                Shapes.Title("", Rect.TopLeft(0, 0, 112, 34), out var tier, 26, align: Align.Left).Shrinking(),
                new TierCaption { label = tier, tier = pass.seasonPassTierValueText },
                new Box("Way", Rect.Bottom(32))
                {
                    Plate("bar", Colours.Dark),
                    new Box("Fill", Rect.Fill(4))
                    {
                        new Picture { sprite = "bar-fill", colour = Colours.Reward, takesPointers = false, style = PictureStyle.Filled }.As(out var way),
                        new UiImagePopulator { image = way, imageData = pass.seasonPassTierFillMask },
                    },
                    Title(pass.seasonPassTimeLeftText, Rect.Fill(), 19),
                },
            },
            new Box("Days", Rect.Bottom(28, up: -8, margin: 2)) { new TallOnly(), Title(pass.seasonPassTimeLeftText, Rect.Fill(), 17).Shrinking() }).Hidden();
        ticket.Add(new PopIn());
        Count(ticket, pass.seasonPassNotificationText, pass.seasonPassNotificationSelector);
        return ticket.ComesWith(TileLessons.Season);
    }

    // ---- The column at the right ----

    /// <summary>The first ones that can be had. What has no room waits until one of them goes.</summary>
    private static Box Right(HudNodes hud, UiDataPanelIdleMainMenuSpin wheel, UiDataPanelIdleMainMenuShared days)
    {
        var words = new OneSize();
        var side = Measure.Side(words);
        Box special = Special(hud).ComesWith(TileLessons.SpecialOffer).Hidden(), news = NewsTile(hud, side);
        var lucky = Tile(wheel.menuButton, "loc_idle_hud_spin", "wheel", spin, side).ComesWith(TileLessons.Spin).Hidden();
        var daily = Daily(hud, days, side).ComesWith(TileLessons.Daily).Hidden();
        var next = Tile(hud.prestigeMenuButton, "loc_idle_hud_prestige", "crown", promotion, side).Hidden();
        var style = Tile(hud.customizationMenuButton, "loc_idle_hud_customise", "paint", spin, side).ComesWith(TileLessons.Style).Hidden();
        var piggy = Tile(hud.piggyBankButton, "loc_idle_hud_piggy_bank", "piggy-bank", spin, side).ComesWith(TileLessons.PiggyBank).Hidden();
        next.Add(Shown(hud.prestigeBadgeEnable, corner, Badge("!", Rect.Fill())));
        piggy.Add(Shown(hud.piggyBadgeEnable, corner, Badge("!", Rect.Fill())));
        lucky.Add(Shown(wheel.badgeEnabled, corner, Counted(wheel.count, out _)));
        return Column("Right", Rect.TopRight(16, 76, 112, 476), Rect.TopRight(12, 140, 96, 560), Align.TopRight,
            [lucky, daily, next, piggy, style, Features(hud, side).ComesWith(TileLessons.Features), news, special],
            words,
            Switch(hud.specialOfferSelectorToggle, special),
            Switch(hud.prestigeButtonActiveSelector, next),
            Switch(hud.customizationButtonActiveSelector, style),
            Switch(hud.piggyBankButtonToggle, piggy),
            new UiEnablePopulator { enableData = wheel.enabled, enableGameObject = lucky },
            new UiEnablePopulator { enableData = days.usingDailyRewardsEnable, enableGameObject = daily },
            new TilePlaces { isColumn = true, passing = [special, news] });
    }

    private static Box Daily(HudNodes hud, UiDataPanelIdleMainMenuShared days, Measure side)
    {
        var tile = Tile(hud.dailyRVButton, "loc_idle_hud_daily", "calendar", Colours.Neutral, side);
        Box waits = Badge("!", corner), calls = Badge("!", Rect.TopRight(-10, -10, 38, 38));
        tile.Add(waits);
        tile.Add(calls);
        tile.Add(Switch(days.dailyRVNotifyAnimSelector, waits));
        tile.Add(Switch(days.dailyRVSlideAnimSelector, calls));
        return tile;
    }

    /// <summary>The offer that runs out: as wide as its column, and its time where the others have a word.</summary>
    private static Box Special(HudNodes hud)
    {
        var art = OfferArt.Shown(hud.specialOfferPrefab, Rect.Fill(5, 0, 5, 16));
        var tile = Pressable(hud.specialOfferButton, Rect.TopLeft(0, 0, SideTile, SideTile), Rect.TopLeft(0, 0, sideTile.X, sideTile.Y), offer, out _, art);
        hud.specialOfferTimer.unitLimit = 2;
        tile.Add(TimePill(hud.specialOfferTimer, Rect.Bottom(26, 2, -4), 17, hasClock: false));
        return tile;
    }

    /// <summary>Lasting features share one place; each start of the game brings another one. The store has them all.</summary>
    private static Box Features(HudNodes hud, Measure side)
    {
        var manager = Tile(hud.managerMenuButton, "loc_idle_hud_manager", "manager", Colours.Hud.Lighter(.1f), side).Hidden();
        var money = Tile(hud.doubleMoneyButton, "loc_idle_hud_double_money", "coins", Colours.Reward, side).Hidden();
        var adverts = Tile(hud.noadvertsButton, "loc_idle_hud_no_adverts", "no-adverts", Colours.Stop, side).Hidden();
        var product = Product(hud);
        return new Seat("Features", Rect.TopLeft(0, 0, SideTile, SideTile), Rect.TopLeft(0, 0, sideTile.X, sideTile.Y))
        {
            manager, money, adverts,
            new Box("Goods") { product, Copies(hud.nonConsumableButtonsList, product) }.As(out var goods),
            Switch(hud.doubleMoneyMenuActiveSelector, money),
            Switch(hud.noAdvertsMenuActiveSelector, adverts),
            new ManagerOffer { features = hud.topRightSelector, isWanted = hud.managerButtonEnable, tile = manager },
            new OneForEachStart { choices = [manager, money, adverts], goods = goods },
        };
    }

    private static Box Product(HudNodes hud)
    {
        var picture = Image(hud.nonConsumableCellImage, Rect.Fill(14));
        var (wide, tall) = (Rect.TopLeft(0, 0, SideTile, SideTile), Rect.TopLeft(0, 0, sideTile.X, sideTile.Y));
        return Cell(hud.nonConsumableButtonCell, Pressable(hud.nonConsumableCellButton, wide, tall, spin, out _, picture));
    }

    /// <summary>Comes in from the edge after an update, and goes when it was pressed.</summary>
    private static Box NewsTile(HudNodes hud, Measure side) =>
        new Seat("News", Rect.TopLeft(0, 0, SideTile, SideTile), Rect.TopLeft(0, 0, sideTile.X, sideTile.Y))
        {
            // Clips count from the middle of what is around them.
            new Box("Middle")
            {
                new Box("Slides", Rect.Fill())
                {
                    Tile(hud.changelogButton, "loc_idle_hud_news", "news", Colours.Neutral, side),
                    new Animator { controller = slide }.As(out var animator),
                },
            },
            new UiAnimatorPopulator { animatorData = hud.changelogAnimator, animator = animator },
            new NewsPlace { animator = animator },
        };

    private static AnimatorController Slide()
    {
        var controller = new AnimatorController("News").Bool("Slide");
        AnimatorState away = controller.State("Away", At("Away", 200)), here = controller.State("Here", At("Here", 0));
        away.To(here, .3f).When("Slide");
        here.To(away, .3f).Unless("Slide");
        return controller;

        static AnimationClip At(string name, float x) => new AnimationClip(name, .1f).Move("", (0, new Vector3(x, 0, 0)));
    }

    // ---- The shapes that only the main screen has ----

    /// <summary>Where badges sit.</summary>
    private static readonly Rect corner = Rect.TopRight(-8, -8, 32, 32);

    /// <summary>A badge with how many things wait behind a tile. It says so when they become more.</summary>
    private static void Count(Box tile, UiDataStorageNodeTextCommon number, UiDataStorageNodeSelectorToggle isShown)
    {
        var badge = new Box("Waiting", corner) { Counted(number, out var label) };
        tile.Add(badge);
        tile.Add(Switch(isShown, badge));
        tile.Add(new BadgeNotice { label = label, badge = badge });
    }

    private static Box Counted(UiDataStorageNodeTextCommon number, out Label label)
    {
        var badge = Badge("", Rect.Fill(), out label);
        label.Object.Add(For(number, label));
        return badge;
    }

    private static UiSelectorPopulatorEnable Switch(UiDataStorageNodeSelectorToggle node, SceneObject thing) =>
        new() { selectorData = node, stateList = [new() { state = "On", enableList = [thing] }, new() { state = "Off" }] };

    /// <summary>At most five stand in a column; the next waits its turn.</summary>
    private static Box Column(string name, Rect wide, Rect tall, Align align, SceneObject[] tiles, params Component[] parts) =>
        With(parts, new Seat(name, wide, tall) { new VerticalGroup { spacing = 8, align = align }, tiles });

    private static Box Row(string name, Rect wide, Rect tall, Align align, SceneObject[] tiles, params Component[] parts) =>
        With(parts, new Seat(name, wide, tall) { new HorizontalGroup { spacing = 12, align = align }, tiles });

    private static Box With(Component[] parts, Box place)
    {
        foreach (var part in parts)
            place.Add(part);
        return place;
    }

    private static Box ComesWith(this Box tile, string lesson)
    {
        tile.Add(new NewTile { lesson = lesson });
        return tile;
    }

    private static Box Tile(UiDataStorageNodeButton node, string word, string icon, Colour colour, Measure measure) =>
        Tile(node, word, icon, colour, measure, out _);

    /// <summary>A large tile with an icon and a word on its lower edge. Narrow windows may give it another size.</summary>
    private static Box Tile(UiDataStorageNodeButton node, string word, string icon, Colour colour, Measure measure, out HalvikButton button)
    {
        var (size, tall, words) = measure;
        var isLarge = size > 100;
        var title = Shapes.Title(word, Rect.Bottom(28, up: -8, margin: isLarge ? 4 : 0), out var label, isLarge ? 22 : 20).Shrinking(.5f);
        words.Add(label);
        return Pressable(node, Rect.TopLeft(0, 0, size, size), Rect.TopLeft(0, 0, tall.X, tall.Y), colour, out button,
            Icon(icon, Rect.Part(.13f, .24f, .87f, .98f)), title);
    }

    /// <summary>A plate of the main screen, and whatever lies on it and sinks with it.</summary>
    private static Box Pressable(UiDataStorageNodeButton node, Rect wide, Rect tall, Colour colour, out HalvikButton button, params SceneObject[] content)
    {
        node.pressedSound = UiSoundManager.ButtonSound.Tap;
        var tile = new Seat("Tile", wide, tall)
        {
            new PointerArea(),
            new Box("Plate")
            {
                new Box("Face") { Plate("tile", colour).As(out var face) },
                new Box("Words", Rect.Fill(4, 4, 4, 10)) { content }.As(out var words),
            },
            new HalvikButton().As(out button),
            new PlateLook { control = button, face = face, words = words, colour = colour, sprite = "tile", sunkSprite = "tile-down" },
            new UiButtonPopulator { buttonData = node, button = button },
        };
        button.Clicked += () => Host.Own<NewTiles>().WasPressed(tile);
        return tile;
    }

    /// <summary>Heard when a sale begins.</summary>
    private sealed class SaleFanfare : Component
    {
        private bool isDue;

        public void Announce() => isDue = true;

        // A menu may still lie over it.
        protected override void LateFrameHook()
        {
            if (!isDue || CanvasGroup.AlphaOf(Object) <= 0)
                return;
            isDue = false;
            Host.Audio.Play("ui-notice", SoundGroups.Interface);
        }
    }

    /// <summary>Takes room only while there are news.</summary>
    private sealed class NewsPlace : Component, IMayBeEmpty
    {
        [Needed] public Animator animator = null!;

        public bool IsEmpty => !animator.GetBool("Slide");
    }

    /// <summary>Shows one of several tiles in the same place, from the second day on; which of them changes with each start of the game.</summary>
    private sealed class OneForEachStart : Component, IMayBeEmpty
    {
        public Box[] choices = [];

        /// <summary>Holds buttons of its own, when there is anything to sell.</summary>
        [Needed] public Box goods = null!;

        private int first;
        private IdleGameManager? game;

        /// <summary>Everything has been bought, or nothing is offered yet.</summary>
        public bool IsEmpty { get; private set; }

        protected override void CreateHook()
        {
            first = Chance.Look(0, choices.Length + 1);
            foreach (var choice in choices)
                choice.Add(new CanvasGroup());
            goods.Add(new CanvasGroup());
        }

        protected override void LateFrameHook()
        {
            SceneObject? shown = null;
            game = game.Live ?? Host.Scenes.Find<IdleGameManager>();
            var isNew = game.Live is { AnalyticsManager.Live: { DaysSinceFirstLaunch: 0 } };
            for (var i = 0; i <= choices.Length && shown.Live is null && !isNew; i++)
            {
                var at = (first + i) % (choices.Length + 1);
                if (at == choices.Length ? HasGoods : choices[at].Active)
                    shown = at == choices.Length ? goods : choices[at];
            }
            IsEmpty = shown.Live is null;
            foreach (var choice in choices)
                Show(choice, choice == shown);
            Show(goods, goods == shown);
        }

        private bool HasGoods
        {
            get
            {
                var buttons = goods.Children;
                for (var i = 0; i < buttons.Count; i++)
                {
                    if (buttons[i].Active)
                        return true;
                }
                return false;
            }
        }

        private static void Show(SceneObject part, bool isShown)
        {
            var group = part.Get<CanvasGroup>()!;
            (group.alpha, group.blocksPointers) = (isShown ? 1 : 0, isShown);
        }
    }

    /// <summary>The manager is offered where the store sells him, until he is hired.</summary>
    private sealed class ManagerOffer : Component
    {
        [Needed] public UiDataStorageNodeSelectorIdleMenu features = null!;
        [Needed] public UiDataStorageNodeEnable isWanted = null!;
        [Needed] public SceneObject tile = null!;

        protected override void FrameHook()
        {
            var isShown = features.HasState(IdleTemplateGameManager.MenuLayout.Manager) && isWanted.enabledSelf is { Assigned: true, Value: true };
            if (tile.Active != isShown)
                tile.Active = isShown;
        }
    }
}

/// <summary>A place in a column that stands there also while nothing is in it.</summary>
public interface IMayBeEmpty
{
    bool IsEmpty { get; }
}
