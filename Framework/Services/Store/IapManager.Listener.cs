using Halvik.Json;

namespace Halvik.Iap;

public abstract partial class IapManager
{
    /// <summary>Hears what happens at the store. What differs between stores is in the classes below it.</summary>
    public abstract class Listener(IapManager manager) : IStoreListener
    {
        private bool isRetired;

        /// <summary>The store has been asked to sell it and has not answered yet.</summary>
        public StoreProduct? InitiatingPurchaseProduct { get; private set; }

        public IapManager Manager => manager;

        /// <summary>The store is not open yet.</summary>
        public bool Busy { get; protected set; } = true;

        public virtual void OnInitialiseFailed(StoreInitialisationFailure reason, string message) => OnInitialiseFailed(reason);

        public virtual PurchaseProcessingResult ProcessPurchase(StorePurchase purchase) =>
            isRetired ? PurchaseProcessingResult.Pending : manager.Process(purchase);

        public virtual void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
        {
            if (isRetired)
                return;
            OnInitiatePurchaseComplete(product);
            manager.Fail(product, reason);
        }

        public virtual void OnInitialised(IStoreController controller, IStoreExtensions extensions)
        {
            if (isRetired)
                return;
            manager.controller = controller;
            manager.extensions = extensions;
            manager.OnInitialisationSuccessful();
        }

        public virtual void OnInitialiseFailed(StoreInitialisationFailure reason)
        {
            if (isRetired)
                return;
            manager.OnInitialisationFailure();
            Busy = false;
        }

        public abstract void OnPause(bool paused);
        public abstract void RestorePurchases(Action<bool> onComplete);

        /// <summary>Whether the money has arrived.</summary>
        public abstract bool PayloadReady(string payload, out bool acknowledged, out string? orderId);

        public void InitiatePurchase(StoreProduct product)
        {
            if (InitiatingPurchaseProduct is not null)
                throw new InvalidOperationException("Already initiating purchase");
            InitiatingPurchaseProduct = product;
        }

        public void OnInitiatePurchaseComplete() => InitiatingPurchaseProduct = null;

        /// <summary>The store has answered for that product. An old purchase that arrives meanwhile is no answer for the one on its sheet.</summary>
        internal void OnInitiatePurchaseComplete(StoreProduct product)
        {
            if (InitiatingPurchaseProduct == product)
                OnInitiatePurchaseComplete();
        }

        public void OnPurchaseAborted(StoreProduct product, string? orderId, bool awaiting) => manager.Abort(product, orderId, awaiting);

        /// <summary>The part of the receipt that the store itself has signed.</summary>
        public bool GetPayload(StoreProduct product, out string payload)
        {
            payload = "";
            if (product.HasReceipt)
                payload = JsonDotNetHelper.DeserialiseObject<ProductReceipt>(product.Receipt)?.payload is { Length: > 0 } inner ? inner : product.Receipt;
            return payload.Length > 0;
        }

        /// <summary>The game begins anew with another listener; what the store still says to this one is for the next start.</summary>
        internal void Retire() => isRetired = true;

        /// <summary>The receipt as the store service writes it.</summary>
        public sealed class ProductReceipt
        {
            public string? store;
            public string? transactionId;
            public string? payload;
        }
    }

    public sealed class AppleListener(IapManager manager) : Listener(manager)
    {
        public override void OnInitialised(IStoreController controller, IStoreExtensions extensions)
        {
            base.OnInitialised(controller, extensions);
            Manager.Run(BeReadyInTheNextFrame());
        }

        public string GetTransactionReceiptForProduct(StoreProduct product) => Manager.extensions!.GetTransactionReceiptForProduct(product);

        public override void OnPause(bool paused)
        {
        }

        public override void RestorePurchases(Action<bool> onComplete) => Manager.extensions!.RestoreTransactions((success, _) => onComplete(success));

        public override bool PayloadReady(string payload, out bool acknowledged, out string? orderId)
        {
            (acknowledged, orderId) = (true, null);
            return true;
        }

        private System.Collections.IEnumerator BeReadyInTheNextFrame()
        {
            yield return null;
            Busy = false;
        }
    }

    public sealed class StandAloneListener(IapManager manager) : Listener(manager)
    {
        public override void OnInitialised(IStoreController controller, IStoreExtensions extensions)
        {
            base.OnInitialised(controller, extensions);
            Busy = false;
        }

        public override void OnPause(bool paused)
        {
        }

        public override void RestorePurchases(Action<bool> onComplete) => onComplete(true);

        public override bool PayloadReady(string payload, out bool acknowledged, out string? orderId)
        {
            (acknowledged, orderId) = (true, null);
            return true;
        }
    }
}
