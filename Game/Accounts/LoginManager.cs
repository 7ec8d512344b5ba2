using Engine;
using Halvik;
using Halvik.Extensions;
using Halvik.Helper;
using Halvik.Localisation;

namespace Template;

/// <summary>
/// One player's account at a remote service: who plays, which address or number proves it, and what time it is there.
/// A backend below says how the service is reached; everything it reports comes on the main thread, in a later frame.
/// </summary>
public abstract partial class LoginManager : Manager
{
    protected const double SecondsPerMinute = 60;
    protected const double MinutesPerHour = 60;
    protected const double SecondsPerHour = SecondsPerMinute * MinutesPerHour;
    protected const double HoursPerDay = 24;
    protected const double SecondsPerDay = SecondsPerHour * HoursPerDay;
    protected const double DaysPerWeek = 7;
    protected const double SecondsPerWeek = SecondsPerDay * DaysPerWeek;

    /// <summary>A standard day begins at 9:00 UTC.</summary>
    protected const double StandardDayUtcOffset = 9 * SecondsPerHour;

    /// <summary>A standard week begins on Monday. The first day of all was a Thursday.</summary>
    protected const double StandardWeekUtcOffset = 4 * SecondsPerDay + StandardDayUtcOffset;

    protected const double UpdateGroupActivityInterval = SecondsPerHour;
    protected const string LoginMangagerKey = "LoginManager";
    protected const string PhoneNumberKey = LoginMangagerKey + "_PhoneNumber";
    protected const string PhoneIdKey = LoginMangagerKey + "_PhoneId";
    protected const string ShowingLoginPanelKey = LoginMangagerKey + "_ShowingLoginPanel";

    private const string TextSheet = "login";

    /// <summary>What a field of the log-in takes, and what is sent of it.</summary>
    public const int LongestText = 254;

    /// <summary>The template of panel and dialogs. Without it nothing is shown, and nobody is asked.</summary>
    public LoginUi? loginUi;

    private Action? readyActions;
    private string defaultDeviceId = "";
    private Routine? updating;
    private Routine? retrying;

    /// <summary>Panel and dialogs, as long as this manager lives.</summary>
    public LoginUi? Ui { get; private set; }

    /// <summary>The service has answered once, so the game can begin.</summary>
    public bool Ready { get; private set; }

    /// <summary>This version may not play any more, and nothing takes that back.</summary>
    public bool UpdateRequired { get; private set; }

    // ---- What a phone link in progress must remember through a restart ----

    public string PhoneNumber
    {
        get => Host.Preferences.GetText(PhoneNumberKey);
        private set => Remember(PhoneNumberKey, value);
    }

    /// <summary>Stands for the code that was sent.</summary>
    public string PhoneId
    {
        get => Host.Preferences.GetText(PhoneIdKey);
        private set => Remember(PhoneIdKey, value);
    }

    public bool ShowingLoginPanel
    {
        get => PlayerPrefsHelper.GetBoolean(ShowingLoginPanelKey);
        private set => PlayerPrefsHelper.SetBoolean(ShowingLoginPanelKey, value);
    }

    public bool PhoneVerificationSent => PhoneId.Length > 0;

    // ---- Who belongs to it ----

    protected SceneManager SceneManager => ((SceneInitialiser)Initialiser!).SceneManager;
    protected DebugManager DebugManager => ((SceneInitialiser)Initialiser!).DebugManager;
    protected SaveGameManager? SaveGameManager => ((SceneInitialiser)Initialiser!).SaveGameManager;
    protected TemplateDataManager TemplateDataManager { get; private set; } = null!;

    private FacebookManager? FacebookManager => Initialiser.Live is BaseTemplateInitialiser template ? template.FacebookManager : null;

    // ---- Log-in ----

    /// <summary>Runs once the service is ready, which may be now.</summary>
    public void RegisterReadyAction(Action? readyAction)
    {
        if (Ready)
            readyAction.SafeInvoke();
        else
            readyActions += readyAction;
    }

    public void Login(string deviceId)
    {
        defaultDeviceId = deviceId;
        Login();
    }

    public void ConnectPlatformAccount(Action<bool>? onComplete) => ConnectPlatformAccount(null, answer => answer?.Invoke(null), onComplete);

    /// <summary>The backend has logged in.</summary>
    protected void OnReady()
    {
        var waiting = readyActions;
        Ready = true;
        waiting.SafeInvoke();
        readyActions = null;
        ConnectionStateHasChanged.SafeInvoke(true);
    }

    /// <summary>The log-in has failed. The player reads why, and may try again.</summary>
    protected void OnError(string error)
    {
        // One question is enough: whoever presses its button logs in again, whatever else has failed meanwhile.
        if (retrying is { IsOver: false })
            return;
        Host.Log.Warning($"The log-in has failed: {error}");
        retrying = Run(AskToPress(error, "Retry", Login));
    }

