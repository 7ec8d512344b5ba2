/*
 * Answers each account property and method declared here with a NotImplementedException, so that a
 * service without an implementation fails at the first use and not with a plausible but empty
 * answer. The members share one private property, Missing, which builds the exception. The class
 * is abstract: a service derives from it, gives its name to the message, and may override whatever
 * it does support.
 */
namespace Template;

/// <summary>The base of log-ins for services that this game doesn't use: every account member throws.</summary>
public abstract class UnusedLoginManager : LoginManager
{
    public override bool Initialised => throw Missing;
    public override string Id => throw Missing;
    public override IReadOnlyList<(string, string)> DebugInformation => throw Missing;
    public override bool LoggedIn => throw Missing;
    public override bool Anonymous => throw Missing;
    public override bool SupportsPlatformAccount => throw Missing;
    public override bool PlatformAccountConnected => throw Missing;
    /// <summary>
    /// The flags for what is supported throw as well, so they cannot be used to find out whether a
    /// feature is there; a caller has to know the service or catch the exception.
    /// </summary>
    public override bool SupportsEmailAccount => throw Missing;
    public override bool SupportsEmailUnlink => throw Missing;
    public override bool EmailAccountConnected => throw Missing;
    public override string EmailAccountId => throw Missing;
    public override bool SupportsFacebookAccount => throw Missing;
    public override bool FacebookAccountConnected => throw Missing;
    public override bool SupportsPhoneAccount => throw Missing;
    public override bool SupportsPhoneUnlink => throw Missing;
    public override bool PhoneAccountConnected => throw Missing;
    public override string PhoneAccountId => throw Missing;
    public override bool SupportsSignOut => throw Missing;

    /// <summary>
    /// Builds a new exception at each access. GetType gives the class of the actual object, so a
    /// subclass named SampleLogin is reported as SampleLogin, not as UnusedLoginManager.
    /// </summary>
    private NotImplementedException Missing => new($"{GetType().Name} is the name of a service that this game does not use.");

    public override void Initialise() => throw Missing;
    /// <summary>
    /// Throws before onComplete could be called, so whoever waits for that callback must catch the
    /// exception and go on by itself, as TemplateExitInitialiser does around its own log-out.
    /// </summary>
    public override void Logout(Action? onComplete) => throw Missing;
    public override void ConnectPlatformAccount(string? authenticationCode, Action<Action<string?>?> regenerateAuthenticationCode, Action<bool>? onComplete) => throw Missing;

    protected override void Login() => throw Missing;
    /// <summary>
    /// Neither callback runs here or in the methods below: the failure reaches the caller as an
    /// exception, not as an Error.
    /// </summary>
    protected override void ConnectEmailAccount(bool create, string email, string password, Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onComplete) => throw Missing;
    protected override void UnlinkEmailAccount(Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onComplete) => throw Missing;
    protected override void ConnectFacebookAccount(string token, Action<Error>? onComplete) => throw Missing;
    protected override void ConnectPhoneAccount(string phone, Action<string>? onVerify, Action<Confirmation, Action<bool>>? onConfirmation, Action<Error, string?>? onComplete) => throw Missing;
    protected override void ConnectPhoneAccount(string phone, string id, string code, Action<Confirmation, Action<bool>>? onConfirmation, Action<Error, string?>? onComplete) => throw Missing;
    protected override void CancelConnectPhoneAccount() => throw Missing;
    protected override void UnlinkPhoneAccount(Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onComplete) => throw Missing;
    protected override void SignOut(Action<Confirmation, Action<bool>>? onConfirmation, Action<Error>? onError) => throw Missing;
}
