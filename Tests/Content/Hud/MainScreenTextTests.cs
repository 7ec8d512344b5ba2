/*
 * Checks that texts the main screen shows only at times have room in each supported language. The
 * setup fixes window and clock before the game starts, so that it opens within a season. Each test
 * then brings about the state it needs and changes the language while the game runs.
 */
using System.Globalization;
using Content;
using Halvik.Ui;
using Tests.Game.Base;

namespace Tests.Content.Hud;

/// <summary>What the main screen says only at times, in every language of a wide window.</summary>
public class MainScreenTextTests : LineTest
{
    [SetUp]
    public void OpenTheGameInASeason()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        Host.Clock.Wall = new(2026, 1, 20, 12, 0, 0, DateTimeKind.Utc);
        StartGame();
    }

    [Test]
    public void WhatGraduatesEarnedKeepsApartFromTheWordsBesideIt()
    {
        const float gap = 8;
        var news = Host.Scenes.Find<GraduatesNote>()!;
        news.note.Active = true;
        Assert.Multiple(() =>
        {
            foreach (var language in Base.DataManager.SupportedLanguages)
            {
                Base.SetLanguage(language);
                news.soldiers.text = string.Format(CultureInfo.InvariantCulture, Base.Localise("loc_idle_graduates"), 100);
                // Sums of very different size, since the width of the shortened text depends on
                // them.
                foreach (var sum in (double[])[50, 6_460_000, 8.88e81])
                {
                    news.coins.text = UiManager.ShortValue(sum);
                    Steps(1);
                    // The coins stand to the left, so this is the space from their right edge to
                    // the first letter of the words.
                    Assert.That(Letters(news.soldiers).X - Letters(news.coins).Maximum.X, Is.GreaterThan(gap), $"{news.coins.text} {news.soldiers.text}");
                }
            }
        });

        static RectArea Letters(Label label)
        {
            // A label's box can be wider than its letters, so the letters' offset within the box
            // is added to the box's place on the screen. A box at 400 whose own left edge is -50,
            // with letters from -30, gives 400 - 30 + 50 = 420. Only X is converted.
            var (box, letters) = ((BoxTransform)label.Transform, label.ShownArea);
            return letters with { X = box.OnScreen().X + letters.X - box.Area.X };
        }
    }

    [Test]
    public void TheSeasonsTileHasRoomForItsLastTier()
    {
        const int last = 25;
        // Points are added until the tier is reached, so the test needn't know what a tier costs.
        while (Base.SeasonalPassManager.CurrentTierValue < last)
            Base.SeasonalPassManager.ChangeCurrentPointsValue(100, false);
        PlayFor(2);
        var tile = Host.Scenes.Find<TierCaption>()!;
        Assert.That(tile.label.text, Is.EqualTo($"Tier {last}"));
        var problems = new List<string>();
        foreach (var language in Base.DataManager.SupportedLanguages)
        {
            Base.SetLanguage(language);
            PlayFor(1.5);
            problems.AddRange(TextCheck.Problems(language, tile.Object));
        }
        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }
}