    /// <summary>This version is too old for the service. The player can only go to the store.</summary>
    public void ForceUpdate()
    {
        UpdateRequired = true;
        if (updating is not { IsOver: false })
            updating = Run(HoldForUpdate());
    }

    protected virtual void Restart()
    {
        if (Initialiser.Live is BaseTemplateInitialiser template)
            template.Restart();
    }

    private System.Collections.IEnumerator HoldForUpdate()
    {
        while (SceneManager.Busy)
            yield return null;
        yield return null;
        yield return null;
        Restart();
        var page = RuntimeConfiguration.GetInstance().Live?.androidStoreUrl ?? "";
        var isSafe = Uri.TryCreate(page, UriKind.Absolute, out var address) && address.Scheme == Uri.UriSchemeHttps;
        var message = Host.Device.Product + " requires an update before it can be played";
        // Without a page there is no button, and the message never goes.
        while (true)
        {
            yield return AskToPress(message, isSafe ? "Update" : "", () => Host.Device.Links.Open(page));
            yield return null;
        }
    }

    /// <summary>
    /// Shows the message as soon as no other one stands in its way. Only a press counts: a message that could not be shown was not answered.
    /// </summary>
    private System.Collections.IEnumerator AskToPress(string message, string buttonText, Action pressed)
    {
        var isShown = false;
        var isOver = false;
        while (!isShown)
        {
            if (Ui.Live is { ShowingNetworkMessage: false } ui)
            {
                ui.ShowNetworkMessage(message, buttonText, () => isOver = isShown);
                isShown = ui.ShowingNetworkMessage;
            }
            if (!isShown)
                yield return null;
        }
        while (!isOver)
            yield return null;
        pressed();
    }

    /// <summary>Whether an address, a number, a password or a code may go to the service. Otherwise its field turns red, and nothing is sent.</summary>
    public static bool IsSendable(string text) => !string.IsNullOrWhiteSpace(text) && text.Length <= LongestText && !text.Any(char.IsControl);

    // ---- Texts ----

    /// <summary>The text of a key, also of a whole English sentence, with each {name} replaced by what the map says.</summary>
    public string Localise(string key, IReadOnlyDictionary<string, string>? substitutionMap = null)
    {
        var text = TemplateDataManager.ConvertLocalisationText(LocalisationHelper.FormatLocalisationKey(TextSheet, key));
        if (substitutionMap is null)
            return text;
        foreach (var (name, value) in substitutionMap)
            text = text.Replace("{" + name + "}", value, StringComparison.Ordinal);
        return text;
    }

    // ---- The information block, for the debug menu ----

    public bool ShowInformation
    {
        get => Ui.Live is { ShowingInformation: true };
        set
        {
            if (value)
                Ui.Live?.ShowInformation();
            else
                Ui.Live?.HideInformation();
        }
    }

    [DebugManager.Option("Facts", order: 0)] protected bool DebugShowInformation { get => ShowInformation; set => ShowInformation = value; }
    [DebugManager.Option("Panel", DebugManager.OptionFlag.CloseWhenPressed, order: 1)] protected bool DebugShowLoginPanel { set => ShowLoginPanel(null); }
    [DebugManager.Option("E-mail", DebugManager.OptionFlag.CloseWhenPressed, order: 2)] protected bool DebugShowEmailLogin { set => ShowEmailLoginDialog(null); }
    [DebugManager.Option("Phone", DebugManager.OptionFlag.CloseWhenPressed, order: 3)] protected bool DebugShowPhoneLogin { set => ShowPhoneLoginDialog(null); }

    // ---- Life ----

    protected override void OnInitialise()
    {
        base.OnInitialise();
        if (loginUi.Live is not { } template)
            return;
        Ui = template.Copy();
        Ui.Object.MoveTo(Object, keepWorld: false);
        Ui.Initialise(this);
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        TemplateDataManager = Initialiser!.AcquireManager<TemplateDataManager>();
    }

    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        if (firstActivation)
            DebugManager.RegisterObject(this, "Account");
        // A player who went to look for the code comes back to where it is typed in.
        if (PhoneVerificationSent && ShowingLoginPanel && Ui.Live is { ShowingDialog: false })
            ShowLoginPanel(null);
    }

    protected override void OnShutdown()
    {
        EndSynchronisation();
        base.OnShutdown();
    }

    private static void Remember(string key, string? value)
    {
        if (string.IsNullOrEmpty(value))
            Host.Preferences.Delete(key);
        else
            Host.Preferences.SetText(key, value);
    }
}
