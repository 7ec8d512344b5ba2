/*
 * Runs the whole game against the account service inside the process. The first test leaves
 * progress in another device's account, logs the running game into it, and follows two restarts:
 * one caused by the change of account, one by taking over the offered game. Throughout, it reads
 * the service's file to see when the stored progress changes. The second starts the ordinary game
 * and checks that it makes no account and no connection.
 */
using System.Text;
using Content;
using Game;
using Game.Services;
using Halvik.Helper;
using Template;
using Error = Template.LoginManager.Error;

namespace Tests.Game.Accounts;

/// <summary>The whole game with an account.</summary>
public class AccountGameTests : HostTest
{
    private const string Scene = "Game with an account";

    private static TemplateSaveGameManager Save => Host.Scenes.FindAll<TemplateSaveGameManager>().Single();

    [Test]
    public void AnotherAccountsProgressIsOfferedAfterARestartAndNeverOverwrittenBefore()
    {
        // They hired the manager, of which this device's store knows nothing.
        const string theirs = """{"PurchaseManager_Currency_CurrencyType.Soft":777.0,"IapManager_NonConsumable_bay.manager":true,"IapManager_RemovableNonConsumable_bay.manager":true}""";
        Host.Device.Identifier = "bay";
        PaceGame.Register();
        // The same game as the ordinary one, with its data copied from the ordinary initialiser,
        // but started by one that brings a login manager of its own.
        Host.Scenes.Register(Scene, "", () =>
        {
            var ordinary = StartBook.Build().Get<GameIdleTemplateInitialiser>()!;
            return new SceneObject("Initialiser")
            {
                new AccountInitialiser { assetSceneName = ordinary.assetSceneName, embeddedData = ordinary.embeddedData, templateMetaData = ordinary.templateMetaData },
            };
        });
        Outside.Here.Accounts.PasswordRounds = 10;
        // Has to come before the scene loads, so that the account and its progress are there when
        // the player logs in. The device "other" differs from this one, "bay".
        var other = LeaveProgress(theirs);
        Host.Scenes.Load(Scene);
        StepUntil(() => Play.Here.HasBegun, 1 / 60.0);
        var player = Host.Scenes.Find<AccountTest.Ann>()!;
        StepUntil(() => player.LoggedIn, 1 / 60.0);
        var first = Host.Scenes.Find<IdleGameManager>()!;

        player.GoesOver = true;
        Assert.That(player.Email(create: false, "other@bay.example", "parade"), Is.EqualTo(Error.AccountSwapped));
        // A save made between the change of account and the restart still belongs to the old game.
        // The later comparison of the cloud file with theirs shows that it did not get there.
        Save.SetInt("late", 1);
        Save.Save();
        // Waits until the old game is gone and a single new one has begun; during the restart
        // there may be none or two.
        StepUntil(() => Host.Scenes.FindAll<IdleGameManager>() is [{ } game] && game != first && Play.Here.HasBegun, 1 / 60.0);
        // The login manager outlives the restart, so the new game goes on with the account just
        // entered.
        Assert.That(Host.Scenes.FindAll<IdleGameManager>().Single().LoginManager, Is.SameAs(player));

        TemplateSaveGameManager.Game? offered = null;
        Save.RegisterGameLoadedAction(game => offered = game);
        StepUntil(() => offered is not null, 1 / 60.0);
        // Being offered the other game changes nothing: until ReplaceGame is called, the stored
        // progress stays as it was, character for character.
        Assert.That(InCloud(other), Is.EqualTo(theirs));

        var second = Host.Scenes.FindAll<IdleGameManager>().Single();
        Save.ReplaceGame(offered!);
        StepUntil(() => Host.Scenes.FindAll<IdleGameManager>() is [{ } game] && game != second && Play.Here.HasBegun, 1 / 60.0);
        var adopted = Host.Scenes.FindAll<IdleGameManager>().Single();
        Assert.That((adopted.Currency, adopted.HasManager), Is.EqualTo((777, true)));
        // Their save has no FirstBootKey, so its appearance proves that the adopted game has since
        // saved to the cloud. The 777.0 must have survived that.
        StepUntil(() => InCloud(other).Contains("FirstBootKey", StringComparison.Ordinal), 1);
        Assert.That(InCloud(other), Does.Contain("777.0"));
    }

    [Test]
    public void TheOrdinaryGameHasNoAccountAndAsksForNone()
    {
        // An address for accounts is configured on purpose: even then the ordinary game must not
        // use it.
        File.WriteAllText(Path.Combine(DataFolder, ServiceAddresses.FileName), """{ "accounts": "http://127.0.0.1:9" }""");
        PaceGame.Register();
        Host.Scenes.Load(StartBook.Scene);
        StepUntil(() => Play.Here.HasBegun, 1 / 60.0);

        Assert.That(Host.Scenes.Find<IdleGameManager>()!.LoginManager.Live, Is.Null);
        Assert.That(WebDoor.Connected, Is.Empty);
        Assert.That(File.Exists(Path.Combine(DataFolder, "account.json")), Is.False);
    }

    /// <summary>Somebody has played on another device. The answer is the account.</summary>
    private static string LeaveProgress(string save)
    {
        // Carries the login from one request to the next: Say sends the latest token and takes
        // over a fresh one from an answer. So login has to come first, then the e-mail link, then
        // the save.
        var token = "";
        Say("POST", "login", """{"device":"other","secret":"secret","version":"1"}""");
        var account = Say("POST", "email", """{"email":"other@bay.example","password":"parade"}""").GetProperty("account").GetString()!;
        Say("PUT", "save", $$"""{"description":"Monday","content":"{{Convert.ToBase64String(Encoding.ASCII.GetBytes(save))}}"}""");
        return account;

        // Speaks to the service directly, without the game's own client, and insists on success.
        // The parsed document is left undisposed because the returned element reads from it.
        System.Text.Json.JsonElement Say(string method, string path, string body)
        {
            var headers = new Dictionary<string, string> { ["Authorization"] = "Bearer " + token };
            var answer = Outside.Here.Accounts.Answer(new DoorRequest(method, new Uri("http://accounts.inside/v1/" + path), headers, Encoding.UTF8.GetBytes(body)));
            Assert.That(answer.Status, Is.EqualTo(200));
            var content = System.Text.Json.JsonDocument.Parse(answer.Body).RootElement;
            if (content.TryGetProperty("token", out var fresh))
                token = fresh.GetString()!;
            return content;
        }
    }

    /// <summary>
    /// The progress the service holds for an account, read from its file on disk and decoded from
    /// Base64.
    /// </summary>
    private string InCloud(string account)
    {
        using var copy = System.Text.Json.JsonDocument.Parse(File.ReadAllText(Path.Combine(DataFolder, "services", $"account-{account}.json")));
        return Encoding.ASCII.GetString(copy.RootElement.GetProperty("content").GetBytesFromBase64());
    }

    private sealed class AccountInitialiser : GameIdleTemplateInitialiser
    {
        protected override LoginManager AcquireLoginManager() => AcquireManager<AccountTest.Ann>();

        /// <summary>
        /// The base has to run first, because LoginManager is used right after it and must be set
        /// by then.
        /// </summary>
        protected override void OnActivate()
        {
            base.OnActivate();
            LoginManager!.Login(DeviceHelper.DeviceId);
        }
    }
}
