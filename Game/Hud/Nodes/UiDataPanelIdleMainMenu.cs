/*
 * Holds the nodes through which game code and the main screen exchange values: code sets texts,
 * selectors and progress here, and listens to the buttons. Field initialisers create the nodes,
 * then the constructor joins some of them into the cells of four lists. The pages for offline
 * earnings show how it is used: they fill the reward nodes, bind the buttons for as long as a page
 * stays open, and use the same nodes again for the second page. Pictures are looked up through the
 * methods at the end, by upgrade, name or index.
 */
using Engine;
using Halvik.Ui;
using Toggle = Halvik.Ui.UiDataStorageNodeSelectorToggle;

namespace Template;

/// <summary>Everything that the game shows on its main screen and in the popups over it, and hears from there.</summary>
public partial class UiDataPanelIdleMainMenu : UiDataStorageNodePanel
{
    // What the player owns.
    public UiDataStorageNodeNumberCountText currencyText = new();
    public UiDataStorageNodeStringValue currencyPrefixString = new();
    public UiDataStorageNodeNumberCountText hardCurrencyText = new();
    /// <summary>
    /// The first toggle keeps the default state of its class, the second is explicitly off from the
    /// start. Which of the two forms a field uses decides what shows until the game sets it.
    /// </summary>
    public Toggle selectorUIButtons = new(), bannerSelector = Off();
    public UiDataStorageNodeNumberCountText trophyText = new();
    public UiDataStorageNodeEnable campaignNoAdvertsEnable = new();
    public UiDataStorageNodeSelectorIdleMenu topRightSelector = new();
    public UiDataStorageNodeButton settingsButton = new();
    [WaitedFor] public UiDataStorageNodeSelectorIdleMenuState menuStateSelector = new();
    public UiDataStorageNodeButton closeMenuButton = new();

    // Rewards on their way to a counter.
    public UiDataStorageNodeList earnSoftCurrencyUiList = new(), earnHardCurrencyUiList = new();
    public UiDataStorageNodeTransform earnSoftCurrencyUiTransform = new() { screenPositionWeight = 0 };
    public UiDataStorageNodeEnable earnSoftCurrencyEnable = new();
    public UiDataStorageNodeTransform earnHardCurrencyUiTransform = new() { screenPositionWeight = 0 };
    public UiDataStorageNodeEnable earnHardCurrencyEnable = new();
    public UiDataStorageNodeBounce currencyBounce = new(), hardCurrencyBounce = new();
    public UiDataStorageNodePrefab softCurrencyEarnEffectPrefab = new();

    // Settings.
    public UiDataStorageNodeSelectorIdleSettings settingSelector = new();
    public UiDataStorageNodeSelectorIdleSocialMediaSettings socialMediaSelector = new();
    public UiDataStorageNodeButton soundButton = new(), hapticButton = new(), notificationsButton = new();
    public UiDataStorageNodeText reviewGdprText = new();
    public UiDataStorageNodeButton gdprButton = new();
    public UiDataStorageNodeRawText gdprButtonText = new();
    public UiDataStorageNodeButton supportButton = new(), discordButton = new();

    // Lasting features.
    public UiDataStorageNodeEnable managerButtonEnable = new();
    /// <summary>
    /// Three features with two buttons each, the second for buying. These are separate nodes from
    /// managerMenuButton and purchaseManagerButton below, so a listener on one hears nothing from
    /// the others.
    /// </summary>
    public UiDataStorageNodeButton noadvertsButton = new(), noadvertsBuyButton = new(), managerButton = new(), managerBuyButton = new(), doubleMoneyButton = new(), doubleMoneyBuyButton = new();
    public UiDataStorageNodeButton languageButton = new(), reviewButton = new();
    public Toggle soundEnabledSelector = new(), hapticEnabledSelector = new(), showNotificationsSelector = Off(), notificationsEnabledSelector = new();
    public UiDataStorageNodeSelectorDevice deviceSelector = new();
    public Toggle achievementsMenuActiveSelector = Off(), doubleMoneyMenuActiveSelector = new(), noAdvertsMenuActiveSelector = new(), uAButtonsActiveSelector = new(), achievementsUnclaimedSelector = Off();
    public UiDataStorageNodeText achievementsUnclaimedText = new();

