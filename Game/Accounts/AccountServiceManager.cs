using System.Collections;
using Engine;
using Game.Services;
using Halvik.Extensions;
using Halvik.Networking;

namespace Template;

/// <summary>
/// The account at our own service, which settings may put on another machine. It keeps address and number of the player, and the saved game with them.
/// <see cref="AccountCommand"/> tells how to speak with it.
/// </summary>
public partial class AccountServiceManager : LoginManager
{
    private const int RememberedCalls = 100;

    /// <summary>Longer than it takes until an answer counts as overdue: the player hears of that first.</summary>
    private const float LongestAnswerSeconds = 60;

    private readonly List<AccountCall> calls = [];
    private RestManager restManager = null!;
    private AccountSessionManager sessionManager = null!;
    private AccountSavedGames savedGames = null!;
    private AccountSession? session;
    private AccountAnswer? account;
    private AccountKey? key;
    private bool isLoggingIn;

    /// <summary>Where the service is. As shipped it answers inside the game; the settings may name another one.</summary>
    public string Address { get; set; } = ServiceAddresses.Here.Accounts ?? "http://" + AccountServer.HostName;

    /// <summary>A command has been sent, or its answer has come.</summary>
    public event Action<AccountCall>? CallHasChanged;

    /// <summary>The latest commands, the newest last.</summary>
    public IReadOnlyList<AccountCall> Calls => calls;

    /// <summary>The saved game that goes with the account.</summary>
    public ISavedGames SavedGames => savedGames;

    public override bool Initialised => session is not null;
    public override string Id => account?.Id ?? "";
    public override IReadOnlyList<(string, string)> DebugInformation => [("Service", Address), ("Commands", $"{calls.Count}")];
    public override bool LoggedIn => account is not null;
    public override bool Anonymous => account is not { IsLinked: true };
    public override bool SupportsPlatformAccount => true;
    public override bool PlatformAccountConnected => account is { Platform: true };
    public override bool SupportsEmailAccount => true;
    public override bool SupportsEmailUnlink => true;
    public override bool EmailAccountConnected => account is { Email: not null };
    public override string EmailAccountId => account?.Email ?? "";
    public override bool SupportsFacebookAccount => true;
    public override bool FacebookAccountConnected => account is { Facebook: true };
    public override bool SupportsPhoneAccount => true;
    public override bool SupportsPhoneUnlink => true;
    public override bool PhoneAccountConnected => account is { Phone: not null };
    public override string PhoneAccountId => account?.Phone ?? "";

    /// <summary>With nothing linked, the account would be lost.</summary>
    public override bool SupportsSignOut => !Anonymous;

    public override void Initialise()
    {
        if (Initialised)
            return;
        // Both outlive the scene, as the player's log-in does.
        var client = restManager.CreateClient(Address, RestManager.SubSystem.HttpLibrary, persistDeactivate: true);
        client.Timeout = LongestAnswerSeconds;
        var queue = restManager.CreateQueue();
        restManager.PersistManagedObject(queue);
        var line = new Line(this, client, queue);
        line.Initialise();
        sessionManager.AcquireSession<AccountSession>(line, out var application, out _);
        session = (AccountSession)application!;
    }

    public override void Logout(Action? onComplete)
    {
        if (!LoggedIn)
        {
            Later(onComplete);
            return;
        }
        // The player is logged out even if the service fails.
        Ask<LogOutCommand, EmptyAnswer>(null, _ => onComplete.SafeInvoke(), (_, _) => onComplete.SafeInvoke());
        session!.Close();
        account = null;
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        savedGames = new AccountSavedGames(this);
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        restManager = Initialiser!.AcquireManager<RestManager>();
        sessionManager = Initialiser.AcquireManager<AccountSessionManager>();
    }

    protected override void Login() => LogIn((error, response) =>
    {
        // The game is leaving, and nobody is there to read a message.
        if (response is TakenBack)
            return;
        OnError(error switch
        {
            Error.NetworkRequestFailed => "noconnection",
            Error.TooManyRequests => "toomanyrequests",
            _ => "unknownerror",
        });
    });

