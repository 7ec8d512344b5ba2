/*
 * Asks a Java plug-in which link led to the installation and hands the parsed answer to a
 * listener. Activate places an object in the active scene, and StartHook then answers from the
 * text stored in the preferences or calls the plug-in. The plug-in replies later through the
 * public methods that take a text, so the object has to stay in the scene until then. Success and
 * failure both end in Complete, which destroys the object and tells the listener only of a result,
 * so a failure reaches nobody. The nested Result splits the link into parameters and can decrypt
 * an advert's data with AesGcmCipher.
 */
using System.Globalization;
using Engine;
using Halvik.Json;

namespace Halvik;

/// <summary>
/// Finds out once which link led the player to the game. Later starts repeat what was stored then.
/// </summary>
public class InstallReferrer : HostBehaviour
{
    private const string ResultKey = "InstallReferrer_Result";
    private const string ObjectName = "HalvikInstallReferrer";
    private const string JavaClass = "com.halvik.installreferrer.HalvikInstallReferrer";

    public event Action<Result>? HasCompleted;

    /// <summary>What the device's store answers when its service is asked for.</summary>
    public enum Response
    {
        /// <summary>
        /// OnSetup compares these numbers with the text that the plug-in sends, so they can't be
        /// renumbered on this side alone.
        /// </summary>
        Ok = 0,
        Unavailable = 1,
        NotSupported = 2,
    }

    public static void Activate(Action<Result> onComplete)
    {
        // The listener is added before the object is placed, because StartHook may complete
        // straight from the stored text, and Complete then drops the listeners.
        var referrer = new InstallReferrer();
        referrer.HasCompleted += onComplete;
        Host.Scenes.Active.Place(new SceneObject(ObjectName) { referrer });
    }

    protected override void StartHook()
    {
        // The key exists only after a readable answer, so a failed request is repeated at the next
        // start.
        if (!Host.Preferences.Has(ResultKey))
        {
            JavaBridge.Here.CallStatic(JavaClass, "Activate");
            return;
        }
        Complete(Read(Host.Preferences.GetText(ResultKey)));
    }

    // ---- What the plug-in answers, by name ----

    public void OnSetup(string text)
    {
        // "0" only means that the answer will follow through OnGet, so nothing happens yet. "2"
        // ends the request without a result. A text that is no number is passed over, and the
        // object goes on waiting.
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var response) && response != (int)Response.Ok)
            Complete(null);
    }

    public void OnGet(string text)
    {
        // Only what can be read is kept, or nobody would ever ask again.
        var result = Read(text);
        // The text is stored as it came, so StartHook has to parse it again with the same field
        // names.
        if (result is not null)
            Host.Preferences.SetText(ResultKey, text);
        result?.Decode();
        Complete(result);
    }

    public void OnDisconnect(string text) => Complete(null);
    public void OnError(string text) => Complete(null);

    private void Complete(Result? result)
    {
        // Gone at once, so that an answer that comes next reaches the next request.
        Object.Active = false;
        Object.Destroy();
        if (result is not null)
            HasCompleted?.Invoke(result);
        // With the listeners gone, a second answer to this object tells nobody anything.
        HasCompleted = null;
    }

    private static Result? Read(string text) => JsonDotNetHelper.DeserialiseObject<Result>(text, typeHandling: JsonTypeHandling.Off);

    /// <summary>How the player came to the game.</summary>
    public class Result
    {
        [SerialiseName("referrerUrl")] public string ReferrerUrl = "";
        [SerialiseName("referrerClickTime")] public long ReferrerClickTime;
        [SerialiseName("appInstallTime")] public long AppInstallTime;
        [SerialiseName("instantExperienceLaunched")] public bool InstantExperienceLaunched;

        /// <summary>
        /// The constructor below takes away the implicit one, so this has to be declared for a
        /// Result to be made without arguments.
        /// </summary>
        public Result()
        {
        }

        public Result(string referrerUrl, long referrerClickTime) => (ReferrerUrl, ReferrerClickTime) = (referrerUrl, referrerClickTime);

        /// <summary>The parts of the address, once decoded.</summary>
        [SerialiseIgnore] public Dictionary<string, string> ParameterMap { get; private set; } = [];

        /// <summary>What an advert on Facebook says of itself, encrypted.</summary>
        [SerialiseIgnore] public FacebookData? Facebook { get; private set; }

        public void Decode()
        {
            // The map has to be filled first, since the advert's data is looked up in it and is
            // already unescaped there.
            DecodeReferrerUrl(ReferrerUrl);
            if (ParameterMap.TryGetValue("utm_content", out var content))
                Facebook = FacebookData.Read(content);
        }

        public void DecodeReferrerUrl(string? url)
        {
            ParameterMap = [];
            foreach (var piece in (url ?? "").Split('&'))
            {
                // "a=1&b=%7B&c&=5" gives a as "1" and b as "{". A piece needs exactly one equals
                // sign and a name before it, so "c" and "=5" are left out. When a name comes
                // twice, the later value stays.
                if (piece.Split('=') is [{ Length: > 0 } name, var value])
                    ParameterMap[name] = Uri.UnescapeDataString(value);
            }
        }

        public override string ToString() => JsonDotNetHelper.SerialiseObject(this, typeHandling: JsonTypeHandling.Off);

        public class FacebookData
        {
            [SerialiseName("source")] public SourceData? Source;
            /// <summary>
            /// Stays null until Decode has been called with the right key.
            /// </summary>
            [SerialiseIgnore] public DecodedData? Decoded { get; private set; }

            /// <summary>Other networks put plain words here.</summary>
            public static FacebookData? Read(string content) =>
                content.StartsWith('{') ? JsonDotNetHelper.DeserialiseObject<FacebookData>(content, typeHandling: JsonTypeHandling.Off) : null;

            /// <summary>With a wrong key nothing is decoded, and the rest of the result still counts.</summary>
            public void Decode(string hexKey)
            {
                try
                {
                    // The key must have 64 hex digits, for 256 bits. As the nonce comes
                    // separately, the whole of the data is taken as the secret; were it empty,
                    // Decrypt would take the first 16 bytes of the data for it. A missing source
                    // throws here and ends in the catch below.
                    var cipher = new AesGcmCipher { HexMessage = Source!.Data, HexNonce = Source.Nonce, HexKey = hexKey };
                    cipher.Decrypt();
                    // Decrypt has put the plain text in the place of the message, so it can only
                    // be read after that call.
                    Decoded = JsonDotNetHelper.DeserialiseObject<DecodedData>(cipher.TextMessage, typeHandling: JsonTypeHandling.Off);
                }
                catch (Exception exception)
                {
                    Host.Log.Warning("The advert's secret writing cannot be read: " + exception.Message);
                }
            }

            public class SourceData
            {
                [SerialiseName("data")] public string Data = "";
                [SerialiseName("nonce")] public string Nonce = "";
            }

            public class DecodedData
            {
                [SerialiseName("ad_id")] public string AdId = "";
                [SerialiseName("ad_objective_name")] public string AdObjectiveName = "";
                [SerialiseName("adgroup_id")] public string AdGroupId = "";
                [SerialiseName("adgroup_name")] public string AdGroupName = "";
                [SerialiseName("campaign_id")] public string CampaignId = "";
                [SerialiseName("campaign_name")] public string CampaignName = "";
                [SerialiseName("campaign_group_id")] public string CampaignGroupId = "";
                [SerialiseName("campaign_group_name")] public string CampaignGroupName = "";
                [SerialiseName("account_id")] public string AccountId = "";
            }
        }
    }
}
