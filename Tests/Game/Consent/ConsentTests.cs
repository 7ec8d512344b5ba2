/*
 * Plays through the question of consent in a started game and compares the switches on the panel,
 * the answers that the manager keeps, and what Firebase, the adverts and Facebook were told. A
 * test calls Begin, sets the region and the answers of the services, and then calls Open, since
 * the start already acts on them. WaitForPanel and Press stand in for the player, and HasStarted
 * tells whether the start got past the question. Kept and Told are read afterwards, once the
 * worker of Firebase has answered.
 */
using Game.Services;
using Template;

namespace Tests.Game.Consent;

/// <summary>What a player chooses, and who is told of it.</summary>
public class ConsentTests : StartTest
{
    private static Outside Services => Outside.Here;

    /// <summary>
    /// Looked up anew at each use, so no reference is held over a restart. It needs a loaded
    /// TemplateUiManager.
    /// </summary>
    private static UiDataPanelGdpr Panel =>
        Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName(BasicTemplateGameManager.GdprPanel.SceneName).GetPanelData<UiDataPanelGdpr>()!;

    /// <summary>Statistics and crash reports; personal adverts, at the mediation and at Facebook.</summary>
    private static (bool Statistics, bool Crashes, bool Adverts, bool Facebook) Told =>
        (Services.Firebase.Collects, Services.Firebase.IsCrashlyticsCollectionEnabled, Services.Adverts.HasUserConsent, Services.Facebook.TrackingEnabled == true);

    private static (bool Age, bool Statistics, bool Adverts) Kept => (Manager.GdprAgeConfirmed, Manager.AcceptedGdprAnalytics, Manager.AcceptedGdprAds);

    /// <summary>Firebase answers from a worker, which may take its time.</summary>
    private static void StepsOnceReportsAreReady()
    {
        // Without this wait, Told could be read before Firebase has answered and would show the
        // state from before the choice.
        StepUntil(() => Host.Scenes.Find<TemplateAnalyticsManager>()!.FirebaseManager.Answer is not null);
        Steps(3);
    }

    /// <summary>
    /// The case "accept" needs no "continue", as accepting ends the question by itself. In "adverts
    /// continue" the adverts count although the age is not confirmed; the settings page, tested
    /// below, locks that switch until it is. The last case shows that rejecting takes back switches
    /// that were already on.
    /// </summary>
    [TestCase("continue", false, false, false)]
    [TestCase("accept", true, true, true)]
    [TestCase("age statistics continue", true, true, false)]
    [TestCase("adverts continue", false, false, true)]
    [TestCase("age statistics adverts reject continue", false, false, false)]
    public void OnlyWhatThePlayerAllowsIsDoneNowAndAfterARestart(string presses, bool age, bool statistics, bool adverts)
    {
        Begin();
        // The region has to be set before Open. Without one the start runs through and no panel
        // comes, as the test without a rule expects.
        Host.Device.Region = "DE";
        Open();
        WaitForPanel();
        Assert.That((Panel.ageSwitch.state.Value, Panel.analyticsSwitch.state.Value, Panel.adsSwitch.state.Value), Is.EqualTo((false, false, false)));
        Assert.That((Services.Firebase.Collects, Services.Adverts.LoadBanner.Calls.Count), Is.EqualTo((false, 0)), "Nothing happens before the answer.");
        foreach (var press in presses.Split(' '))
            Press(press);

        Assert.That(HasStarted(3));
        Check();
        // Nobody presses anything after the restart, so a second question would hold up the start.
        // The second Check then shows that the answer was kept and passed on again.
        Manager.RestartTemplate();
        Assert.That(HasStarted(), "It asks twice.");
        Check();

        void Check()
        {
            StepsOnceReportsAreReady();
            // One answer reaches two services each time: "adverts continue" keeps (false, false,
            // true) and tells (false, false, true, true).
            Assert.That((Kept, Told), Is.EqualTo(((age, statistics, adverts), (statistics, statistics, adverts, adverts))));
        }
    }

    /// <summary>He finds the page that he asks for, and can still say yes to everything.</summary>
    [Test]
    public void WhoeverRefusedOnceCanChangeHisMind()
    {
        Begin();
        Host.Device.Region = "DE";
        Open();
        WaitForPanel();
        Press("continue");
        Assert.That(HasStarted(3));

        Manager.ShowGdprSettings(null);
        Steps(30);
        // The refusal left the age unconfirmed, so the adverts switch is locked when the settings
        // open.
        Assert.That((Panel.modeSelector.CurrentState, Panel.adsSwitch.pressEnabled.Value), Is.EqualTo((BaseTemplateGameManager.GdprMode.Settings, false)));
        Press("age");
        Assert.That(Panel.adsSwitch.pressEnabled.Value);
        Press("adverts");
        // Taking back the age does two things: it turns the adverts off and locks their switch
        // again. Hence both have to be pressed once more below.
        Press("age");
        Assert.That((Panel.adsSwitch.state.Value, Panel.adsSwitch.pressEnabled.Value), Is.EqualTo((false, false)), "A locked switch never stays on.");
        Press("age");
        Press("adverts");
        Press("continue");
        Steps(60);
        Assert.That((Manager.ShowingGdpr, Kept), Is.EqualTo((false, (true, false, true))));
    }

