/*
 * Fills the panel's debug page with one cell for each product id of the store and keeps the cells
 * up to date. BeginProductList lists the products now or when the store is initialised;
 * ListProducts makes the cells and subscribes to the store's events, which all end in Refresh.
 * EndProductList takes those subscriptions back, and may be called more than once.
 */
using System.Collections;
using System.Security.Cryptography;
using System.Text;
using Engine;
using Halvik.Ui;

namespace Template;

public partial class PurchaseManager
{
    /// <summary>Lists everything the store sells, with what is known about it, for whoever looks for a fault.</summary>
    public sealed partial class Panel
    {
        private const float HighlightSeconds = 30;

        /// <summary>
        /// Cells by full product id. Refresh ignores an id that is not in here.
        /// </summary>
        private readonly Dictionary<string, Entry> entries = [];
        /// <summary>
        /// True while the listeners of ListProducts are attached. OnClose and OnShutdown can both
        /// end the list, and the second call stops at this.
        /// </summary>
        private bool listsProducts;

        public bool ShowDebug
        {
            set => nodes.debug.selector.CurrentBooleanState = value;
        }

        private sealed class Entry(UiDataStorageNodeCell cell)
        {
            public readonly UiDataStorageNodeCell Cell = cell;
            public Routine? Highlight;
        }

        private void BeginProductList()
        {
            if (IapManager.Initialised)
                ListProducts();
            else
                IapManager.OnInitialised += ListProducts;
        }

        private void ListProducts()
        {
            listsProducts = true;
            var debug = nodes.debug;
            debug.selector.stateCompleteAction += OnDebugShown;
            foreach (var iap in IapManager.ProductIdList)
            {
                // Stored before Refresh, which finds the cell through the dictionary.
                entries[iap] = new Entry((UiDataStorageNodeCell)Manager!.CloneListElement(this, debug.iapList, iap));
                Refresh(iap, null);
            }
            IapManager.OnCustomConsumablePurchased += OnPurchased;
            IapManager.OnCustomNonConsumablePurchased += OnPurchased;
            IapManager.OnBuiltInPurchased += OnPurchased;
            IapManager.AliasHasBeenAdded += OnAliasAdded;
            IapManager.AwaitingIapAction += OnAwaiting;
            debug.forceRefreshButton.pressedAction += RefreshAll;
        }

        private void EndProductList()
        {
            // The manager is asked first because IapManager is read through it, and it is null
            // until Setup has run.
            if (purchaseManager.Live is null || IapManager.Live is not { } store)
                return;
            // Also for a store that never got as far as initialising, where this is the only
            // listener to remove.
            store.OnInitialised -= ListProducts;
            if (!listsProducts)
                return;
            listsProducts = false;
            nodes.debug.selector.stateCompleteAction -= OnDebugShown;
            store.OnCustomConsumablePurchased -= OnPurchased;
            store.OnCustomNonConsumablePurchased -= OnPurchased;
            store.OnBuiltInPurchased -= OnPurchased;
            store.AliasHasBeenAdded -= OnAliasAdded;
            store.AwaitingIapAction -= OnAwaiting;
            nodes.debug.forceRefreshButton.pressedAction -= RefreshAll;
        }

        private void OnDebugShown(string state)
        {
            // Taken off before it is put on, so that a repeated report of On does not attach it
            // twice. Taking off a listener that is not there does nothing.
            nodes.debug.closeButton.pressedAction -= HideDebug;
            if (state == nameof(UiDataStorageNodeSelectorToggle.State.On))
                nodes.debug.closeButton.pressedAction += HideDebug;
        }

        private void HideDebug()
        {
            // Taken off at once, so a second press while the page is leaving has no effect.
            nodes.debug.closeButton.pressedAction -= HideDebug;
            ShowDebug = false;
        }

        private void OnPurchased(TemplateIapManager.Purchase purchase) => Refresh(purchase.Iap, true);
        /// <summary>
        /// The flag is not used: Refresh reads the current state with IsAwaiting, and the cell
        /// lights up for either change.
        /// </summary>
        private void OnAwaiting(string iap, bool awaiting) => Refresh(iap, true);
        private void OnAliasAdded(string iap) => Refresh(iap, null);

        private void RefreshAll()
        {
            // Refresh may change an entry but must not add or remove one, since the keys are being
            // walked here.
            foreach (var iap in entries.Keys)
                Refresh(iap, null);
        }

        /// <summary>
        /// Reads the product's state from the store afresh and writes it into its cell. For
        /// highlight, true lights the cell and starts its timer anew, false puts it out, and null
        /// leaves light and timer alone.
        /// </summary>
        private void Refresh(string iap, bool? highlight)
        {
            if (!entries.TryGetValue(iap, out var entry))
                return;
            var debug = nodes.debug;
            // Shows the id without the device's identifier: with "-x7" as identifier, "gold-x7"
            // reads "gold". The length is checked because Replace throws on an empty search text.
            Write(debug.iapId, Host.Device.Identifier.Length > 0 ? iap.Replace(Host.Device.Identifier, "") : iap);
            Write(debug.iapName, IapManager.LocalisedTitle(iap));
            Write(debug.iapCost, IapManager.LocalisedPrice(iap));
            Switch(debug.availableSelector, IapManager.ProductAvailable(iap));
            Switch(debug.hasReceiptSelector, IapManager.ProductHasReceipt(iap));
            Switch(debug.purchasedSelector, IapManager.HasPurchasedIap(iap));
            Switch(debug.awaitingSelector, IapManager.IsAwaiting(iap));
            // Shows the first 8 hex digits, which are 4 bytes, of the id's MD5 hash; an empty id
            // stays empty.
            Write(debug.transactionId, Digest(IapManager.ProductTransactionId(iap)));
            if (highlight is not { } lit)
                return;
            Switch(debug.highlightSelector, lit);
            // A timer still running from an earlier event would put out the new light too soon.
            entry.Highlight?.Stop();
            entry.Highlight = lit ? purchaseManager.Run(EndHighlight(iap)) : null;

            // The debug page's nodes serve as templates: FindNode gives this cell's counterpart,
            // which has to exist in the cloned element.
            void Write(UiDataStorageNodeRawText template, string text) => entry.Cell.FindNode(template)!.text.Value = text;
            void Switch(UiDataStorageNodeSelectorToggle template, bool on) => entry.Cell.FindNode(template)!.CurrentBooleanState = on;
        }

        private IEnumerator EndHighlight(string iap)
        {
            yield return HighlightSeconds;
            Refresh(iap, false);
        }

        /// <summary>Enough to tell two payments apart, and nothing that could be misused.</summary>
        private static string Digest(string transactionId) =>
            transactionId.Length == 0 ? "" : Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(transactionId)))[..8];
    }
}
