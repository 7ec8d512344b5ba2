/*
 * Changes the language while menus, name boards and timers are in use and compares the texts they
 * then show. Three tests drive the running game through Base: they open panels, let time pass,
 * call SetLanguage and read the labels again. TimesFollowTheLanguage mostly skips the menus and
 * calls the formatters directly. SetLanguage has to come after the text was first shown, since
 * these tests are about replacing what is already there.
 */
using System.Text;
using Content;
using Game;
using Halvik.Ui;
using Template;
using Tests.Game.Hud;

namespace Tests.Game.Menus;

/// <summary>Menus and boards speak the player's language, whatever he did just before he chose it.</summary>
public class LanguageTests : HudTest
{
    /// <summary>
    /// Looked up afresh at each use, so after a scroll or a new panel it gives the menu that is
    /// current then. The cast throws if that is not a BuildingMenu.
    /// </summary>
    private BuildingMenu Menu => (BuildingMenu)Base.GameMenuController!.CurrentMenu!;

    [Test]
    public void ALanguageReachesTheMenuThatOpenedWhileAnotherWasAskedFor()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        OpenGame();
        Base.OpenPanel(AreaId.Area_Excercise);
        PlayFor(.1);
        Base.OpenPanel(CustomizationMenu.Id);
        // Two more panels are asked for within one frame. After a second the first one is still
        // the current menu, and that is the menu which has to be translated.
        Base.OpenPanel(AreaId.Entrance);
        PlayFor(1);
        var heard = 0;
        // The failing listener is added before the counting one. A count of 1 therefore shows that
        // an exception in one listener does not keep the next from being called.
        Base.LanguageHasChanged += static () => throw new InvalidOperationException("This one fails.");
        Base.LanguageHasChanged += () => heard++;
        Base.SetLanguage("de");

        Assert.That((Menu.Building!.AreaId, Menu.titleText!.text, heard), Is.EqualTo((AreaId.Area_Excercise, "Sportplatz", 1)));
        // The exception is not swallowed either: it must turn up as exactly one fault.
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void NameBoardsAndTheArrowsBuildingFollowTheLanguage()
    {
        StartFullBase();
        Base.OpenPanel(AreaId.Area_Excercise);
        PlayFor(1);
        Menu.ScrollRight();
        PlayFor(1);
        // Taken after the scroll, so the title is compared with the building the arrow led to and
        // not with the one first opened.
        var next = Menu.Building!;
        Base.SetLanguage("ja");

        Assert.That(Menu.titleText!.text, Is.EqualTo(next.GetLocalisedName()));
        foreach (var lot in GroundPlan.Lots)
        {
            // Inactive objects are searched too, so a sign or label that is hidden at the moment
            // must also carry the new words.
            var words = Lot(lot).Object.GetBelow<Sign>(inactive: true)!.Object.GetAllBelow<Label>(inactive: true).Select(label => label.text);
            Assert.That(words, Has.Exactly(2).EqualTo(Base.Localise(lot, "buildings")), lot);
        }
    }

    [Test]
    public void EachLanguageNamesAllUnitsOfTime()
    {
        OpenGame();
        var names = Base.DataManager.LanguageNameMap;
        Assert.That(Base.DataManager.SupportedLanguages, Is.EquivalentTo(names.Keys), "Each row of Languages.csv needs a column in both tables of texts, and its code in LocalisationHelper.cs.");
        foreach (var language in Base.DataManager.SupportedLanguages)
        {
            Base.SetLanguage(language);
            // A language whose name in the map has ASCII letters must have them in at least one
            // unit, and one without must have none. This catches units left in English, and the 5
            // catches a missing one.
            foreach (var units in new[] { TimeUnits.Usual, TimeUnits.Season })
                Assert.That((units.All.Length, units.All.Any(unit => unit.Any(char.IsAsciiLetter))), Is.EqualTo((5, names[language].Any(char.IsAsciiLetter))), $"{language}: as many units, in its own letters");
        }
    }

    [TestCase("en", "17D 23H", "1h 23m", "10m 0s", "24h 0m ", "2d ")]
    [TestCase("de", "17 T 23 Std", "1 Std 23 Min", "10 Min 0 s", "24 Std 0 Min ", "2 T ")]
    [TestCase("ru", "17 д 23 ч", "1 ч 23 мин", "10 мин 0 с", "24 ч 0 мин ", "2 д ")]
    [TestCase("ja", "17日23時間", "1時間23分", "10分0秒", "24時間0分", "2日")]
    public void TimesFollowTheLanguage(string language, string season, string site, string boat, string sale, string away)
    {
        OpenGame();
        var timer = DataAsset.Make<UiDataStorageNodeTimer>(node => node.unitLimit = 2);
        // 86400 seconds are 24 hours, and two units are shown: "24h 0m ". The text is read once
        // before the change, so the second reading must not repeat it.
        timer.TimeRemaining = 86400;
        Assert.That(timer.AssignedText, Is.EqualTo("24h 0m "));
        Base.SetLanguage(language);

        // The inputs give the columns of the cases in turn: 17 days 23 hours with the 5 minutes
        // cut off, 4980 s = 1 h 23 min, 600 s = 10 min 0 s, the timer from above, and 2 days.
        string[] shown = [TimeUnits.Season.TwoLargest(new TimeSpan(17, 23, 5, 0)), Countdown(4980), Countdown(600), timer.AssignedText, OfflinePages.TimeText(2 * 86400)];
        // No-break spaces become plain ones, so that the cases can be typed with ordinary spaces.
        Assert.That(shown.Select(text => text.Replace('\u00A0', ' ')), Is.EqualTo(new[] { season, site, boat, sale, away }));

        static string Countdown(float seconds)
        {
            var text = new StringBuilder();
            UiManager.FormatTimeDynamic(text, seconds, 10);
            return text.ToString();
        }
    }
}
