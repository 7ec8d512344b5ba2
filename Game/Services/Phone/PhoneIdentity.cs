using System.Security.Cryptography;
using Engine;
using Halvik;

namespace Game.Services;

/// <summary>
/// Plays the parts of the phone that say who it is: its own id, and the one for adverts. Both are drawn once, and mean nothing outside this folder.
/// </summary>
public sealed class PhoneIdentity : StandIn
{
    private const string FileName = "identity.json", Listener = "AdvertisingIdentifier";
    private Ids? ids;

    public PhoneIdentity() : base("phone")
    {
        AdvertisingId = Operation("advertising id");
        JavaBridge.Here.Register("com.halvik.advertisingidentifier.AdvertisingIdentifier", new Statics(AskForAdvertisingId));
        JavaBridge.Here.Register("android.provider.Settings$Secure", new Statics(() => Known.Device));
    }

    /// <summary>Succeed tells the id, cancel says that the player does not want to be followed, and fail that there is none.</summary>
    public ServiceControl AdvertisingId { get; }

    private Ids Known => ids ??= Outside.Recall<Ids>(FileName) ?? Draw();

    private static Ids Draw()
    {
        var drawn = new Ids(Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(8)), Guid.NewGuid().ToString());
        Outside.Keep(FileName, drawn);
        return drawn;
    }

    private object? AskForAdvertisingId()
    {
        AdvertisingId.Ask("id", answer => Host.Scenes.Send(
            Listener,
            answer.Outcome switch { Outcome.Succeed => "OnAvailable", Outcome.Cancel => "OnLimited", _ => "OnUnavailable" },
            answer.Outcome == Outcome.Fail ? answer.Detail : Known.Advertising));
        return null;
    }

    private sealed record Ids(string Device, string Advertising);

    private sealed class Statics(Func<object?> answer) : IJavaObject
    {
        public object? Call(string method, params object?[] arguments) => answer();
    }
}
