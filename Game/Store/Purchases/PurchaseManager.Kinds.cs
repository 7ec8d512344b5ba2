using Engine;
using Halvik;
using IapType = Template.RuntimeIapConfiguration.Iap.IapType;

namespace Template;

public partial class PurchaseManager
{
    /// <summary>A product that this manager can ask about and thank for.</summary>
    public class Definition : IRecord
    {
        public IapType type;

        /// <summary>The feature that a lasting product stands for.</summary>
        public string id = "";
        public string iapSuffix = "";
        public Sprite? icon;

        /// <summary>The look of its dialogs.</summary>
        public string displayName = "";

        public IapType Type => type;
        public string Id => id;
        public string IapSuffix => iapSuffix;
        public Sprite? Icon => icon;
        public string DisplayName => displayName;
    }

    /// <summary>How an amount of a currency is written in dialogs.</summary>
    public class Currency : IRecord
    {
        public string name = "";
        public string textPrefix = "";

        public string Name => name;
        public string TextPrefix => textPrefix;
    }

    /// <summary>A pack of one currency. Saves hold these.</summary>
    [SerialiseOptIn]
    public sealed class CurrencyPurchase
    {
        [SerialiseInclude] private string currency = "";
        [SerialiseInclude] private string iap = "";
        [SerialiseInclude] private double amount;

        public string Currency => currency;
        public string Iap => iap;
        public double Amount => amount;

        internal static CurrencyPurchase Of(string currency, string iap, double amount) => new() { currency = currency, iap = iap, amount = amount };

        /// <summary>What is read from a save is never the same object.</summary>
        internal bool IsLike(CurrencyPurchase other) => currency == other.currency && iap == other.iap && amount == other.amount;
    }

    public enum DialogMode
    {
        None = 0,
        Purchase = 1,
        Success = 2,
        Error = 3,
        Pending = 4,
        Restored = 5,
        Removed = 6,
    }

    public enum PopupMessage
    {
        Processing = 0,
        Cancelled = 1,
        CheckConnection = 2,
    }

    /// <summary>A dialog on its way to the player.</summary>
    public sealed record Dialog(DialogMode Mode, string Iap, CurrencyPurchase? CurrencyPurchase, Action? OnConfirm, Action? OnCancel);

    /// <summary>The look of a product's dialogs.</summary>
    public class Display : IRecord
    {
        public string id = "";
        public SceneObject? purchasePrefab;
        public SceneObject? successPrefab;
        public Effect collectEffect = new();
        public Texts text = new();

        public class Effect : IRecord
        {
            public PurchaseManagerEffect? effect;

            /// <summary>Where it flies to: the first of these that is on the screen.</summary>
            public List<string> targetIdList = [];
        }

        public class Texts : IRecord
        {
            public string purchaseTitle = "";
            public string purchaseBody = "";
            public string successTitle = "";
            public string successBody = "";
            public string successButton = "";
        }

        public string Id => id;
        public SceneObject? PurchasePrefab => purchasePrefab;
        public SceneObject? SuccessPrefab => successPrefab;
        public PurchaseManagerEffect? CollectEffect => collectEffect.effect;
        public IReadOnlyList<string> TargetIdList => collectEffect.targetIdList;
        public string PurchaseTitle => text.purchaseTitle;
        public string PurchaseBody => text.purchaseBody;
        public string SuccessTitle => text.successTitle;
        public string SuccessBody => text.successBody;
        public string SuccessButton => text.successButton;
    }
}
