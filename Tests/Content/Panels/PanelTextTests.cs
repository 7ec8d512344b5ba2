/*
 * Opens the pages of PanelTour one by one and looks for texts that lack room. A page is read 24
 * times, in twelve languages and two window sizes, before Back closes it and the next one opens.
 * Findings are gathered over all pages and asserted at the end.
 */
using System.Numerics;
using Content;
using Content.Panels;
using Halvik.Ui;

namespace Tests;

/// <summary>Reads every panel in every language and both shapes of the window, as nobody will by hand.</summary>
public class PanelTextTests : HostTest
{
    private static readonly string[] languages = ["en", "de", "fr", "es", "pt", "it", "pl", "tr", "ru", "ja", "ko", "zh"];

    [Test]
    public void EveryTextHasRoomInEveryLanguageAndShape()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        GameData.Register();
        SceneBook.Register();
        Host.Scenes.Load("panels");
        StepUntil(() => Host.Scenes.Find<UiManager>().Live?.GetManagedObjects<HudPage>().Any() == true, 1 / 60.0);
        var tour = Host.Scenes.Find<PanelTour>()!;
        var problems = new List<string>();
        foreach (var name in PanelTour.Names)
        {
            tour.Open(name);
            StepUntil(() => tour.Ui.GetManagedObjects<TourPage>().Any(page => page.Name == "panel-" + name), 1 / 60.0);
            Steps(30, 1 / 30.0);
            var page = tour.Ui.GetManagedObjects<TourPage>().First(page => page.Name == "panel-" + name);
            foreach (var language in languages)
            {
                tour.Speak(language);
                foreach (var size in (Vector2[])[new(1280, 720), new(540, 960)])
                {
                    // The size is not set back after a page, so the second and later pages open in
                    // the upright window, with zh as the language spoken last.
                    Host.Drawing.ScreenSize = size;
                    Steps(3, 1 / 60.0);
                    problems.AddRange(TextCheck.Problems($"{page.Name} in {language} at {size.X}x{size.Y}", page.Scene.RootGameObjectList[0]));
                }
            }
            tour.Back();
            // Closing takes some steps; a single page left means that the opened one is gone.
            StepUntil(() => tour.Ui.GetManagedObjects<TourPage>().Count() == 1, 1 / 60.0);
        }
        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }
}
