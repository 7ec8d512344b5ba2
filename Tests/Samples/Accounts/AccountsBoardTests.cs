/*
 * Drives the sample scene for accounts through its buttons and checks the answers of its service,
 * the messages shown and the way from one account to another. Open registers the samples before it
 * starts the game in that scene, then waits for the first log-in. LogIn and Link press what a
 * player would press, and the account's list of calls tells when the service has answered. Signing
 * out and taking up an account restart the game, so WaitForRestart must follow before Base is used
 * again.
 */
using Content;
using Content.Accounts;
using Game;
using Template;
using Tests.Game.Base;
using Error = Template.LoginManager.Error;

namespace Tests.Samples.Accounts;

/// <summary>The base with an account, over real http.</summary>
public class AccountsBoardTests : LineTest
{
    private AccountsBoard board = null!;

    private AccountServiceManager Account => board.account;
    private LoginUi.Panel Panel => Account.Ui!.panel!;

    [SetUp]
    public void Open()
    {
        SampleBook.Register(static _ => { });
        StartGame(scene: AccountsScene.Name);
        board = Host.Scenes.Find<AccountsBoard>()!;
        StepUntil(() => Account.LoggedIn, Frame);
    }

    [Test]
    public void EverySwitchChangesHowTheServiceAnswersAndBack()
    {
        Assert.That(LogIn(), Is.EqualTo(Error.None));
        Press("Switch 1");
        Assert.That(LogIn(), Is.EqualTo(Error.Unknown));
        // The switch steps through the errors and then returns to none. Unknown is already set, so
        // one press for each value from Cancelled to NotReady reaches the last, and the press
        // after the loop closes the circle.
        for (var error = Error.Cancelled; error <= Error.NotReady; error++)
            Press("Switch 1");
        Press("Switch 1");
        Assert.That(LogIn(), Is.EqualTo(Error.None));

        // The third position cuts the network, and the fourth press below brings the switch back
        // to its start.
        for (var line = 0; line < 3; line++)
            Press("Switch 2");
        Assert.That(LogIn(), Is.EqualTo(Error.NetworkRequestFailed));
        Press("Switch 2");
        Assert.That((LogIn(), Account.UpdateRequired), Is.EqualTo((Error.None, false)));
        Press("Switch 3");
        // The log-in itself still succeeds; the need for an update is told apart from its outcome.
        Assert.That((LogIn(), Account.UpdateRequired), Is.EqualTo((Error.None, true)));
        Host.Device.Product = SceneBook.GameName;
        // The message of the log-in that failed at first is still waiting for an answer, and the update for its end.
        var message = Account.Ui!.networkMessage!;
        Assert.That(message.text!.text, Is.EqualTo(Account.Localise("unknownerror")));
        message.button!.Click();
        StepUntil(() => message.Active && message.text.text == "A new version is ready. Please update the game!", Frame);
        // Without a page to go to there is nothing to press.
        Assert.That((Host.Scenes.FindAll<RestartInitialiser>().Count(), message.button.ActiveAndEnabled), Is.EqualTo((1, false)));
    }

    [Test]
    public void WhoSignsOutAndComesBackMayChooseBetweenBothGames()
    {
        Link(create: true);
        StepUntil(() => Account.EmailAccountConnected && Panel.signOutButton!.IsInteractable, Frame);
        // The save goes to the service once in a while.
        StepUntil(() => Account.Calls.Any(call => call is { Name: "PUT /v1/save", Outcome: Error.None, Seconds: not null }), 1);
        Panel.signOutButton!.Click();
        Steps(30, Frame);
        // Has to be read before the click that restarts the game, or WaitForRestart could wait for
        // a change that has already happened.
        var before = Base;
        Panel.signOutDialog!.button!.Click();
        WaitForRestart(before);
        Assert.That((Account.Anonymous, Account.Ui!.ShowingDialog, Base.LoginManager), Is.EqualTo((true, false, Account)));

        before = Base;
        // Uses the same address and password as before, so the service finds the account that was
        // created above, together with its save.
        Link(create: false);
        StepUntil(() => Panel.simpleConfirmationDialog!.Active, Frame);
        Steps(30, Frame);
        Panel.simpleConfirmationDialog!.button!.Click();
        WaitForRestart(before);
        StepUntil(() => Base.UiManager.GetManagedObjects<IdleTemplateGameManager.MainMenuPanel>().Single().CurrentMenuState == IdleTemplateGameManager.MenuState.SaveGame, Frame);
        Assert.That(Account.EmailAccountId, Is.EqualTo("recruit@bay.example"));
    }

    private void Link(bool create)
    {
        Press("Button Account");
        StepUntil(() => Panel.notice!.Active, Frame);
        Panel.emailButton!.Click();
        Steps(30, Frame);
        (Panel.emailDialog!.emailInputField!.text, Panel.emailDialog.passwordInputField!.text) = ("recruit@bay.example", "parade");
        (create ? Panel.emailDialog.createAccountButton : Panel.emailDialog.button)!.Click();
    }

    private void WaitForRestart(IdleGameManager before)
    {
        // The pattern asks for exactly one game manager, and not the old one. This also waits
        // through moments with none or with two.
        StepUntil(() => Host.Scenes.FindAll<IdleGameManager>() is [{ } game] && game != before, Frame);
        WaitForStart();
    }

    private Error LogIn()
    {
        Press("Switch 4");
        // Seconds stays null until the call is answered. The first row of the board then confirms
        // that the last call was the log-in and not, for instance, a save.
        StepUntil(() => Account.Calls[^1].Seconds is not null, Frame);
        Assert.That(board.names[0].text, Is.EqualTo("POST /v1/login"));
        return Account.Calls[^1].Outcome;
    }

    private void Press(string name) => board.Object.FindNamed(name)!.Get<PressButton>()!.Click();
}
