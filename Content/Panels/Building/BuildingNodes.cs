using Halvik.Ui;

namespace Content.Panels;

public class BuildingNodes : UiDataStorageNodePanel
{
    public readonly UiDataStorageNodeAnimate coinClock = new();
    public readonly UiDataStorageNodeNumberCountText coins;
    public readonly UiDataStorageNodeNumberText gems = new() { stringFormat = "#,0" };
    public readonly UiDataStorageNodeNumberText troops = new();

    /// <summary>The one value that colours the whole menu.</summary>
    public readonly UiDataStorageNodeColourValue theme = new();
    public readonly UiDataStorageNodeText title = new();
    public readonly UiDataStorageNodeImage emblem = new();

    public readonly UiDataStorageNodeRawText lastMilestone = new(), nextMilestone = new(), factor = new();
    public readonly UiDataStorageNodeProgress milestone = new();
    public readonly UiDataStorageNodeNumberText value = new() { displayShortText = true }, places = new(), queue = new();
    public readonly UiDataStorageNodeNumberText time = new() { valueRoundingOption = UiDataStorageNodeNumberText.ValueRoundingOption.None, stringFormat = "0.00" };

    public readonly UiDataStorageNodeButton previous = new(), next = new(), close = new() { pressedSound = UiSoundManager.ButtonSound.None };
    public readonly UiList<UpgradeRowNodes> upgrades = new();

    public BuildingNodes() => coins = new() { animateCountDataStorage = coinClock, linearDuration = .5f, displayShortText = true };
}

/// <summary>One thing to upgrade.</summary>
public class UpgradeRowNodes : UiRow
{
    public UiDataStorageNodeText title = new(), description = new();
    public UiDataStorageNodeRawText level = new(), condition = new();
    public UiDataStorageNodeNumberText cost = new() { displayShortText = true };
    public UiDataStorageNodeImage card = new(), icon = new(), tile = new(), currency = new();
    public UiDataStorageNodeEnable forSale = new(), locked = new(), maximal = new();
    public UiDataStorageNodeButton buy = new();
}
