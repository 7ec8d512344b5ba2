namespace Template;

/// <summary>What a backend must be able to say and do.</summary>
public abstract partial class LoginManager
{
    /// <summary>How an operation on the account has ended.</summary>
    public enum Error
    {
        None = 0,
        Unknown = 1,
        Cancelled = 2,
        UserNotFound = 3,
        EmailAlreadyInUse = 4,
        WrongPassword = 5,
        TooManyRequests = 6,
        CredentialAlreadyInUse = 7,
        NetworkRequestFailed = 8,
        AlreadyConnecting = 9,
        AlreadyConnected = 10,
        InvalidVerificationCode = 11,

        /// <summary>It has worked, and the player now has another account with progress of its own.</summary>
        AccountSwapped = 12,
        OperationFailed = 13,
        CodeNotSent = 14,
        NotReady = 15,
    }

    /// <summary>Who plays, for the service.</summary>
    protected virtual string DeviceId => defaultDeviceId;

    public abstract bool Initialised { get; }
    public abstract string Id { get; }

    /// <summary>Titles and values.</summary>
    public abstract IReadOnlyList<(string, string)> DebugInformation { get; }

    public abstract bool LoggedIn { get; }

    /// <summary>Nothing is linked, so nobody could come back to this account from another device.</summary>
    public abstract bool Anonymous { get; }

    public abstract bool SupportsPlatformAccount { get; }
    public abstract bool PlatformAccountConnected { get; }
    public abstract bool SupportsEmailAccount { get; }
    public abstract bool SupportsEmailUnlink { get; }
    public abstract bool EmailAccountConnected { get; }
    public abstract string EmailAccountId { get; }
    public abstract bool SupportsFacebookAccount { get; }
    public abstract bool FacebookAccountConnected { get; }
    public abstract bool SupportsPhoneAccount { get; }
    public abstract bool SupportsPhoneUnlink { get; }
    public abstract bool PhoneAccountConnected { get; }
    public abstract string PhoneAccountId { get; }
    public abstract bool SupportsSignOut { get; }

    public abstract void Initialise();

    /// <summary>Answers with <see cref="OnReady"/> or <see cref="OnError"/>.</summary>
    protected abstract void Login();

    public abstract void Logout(Action? onComplete);

    protected abstract void ConnectEmailAccount(bool create, string email, string password, Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onComplete);
    protected abstract void UnlinkEmailAccount(Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onComplete);
    protected abstract void ConnectFacebookAccount(string token, Action<Error>? onComplete);

    /// <summary>Sends a code to the number; onVerify hears what stands for it. Without onConfirmation nobody can be asked.</summary>
    protected abstract void ConnectPhoneAccount(string phone, Action<string>? onVerify, Action<Confirmation, Action<bool>>? onConfirmation, Action<Error, string?>? onComplete);

    /// <summary>The player has typed the code.</summary>
    protected abstract void ConnectPhoneAccount(string phone, string id, string code, Action<Confirmation, Action<bool>>? onConfirmation, Action<Error, string?>? onComplete);

    protected abstract void CancelConnectPhoneAccount();
    protected abstract void UnlinkPhoneAccount(Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onComplete);

    /// <summary>Has worked when it answers <see cref="Error.AccountSwapped"/>.</summary>
    protected abstract void SignOut(Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onError);

    public abstract void ConnectPlatformAccount(string? authenticationCode, Action<Action<string?>?> regenerateAuthenticationCode, Action<bool>? onComplete);

    /// <summary>A question to the player before a backend goes on. Its texts are keys of the sheet "login".</summary>
    public class Confirmation(string message, string confirm, string cancel, IReadOnlyDictionary<string, string>? substitutionMap = null)
    {
        public DialogType Type = DialogType.Simple;
        public string Message = message;
        public string Confirm = confirm;
        public string Cancel = cancel;

        public enum DialogType
        {
            Simple = 0,
        }

        public IReadOnlyDictionary<string, string>? SubstitutionMap { get; private set; } = substitutionMap;
    }
}
