using Halvik.Networking;

namespace Template;

/// <summary>Links an account to what proves it, and leads to the account that it already proves.</summary>
public partial class AccountServiceManager
{
    private bool isLinking;

    protected override void ConnectEmailAccount(bool create, string email, string password, Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onComplete)
    {
        if (AreSendable(email, password))
            Link<EmailCommand>(command => (command.Create, command.Email, command.Password) = (create, email.Trim(), password), onConfirmation, onComplete);
        else
            Later(() => onComplete?.Invoke(Error.OperationFailed));
    }

    protected override void UnlinkEmailAccount(Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onComplete) =>
        Link<UnlinkEmailCommand>(null, onConfirmation, onComplete);

    protected override void ConnectFacebookAccount(string token, Action<Error>? onComplete) =>
        Link<FacebookCommand>(command => command.Token = token, null, onComplete);

    protected override void ConnectPhoneAccount(string phone, Action<string>? onVerify, Action<Confirmation, Action<bool>>? onConfirmation, Action<Error, string?>? onComplete)
    {
        if (!IsSendable(phone))
            Later(() => onComplete?.Invoke(Error.OperationFailed, null));
        else
            Begin<SendCodeCommand, CodeAnswer>(command => command.Number = phone, answer => onVerify?.Invoke(answer.Id), (error, _) => onComplete?.Invoke(error, null));
    }

    protected override void ConnectPhoneAccount(
        string phone, string id, string code, Action<Confirmation, Action<bool>>? onConfirmation, Action<Error, string?>? onComplete)
    {
        if (AreSendable(phone, id, code))
            Link<VerifyCodeCommand>(command => (command.Number, command.Id, command.Code) = (phone, id, code.Trim()), onConfirmation, error => onComplete?.Invoke(error, null));
        else
            Later(() => onComplete?.Invoke(Error.InvalidVerificationCode, null));
    }

    protected override void CancelConnectPhoneAccount()
    {
        if (LoggedIn)
            Ask<CancelCodeCommand, EmptyAnswer>(null, null, null);
    }

    protected override void UnlinkPhoneAccount(Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onComplete) =>
        Link<UnlinkPhoneCommand>(null, onConfirmation, onComplete);

    protected override void SignOut(Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onError) => Change<SignOutCommand>(null, onError);

    public override void ConnectPlatformAccount(string? authenticationCode, Action<Action<string?>?> regenerateAuthenticationCode, Action<bool>? onComplete)
    {
        if (authenticationCode is null)
            regenerateAuthenticationCode(Connect);
        else
            Connect(authenticationCode);

        void Connect(string? code)
        {
            if (string.IsNullOrEmpty(code))
                Later(() => onComplete?.Invoke(false));
            else
                Link<PlatformCommand>(command => command.Code = code, null, error => onComplete?.Invoke(error == Error.None));
        }
    }

    /// <summary>What proves another account leads there, if the player wants that. Without anybody to ask it just counts as taken.</summary>
    private void Link<TCommand>(Action<TCommand>? fill, Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onComplete) where TCommand : AccountCommand, new() =>
        Begin<TCommand, AccountAnswer>(fill, answer =>
        {
            Adopt(answer);
            onComplete?.Invoke(Error.None);
        }, (error, response) =>
        {
            if (error != Error.CredentialAlreadyInUse || onConfirmation is null || TicketIn(response) is not { } ticket)
            {
                onComplete?.Invoke(error);
                return;
            }
            onConfirmation(new Confirmation("swapaccount", "Login", "cancel"), isWanted =>
            {
                if (isWanted)
                    Change<SwapCommand>(command => command.Ticket = ticket, onComplete);
                else
                    onComplete?.Invoke(Error.Cancelled);
            });
        });

    private void Change<TCommand>(Action<TCommand>? fill, Action<Error>? onComplete) where TCommand : AccountCommand, new() =>
        Begin<TCommand, AccountAnswer>(fill, answer =>
        {
            GoOver(answer);
            onComplete?.Invoke(Error.AccountSwapped);
        }, (error, _) => onComplete?.Invoke(error));

    /// <summary>One of these at a time: the second press of a button would meet an account that is just changing.</summary>
    private void Begin<TCommand, TAnswer>(Action<TCommand>? fill, Action<TAnswer> succeeded, Action<Error, ITransportResponse> failed)
        where TCommand : AccountCommand, new() where TAnswer : ISessionMessageResponse, new()
    {
        if (!LoggedIn || isLinking)
        {
            var reason = LoggedIn ? Error.AlreadyConnecting : Error.NotReady;
            Later(() => failed(reason, new TakenBack()));
            return;
        }
        Ask<TCommand, TAnswer>(fill, answer =>
        {
            isLinking = false;
            succeeded(answer);
        }, (error, response) =>
        {
            isLinking = false;
            failed(error, response);
        });
        // Last: a command that cannot even be sent must not block the next one.
        isLinking = true;
    }

    private static string? TicketIn(ITransportResponse response)
    {
        try
        {
            return response is RestManager.IResponse answer ? new PlainJson().Deserialise<TicketAnswer>(answer.Content).Ticket : null;
        }
        catch (Newtonsoft.Json.JsonException)
        {
            return null;
        }
    }

    private static bool AreSendable(params ReadOnlySpan<string> texts)
    {
        foreach (var text in texts)
        {
            if (!IsSendable(text))
                return false;
        }
        return true;
    }
}
