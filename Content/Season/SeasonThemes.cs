/*
 * Keeps one table that ties each season to its colour and statue model, and serves both the lawn
 * and the menu from it. Register hands the resource store a picture maker per season, and
 * PictureOf later asks for the result by the same path. Take builds the model alone and
 * photographs it.
 */
using Engine;
using Template;

namespace Content;

/// <summary>The face of each season: its colour, and the statue that it leaves behind.</summary>
public static class SeasonThemes
{
    private const int Pixels = 288;

    /// <summary>
    /// The order counts: SeasonStatues gives the places on the lawn to these rows by index, so
    /// moving a row moves its statue.
    /// </summary>
    private static readonly (SeasonPassEventType Season, string Colour, Action<Spot> Model)[] all =
    [
        (SeasonPassEventType.OldMovies, "#5B5F7A", StatueModels.FilmCamera), (SeasonPassEventType.MightyJungle, "#179C62", StatueModels.Tiger), (SeasonPassEventType.Pajama, "#6B7FE0", StatueModels.Pillow),
        (SeasonPassEventType.Ghost, "#6B3FD0", StatueModels.Ghost), (SeasonPassEventType.Arctic, "#35B2E6", StatueModels.Penguin), (SeasonPassEventType.JollyGood, "#B0394B", StatueModels.TopHat),
        (SeasonPassEventType.Resolution, "#F2673A", StatueModels.AlarmClock), (SeasonPassEventType.Dry, "#D99A1C", StatueModels.Cactus), (SeasonPassEventType.DeadlySafari, "#A8743C", StatueModels.Elephant),
        (SeasonPassEventType.CherryBlossom, "#E0709A", StatueModels.CherryTree), (SeasonPassEventType.Monsoon, "#2F86C8", StatueModels.Umbrella),
    ];

    public static IReadOnlyList<(SeasonPassEventType Season, string Colour, Action<Spot> Model)> All => all;

    /// <summary>
    /// A season missing from the table, such as None, makes Find return an empty tuple with a null
    /// colour, and the fallback applies.
    /// </summary>
    public static Colour ColourOf(SeasonPassEventType type) => Colour.Hex(Array.Find(all, theme => theme.Season == type).Colour ?? "#6B3FD0");

    /// <summary>The statue's picture, taken when it is first needed.</summary>
    public static Sprite? PictureOf(SeasonPassEventType type) => Host.Resources.Get<Sprite>(SeasonalPassManager.PicturePath(type));

    /// <summary>
    /// Has to run before PictureOf can find these pictures. If a photo yields null, the ticket
    /// takes its place.
    /// </summary>
    public static void Register()
    {
        Host.Resources.Register(SeasonalPassManager.PicturePath(SeasonPassEventType.None), static () => Sprite.Find("ticket")!);
        foreach (var (season, _, model) in all)
            Host.Resources.Register(SeasonalPassManager.PicturePath(season), () => Take(season, model) ?? Sprite.Find("ticket")!);
    }

    private static Sprite? Take(SeasonPassEventType season, Action<Spot> model)
    {
        var workshop = new Workshop(new Dress());
        var statue = new SceneObject($"{season}") { workshop.Moving($"{season}", (spot, _) => model(spot)) };
        workshop.Finish();
        return PhotoStudio.Take(statue, new(0, 1.42f, 0), 1.75f, Pixels, Pixels, Angles.Turn(16, 22), 6);
    }
}
