using System.Security.Cryptography;
using Brivant.Identifiers;
using Brivant.Utils.Runtime;
using Engine;
using Halvik;

namespace Game.Services;

/// <summary>
/// Plays the parts of the phone that say who it is: its own id, the one for adverts, and those for reports. All are drawn once, and mean
/// nothing outside this folder.
/// </summary>
public sealed class PhoneIdentity : StandIn
{
    private const string FileName = "identity.json", Listener = "AdvertisingIdentifier";
    private Ids? ids;

    public PhoneIdentity() : base("phone")
    {
        (AdvertisingId, ReportIds) = (Operation("advertising id"), Operation("report ids"));
        JavaBridge.Here.Register("com.halvik.advertisingidentifier.AdvertisingIdentifier", new Statics(_ => AskForAdvertisingId()));
        JavaBridge.Here.Register("android.provider.Settings$Secure", new Statics(_ => Known.Device));
        JavaBridge.Here.Register(Android.Plugin, new Statics(IdForReports));
        JavaBridge.Here.Register(StorageHelper.JavaClass, new Statics(_ => Host.Device.FreeSpace));
    }

    /// <summary>Succeed tells the id, cancel says that the player does not want to be followed, and fail that there is none.</summary>
    public ServiceControl AdvertisingId { get; }

    /// <summary>Whether the ids for reports are told. A silent phone never says a word.</summary>
    public ServiceControl ReportIds { get; }

    private Ids Known => ids ??= Recall();

    private static Ids Recall()
    {
        var known = Outside.Recall<Ids>(FileName);
        if (known is { Persistent: not null, AppSet: not null, Amazon: not null })
            return known;
        // Phones from before had the first two only, and keep them.
        var drawn = new Ids(
            known?.Device ?? Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(8)), known?.Advertising ?? Draw(), Draw(), Draw(), Draw());
        Outside.Keep(FileName, drawn);
        return drawn;

        static string Draw() => Guid.NewGuid().ToString();
    }

    private object IdForReports(string method) => method switch
    {
        "getPersistentUuidAsync" => new JavaTask(ReportIds, method, Known.Persistent!),
        "getAmidAsync" => new JavaTask(ReportIds, method, Known.Amazon!),
        "getAppSetIdAsync" => new JavaTask(ReportIds, method, Known.AppSet!),
        "getGaidAsync" => new JavaTask(ReportIds, method, Known.Advertising),
        _ => Known.Device,
    };

    private object? AskForAdvertisingId()
    {
        AdvertisingId.Ask("id", answer => Host.Scenes.Send(
            Listener,
            answer.Outcome switch { Outcome.Succeed => "OnAvailable", Outcome.Cancel => "OnLimited", _ => "OnUnavailable" },
            answer.Outcome == Outcome.Fail ? answer.Detail : Known.Advertising));
        return null;
    }

    private sealed record Ids(string Device, string Advertising, string? Persistent = null, string? AppSet = null, string? Amazon = null);

    private sealed class Statics(Func<string, object?> answer) : IJavaObject
    {
        public object? Call(string method, params object?[] arguments) => answer(method);
    }

    /// <summary>Tells its listeners later how it went.</summary>
    private sealed class JavaTask : IJavaObject
    {
        private IJavaObject? succeeded, failed;

        public JavaTask(ServiceControl control, string what, string result) => control.Ask(what, answer =>
        {
            if (answer.Succeeds)
                succeeded?.Call("onSuccess", result);
            else
                failed?.Call("onFailure", new Statics(_ => answer.Detail));
        });

        public object? Call(string method, params object?[] arguments)
        {
            if (method == "addOnSuccessListener")
                succeeded = (IJavaObject?)arguments[0];
            else if (method == "addOnFailureListener")
                failed = (IJavaObject?)arguments[0];
            return null;
        }
    }
}