    // The pay for time away, and the manager who makes it last longer.
    public UiDataStorageNodeNumberText offlineMultiplierText = new();
    /// <summary>
    /// Opens the manager's page from the offline page. It is bound there only if the game has a
    /// manager available.
    /// </summary>
    public UiDataStorageNodeButton offlinePrefabButton = new();
    public Toggle managerSelector = Off();
    /// <summary>
    /// Set each time the first offline page opens. Availability is checked first: without an
    /// available manager it is Normal, even if HasManager is true. Otherwise it is Manager for a
    /// player who has him and ManagerAdvert for one who hasn't.
    /// </summary>
    public UiDataStorageNodeSelectorIdleOfflineState offlineSelector = new();
    public UiDataStorageNodeButton managerMenuButton = new();
    public UiDataStorageNodeRawText managerCost = new(), noadvertsCost = new(), doubleMoneyCost = new();
    public UiDataStorageNodeButton purchaseManagerButton = new();
    public UiDataStorageNodeNumberText managerManagedOfflineReward = new(), managerMaximumOfflineReward = new(), managerMaximumManagedOfflineReward = new();
    public UiDataStorageNodeProgress managerEarningsProgress = new();
    /// <summary>
    /// The offline page writes its duration into timeOfflineText and the real duration into
    /// realTimeOfflineText, both shortened by TimeText to one unit, rounded down. So 5400 seconds
    /// show as 1 hour, while 3630 seconds still show as 60 minutes.
    /// </summary>
    public UiDataStorageNodeText managerBodyText = new(), timeOfflineText = new(), realTimeOfflineText = new();
    /// <summary>
    /// On only if the real time away is more than 7200 seconds and the player has no manager;
    /// exactly 7200 leaves it off.
    /// </summary>
    public Toggle managerOver2HoursSelector = Off();
    /// <summary>
    /// Put back to 0 whenever the first offline page opens, before the campaign's values are
    /// updated, so it doesn't start from what the last visit left.
    /// </summary>
    public UiDataStorageNodeProgress offlineHoursProgress = new();
    public UiDataStorageNodeRawText offlineHoursText = new();

    // Ways to the game's menus.
    public Toggle worldMapButtonActiveSelector = Off(), prestigeButtonActiveSelector = Off(), customizationButtonActiveSelector = Off();
    public UiDataStorageNodeSelectorIndex worldSelector = new(), nextWorldSelector = new();
    public UiDataStorageNodeNumberText nextWorldLevel = new();
    public UiDataStorageNodeText nextWorldName = new();
    public UiDataStorageNodeButton dailyRVButton = new(), genericMenu1Button = new(), genericMenu2Button = new(), softCurrencyStoreButton = new(), hardCurrencyStoreButton = new();
    public UiDataStorageNodeButton modifierMenuButton = new(), achievementsMenuButton = new(), worldMapMenuButton = new(), prestigeMenuButton = new(), customizationMenuButton = new();

    // Offers.
    public Toggle specialOfferSelectorToggle = Off();
    public UiDataStorageNodePrefab specialOfferPrefab = new();
    public UiDataStorageNodeButton specialOfferButton = new();
    public UiDataStorageNodeIapText specialOfferTitle = new() { type = UiDataStorageNodeIapText.Type.Title };
    public UiDataStorageNodeRawText specialOfferCostText = new();
    public UiDataStorageNodeButton specialOfferBuyButton = new();
    public UiDataStorageNodeTimer specialOfferTimer = new();
    /// <summary>
    /// Both stay empty at zero, so an offer with only one of the two currencies shows no 0 for the
    /// other.
    /// </summary>
    public UiDataStorageNodeNumberText specialOfferHardText = new() { emptyWhenZero = true, displayShortText = true }, specialOfferSoftText = new() { emptyWhenZero = true, displayShortText = true };
    public UiDataStorageNodeList nonConsumableButtonsList = new();
    public UiDataStorageNodeCell nonConsumableButtonCell = new();
    public UiDataStorageNodeButton nonConsumableCellButton = new();
    public UiDataStorageNodeImage nonConsumableCellImage = new();
    public UiDataStorageNodePrefab nonConsumablePopUpPrefab = new();
    /// <summary>
    /// Title, cost and buy button of the popup are outside the list's cell. There is one set of
    /// them for whichever offer is open, so they must be filled anew for each.
    /// </summary>
    public UiDataStorageNodeText nonConsumableTitleText = new();
    public UiDataStorageNodeRawText nonConsumableCostText = new();
    public UiDataStorageNodeButton nonConsumableBuyButton = new();
    public Toggle topBarStyleToggle = Off();

