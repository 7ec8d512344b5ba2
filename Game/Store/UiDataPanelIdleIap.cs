using Engine;
using Halvik.Ui;
using Toggle = Halvik.Ui.UiDataStorageNodeSelectorToggle;

namespace Template;

/// <summary>The store: a carousel of special offers, a shelf with one card for each pack, and a dialog that may also stand alone.</summary>
public class UiDataPanelIdleIap : UiDataStorageNodePanel
{
    public UiDataStorageNodeCanvas rootCanvas = new();
    public UiDataStorageNodeButton closeButton = new();

    // Everything that is drawn hangs on it, so that a closed store leaves nothing behind.
    public UiDataStorageNodeSelectorIdleIapPanelMode modeSelector = new();
    public UiDataStorageNodeButton dialogButton = new(), dialogCloseButton = new();
    public UiDataStorageNodeText dialogTitle = new(), dialogBody = new(), dialogButtonText = new();

    // The carousel.
    public Toggle specialIapsSelector = Off();
    public UiDataStorageNodeScrollViewPageSnap specialIapSnap = new();
    public UiDataStorageNodeScrollViewPagePriority doubleMoneyPriority = new(), customisationPriority = new(), noAdsPriority = new(), managerPriority = new(), specialOfferPriority = new();

    public Toggle specialOfferSelector = Off();
    public UiDataStorageNodeTimer specialOfferTimer = new();
    public UiDataStorageNodeIapText specialOfferPrice = new(), specialOfferTitle = new() { type = UiDataStorageNodeIapText.Type.Title };
    public UiDataStorageNodeButton specialOfferButton = new();
    public UiDataStorageNodeNumberText specialOfferHardText = new() { emptyWhenZero = true, displayShortText = true }, specialOfferSoftText = new() { emptyWhenZero = true, displayShortText = true };
    public UiDataStorageNodePrefab specialOfferArt = new();

    public UiDataStorageNodeIapText noAdsPrice = new(), managerPrice = new(), drillSergeantCost = new(), customisationCost = new(), mmaCost = new();
    public UiDataStorageNodeButton noAdsButton = new(), managerButton = new(), drillSergeantButton = new(), customisationButton = new(), mmaButton = new();
    public Toggle noAdsSelector = Off(), managerSelector = Off(), drillSergeantSelector = Off(), customisationSelector = Off(), mmaSelector = Off();

    /// <summary>Room for a strip of adverts.</summary>
    public UiDataStorageNodeEnable bannerEnable = new();

    /// <summary>In the order of the design data, one for each of its rows.</summary>
    public Iap[] iapList = [];
    public DialogText retryText = new(), failedText = new(), managerFailedText = new();

    /// <summary>What one pack holds, how it is praised, and what it costs.</summary>
    public class Iap : IRecord
    {
        public UiDataStorageNodeButton button = new();
        public UiDataStorageNodeImage image = new(), bannerBackground = new(), bannerForeground = new();
        public UiDataStorageNodeEnable bannerEnable = new();
        public UiDataStorageNodeText bannerText = new();
        public UiDataStorageNodeIapText priceText = new();
        public UiDataStorageNodeNumberText valueText = new();
    }

    /// <summary>What the dialog says, as keys of texts.</summary>
    public class DialogText : IRecord
    {
        public string title = "", body = "", button = "";

        public void Apply(UiDataPanelIdleIap panelData)
        {
            panelData.dialogTitle.text.Value = new(title);
            panelData.dialogBody.text.Value = new(body);
            panelData.dialogButtonText.text.Value = new(button);
        }
    }

    private static Toggle Off() => new() { state = Toggle.State.Off };
}

/// <summary>The card of the season's gold pass.</summary>
public class UiDataPanelIapSeasonPass : UiDataStorageNodePanel
{
    public Toggle selector = new() { state = Toggle.State.Off };
    public UiDataStorageNodeIapText price = new();
    public UiDataStorageNodeButton buyButton = new();
    public UiDataStorageNodeImage mainImage = new();

    /// <summary>A picture for each kind of season.</summary>
    public Image[] imageSprites = [];

    public class Image : IRecord
    {
        public SeasonPassEventType eventType;

        /// <summary>Where it lies. It is taken when it is first shown.</summary>
        public string path = "";

        public Sprite? sprite => Host.Resources.Get<Sprite>(path);
    }
}
