/*
 * Registers the desk scene and several ways to start it, which differ in the word handed to Start.
 * Each start builds a scene with a lone ServicesInitialiser, which names the desk as its asset
 * scene and keeps the word, so that it and its game manager can decide what to show. Desk builds
 * the page and hands the parts that change later to ServicesDesk.
 */
using Engine;
using Template;
using static Content.Shapes;

namespace Content.Services;

/// <summary>Everything outside the game on one desk: what the game asks, what it is answered, and what comes of it.</summary>
public static class ServicesScene
{
    public const string Name = "services";

    /// <summary>
    /// Start passes this name as assetSceneName, so it must stay the name under which Desk is
    /// registered.
    /// </summary>
    private const string DeskName = "services-desk";

    public static void Register()
    {
        Host.Scenes.Register(Name, "Store, adverts, consent, cloud and reports on one desk, with a switch for each answer", () => Start(""), SceneData.In(Name));
        Host.Scenes.Register("services-splash", "The splash, which waits for a store that never answers", () => Start("splash"));
        Host.Scenes.Register("services-error", "A start that fails", () => Start("error"));
        Host.Scenes.Register("services-message", "The news of a version", () => Start("message"));
        Host.Scenes.Register("services-consent", "What the player allows", () => Start("consent"));
        Host.Scenes.Register(DeskName, "", Desk);
    }

    /// <summary>
    /// The word is compared as it stands with "splash", "error", "message" and "consent". Another
    /// word, such as "", shows the plain desk.
    /// </summary>
    private static SceneObject Start(string shows) => new("Initialiser")
    {
        new ServicesInitialiser
        {
            assetSceneName = DeskName, shows = shows, templateMetaData = Host.Resources.Get<MetaDataStorageTemplate>("data_template"),
        },
    };

    /// <summary>
    /// ServicesDesk comes last because the entries above it declare cards, gems, coins and heading
    /// as they are built. In the wide grid three cells of 406, two gaps of 14 and the padding of 16
    /// at both sides take 1278.
    /// </summary>
    private static SceneObject Desk() => new Box("Desk")
    {
        new Canvas(), new WindowScaler(), new CanvasRayCaster(),
        Page(Colours.Hud),
        new Seat("Top", Rect.Top(64), Rect.Top(96))
        {
            new Picture { colour = Colours.Hud },
            Counter("gem", Rect.TopLeft(24, 12, 170, 40), out var gems), Counter("coin", Rect.TopLeft(210, 12, 190, 40), out var coins),
            new Seat("News", Rect.Fill(420, 0, 20, 0), Rect.Bottom(34, 4, 24)) { Text("", Rect.Fill(), out var heading, 20, Colour.White, Align.Right).Shrinking() },
        },
        new Seat("View", Rect.Fill(0, 64, 0, 0), Rect.Fill(0, 96, 0, 0))
        {
            new BoxMask(), new PointerArea(),
            new Box("Cards", Rect.Top(600))
            {
                new GridGroup { spacing = new(14), padding = new Padding(16, 16, 16, 16), align = Align.Top }.As(out var grid),
                new GridForWindow { grid = grid, wide = new(406, 330), tall = new(508, 330), wideColumns = 3, tallColumns = 1 },
                new SizeFitter { height = FitSize.Preferred },
            }.As(out var cards),
            new ScrollView { content = cards },
        },
        new ServicesDesk { cards = cards, gems = gems, coins = coins, heading = heading },
    };
}