    // Videos that lengthen the paid time.
    public UiDataStorageNodeButton campaignButton = new();
    public UiDataStorageNodeCount campaignTimeCount = new();
    public UiDataStorageNodeEnable campaignBonusEnable = new(), campaignAdvertEnable = new();

    public Toggle piggyBankButtonToggle = Off();
    public UiDataStorageNodeEnable piggyBankButtonEnable = new();
    public UiDataStorageNodeButton piggyBankButton = new(), piggyBankButtonPurchase = new();
    public UiDataStorageNodeNumberText piggyMin = new(), piggyMax = new();
    public UiDataStorageNodeRawText piggyPrice = new(), piggyValue = new();
    public UiDataStorageNodeEnable piggyFull = new();
    public UiDataStorageNodeText piggyDescription = new();
    public UiDataStorageNodeNumberText piggyCurrentAmount = new();
    public UiDataStorageNodeAnimator piggyFillAnimator = new();
    public UiDataStorageNodeEnable piggyBadgeEnable = new();
    public UiDataStorageNodeRawText piggyBadgeText = new();
    public UiDataStorageNodeParticlePrefab piggyBuyParticles = new();

    // Popups that any part of the game may use.
    public UiDataStorageNodeText popupTitle = new();
    public UiDataStorageNodePrefab popupPrefab = new();
    public UiDataStorageNodeAnimator changelogAnimator = new();
    public UiDataStorageNodeButton changelogButton = new();
    public UiDataStorageNodeIdleVersionText versionText = new();
    public UiDataStorageNodeList languageList = new();
    public UiDataStorageNodeCell languageCell = new();
    public UiDataStorageNodeRawText languageCellText = new();
    public UiDataStorageNodeButton languageCellButton = new();
    public UiDataStorageNodeRawText saveGameName = new();
    public UiDataStorageNodeButton saveGameLoadButton = new(), saveGameOverwriteButton = new();
    public UiDataStorageNodeNumberText prestigeBoost = new(), prestigeStartCurrency = new();
    public UiDataStorageNodeEnable prestigeBadgeEnable = new();

    // Raids.
    public UiDataStorageNodeButton recruitSpecOpsButton = new(), beginDefensiveRaidButton = new();
    public UiDataStorageNodeText attackingEnemyNameText = new(), attackingEnemyTrophyCount = new(), attackingEnemyTrophyCountRed = new(), playerTrophyCount = new();
    public UiDataStorageNodeTimer shieldedPlayerTimer = new();

    /// <summary>
    /// Shared by both offline pages. The first sets the number to 0 and then gives it a target; the
    /// second only gives a new target, so the number goes on from the first amount. The multiplier
    /// button is bound on the first page only, the collect button on both.
    /// </summary>
    public Menu offlineReward = new();
    public UpgradeSprites upgradeSprites = new();
    /// <summary>
    /// Searched by spriteName, so the order matters only between entries of the same name.
    /// </summary>
    public UiDataStorageNodeNamedSpriteValue[] ornamentSpriteList = [];
    /// <summary>
    /// Here the position is the key: entry 0 belongs to world or zone 0. Moving or removing an
    /// entry gives all later ones another picture.
    /// </summary>
    public UiDataStorageNodeSpriteValue[] worldSpriteList = [], zoneSpriteList = [];
    public BattleMenu battleMenu = new();

    /// <summary>
    /// Runs after the field initialisers, so the nodes joined here exist already. The cells keep
    /// references to the very objects in the fields: assigning a new node to such a field later
    /// would leave the old one in its cell. A node that belongs in a cell has to be added to the
    /// components here as well as declared above.
    /// </summary>
    public UiDataPanelIdleMainMenu()
    {
        earnSoftCurrencyUiList.element = new UiDataStorageNodeCell { components = [earnSoftCurrencyUiTransform, earnSoftCurrencyEnable] };
        earnHardCurrencyUiList.element = new UiDataStorageNodeCell { components = [earnHardCurrencyUiTransform, earnHardCurrencyEnable] };
        languageCell.components = [languageCellText, languageCellButton];
        languageList.element = languageCell;
        nonConsumableButtonCell.components = [nonConsumableCellButton, nonConsumableCellImage];
        nonConsumableButtonsList.element = nonConsumableButtonCell;
    }

