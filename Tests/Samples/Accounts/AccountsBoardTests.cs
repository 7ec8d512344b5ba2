using Content;
using Content.Accounts;
using Template;
using Tests.Game.Base;
using Error = Template.LoginManager.Error;

namespace Tests.Samples.Accounts;

/// <summary>The base with an account, over real http.</summary>
public class AccountsBoardTests : LineTest
{
    private AccountsBoard board = null!;

    private AccountServiceManager Account => board.account;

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
        for (var error = Error.Cancelled; error <= Error.NotReady; error++)
            Press("Switch 1");
        Press("Switch 1");
        Assert.That(LogIn(), Is.EqualTo(Error.None));

        for (var line = 0; line < 3; line++)
            Press("Switch 2");
        Assert.That(LogIn(), Is.EqualTo(Error.NetworkRequestFailed));
        Press("Switch 2");
        Assert.That((LogIn(), Account.UpdateRequired), Is.EqualTo((Error.None, false)));
        Press("Switch 3");
        Assert.That((LogIn(), Account.UpdateRequired), Is.EqualTo((Error.None, true)));
    }

    private Error LogIn()
    {
        Press("Switch 4");
        StepUntil(() => Account.Calls[^1].Seconds is not null, Frame);
        Assert.That(board.names[0].text, Is.EqualTo("POST /v1/login"));
        return Account.Calls[^1].Outcome;
    }

    private void Press(string name) => board.Object.FindNamed(name)!.Get<PressButton>()!.Click();
}
