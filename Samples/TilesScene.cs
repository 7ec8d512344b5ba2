/*
 * Builds a menu screen with one tile for each known scene that stands alone, and holds the key
 * that leads back to it. Build takes the entries from Host.Scenes.Known and hands each one to
 * Tile, which chooses a picture and adds a button. A press calls the open callback that was passed
 * to Build, carried by an Opener that sits beside the button. WayBack takes a callback of the same
 * type and calls it with the name of the tiles scene.
 */
using Engine;
using static Content.Shapes;

namespace Content;

/// <summary>All scenes as tiles. Whoever opens one comes back with Escape.</summary>
public static class TilesScene
{
    public const string Name = "scenes";

    /// <summary>
    /// Tiles take these in turn by position, so with seven entries the eighth tile looks like the
    /// first again.
    /// </summary>
    private static readonly Colour[] colours =
    [
        Colour.Hex("#5BB946"), Colour.Hex("#EC8A25"), Colour.Hex("#35B2E6"), Colour.Hex("#8E6BD8"), Colour.Hex("#E55B8B"), Colour.Hex("#2FA7A0"), Colour.Hex("#4E7FE0"),
    ];

    /// <summary>A scene that is not named takes the icon of its family, which is named before the first hyphen.</summary>
    private static readonly Dictionary<string, string> icons = new()
    {
        ["IdleTemplate"] = "medal", ["IdleGame_03"] = "bus", ["IdleGame_02"] = "snowflake", ["Main"] = "helicopter",
        ["look"] = "paint", ["controls"] = "gear", ["figures"] = "crowd", ["managers"] = "anchor", ["texts"] = "globe", ["panels"] = "star", ["empty"] = "cloud",
        ["full"] = "crown", ["sites"] = "hammer", ["missions"] = "boat", ["plays"] = "hand", ["tutorial"] = "whistle", ["offers"] = "bolt",
        ["services"] = "video", ["services-splash"] = "wave", ["services-error"] = "alert", ["services-message"] = "news", ["services-consent"] = "shield", ["services-purchase"] = "cart", ["reports"] = "mail",
        ["menus"] = "flag", ["menus-settings"] = "gear", ["menus-language"] = "globe", ["menus-offline"] = "clock", ["menus-reward"] = "coins", ["menus-campaign"] = "video",
        ["menus-manager"] = "manager", ["menus-no-adverts"] = "no-adverts", ["menus-double-money"] = "coins", ["menus-promoted"] = "medal", ["menus-community"] = "chat",
        ["menus-saved-game"] = "cloud", ["menus-popup"] = "info", ["menus-news"] = "news", ["menus-building"] = "hammer", ["menus-entrance"] = "gate", ["menus-areas"] = "map",
        ["menus-upgrades"] = "chevrons", ["menus-prestige"] = "star", ["menus-posting"] = "bag", ["menus-rush"] = "speed", ["menus-reminders"] = "bell", ["menus-map"] = "map",
        ["menus-region"] = "flag", ["menus-harbour"] = "boat", ["menus-mission-won"] = "trophy", ["menus-mission-lost"] = "wave", ["menus-season"] = "ticket",
        ["menus-season-orders"] = "check", ["menus-season-over"] = "calendar", ["menus-statues"] = "crown", ["menus-store"] = "cart", ["menus-awards"] = "medal",
        ["menus-rivals"] = "enemy", ["menus-special-troops"] = "helmet", ["menus-battle"] = "target", ["menus-battle-running"] = "rifle", ["menus-battle-won"] = "trophy",
        ["menus-battle-lost"] = "flame", ["menus-battle-empty"] = "bed", ["menus-raided"] = "alert", ["menus-shielded"] = "shield", ["menus-recruit"] = "soldier",
        ["menus-spin"] = "wheel", ["menus-prize"] = "gift", ["menus-daily"] = "calendar", ["menus-crate"] = "crate", ["menus-video"] = "video",
    };

    /// <param name="open">Ends this game and begins another with the scene of that name.</param>
    public static IEnumerable<SceneObject> Build(Action<string> open)
    {
        // As an iterator, this runs only while the result is enumerated, and a second enumeration
        // would build a second set of objects.
        var theme = Colour.Hex("#5BB946");
        yield return new("Pointer events") { new EventSystem() };
        // The tiles box is caught by As while it is being built, so it has to come before the
        // ScrollView that takes it as content. The filter leaves out this scene itself, whose tile
        // would lead nowhere new. Colours are numbered after the filter, so a scene left out makes
        // no gap in their order.
        yield return new Box("Screen")
        {
            new Canvas(), new WindowScaler(), new CanvasRayCaster(),
            Page(theme),
            Title(SceneBook.GameName, Rect.Top(80, down: 14), 52),
            new Box("View", Rect.Fill(20, 100, 20, 16))
            {
                new BoxMask(), new PointerArea(),
                new Box("Tiles", Rect.Top(600))
                {
                    new GridGroup { cellSize = new(392, 132), spacing = new(16, 16), align = Align.Top }, new SizeFitter { height = FitSize.Preferred },
                    Host.Scenes.Known.Where(scene => scene.StandsAlone && scene.Name != Name).Select((scene, i) => Tile(scene, colours[i % colours.Length], open)),
                }.As(out var tiles),
                new ScrollView { content = tiles },
            },
        };
    }

    private static Box Tile(SceneEntry scene, Colour colour, Action<string> open)
    {
        // The full name is tried first, then the part before the first hyphen, then the flag.
        // "menus-map" has an entry of its own, "missions-close" falls back to "missions" and gets
        // the boat.
        var icon = icons.GetValueOrDefault(scene.Name) ?? icons.GetValueOrDefault(scene.Name.Split('-')[0], "flag");
        // The opener is declared inside the button's initialiser and listed as a child only after
        // it, so these two can't change places. The press reads the scene and the callback from
        // that component and captures nothing.
        return new Box(scene.Name)
        {
            Card("Card", Rect.Fill()),
            IconTile(Rect.Left(14, 92, 92, y: 3), colour, out _, out var picture),
            Text(scene.Name, Rect.Fill(122, 12, 14, 82), 27),
            Text(scene.Description, Rect.Fill(122, 48, 14, 14), 19, Colours.Soft, Align.TopLeft, Weight.Medium).Wrapped(),
            new PressButton { pressed = Press.To(new Opener { scene = scene.Name, open = open }.As(out var opener), one => one.open(one.scene)) },
            opener,
        }.With(picture, icon);
    }

    /// <summary>
    /// IconTile hands out its picture only while the initialiser runs, so the sprite is set here
    /// afterwards. Returning the same tile keeps Tile a single expression.
    /// </summary>
    private static Box With(this Box tile, Picture picture, string icon)
    {
        picture.sprite = icon;
        return tile;
    }
}

/// <summary>Knows which scene a tile stands for.</summary>
public sealed class Opener : Component
{
    [Needed] public string scene = "";
    [Needed] public Action<string> open = null!;
}

/// <summary>Escape leads from a scene back to the tiles, unless something in it takes the key first.</summary>
public sealed class WayBack : BackKey
{
    [Needed] public Action<string> open = null!;

    /// <summary>
    /// Escape leaves the scene only while there is no popup, no overlay with a back key of its own
    /// and no open entry sheet; otherwise the key is left to them.
    /// </summary>
    protected override bool IsInFront => Host.Scenes.Find<PopupMotion>() == null && Host.Scenes.Find<OverlayBackKey>() == null && EntrySheet.Open is null;

    protected override void Leave() => open(TilesScene.Name);
}
