/*
 * Gives the account tests a loaded scene with the real login panel and short ways to work it.
 * Begin comes first, since it fills Account, and Ui, Panel, Told and Say all read from that.
 * OpenPanel follows, then Open or Link for a section.
 */
using System.Numerics;
using Content;
using Game.Services;
using Template;

namespace Tests.Content.Accounts;

/// <summary>Somebody with an account before the real panel, and a service that answers inside the game.</summary>
public abstract class LoginTest : HostTest
{
    protected const double Frame = 1 / 60.0;

    protected static AccountServer Server => Outside.Here.Accounts;

    protected AccountServiceManager Account { get; private set; } = null!;
    protected LoginUi Ui => Account.Ui!;
    protected LoginUi.Panel Panel => Ui.panel!;
    protected string Told => Panel.information is { Active: true } notice ? notice.text!.text : "";

    protected void Begin()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        Host.Device.Region = "DE";
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Server.PasswordRounds = 10;
        Host.Scenes.Load("accounts-information");
        // The scene switches ShowInformation on by itself, so that is awaited before it is
        // switched off; done earlier, it could come on again.
        StepUntil(() => Host.Scenes.Find<AccountServiceManager>().Live is { ShowInformation: true }, Frame);
        Account = Host.Scenes.Find<AccountServiceManager>()!;
        Account.ShowInformation = false;
    }

    protected void OpenPanel()
    {
        Account.ShowLoginPanel(null);
        StepUntil(() => Panel.notice!.Active, Frame);
    }

    protected static void Press(PressButton? button)
    {
        // Click is called directly, so this check is what stops a test from pressing a button that
        // a player couldn't.
        Assert.That(button!.ActiveAndEnabled && button.IsInteractable, $"{button.Path} can't be pressed.");
        button.Click();
    }

    /// <summary>Opens a section and waits until it listens.</summary>
    protected void Open(PressButton? way, UiPrefab.Element? section)
    {
        // The button may still be off after an earlier request, so it is waited for. The section
        // itself must be active right after the press.
        StepUntil(() => way!.IsInteractable, Frame);
        Press(way);
        Assert.That(section!.Active);
        Steps(60, Frame);
    }

    protected void Link(bool create, string email, string password)
    {
        // Fills in and sends the form but doesn't wait for an answer; that is left to the caller,
        // who knows which one to expect.
        Open(Panel.emailButton, Panel.emailDialog);
        (Panel.emailDialog!.emailInputField!.text, Panel.emailDialog.passwordInputField!.text) = (email, password);
        Press(create ? Panel.emailDialog.createAccountButton : Panel.emailDialog.button);
    }

    protected string Say(string key) => Account.Localise(key);
}