    [Test]
    public void WhereNoRuleAsksForItEverythingIsOnAndTheSaleCanBeRefused()
    {
        Begin();
        Open();
        Assert.That(HasStarted());
        StepsOnceReportsAreReady();
        Assert.That((Told, Manager.GdprApplicable, Manager.CcpaApplicable), Is.EqualTo(((true, true, true, true), false, true)));

        // The result is false, yet the panel takes the two presses that follow, so false must not
        // be read as "nothing to show".
        Assert.That(Manager.ShowGdprSettings(null), Is.False);
        Steps(30);
        Panel.ccpaAllowSaleSwitch.OnPressed(null!);
        Press("continue");
        Steps(60);
        Assert.That((Manager.ShowingGdpr, Services.Adverts.IsDoNotSell, string.Join(",", Services.Facebook.DataProcessingOptions)), Is.EqualTo((false, true, "LDU")));
    }

    /// <summary>The platform's own form comes before the game's panel, and may be read in peace.</summary>
    [Test]
    public void TheFormOfThePlatformReplacesTheGamesOwn()
    {
        Begin();
        Host.Device.Region = "FR";
        // Has to be in place before Open, because the form is built during the start.
        Services.Look = new Unseen();
        Services.Consent.Form.Default = Outcome.Succeed;
        Open();
        // An unanswered form holds up the start, even over this longer wait.
        Assert.That(HasStarted(40), Is.False);

        // Single also checks that exactly one overlay covers the game.
        var form = (Sheet)Services.Overlays.Single(overlay => overlay.CoversGame);
        form.Switches[(int)UserMessagingPlatformManager.Purpose.DevelopAndImproveProducts].On = true;
        form.Press(form.Buttons[^1]);
        Assert.That(HasStarted(3));
        StepsOnceReportsAreReady();
        // The one purpose switched on allows statistics but no adverts. The age counts as
        // confirmed, though the test answers no question about it.
        Assert.That((Kept, Told), Is.EqualTo(((true, true, false), (true, true, false, false))));

        // And the options change it again.
        Manager.ShowGdprSettings(null);
        Steps(30);
        // Queued before the press that asks for it. The new answer turns the earlier one round:
        // statistics off, adverts on.
        Services.Consent.Options.Next(Outcome.Succeed, "0001000000");
        Press("options");
        Steps(60);
        Assert.That((Kept, Told), Is.EqualTo(((true, false, true), (false, false, true, true))));
    }

    [Test]
    public void WhoeverLimitsTrackingOnTheDeviceGetsNoPersonalAdverts()
    {
        Begin();
        Host.Device.Region = "NO";
        // A refused advertising id has to be known before Open; the panel then comes up in its
        // limited state with the access button locked.
        Services.Identity.AdvertisingId.Default = Outcome.Cancel;
        Open();
        WaitForPanel();
        Assert.That((Panel.limitedSelector.CurrentBooleanState, Panel.accessButton.pressEnabled.Value), Is.EqualTo((true, false)));
        Press("continue");
        Assert.That(HasStarted(3));
        Assert.That(Manager.AcceptedGdprAds, Is.False);
    }

    [Test]
    public void AQuestionAboutStoredDataBecomesAMail()
    {
        var mail = "";
        Begin();
        Host.Device.Region = "AT";
        // Catches the link instead of opening it. AbsoluteUri is percent-encoded, so it is decoded
        // to compare blanks and line breaks as plain text.
        Host.Device.Links.Opener = address => mail = Uri.UnescapeDataString(address.AbsoluteUri);
        Open();
        WaitForPanel();
        Panel.forgetButton.OnPressed(null);
        Steps(30);
        Panel.nameButton.OnChanged("Jo");
        Panel.emailButton.OnChanged("jo@");
        Assert.That(Panel.sendButton.pressEnabled.Value, Is.False);
        // The blanks around the address enable the button all the same and are cut off: in the
        // mail, the line ends right after the address.
        Panel.emailButton.OnChanged(" jo@example.org ");
        Assert.That(Panel.sendButton.pressEnabled.Value);
        Panel.sendButton.OnPressed(null);
        Assert.That(mail, Does.StartWith("mailto:support@bootcampbay.example?subject=Delete my data [").And.Contain("email: jo@example.org\n"));
    }

    private static void WaitForPanel()
    {
        // The pattern demands exactly one manager, and one that is showing the question. The steps
        // after it give the panel time to settle before it is pressed.
        StepUntil(() => Host.Scenes.FindAll<WatchedGameManager>() is [{ ShowingGdpr: true }], 1 / 60.0);
        Steps(30);
    }

    /// <summary>
    /// Calls the handlers directly, so a locked button is not held back here; tests check
    /// pressEnabled themselves. A word without a case presses nothing, so a new button needs one.
    /// </summary>
    private static void Press(string what)
    {
        switch (what)
        {
            case "continue": Panel.closeButton.OnPressed(null); break;
            case "accept": Panel.acceptButton.OnPressed(null); break;
            case "reject": Panel.rejectButton.OnPressed(null); break;
            case "options": Panel.privacyOptionsButton.OnPressed(null); break;
            case "age": Panel.ageSwitch.OnPressed(null!); break;
            case "statistics": Panel.analyticsSwitch.OnPressed(null!); break;
            case "adverts": Panel.adsSwitch.OnPressed(null!); break;
        }
        Steps(1);
    }

    /// <summary>
    /// Gives overlays a bare scene object, as the test works on the switches and buttons of the
    /// Sheet itself.
    /// </summary>
    private sealed class Unseen : IOverlayLook
    {
        public SceneObject Build(Overlay overlay) => new("Unseen");
    }
}
