/*
 * Lays out the data nodes of the purchase panel in three groups: a dialog for one product, a popup
 * for short messages and a debug list of products. The groups are plain holders whose nodes and
 * defaults are set by field initialisers. Only two places do work: the popup looks up the text of
 * a message, and the debug group's constructor joins its row nodes into a list. A separate panel
 * class at the end carries the transform that purchase effects aim at.
 */
using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>The nodes of the purchase panel.</summary>
public class UiDataPanelPurchase : UiDataStorageNodePanel
{
    public Debug debug = new();
    public Dialog dialog = new();
    public Popup popup = new();

    /// <summary>Keeps clear of a strip of adverts.</summary>
    public UiDataStorageNodeSelectorToggle bannerSpacerSelector = new() { state = UiDataStorageNodeSelectorToggle.State.Off };

    public class Dialog : UiDataStorageNode
    {
        [WaitedFor] public UiDataStorageNodeSelectorPurchaseManagerDialogMode selector = new();
        public UiDataStorageNodeButton confirmButton = new();
        public UiDataStorageNodeButton closeButton = new();

        /// <summary>What is bought, as a little scene.</summary>
        public UiDataStorageNodePrefab prefab = new();
        public UiDataStorageNodeImage image = new();
        public UiDataStorageNodeText titleText = new();
        public UiDataStorageNodeText bodyText = new();
        public UiDataStorageNodeText buttonText = new();
        /// <summary>
        /// This node and the two after it are of one class and differ only in type, which picks the
        /// price, the title or the description of a product.
        /// </summary>
        public UiDataStorageNodeIapText iapCost = new() { type = UiDataStorageNodeIapText.Type.Price };
        public UiDataStorageNodeIapText iapTitle = new() { type = UiDataStorageNodeIapText.Type.Title };
        public UiDataStorageNodeIapText iapDescription = new() { type = UiDataStorageNodeIapText.Type.Description };
        public UiDataStorageNodeRawText rewardPrefix = new();
        /// <summary>
        /// An amount of 0 leaves this text empty. The flag is set on this node alone, so the prefix
        /// is not governed by it.
        /// </summary>
        public UiDataStorageNodeNumberText rewardAmount = new() { emptyWhenZero = true };
        public UiDataStorageNodePrefab effectPrefab = new();
    }

    public class Popup : UiDataStorageNode
    {
        public UiDataStorageNodeAnimate animate = new();
        public UiDataStorageNodeText message = new();
        public UiDataStorageNodeButton button = new();
        /// <summary>
        /// Starts empty, and until it is filled each lookup returns false with an empty text.
        /// </summary>
        public Message[] messageList = [];

        public class Message : IRecord
        {
            public PurchaseManager.PopupMessage popupMessage;
            public string text = "";
        }

        /// <summary>
        /// Searches the list from the front, so of two entries with the same key the first wins.
        /// Without a match the text is "" and the result false; an entry whose own text is "" still
        /// gives true, so test the result and not the text.
        /// </summary>
        public bool GetMessageText(PurchaseManager.PopupMessage popupMessage, out string text)
        {
            var found = Array.Find(messageList, one => one.popupMessage == popupMessage);
            text = found?.text ?? "";
            return found is not null;
        }
    }

    /// <summary>Everything that the store sells, for whoever looks for a fault.</summary>
    public class Debug : UiDataStorageNode
    {
        public UiDataStorageNodeButton closeButton = new();
        /// <summary>
        /// Set to Off here, whereas the selectors without an initialiser keep the default state of
        /// their class.
        /// </summary>
        public UiDataStorageNodeSelectorToggle selector = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
        public UiDataStorageNodeList iapList = new();
        public UiDataStorageNodeCell iapCell = new();
        public UiDataStorageNodeRawText iapId = new();
        public UiDataStorageNodeRawText iapName = new();
        public UiDataStorageNodeRawText iapCost = new();
        public UiDataStorageNodeSelectorToggle availableSelector = new();
        public UiDataStorageNodeSelectorToggle hasReceiptSelector = new();
        public UiDataStorageNodeSelectorToggle purchasedSelector = new();
        public UiDataStorageNodeSelectorToggle highlightSelector = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
        public UiDataStorageNodeSelectorToggle awaitingSelector = new();
        public UiDataStorageNodeRawText transactionId = new();
        public UiDataStorageNodeButton forceRefreshButton = new();

        /// <summary>
        /// The initialisers have already made the nodes when this runs. The cell is given the nodes
        /// of one product's row, then the list takes that cell as its element. A new node for the
        /// row must be added to this array as well as declared; the two buttons and the panel's own
        /// selector stay outside it.
        /// </summary>
        public Debug()
        {
            iapCell.components = [iapId, iapName, iapCost, availableSelector, hasReceiptSelector, purchasedSelector, highlightSelector, awaitingSelector, transactionId];
            iapList.element = iapCell;
        }
    }
}

public class UiDataStorageNodeSelectorPurchaseManagerDialogMode : UiDataStorageNodeSelectorEnumeration<PurchaseManager.DialogMode>;

/// <summary>Shared by all panels: counters on any of them are where purchases fly to.</summary>
public class UiDataPanelPurchaseEffects : UiDataStorageNodePanel
{
    public const string Storage = "data_ui_purchase_effects";

    public UiDataStorageNodeRectTransform effectTargetTransform = new();
}