    private void LogIn(Action<Error, ITransportResponse>? failed)
    {
        if (isLoggingIn)
            return;
        Initialise();
        var used = key ??= AccountKey.Read();
        Ask<LogInCommand, AccountAnswer>(
            command => (command.Device, command.Secret, command.Version) = (DeviceId, used.Secret, Host.Device.Version),
            answer =>
            {
                isLoggingIn = false;
                if (answer.UpdateRequired)
                    ForceUpdate();
                // The service may have taken this device to another account, and its answer got lost then.
                if (used.Account.Length > 0 && used.Account != answer.Id)
                    GoOver(answer);
                else
                    Adopt(answer);
                OnReady();
            },
            (error, response) =>
            {
                isLoggingIn = false;
                failed?.Invoke(error, response);
            });
        isLoggingIn = true;
    }

    // ---- What the service says of the account ----

    private void Adopt(AccountAnswer answer)
    {
        var isNewlyLinked = account is { IsLinked: false } && answer.IsLinked && account.Id == answer.Id;
        account = answer;
        if (answer.Token is { Length: > 0 } token)
            session!.Token = token;
        if (key is not null && key.Account != answer.Id)
        {
            key = key with { Account = answer.Id };
            key.Keep();
        }
        if (isNewlyLinked)
            savedGames.SendLast();
    }

    /// <summary>Another account has progress of its own. Nothing of this device may lie over it before the player has seen both.</summary>
    private void GoOver(AccountAnswer answer)
    {
        savedGames.Forget();
        TemplateSaveGameManager.LeaveCloud(SaveGameManager as TemplateSaveGameManager);
        Adopt(answer);
        // In the log-in scene no game has begun, and the one that follows looks for itself.
        if (Initialiser.Live is BaseTemplateInitialiser)
            Run(RestartWhenAllIsClosed());
    }

    private IEnumerator RestartWhenAllIsClosed()
    {
        // Whoever asked closes its dialogs within the answer, so the first look comes a frame later.
        do
            yield return null;
        while (Ui.Live is { ShowingDialog: true } || SceneManager.Busy);
        Restart();
    }

    // ---- Commands ----

    /// <summary>Sends a command. One of the two actions hears its end, in a later frame.</summary>
    internal void Ask<TCommand, TAnswer>(Action<TCommand>? fill, Action<TAnswer>? succeeded, Action<Error, ITransportResponse>? failed)
        where TCommand : AccountCommand, new() where TAnswer : ISessionMessageResponse, new()
    {
        var command = session!.CreateCommand<TCommand>();
        fill?.Invoke(command);
        var token = session.Token;
        var call = new AccountCall(command.Name, Host.Clock.Real);
        var operation = new SessionResponseOperation();
        operation.responseAction += (_, _, answer) =>
        {
            End(Error.None);
            succeeded?.Invoke((TAnswer)answer);
        };
        operation.errorHandler += (_, response) =>
        {
            var error = ErrorOf(response);
            End(error);
            // The service has forgotten this log-in, as after a restart of its own. The player's next try finds a new one.
            if (error == Error.NotReady && token.Length > 0 && token == session.Token)
                LogIn(null);
            failed?.Invoke(error, response);
            return true;
        };
        if (calls.Count == RememberedCalls)
            calls.RemoveRange(0, RememberedCalls / 2);
        calls.Add(call);
        CallHasChanged.SafeInvoke(call);
        session.InvokeAction(new NotificationAccountCommand(command.Name), () => session.SendMessageReceiveResponse<TAnswer>(command, operation));

        void End(Error outcome)
        {
            call.End(outcome, Host.Clock.Real);
            CallHasChanged.SafeInvoke(call);
        }
    }

    private static Error ErrorOf(ITransportResponse response)
    {
        if (response is RestManager.IResponse { Status: not RestManager.ResponseStatus.Completed } broken)
        {
            // An answer without end is the service's fault, and trying again won't help.
            return broken.Status == RestManager.ResponseStatus.Exception && broken.Exception.GetBaseException().GetType() == typeof(IOException)
                ? Error.OperationFailed
                : Error.NetworkRequestFailed;
        }
        if (response.ErrorCode is { Length: > 0 } code && char.IsAsciiLetter(code[0]) && Enum.TryParse<Error>(code, out var error) && error is not (Error.None or Error.AccountSwapped))
            return error;
        return response.StatusCodeValue is 502 or 503 or 504 ? Error.NetworkRequestFailed : Error.OperationFailed;
    }

    private static void Later(Action? answer) => Host.MainThread.Post(() => answer.SafeInvoke());
}
