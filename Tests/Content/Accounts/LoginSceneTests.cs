/*
 * Loads the login scene and follows the start until the game begins or is held back. Each test
 * sets up the account service before loading, unreachable in one and asking for an update in the
 * other, and then answers the network message with its button. Prepare registers the scenes
 * beforehand, so that they can be loaded by name.
 */
using Content;
using Content.Accounts;
using Game;
using Game.Services;
using Template;

namespace Tests.Content.Accounts;

/// <summary>The whole start, with an account before it.</summary>
public class LoginSceneTests : HostTest
{
    private const double Frame = 1 / 60.0;

    /// <summary>
    /// Looked up anew at each use, and usable only once the account manager and its Ui exist, which
    /// is why the tests wait for the message first.
    /// </summary>
    private static LoginUi.NetworkMessage Message => Host.Scenes.Find<AccountServiceManager>()!.Ui!.networkMessage!;

    [SetUp]
    public void Prepare()
    {
        PaceGame.Register();
        LoginTree.Register();
    }

    [Test]
    public void ALostConnectionIsTriedAgainAndThenTheGameBegins()
    {
        Outside.Here.Accounts.IsReachable = false;
        Host.Scenes.Load("login");
        for (var tries = 0; tries < 3; tries++)
        {
            // Before the manager or its Ui exists this is simply not true yet, so the wait can
            // begin right after loading.
            StepUntil(() => Host.Scenes.Find<AccountServiceManager>().Live?.Ui.Live?.ShowingNetworkMessage == true, Frame);
            Steps(60, Frame);
            Assert.That((Message.text!.text, Message.buttonText!.text), Is.EqualTo(("We cannot reach headquarters. Check your connection!", "Try again")));
            // Set before the click, so the third press is the first to find the service; the two
            // before it must bring the message back.
            Outside.Here.Accounts.IsReachable = tries == 2;
            Message.button!.Click();
            Steps(20, Frame);
        }
        StepUntil(() => Play.Here.HasBegun, Frame);

        var game = Host.Scenes.FindAll<IdleGameManager>().Single();
        Assert.That((game.LoginManager!.LoggedIn, game.LoginManager.Ui!.ShowingDialog), Is.EqualTo((true, false)));
        Assert.That(Host.Scenes.FindAll<LogoSplash>().Concat<object>(Host.Scenes.FindAll<LoginInitialiser>()), Is.Empty);
    }

    [Test]
    public void ARequiredUpdateHoldsTheStartAndOpensOnePageForEachPress()
    {
        RuntimeConfiguration.GetInstance()!.androidStoreUrl = "https://store.example/game";
        Host.Device.Product = SceneBook.GameName;
        var opened = 0;
        // Pages are counted here instead of being opened.
        Host.Device.Links.Opener = _ => opened++;
        Outside.Here.Accounts.Update.Default = Outcome.Succeed;
        Host.Scenes.Load("login");
        for (var presses = 1; presses <= 3; presses++)
        {
            StepUntil(() => Host.Scenes.Find<AccountServiceManager>().Live?.Ui.Live?.ShowingNetworkMessage == true, Frame);
            Steps(60, Frame);
            Assert.That(Message.text!.text, Is.EqualTo("A new version is ready. Please update the game!"));
            Message.button!.Click();
            Steps(30, Frame);
            // One page for each press, and the message has to return each time, as the next round
            // waits for it.
            Assert.That(opened, Is.EqualTo(presses));
        }
        Assert.That(Host.Scenes.FindAll<IdleGameManager>(), Is.Empty);
    }
}
