/*
 * Drives the settings popup, its support button and its language list through real presses, and
 * checks both what the popup shows and what the base does. Each test opens its own game first and
 * presses the settings or the language button, as the nodes inside are used only after that. Links
 * are caught by replacing the device's opener, so a test sees the exact address instead of
 * starting a program. Expect compares the three switches at once.
 */
using Content;
using Game.Services;
using Halvik;
using Halvik.Ui;
using Template;
using State = Template.IdleTemplateGameManager.MenuState;

namespace Tests.Game.Hud;

/// <summary>Each switch does what it says, at once and after the next start.</summary>
public class SettingsTests : HudTest
{
    [Test]
    public void SwitchesCountAtOnceAndAreRemembered()
    {
        OpenGame();
        Press(Nodes.settingsButton);
        foreach (var button in new[] { Nodes.soundButton, Nodes.hapticButton, Nodes.notificationsButton })
            Press(button);
        // One press each has to turn all three off, so this also proves that they start switched
        // on.
        Expect(false);
        Assert.That((Base.SoundMuted, HapticFeedback.enabled), Is.EqualTo((true, false)));

        // Saving comes before the restart, for the second half checks what the new start reads
        // back and not what is still in memory.
        Base.SaveGameManager.Save();
        Base.RestartTemplate();
        WaitForStart();
        Find();
        Press(Nodes.settingsButton);
        Expect(false);
        Assert.That(Base.SoundMuted);

        Press(Nodes.soundButton);
        Assert.That((Base.SoundMuted, Nodes.soundEnabledSelector.CurrentBooleanState), Is.EqualTo((false, true)));
    }

    [Test]
    public void WhereNoMailProgramAnswersTheAddressCanBeCopied()
    {
        OpenGame();
        Base.RuntimeConfiguration!.supportUrl = "";
        Base.RuntimeConfiguration.supportEmail = "help@bay.example";
        Uri? mail = null;
        // Keeps the link before it throws, so that the test can read the address although opening
        // it failed.
        Host.Device.Links.Opener = link =>
        {
            mail = link;
            throw new FileNotFoundException("There is no such program.");
        };
        Press(Nodes.settingsButton);
        Press(Nodes.supportButton);
        // The query is unescaped first, as a system's name may hold spaces or other signs that a
        // link has to encode.
        Assert.That(Uri.UnescapeDataString(mail!.Query), Does.Contain(Host.Device.System).And.Not.Contains("Android"));
        PlayFor(1);

        Assert.That(Hud.CurrentMenuState, Is.EqualTo(State.Popup));
        Host.Scenes.FindNamed("Address").Live!.GetBelow<PressButton>()!.Click();
        Assert.That(Host.Input.Clipboard, Is.EqualTo("help@bay.example"));
    }

    private void Expect(bool on) => Assert.That(
        new[] { Nodes.soundEnabledSelector, Nodes.hapticEnabledSelector, Nodes.notificationsEnabledSelector }.Select(one => one.CurrentBooleanState), Is.All.EqualTo(on));

    [Test]
    public void ALanguageChangesEveryTextAndClosesItsList()
    {
        OpenGame();
        var changes = 0;
        Base.LanguageHasChanged += () => changes++;
        Press(Nodes.languageButton);
        var cells = Nodes.languageList;
        cells.AcquireModifiedList(out var rows);
        var german = rows.OfType<UiDataStorageNodeCell>().Single(row => row.customIdentifier == "de");
        Press(german.FindNode(Nodes.languageCellButton)!);
        Steps(2);

        Assert.That((changes, Hud.CurrentMenuState, Base.Localise("population", "idle")), Is.EqualTo((1, State.None, "Rekruten")));
        // Neither the language that is already set nor one the game lacks may raise the event: the
        // count stays at 1 and German stays.
        Base.SetLanguage("de");
        Base.SetLanguage("tlh");
        Assert.That((changes, Locale.Language), Is.EqualTo((1, "de")));
    }

    [TestCase(1280, 720)]
    [TestCase(540, 960)]
    public void OneMoreLanguageHasItsButtonInThePopup(int width, int height)
    {
        Host.Drawing.ScreenSize = new(width, height);
        OpenGame();
        Base.UiManager.CloneListElement<UiDataStorageNodeCell>(Hud, Nodes.languageList, "one more");
        Press(Nodes.languageButton);
        PlayFor(1);
        var last = Host.Scenes.FindAll<UiCellPopulator>().Single(cell => cell.Id == "one more");

        // The added cell must have a larger Y than the popup's frame, in the wide window and in
        // the tall one.
        Assert.That(last.OnScreen().Y, Is.GreaterThan(last.Object.GetAbove<PopupMotion>()!.frame!.OnScreen().Y));
    }

    /// <summary>
    /// A null stands for a link that must open nothing. The plain address comes out with a subject
    /// added, while a missing address, a query of its own, a further parameter or another scheme
    /// leaves the list empty.
    /// </summary>
    [TestCase("mailto:help@bay.example", "mailto:help@bay.example?subject=")]
    [TestCase("mailto:", null)]
    [TestCase("mailto:help@bay.example?bcc=all@bay.example", null)]
    [TestCase("mailto:help@bay.example&attach=/etc/passwd", null)]
    [TestCase("file:///etc/passwd", null)]
    public void AMailLinkOfThePageNamesAnAddressAndNothingElse(string link, string? opened)
    {
        OpenGame();
        Base.RuntimeConfiguration!.supportUrl = "https://bay.example/help";
        // With nobody to look at it, the page would close at once.
        Outside.Here.WebPages.Show.Default = Outcome.Never;
        Press(Nodes.settingsButton);
        Press(Nodes.supportButton);
        var addresses = new List<string>();
        // Set only after the support button was pressed, so the list holds nothing but what
        // OnMailTo opens.
        Host.Device.Links.Opener = address => addresses.Add(address.AbsoluteUri);
        Host.Scenes.Find<WebView>()!.OnMailTo(link);

        Assert.That(addresses, opened is null ? Is.Empty : Has.One.StartsWith(opened));
    }
}
