using Engine;
using Halvik.DataManagement;
using Template;
using static Content.Shapes;

namespace Content;

/// <summary>The name of the game on its ribbon, and recruits who wait for the bar to fill.</summary>
public static class SplashTree
{
    /// <summary>Below the consent panel and whatever else asks the player during the start, above the game that begins behind it.</summary>
    public const int Layer = 400;

    private const int Recruits = 12;

    public static SceneObject Build()
    {
        var row = new Seat("Recruits", Rect.BottomCentre(Recruits * 98, 160, 116), Rect.BottomCentre(Recruits * 98, 160, 116, 49))
        {
            new MarchInPlace().As(out var march),
        };
        for (var i = 0; i < Recruits; i++)
            row.Add(Soldiers.Soldier(Rect.BottomLeft(12 + i * 98, i % 2 * -14 + 20, Soldiers.Width, Soldiers.Height)));
        var title = new Box("Title", Rect.Centre(700, 400))
        {
            Icon("soldier", Rect.TopCentre(256, 256, -30)),
            Banner(Rect.Centre(566, 130, 0, -50), Title(SceneBook.GameName.ToUpperInvariant(), Rect.Fill(10, 0, 10, 8), 72)),
        };
        var bar = Bar(Rect.Fill(), Colours.Reward, out var fill);
        bar.Add(Title("", Rect.Fill(), out var loading, 28));
        return new Box("Splash")
        {
            new Canvas { order = Layer }, new WindowScaler(), new CanvasRayCaster(),
            new Box("Ground") { new Canvas { order = Layer - 1, ownOrder = true }, new Cover(), Scenery.Build() },
            new Seat("Name", Rect.Centre(700, 400, y: 62), Rect.Centre(520, 300, y: 110)) { title, new Fitted { drawing = title } }.As(out var name),
            row,
            new Seat("Loading", Rect.BottomCentre(600, 52, 46), Rect.BottomCentre(460, 52, 46)) { bar },
            Text("", Rect.BottomRight(20, 10, 200, 28), out var version, 20, Colour.White, Align.Right, Weight.Medium),
            new LogoSplash
            {
                loadingText = loading, versionText = version, loadingTextLocalisation = Translations("loc_loading_message"),
                bootError = BootErrorTree.Build(out var error),
            }.As(out var splash),
            new MusicWish(), new Fanfare { clip = "stinger-welcome", rests = 20 },
            new SplashBar { splash = splash, fill = fill, bar = bar },
            new SplashFarewell { splash = splash, name = name, recruits = row, march = march },
            error,
        };
    }

    /// <summary>All languages of a text. The splash shows before the text tables are at hand, so it takes its words along.</summary>
    public static LogoSplash.Translation[] Translations(string key) =>
    [
        .. Host.Resources.Get<LocalisationDataStorage>("data_template_localisation")!.Map[key]
            .Select(text => new LogoSplash.Translation { language = text.Key.Split('-')[0], text = text.Value }),
    ];
}
