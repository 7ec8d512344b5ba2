using Engine;

namespace Template.Iap;

/// <summary>Other phones want a button for this. Here the store restores by itself.</summary>
public class RestorePurchasesButton : IapButton
{
    public override bool Active => Host.Device.Platform == "iOS";
}
