using Engine;
using Halvik.Extensions;

namespace Halvik.Iap;

public abstract partial class IapManager
{
    // A purchase whose end the store did not hear of comes again at the next start, so a few days of them are plenty.
    private const int RememberedTransactions = 100;
    private const string TransactionsKey = "IapManager_GrantedTransactions";

    private Receipt? settling;

    /// <summary>
    /// Hands out what was paid for. Everything that <paramref name="grant"/> changes lies on the disk before the store hears
    /// that the purchase is over: killed earlier, the game gets it delivered again; killed later, it has all of it.
    /// False when this very purchase was handed out before and only the store did not know.
    /// </summary>
    protected bool Settle(Receipt receipt, Action grant)
    {
        if (settling == receipt)
        {
            grant();
            return true;
        }
        var isNew = !WasGranted(receipt);
        if (isNew)
        {
            settling = receipt;
            try
            {
                using var hold = SaveGameManager.HoldWrites();
                grant();
                RememberGranted(receipt);
            }
            finally
            {
                settling = null;
            }
        }
        replayedPurchaseSet.Remove(receipt);
        // A full disk keeps the purchase open at the store, which is the safer place.
        if (SaveNow())
            controller!.ConfirmPendingPurchase(receipt.Product);
        return isNew;
    }

    /// <summary>What the receipt is for belongs to the player now.</summary>
    public virtual void ConfirmPurchase(Receipt receipt, PurchaseEnvironment environment, string marker) => Settle(receipt, () =>
    {
        if (!receipt.Consumable)
        {
            SetOwned(receipt.Iap, true);
            SaveGameManager.SetBoolean(RemovableKey(receipt.Iap), true);
            removedProductSet.Remove(receipt.Product);
        }
        if (replayedPurchaseSet.Remove(receipt) && receipt.Consumable)
            ProcessPendingConsumable(receipt.Iap);
    });

    public void ConfirmPurchase(Receipt receipt, string marker) => ConfirmPurchase(receipt, PurchaseEnvironment.Unknown, marker);

    /// <summary>Ends a purchase without giving anything for it, so that the store stops to deliver it.</summary>
    public void RejectPurchase(Receipt receipt)
    {
        replayedPurchaseSet.Remove(receipt);
        controller!.ConfirmPendingPurchase(receipt.Product);
    }

    /// <summary>Leaves a purchase for the next start.</summary>
    public virtual void SkipPurchase(Receipt receipt) => replayedPurchaseSet.Remove(receipt);

    /// <summary>Something paid for has arrived that nobody is buying right now.</summary>
    public virtual void ReplayProcessReceipt(Receipt receipt, PurchaseEnvironment environment) => replayedPurchaseSet.Add(receipt);

    public void ReplayProcessReceipt(Receipt receipt) => ReplayProcessReceipt(receipt, PurchaseEnvironment.Unknown);

    private bool SaveNow()
    {
        var saved = false;
        Action<bool> hear = success => saved = success;
        SaveGameManager.HasSaved += hear;
        SaveGameManager.Save();
        SaveGameManager.HasSaved -= hear;
        return saved;
    }

    // A lasting product that was lost meanwhile is given again, whatever was noted about its payment.
    private bool WasGranted(Receipt receipt) =>
        receipt.Product.TransactionId.Length > 0 && (receipt.Consumable || Owns(receipt.Iap))
        && SaveGameManager.GetList<string>(TransactionsKey)?.Contains(receipt.Product.TransactionId) == true;

    private void RememberGranted(Receipt receipt)
    {
        if (receipt.Product.TransactionId.Length == 0)
            return;
        var earlier = (SaveGameManager.GetList<string>(TransactionsKey) ?? []).Where(id => id != receipt.Product.TransactionId);
        SaveGameManager.SetList<string>(TransactionsKey, [.. earlier.TakeLast(RememberedTransactions - 1), receipt.Product.TransactionId]);
    }

    /// <summary>One purchase as the store reports it.</summary>
    public sealed class Receipt(IapManager manager, StoreProduct product, string payload)
    {
        public IapManager Manager { get; } = manager;
        public StoreProduct Product { get; } = product;

        /// <summary>The store's own record of the payment. It holds the purchase token, so it is never written to a log.</summary>
        public string Payload { get; } = payload;

        /// <summary>Bought earlier, perhaps on another device.</summary>
        public bool Restored { get; init; }

        /// <summary>The player owned it already.</summary>
        public bool Repeated { get; init; }
        public string? OrderId { get; init; }

        public string Iap => Product.Id;
        public bool Consumable => Product.IsConsumable;
    }

    /// <summary>Who waits for the end of a purchase.</summary>
    public sealed class Operation
    {
        private readonly Action<Receipt, PurchaseEnvironment>? success;
        private readonly Action<StoreProduct, PurchaseFailureReason>? failure;
        private readonly Action<StoreProduct, string?, bool>? aborted;
        private readonly IAsynchronousOperation<Receipt>? legacyOperation;

        public Operation(
            Action<Receipt, PurchaseEnvironment> success, Action<StoreProduct, PurchaseFailureReason> failure, Action<StoreProduct, string?, bool>? aborted) =>
            (this.success, this.failure, this.aborted) = (success, failure, aborted);

        public Operation(IAsynchronousOperation<Receipt> legacyOperation) => this.legacyOperation = legacyOperation;

        internal void Succeed(Receipt receipt, PurchaseEnvironment environment)
        {
            success.SafeInvoke(receipt, environment);
            legacyOperation.Live?.OnComplete(receipt);
        }

        internal void Fail(StoreProduct product, PurchaseFailureReason reason)
        {
            failure.SafeInvoke(product, reason);
            legacyOperation.Live?.OnFailed(new Error(reason.ToString()));
        }

        internal void Abort(StoreProduct product, string? orderId, bool awaiting)
        {
            aborted.SafeInvoke(product, orderId, awaiting);
            legacyOperation.Live?.OnCancel();
        }
    }

    public sealed class Error(string message) : IError
    {
        public void Log()
        {
            // The player has been told already.
        }

        public override string ToString() => message;
    }
}
