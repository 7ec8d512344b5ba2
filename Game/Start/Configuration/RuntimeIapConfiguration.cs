using Engine;
using Halvik;

namespace Template;

/// <summary>The products of the game, as the store knows them.</summary>
public class RuntimeIapConfiguration : HostScriptableObject
{
    public const string ResourcePath = "configuration/runtimeiapconfiguration";

    public string iapPrefix = "";
    public List<Iap> iapList = [];

    /// <summary>Whoever owns anything sees no adverts. Only counts in a game without a product for that.</summary>
    public bool noAdsOnPurchase;
    public bool noInterstitialsOnPurchase;
    public bool noBannersOnPurchase;

    public string IapIdentifier => iapPrefix.Length > 0 ? iapPrefix : Host.Device.Identifier;

    public string GetIapIdentifier(Iap iap) => IapIdentifier + "." + iap.suffix;

    public static RuntimeIapConfiguration? GetInstance() => Host.Resources.Get<RuntimeIapConfiguration>(ResourcePath);

    public class Iap : IRecord
    {
        public string suffix = "";
        public IapType type;

        public enum IapType
        {
            Consumable = 0,
            NonConsumable = 1,
            NoAds = 2,
            Skip = 3,
            Manager = 4,
            DoubleMoney = 5,
            Customise = 6,
        }
    }
}