    /// <summary>A popup that pays something out, perhaps more for a video.</summary>
    public class Menu : IRecord
    {
        public UiDataStorageNodeButton collectButton = new(), multiplierButton = new();
        public UiDataStorageNodeNumberText rewardText = new();
        public UiDataStorageNodeParticlePrefab collectEffect = new();
        /// <summary>
        /// Handed over together with the effect when the player collects. The page closes and the
        /// claim is reported only in the callback of that call, after the reward's stay has ended.
        /// </summary>
        public UiDataStorageNodeFloatValue collectEffectDelay = new();
    }

    /// <summary>A picture for each kind of upgrade.</summary>
    public class UpgradeSprites : IRecord
    {
        /// <summary>
        /// Product has a single picture; input, processing, output and delivery have one for the
        /// rate and two for capacities.
        /// </summary>
        public UiDataStorageNodeSpriteValue inputRateSprite = new(), inputCapacity1Sprite = new(), inputCapacity2Sprite = new(), productSprite = new();
        public UiDataStorageNodeSpriteValue processingRateSprite = new(), processingCapacity1Sprite = new(), processingCapacity2Sprite = new();
        public UiDataStorageNodeSpriteValue outputRateSprite = new(), outputCapacity1Sprite = new(), outputCapacity2Sprite = new();
        public UiDataStorageNodeSpriteValue deliveryRateSprite = new(), deliveryCapacity1Sprite = new(), deliveryCapacity2Sprite = new();
    }

    /// <summary>
    /// Gives the node, not the picture in it. OutputCapacity2, for example, leads to
    /// upgradeSprites.outputCapacity2Sprite. A value without a line here throws instead of showing
    /// a wrong picture, so a new kind of upgrade needs both a field in UpgradeSprites and a line
    /// here.
    /// </summary>
    public UiDataStorageNodeSpriteValue GetUpgradeSprite(IdleUpgrade upgrade) => upgrade switch
    {
        IdleUpgrade.InputRate => upgradeSprites.inputRateSprite,
        IdleUpgrade.InputCapacity1 => upgradeSprites.inputCapacity1Sprite,
        IdleUpgrade.InputCapacity2 => upgradeSprites.inputCapacity2Sprite,
        IdleUpgrade.Product => upgradeSprites.productSprite,
        IdleUpgrade.ProcessingRate => upgradeSprites.processingRateSprite,
        IdleUpgrade.ProcessingCapacity1 => upgradeSprites.processingCapacity1Sprite,
        IdleUpgrade.ProcessingCapacity2 => upgradeSprites.processingCapacity2Sprite,
        IdleUpgrade.OutputRate => upgradeSprites.outputRateSprite,
        IdleUpgrade.OutputCapacity1 => upgradeSprites.outputCapacity1Sprite,
        IdleUpgrade.OutputCapacity2 => upgradeSprites.outputCapacity2Sprite,
        IdleUpgrade.DeliveryRate => upgradeSprites.deliveryRateSprite,
        IdleUpgrade.DeliveryCapacity1 => upgradeSprites.deliveryCapacity1Sprite,
        IdleUpgrade.DeliveryCapacity2 => upgradeSprites.deliveryCapacity2Sprite,
        _ => throw new NotImplementedException($"Upgrade type: {upgrade}: is not yet implemented"),
    };

    /// <summary>
    /// Gives the first entry whose name matches exactly, upper and lower case included, or null if
    /// there is none; callers must expect that. A second entry of the same name is never found.
    /// </summary>
    public UiDataStorageNodeNamedSpriteValue? GetOrnamentSprite(string id) => Array.Find(ornamentSpriteList, sprite => sprite.spriteName == id);
    /// <summary>
    /// Counts from 0, so 1 gives the second entry. A number below 0 or past the end throws, and so
    /// does 0 while the list is still empty.
    /// </summary>
    public UiDataStorageNodeSpriteValue GetWorldSprite(int world) => worldSpriteList[world];
    public UiDataStorageNodeSpriteValue GetZoneSprite(int zone) => zoneSpriteList[zone];

    /// <summary>
    /// Makes a new toggle at each call, so that no two fields share one state. It must be static,
    /// because field initialisers can't call instance methods.
    /// </summary>
    private static Toggle Off() => new() { state = Toggle.State.Off };
}
