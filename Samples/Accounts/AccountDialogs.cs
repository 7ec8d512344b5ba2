/*
 * Registers one sample scene for each row of a table, so that a single account dialog can be
 * looked at alone. Each scene carries an initialiser that holds the row's action. It initialises
 * the account service, logs in with the device's id once loading is complete, and runs the action
 * when the service is ready. The row for the linked details first plays a short script of clicks
 * that creates an account.
 */
using System.Collections;
using Engine;
using Halvik;
using Halvik.Helper;
using Template;

namespace Content.Accounts;

/// <summary>Panel and dialogs of the account, each opened alone, with a service that works.</summary>
public static class AccountDialogs
{
    /// <summary>
    /// Open is called from the ready action, and the rows that use Ui directly count on it being
    /// there by then.
    /// </summary>
    private static readonly (string Name, string Shows, Action<AccountServiceManager> Open)[] dialogs =
    [
        ("panel", "The panel with all ways to link an account", static account => account.ShowLoginPanel(null)),
        ("email", "Address and password", static account => account.ShowEmailLoginDialog(null)),
        ("phone", "A number, its country, and the code", static account => account.ShowPhoneLoginDialog(null)),
        ("facebook", "A question before the log-in", static account => account.Ui!.ShowLoginDialog("loginwithfacebook", "facebooklogin", "cancel", null)),
        ("details", "What is linked, and the way to unlink it", static account => account.Run(Link(account))),
        ("message", "A log-in that has failed", static account => account.Ui!.ShowNetworkMessage("noconnection", "Retry", null)),
        ("information", "The facts for whoever builds the game", static account => account.ShowInformation = true),
    ];

    public static void Register()
    {
        foreach (var (name, shows, open) in dialogs)
        {
            // Each turn of the loop has its own variables, so a scene keeps the action of its own
            // row although it is built later.
            Host.Scenes.Register($"{AccountsScene.Name}-{name}", shows, IEnumerable<SceneObject> () =>
            [
                new Box("Ground") { new Canvas(), new WindowScaler(), new EventSystem(), new Box("View") { new Cover(), Scenery.Build() } },
                new SceneObject("Initialiser") { new DialogInitialiser { open = open } },
            ]);
        }
    }

    /// <summary>As a player would do it.</summary>
    private static IEnumerator Link(AccountServiceManager account)
    {
        account.ShowLoginPanel(null);
        var panel = account.Ui!.panel!;
        yield return 1;
        panel.emailButton!.Click();
        yield return 1;
        (panel.emailDialog!.emailInputField!.text, panel.emailDialog.passwordInputField!.text) = ("recruit@bay.example", "parade");
        panel.emailDialog.createAccountButton!.Click();
        while (!panel.emailButton.IsInteractable)
            yield return null;
        // The first click opened the e-mail dialog; with an address linked, the same button leads
        // to the details.
        panel.emailButton.Click();
    }

    private sealed class DialogInitialiser : SceneInitialiser
    {
        [NotStored] public Action<AccountServiceManager> open = null!;

        private AccountServiceManager account = null!;

        public override SaveGameManager? SaveGameManager => null;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            account = AcquireManager<AccountServiceManager>();
            account.Initialise();
        }

        protected override void OnLoadingComplete()
        {
            base.OnLoadingComplete();
            account.Login(DeviceHelper.DeviceId);
            // Login may be answered later, so the dialog is opened by the ready action and not
            // right here.
            account.RegisterReadyAction(() => open(account));
        }
    }
}
