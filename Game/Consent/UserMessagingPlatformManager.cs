using Engine;
using Halvik;
using Halvik.Extensions;

namespace Template;

/// <summary>
/// The consent form of an outside service, which is asked before the game's own panel. One request at a time goes through its relay,
/// which answers by messages to this object.
/// </summary>
public class UserMessagingPlatformManager : Manager
{
    private const string RelayClass = "com.halvik.usermessagingplatform.UserMessagingPlatformRelay";

    /// <summary>A relay that stays silent must not hold up the start.</summary>
    private const double PatienceSeconds = 10;

    private IJavaObject? userMessagingPlatformJavaObject;
    private Status status;
    private double lastSign;
    private Action<bool>? consentFormAction, privacyOptionsAction, getPreferencesAction;
    private Action<bool?>? privacyOptionsRequiredAction;

    public enum Status
    {
        Idle = 0,
        ShowingConsentForm = 1,
        ShowingPrivacyOptions = 2,
        GettingPrivacyOptionsRequired = 3,
        Resetting = 4,
        GettingPreferences = 5,
    }

    /// <summary>What data may be used for, in the order of the form's own numbers.</summary>
    public enum Purpose
    {
        StoreInformationOnDevice = 0,
        SelectBasicAds = 1,
        CreatePersonalisedAdsProfile = 2,
        SelectPersonalisedAds = 3,
        CreatePersonalisedContentProfile = 4,
        SelectPersonalisedContent = 5,
        MeasureAdPerformance = 6,
        MeasureContentPerformance = 7,
        ApplyMarketResearch = 8,
        DevelopAndImproveProducts = 9,
    }

    /// <summary>The service has answered and can be used.</summary>
    public bool Ready { get; set; }

    /// <summary>The service failed at the start. The game's own panel asks instead.</summary>
    public bool Unavailable { get; set; }

    /// <summary>The service says that this player must be able to change what was allowed.</summary>
    public bool OptionsRequired { get; set; }

    public IReadOnlyDictionary<Purpose, bool>? PurposeConsentMap { get; private set; }
    public IReadOnlyDictionary<Purpose, bool>? PurposeLegitimateInterestMap { get; private set; }

    public BaseTemplateInitialiser TemplateInitialiser => (BaseTemplateInitialiser)Initialiser!;
    public DebugManager DebugManager => TemplateInitialiser.DebugManager;

    public bool DebugShowConsentForm
    {
        set => ShowConsentForm(null);
    }

    public bool DebugShowPrivacyOptions
    {
        set => ShowPrivacyOptions(null);
    }

    public bool DebugResetConsent
    {
        set => ResetConsent();
    }

    public bool DebugOptionsRequired
    {
        get => OptionsRequired;
        set { }
    }

    /// <summary>Asks all that the start wants to know, one after the other. Ends in ready or unavailable.</summary>
    public void Initialise(Action? onComplete)
    {
        if (!ShowConsentForm(HasShownForm))
            Finish(false);

        void HasShownForm(bool shown)
        {
            if (!shown || !GetPrivacyOptionsRequired(HasFoundOut))
                Finish(false);
        }

        void HasFoundOut(bool? required)
        {
            OptionsRequired = required == true;
            if (!OptionsRequired)
                Finish(true);
            else if (!GetPreferences(Finish))
                Finish(false);
        }

        void Finish(bool ready)
        {
            if (ready)
                Ready = true;
            else
                Unavailable = true;
            onComplete.SafeInvoke();
        }
    }

    // ---- Requests. One that can't start answers false, and its callback is never called ----

    public bool ShowConsentForm(Action<bool>? onComplete) => Ask(Status.ShowingConsentForm, "showConsentForm", () => consentFormAction = onComplete);

    public bool GetPrivacyOptionsRequired(Action<bool?>? onComplete) =>
        Ask(Status.GettingPrivacyOptionsRequired, "getPrivacyOptionsRequired", () => privacyOptionsRequiredAction = onComplete);

    public bool ShowPrivacyOptions(Action<bool>? onComplete) =>
        Ready && Ask(Status.ShowingPrivacyOptions, "showPrivacyOptions", () => privacyOptionsAction = onComplete);

    public bool ResetConsent() => Ask(Status.Resetting, "resetConsent", static () => { });

    public bool GetPreferences(Action<bool>? onComplete) => Ask(Status.GettingPreferences, "getPreferences", () => getPreferencesAction = onComplete);

    private bool Ask(Status request, string method, Action keep)
    {
        if (status != Status.Idle)
            return false;
        keep();
        status = request;
        lastSign = Host.Clock.Real;
        userMessagingPlatformJavaObject?.Call(method);
        return true;
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        // The phone's activity and its context, which a desktop lacks.
        userMessagingPlatformJavaObject = JavaBridge.Here.CallStatic(RelayClass, "getImplementation", null, null) as IJavaObject;
    }

    protected override void FrameHook()
    {
        if (status == Status.Idle)
            return;
        // People may read its form as long as they like.
        if (userMessagingPlatformJavaObject?.Call("isShowing") is true)
            lastSign = Host.Clock.Real;
        else if (Host.Clock.Real - lastSign >= PatienceSeconds)
            OnError("The relay did not answer.");
    }

    // ---- What the relay answers, by name ----

    public void OnConsent(string text)
    {
        if (End(Status.ShowingConsentForm))
            Answer(ref consentFormAction, true);
    }

    public void OnOptionsRequired(string text)
    {
        if (!End(Status.GettingPrivacyOptionsRequired))
            return;
        Answer<bool?>(ref privacyOptionsRequiredAction, text switch
        {
            "REQUIRED" => true,
            "NOT_REQUIRED" => false,
            _ => null,
        });
    }

    public void OnOptionsSet()
    {
        if (!End(Status.ShowingPrivacyOptions))
            return;
        var waiting = privacyOptionsAction;
        privacyOptionsAction = null;
        GetPreferences(waiting);
    }

    public void OnError(string text)
    {
        var failed = status;
        status = Status.Idle;
        switch (failed)
        {
            case Status.ShowingConsentForm:
                Answer(ref consentFormAction, false);
                break;
            case Status.ShowingPrivacyOptions:
                Answer(ref privacyOptionsAction, false);
                break;
            case Status.GettingPreferences:
                Answer(ref getPreferencesAction, false);
                break;
            case Status.GettingPrivacyOptionsRequired:
                Answer(ref privacyOptionsRequiredAction, null);
                break;
        }
    }

    public void OnReset() => End(Status.Resetting);

    public void OnPurposeConsents(string text) => PurposeConsentMap = Decode(text);
    public void OnPurposeLegitimateInterests(string text) => PurposeLegitimateInterestMap = Decode(text);

    public void OnVendorConsents(string text)
    {
        // The game shares nothing with single vendors.
    }

    public void OnVendorLegitimateInterests(string text)
    {
    }

    public void OnGetPreferencesComplete()
    {
        if (End(Status.GettingPreferences))
            Answer(ref getPreferencesAction, true);
    }

    private bool End(Status request)
    {
        if (status != request)
            return false;
        status = Status.Idle;
        return true;
    }

    // Forgotten before it runs, since it may ask again.
    private static void Answer<T>(ref Action<T>? action, T value)
    {
        var waiting = action;
        action = null;
        waiting.SafeInvoke(value);
    }

    private static Dictionary<Purpose, bool> Decode(string? text) =>
        Enum.GetValues<Purpose>().ToDictionary(purpose => purpose, purpose => (int)purpose < (text ?? "").Length && text![(int)purpose] == '1');
}
