/*
 * Checks that the splash takes its loading text from its own translations, and that its error
 * button runs the callback given last. Both tests build a small tree by hand and place it in the
 * active scene.
 */
using Template;

namespace Tests.Game.Start;

public class LogoSplashTests : HostTest
{
    [TestCase("de", "Lädt")]
    [TestCase("fr", "Loading")]
    public void TheSplashSpeaksThePlayersLanguageWhereItCan(string language, string text)
    {
        // Set before Place, since the label is read right after it without a step. For "de" the
        // entry "DE" fits despite its case and wins as the first; "fr" has no entry, so the label
        // keeps its text.
        Halvik.Locale.Language = language;
        var words = new Label { text = "Loading" };
        Host.Scenes.Active.Place(new Box("Splash")
        {
            new Box("Words") { words },
            new LogoSplash { loadingText = words, loadingTextLocalisation = [new() { language = "DE", text = "Lädt" }, new() { language = "de", text = "Nie" }] },
        });
        Assert.That(words.text, Is.EqualTo(text));
    }

    [Test]
    public void ASecondBootErrorReplacesWhatTheButtonDoes()
    {
        var button = new PressButton();
        var splash = new LogoSplash { bootError = new() { gameObject = new Box("Error", active: false) { button }, button = button } };
        Host.Scenes.Active.Place(new Box("Splash") { new Canvas(), splash, splash.bootError.gameObject });
        var pressed = "";
        splash.ShowBootError(() => pressed += "first ");
        splash.ShowBootError(() => pressed += "second ");
        button.Click();
        // A click does not use the callback up, so two clicks run the second one twice and the
        // first not at all.
        button.Click();
        Assert.That(pressed, Is.EqualTo("second second "));
    }
}
