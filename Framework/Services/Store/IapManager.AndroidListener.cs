/*
 * Handles the store on phones where a purchase can end without an answer or be paid later. Each
 * return to the game starts one delayed check, which reports the state of every awaited product to
 * the manager and then aborts a purchase that is still unanswered. Both steps judge a product by
 * the signed payload in its receipt, which Payload.Decode unpacks from JSON that holds further
 * JSON as text.
 */
using System.Collections;
using Halvik.Json;

namespace Halvik.Iap;

public abstract partial class IapManager
{
    /// <summary>
    /// Here a player can leave the store's sheet without any answer, or promise to pay later. So shortly after each return to
    /// the game it looks at what has become of the purchase under way and of all promised payments.
    /// </summary>
    public sealed class AndroidListener(IapManager manager) : Listener(manager)
    {
        /// <summary>
        /// An answer that arrives within this time can still clear the purchase under way, and then
        /// it is not aborted.
        /// </summary>
        private const float SettlingSeconds = .5f;

        private readonly List<StoreProduct> checkedProducts = [];
        /// <summary>
        /// Set while a check waits for its time, so that leaving and returning again quickly
        /// doesn't start a second one.
        /// </summary>
        private Engine.Routine? resumeCheck;

        public override void OnInitialised(IStoreController controller, IStoreExtensions extensions)
        {
            base.OnInitialised(controller, extensions);
            Busy = false;
        }

        public override void OnPause(bool paused)
        {
            if (!paused && resumeCheck is null)
                resumeCheck = Manager.Run(CheckAfterResume());
        }

        public override void RestorePurchases(Action<bool> onComplete) => onComplete(true);

        public override bool PayloadReady(string payload, out bool acknowledged, out string? orderId)
        {
            (acknowledged, orderId) = (false, null);
            // An unreadable payload counts as not ready and leaves the order id null.
            if (Payload.Decode(payload) is not { } decoded)
                return false;
            (acknowledged, orderId) = (decoded.JsonObject!.acknowledged, decoded.JsonObject.orderId);
            return decoded.JsonObject.purchaseState == 0;
        }

        private bool IsProductAwaiting(StoreProduct product, out string? orderId)
        {
            orderId = null;
            // Without a receipt nothing is awaited. A purchase state of 0 gives false too, but
            // still hands out the order id; any other state gives true. A payload that can't be
            // decoded also counts as awaited, without an order id.
            return GetPayload(product, out var payload) && !PayloadReady(payload, out _, out orderId);
        }

        private IEnumerator CheckAfterResume()
        {
            yield return SettlingSeconds;
            // Cleared before the work, so that a return to the game from here on gets a check of
            // its own.
            resumeCheck = null;
            // The loop walks a copy, because a change to the manager's set during ProductAwaiting
            // would break a loop over the set itself.
            checkedProducts.AddRange(Manager.awaitingProductSet);
            foreach (var product in checkedProducts)
                Manager.ProductAwaiting(product, IsProductAwaiting(product, out _));
            checkedProducts.Clear();
            // While the store's sheet is still open the player may yet decide, so the purchase is
            // left alone until a later return.
            if (InitiatingPurchaseProduct is { } left && Manager.controller is { IsAsking: false })
            {
                var awaiting = IsProductAwaiting(left, out var orderId);
                OnPurchaseAborted(left, orderId, awaiting);
            }
        }

        /// <summary>What the store has signed. Its parts are texts in the same form once more.</summary>
        public sealed class Payload
        {
            /// <summary>
            /// The names of these fields are the keys in the store's JSON, so renaming one would
            /// leave it empty.
            /// </summary>
            public string? json;
            public string? signature;
            public string[]? skuDetails;

            [SerialiseIgnore] public Purchase? JsonObject { get; private set; }
            [SerialiseIgnore] public IReadOnlyList<Details> SkuDetailsObjectList { get; private set; } = [];
            [SerialiseIgnore] public Details? SkuDetailsObject => SkuDetailsObjectList.Count > 0 ? SkuDetailsObjectList[0] : null;

            /// <summary>None when it lacks the purchase or the product.</summary>
            public static Payload? Decode(string text)
            {
                if (JsonDotNetHelper.DeserialiseObject<Payload>(text, typeHandling: JsonTypeHandling.Off) is not { json: { } purchase } payload)
                    return null;
                payload.JsonObject = JsonDotNetHelper.DeserialiseObject<Purchase>(purchase, typeHandling: JsonTypeHandling.Off);
                // Details that come out as null are dropped, so the first in the list is the first
                // readable one.
                payload.SkuDetailsObjectList =
                    [.. (payload.skuDetails ?? []).Select(one => JsonDotNetHelper.DeserialiseObject<Details>(one, typeHandling: JsonTypeHandling.Off)).OfType<Details>()];
                // Callers may use JsonObject without a null check, because a payload without it is
                // never handed out.
                return payload.JsonObject is null || payload.SkuDetailsObject is null ? null : payload;
            }

            public sealed class Purchase
            {
                public string? orderId;
                public string? packageName;
                public string? productId;
                public long purchaseTime;

                /// <summary>0 when the money has arrived.</summary>
                public long purchaseState;
                public string? purchaseToken;
                public bool acknowledged;
            }

            public sealed class Details
            {
                public string? productId;
                public string? type;
                public string? title;
                public string? name;
                public string? description;
                public string? price;
                public long priceAmountMicros;
                public string? priceCurrencyCode;
                public string? skuDetailsToken;
            }
        }
    }
}
