using Engine;
using Halvik;

namespace Game.Services;

/// <summary>
/// Plays the platform that asks players in Europe what may be done with their data. By default its form fails there, so that
/// the game's own panel asks. What was chosen stays chosen until it is reset.
/// </summary>
public sealed class ConsentRelay : StandIn, IJavaObject
{
    public const string JavaClass = "com.halvik.usermessagingplatform.UserMessagingPlatformRelay";
    public const int Purposes = 10;

    private const string FileName = "consent.json", Listener = "UserMessagingPlatformManager";

    private Choices? choices;
    private Sheet? open;

    public ConsentRelay() : base("consent")
    {
        Form = Operation("form", () => Locale.GdprRegion ? Outcome.Fail : Outcome.Succeed);
        (Required, Options, Preferences, Reset) = (Operation("required"), Operation("options"), Operation("preferences"), Operation("reset"));
        JavaBridge.Here.Register(JavaClass, this);
    }

    /// <summary>The form at the start. A scripted success may name the answers, one digit for each purpose: "0001000001".</summary>
    public ServiceControl Form { get; }

    /// <summary>Whether options must be offered. A script may name the answer, such as "UNKNOWN".</summary>
    public ServiceControl Required { get; }

    /// <summary>The options that a player opens later; scripted like the form.</summary>
    public ServiceControl Options { get; }

    public ServiceControl Preferences { get; }
    public ServiceControl Reset { get; }

    /// <summary>One digit for each purpose, "1" for what is allowed; empty before the player was asked.</summary>
    public string Consents => Known.Consents;

    private Choices Known => choices ??= Outside.Recall<Choices>(FileName) ?? new Choices();

    public object? Call(string method, params object?[] arguments)
    {
        switch (method)
        {
            case "getImplementation":
                return this;
            case "isShowing":
                return open is { IsOpen: true };
            case "showConsentForm":
                Form.Ask(method, answer =>
                {
                    if (answer.Succeeds && Locale.GdprRegion && Consents.Length == 0)
                        Choose(answer, () => Send("OnConsent", "OBTAINED"));
                    else
                        Tell(answer, "OnConsent", Locale.GdprRegion ? "OBTAINED" : "NOT_REQUIRED");
                });
                break;
            case "getPrivacyOptionsRequired":
                Required.Ask(method, answer =>
                    Tell(answer, "OnOptionsRequired", answer.Detail.Length > 0 ? answer.Detail : Locale.GdprRegion ? "REQUIRED" : "NOT_REQUIRED"));
                break;
            case "showPrivacyOptions":
                Options.Ask(method, answer =>
                {
                    if (answer.Succeeds)
                        Choose(answer, () => Send("OnOptionsSet"));
                    else
                        Tell(answer, "OnOptionsSet");
                });
                break;
            case "getPreferences":
                Preferences.Ask(method, answer =>
                {
                    if (answer.Succeeds)
                    {
                        Send("OnPurposeConsents", Consents);
                        Send("OnPurposeLegitimateInterests", new string('0', Purposes));
                    }
                    Tell(answer, "OnGetPreferencesComplete");
                });
                break;
            case "resetConsent":
                Reset.Ask(method, answer =>
                {
                    if (answer.Succeeds)
                        Keep("");
                    Tell(answer, "OnReset");
                });
                break;
        }
        return null;
    }

    /// <summary>Lets the player choose, where one is there; else what the script says, or else nothing, is allowed.</summary>
    private void Choose(Answer answer, Action then)
    {
        if (answer.Detail.Length > 0 || Outside.Here.Look is null)
        {
            Keep(answer.Detail.Length > 0 ? answer.Detail : Consents.PadRight(Purposes, '0'));
            then();
            return;
        }
        SheetSwitch[] switches = [.. Enumerable.Range(0, Purposes).Select(one => new SheetSwitch($"loc_shared_purpose_{one + 1}", Known.Allows(one)))];
        open = new Sheet("loc_shared_purposes_title", "",
            new SheetButton("loc_gdpr_accept", () => End(true)),
            new SheetButton("loc_gdpr_reject", () => End(false)),
            new SheetButton("loc_shared_save", () => End(null)))
        { Switches = switches };
        Outside.Here.Open(open);

        void End(bool? all)
        {
            Keep(string.Concat(switches.Select(one => all ?? one.On ? '1' : '0')));
            then();
        }
    }

    private void Keep(string consents) => Outside.Keep(FileName, choices = new Choices { Consents = consents });

    private static void Tell(Answer answer, string news, string? text = null)
    {
        if (answer.Succeeds)
            Send(news, text);
        else
            Send("OnError", answer.Detail.Length > 0 ? answer.Detail : "The form could not be loaded");
    }

    private static void Send(string news, string? text = null) => Host.Scenes.Send(Listener, news, text);

    private sealed record Choices
    {
        public string Consents { get; init; } = "";

        public bool Allows(int purpose) => purpose < Consents.Length && Consents[purpose] == '1';
    }
}
