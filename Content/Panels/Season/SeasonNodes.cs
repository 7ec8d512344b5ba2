/*
 * Holds the state of the season's screen, shared by the page that writes it and the panel that
 * draws it. SeasonPage sets texts, colours and flags here and listens to the buttons, while
 * SeasonPanel binds the same nodes to shapes. The lists hand out one row of nodes for each tier or
 * order, and a tier's row holds two rewards with nodes of their own.
 */
using Halvik.Ui;

namespace Content.Panels;

public class SeasonNodes : MenuNodes
{
    public readonly UiDataStorageNodeSelectorIndex tab = new();
    public readonly UiDataStorageNodeButton rewardsTab = new(), dailyTab = new(), seasonTab = new();
    public readonly BadgeNodes rewardsBadge = new(), dailyBadge = new(), seasonBadge = new();

    public readonly UiDataStorageNodeTimer time = new() { unitLimit = 2 };
    public readonly UiDataStorageNodeText title = new(), tier = new();
    public readonly UiDataStorageNodeStringValue tierNumber = new() { identifier = "0" };
    public readonly UiDataStorageNodeRawText stars = new(), price = new();
    public readonly UiDataStorageNodeProgress progress = new();
    public readonly UiDataStorageNodeButton buyGold = new();

    public readonly UiList<TierNodes> tiers = new();
    public readonly UiList<OrderNodes> daily = new(), seasonal = new();

    /// <summary>
    /// The number goes into the tier's text as a substitution, so the page can set the text's key
    /// once and change just this value later.
    /// </summary>
    public SeasonNodes() => tier.substitutionList = [tierNumber];
}

/// <summary>A tier's free reward on the left and its gold one on the right.</summary>
public class TierNodes : UiRow
{
    public UiDataStorageNodeRawText number = new();
    public UiDataStorageNodeImage disc = new(), line = new();
    public RewardNodes free = new(), gold = new();
}

public class RewardNodes : UiRow
{
    public UiDataStorageNodeImage card = new(), art = new();
    public UiDataStorageNodeRawText amount = new();
    public UiDataStorageNodeEnable claimable = new(), claimed = new(), locked = new();
    /// <summary>
    /// Silent, because the page plays its own claim sound when this is pressed.
    /// </summary>
    public UiDataStorageNodeButton claim = new() { pressedSound = UiSoundManager.ButtonSound.None };
}

/// <summary>Something to do for stars.</summary>
public class OrderNodes : UiRow
{
    public UiDataStorageNodeText title = new(), task = new();
    public UiDataStorageNodeStringValue goal = new() { identifier = "0" };
    public UiDataStorageNodeImage art = new();
    public UiDataStorageNodeRawText done = new(), worth = new();
    public UiDataStorageNodeProgress progress = new();
    /// <summary>
    /// While an order is unfinished pending is on, and once it is done claimable is. After the
    /// claim both are off.
    /// </summary>
    public UiDataStorageNodeEnable claimable = new(), pending = new();
    public UiDataStorageNodeButton claim = new() { pressedSound = UiSoundManager.ButtonSound.None };

    public OrderNodes() => task.substitutionList = [goal];
}
