using System.Globalization;
using Engine;
using Halvik.Iap;

namespace Game.Services;

/// <summary>The attribution service's part in the scene: all calls to it go through here.</summary>
public sealed class SingularSdk : Component
{
    public string SingularAPIKey = "", SingularAPISecret = "";
    public long sessionTimeoutSec = 60;
    public bool InitializeOnAwake = true;

    private static AttributionService Service => Outside.Here.Attribution;

    protected override void CreateHook()
    {
        if (InitializeOnAwake)
            InitializeSingularSDK();
    }

    public void InitializeSingularSDK() => Service.Begin();
    public void SetCustomUserId(string id) => Service.UserId = id;

    /// <summary>The player agrees to be followed.</summary>
    public void TrackingOptIn() => Service.Follows = true;
    public void ResumeAllTracking() => Service.Follows = true;
    public void StopAllTracking() => Service.Follows = false;

    public void SetDeferredDeepLinkHandler(Action<string> handler) => Service.DeferredLinkHandler = handler;
    public void SetSingularLinkHandler(Action<SingularLinkParams> handler) => Service.LinkHandler = handler;

    public void Event(string name, params (string Name, string Value)[] attributes) => Service.Receive(name, attributes);

    /// <summary>May come from any thread.</summary>
    public void AdRevenue(SingularAdData data) => Service.Receive("advert revenue",
        [("Revenue", data.Revenue.ToString(CultureInfo.InvariantCulture)), ("Currency", data.Currency), ("Platform", data.Platform), .. data.Details]);

    public void InAppPurchase(StoreProduct product, bool restored) => Service.Receive("purchase",
        ("Product", product.Id), ("Price", product.Metadata.LocalisedPrice.ToString(CultureInfo.InvariantCulture)), ("Currency", product.Metadata.IsoCurrencyCode), ("Restored", restored.ToString()));
}

/// <summary>Where a link of the service leads, and what its maker has written beside it.</summary>
public sealed record SingularLinkParams(string Deeplink, string Passthrough);

/// <summary>What one showing of an advert earned.</summary>
public sealed record SingularAdData(string Platform, string Currency, double Revenue)
{
    public IReadOnlyList<(string Name, string Value)> Details { get; init; } = [];
}
