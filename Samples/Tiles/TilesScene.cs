/*
 * Shows the known scenes that stand alone as tiles in a scrolling grid, and leads back to them
 * from a scene. Pressing a tile calls the given action with the scene's name, which an Opener on
 * the tile holds. WayBack listens for Escape and calls its own action with the name of the tiles.
 * Neither changes scenes itself: that is left to the action passed in.
 */
using Engine;
using static Content.Shapes;

namespace Content;

/// <summary>All scenes as tiles. Whoever opens one comes back with Escape.</summary>
public static class TilesScene
{
    /// <summary>
    /// Also used to keep the tiles from listing themselves, and as the place to which WayBack
    /// returns.
    /// </summary>
    public const string Name = "scenes";

    /// <summary>
    /// Found by the name under which a scene is registered. A scene that is missing here still gets
    /// a tile, with a flag on blue, so an entry is needed only for a look of its own.
    /// </summary>
    private static readonly Dictionary<string, (string Icon, string Colour)> looks = new()
    {
        ["IdleGame_03"] = ("bus", "#5BB946"), ["Main"] = ("helicopter", "#9AA5B4"), ["parade"] = ("soldier", "#EC8A25"), ["figures"] = ("crowd", "#35B2E6"),
        ["controls"] = ("gear", "#8E6BD8"), ["look"] = ("paint", "#E55B8B"), ["managers"] = ("anchor", "#2FA7A0"), ["texts"] = ("globe", "#4E7FE0"),
        ["empty"] = ("cloud", "#9AA5B4"), ["panels-hud"] = ("coins", "#EC8A25"), ["panels-building"] = ("hammer", "#4E7FE0"), ["panels-settings"] = ("gear", "#9AA5B4"),
        ["panels-language"] = ("globe", "#4E7FE0"), ["panels-support"] = ("mail", "#35B2E6"), ["panels-consent"] = ("shield", "#2FA7A0"), ["panels-offline"] = ("clock", "#EC8A25"),
        ["panels-store"] = ("cart", "#E55B8B"), ["panels-season"] = ("trophy", "#8E6BD8"),
        ["panels-areas"] = ("map", "#5BB946"), ["panels-shapes"] = ("star", "#35B2E6"), ["IdleTemplate"] = ("medal", "#E55B8B"),
    };

    /// <param name="open">Ends this game and begins another with the scene of that name.</param>
    public static IEnumerable<SceneObject> Build(Action<string> open)
    {
        var theme = Colour.Hex("#5BB946");
        yield return new("Pointer events") { new EventSystem() };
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
                    Host.Scenes.Known.Where(scene => scene.StandsAlone && scene.Name != Name).Select(scene => Tile(scene, open)),
                }.As(out var tiles),
                new ScrollView { content = tiles },
            },
        };
    }

    private static Box Tile(SceneEntry scene, Action<string> open)
    {
        var (icon, colour) = looks.GetValueOrDefault(scene.Name, ("flag", "#4E7FE0"));
        // The opener is created within the button's argument and added to the box by the entry
        // after it, so the button has to come first.
        return new Box(scene.Name)
        {
            Card("Card", Rect.Fill()),
            IconTile(Rect.Left(14, 92, 92, y: 3), Colour.Hex(colour), out _, out var picture),
            Text(scene.Name, Rect.Fill(122, 12, 14, 82), 27),
            Text(scene.Description, Rect.Fill(122, 48, 14, 14), 19, Colours.Soft, Align.TopLeft, Weight.Medium).Wrapped(),
            new PressButton { pressed = Press.To(new Opener { scene = scene.Name, open = open }.As(out var opener), one => one.open(one.scene)) },
            opener,
        }.With(picture, icon);
    }

    /// <summary>
    /// The picture exists only once the tile's entries have been built, so its icon is set
    /// afterwards. Returning the tile lets Tile stay a single expression.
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
public sealed class WayBack : Component
{
    [Needed] public Action<string> open = null!;

    /// <summary>
    /// The first is decided when Escape goes down and holds until it goes down again. The second is
    /// what the end of the previous frame found.
    /// </summary>
    private bool isMine, somebodyTypes;

    protected override void FrameHook()
    {
        // Decided on the way down, because a popup may close on that same press. By the time the
        // key comes up it would be gone, and one press would both close it and leave the scene. A
        // tour takes the key only while it can go back.
        if (Host.Input.WentDown(InputKey.Escape))
            isMine = !somebodyTypes && Host.Scenes.Find<PopupMotion>() == null && Host.Scenes.Find<BackKey>() == null && Host.Scenes.Find<Panels.TourInitialiser>().Live is not { CanGoBack: true };
        // Leaves on the release, and only if the press before it was free.
        if (!isMine || !Host.Input.WentUp(InputKey.Escape))
            return;
        open(TilesScene.Name);
    }

    // As it was before the key went down, which ends the typing.
    protected override void LateFrameHook() => somebodyTypes = Host.Input.TypingIn is not null || EntrySheet.Open is not null;
}
