using Engine;
using Halvik.Iap;

namespace Template.Iap
{
    /// <summary>A button that belongs to the store. On phones of this kind there is nothing for it to do.</summary>
    public class IapButton : Component
    {
        public virtual bool Active => false;

        /// <summary>None: this build sells through the purchase manager alone.</summary>
        protected IapManager? IapManager => null;

        public virtual void OnPressed()
        {
        }
    }

    public class NoAdsPurchaseButton : IapButton;

    /// <summary>Other phones want a button for this. Here the store restores by itself.</summary>
    public class RestorePurchasesButton : IapButton
    {
        public override bool Active => Host.Device.Platform == "iOS";
    }
}

namespace Template.YantricHelper
{
    /// <summary>How the last purchase went.</summary>
    public static class YantricIapHelper
    {
        public static bool Succeeded { get => Host.Own<Last>().Succeeded; set => Host.Own<Last>().Succeeded = value; }
        public static bool Failed { get => Host.Own<Last>().Failed; set => Host.Own<Last>().Failed = value; }

        private sealed class Last
        {
            public bool Succeeded, Failed;
        }
    }
}
