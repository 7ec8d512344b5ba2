using Engine;
using Halvik;

namespace Game.Services;

/// <summary>
/// Plays the part of the phone that remembers which link led to the game. Unless a script brings another answer, in JSON,
/// the player found it in the store by themselves.
/// </summary>
public sealed class InstallOrigin : StandIn, IJavaObject
{
    private const string Listener = "HalvikInstallReferrer";

    public InstallOrigin() : base("referrer")
    {
        Asking = Operation("ask");
        JavaBridge.Here.Register("com.halvik.installreferrer.HalvikInstallReferrer", this);
    }

    /// <summary>Cancel says that this device has no such service.</summary>
    public ServiceControl Asking { get; }

    public object? Call(string method, params object?[] arguments)
    {
        Asking.Ask(method, answer =>
        {
            if (answer.Outcome == Outcome.Fail)
            {
                Host.Scenes.Send(Listener, "OnError", answer.Detail);
                return;
            }
            Host.Scenes.Send(Listener, "OnSetup", answer.Succeeds ? "0" : "2");
            if (answer.Succeeds)
                Host.Scenes.Send(Listener, "OnGet", answer.Detail.Length > 0 ? answer.Detail : FromStore());
        });
        return null;
    }

    private static string FromStore() =>
        new InstallReferrer.Result("utm_source=store&utm_medium=organic", 0) { AppInstallTime = (long)(Host.Clock.Wall - DateTime.UnixEpoch).TotalSeconds }.ToString();
}
