using Engine;
using Game;
using Game.Services;
using Halvik.Helper;
using Template;

namespace Content.Accounts;

/// <summary>The base of a player with an account, and beside it what game and service say to each other.</summary>
public static class AccountsScene
{
    public const string Name = "accounts";

    public static void Register()
    {
        RegisterBase();
        AccountDialogs.Register();
        Host.Scenes.Register("accounts-code", "The toy phone with a code; a tap types it", () => new Box("Code")
        {
            new Canvas(), new WindowScaler(), new CanvasRayCaster(),
            Shapes.Page(Colours.Hud), Shapes.Field("Code", Rect.Centre(300, 64), out var field), new CodeOnItsWay { field = field },
        });
    }

    private static void RegisterBase() => Host.Scenes.Register(Name, "An account that keeps progress safe, with all that the game and its service say to each other", () =>
    {
        var ordinary = StartBook.Build();
        var start = ordinary.Get<GameIdleTemplateInitialiser>()!;
        var scene = new SceneObject("Initialiser")
        {
            new AccountsInitialiser
            {
                assetSceneName = start.assetSceneName, synchronousAssetSceneLoad = start.synchronousAssetSceneLoad,
                embeddedData = start.embeddedData, templateMetaData = start.templateMetaData,
            },
        };
        ordinary.Destroy();
        return scene;
    }, SceneData.In(Name));

    /// <summary>Sends the next code as soon as the last one has been typed.</summary>
    private sealed class CodeOnItsWay : Component
    {
        [Needed] public TextField field = null!;

        protected override void StartHook() => Outside.Here.Open(new PhoneMessage("+49 170 1234567", $"{Chance.Range(0, 1_000_000):D6}", code =>
        {
            field.text = code;
            StartHook();
        }));
    }
}

/// <summary>Brings the account that the game would otherwise take over from its log-in. After a restart the ordinary start goes on with it.</summary>
public class AccountsInitialiser : GameIdleTemplateInitialiser
{
    protected override void OnCreated()
    {
        base.OnCreated();
        TutorialController.SkipsLessons = true;
    }

    protected override LoginManager AcquireLoginManager()
    {
        var account = AcquireManager<AccountServiceManager>();
        account.Address = AccountsBoard.Open(account).Address;
        return account;
    }

    protected override void OnActivate()
    {
        base.OnActivate();
        LoginManager!.Initialise();
        LoginManager.Login(DeviceHelper.DeviceId);
    }
}
