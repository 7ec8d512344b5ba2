/*
 * Holds what a building's menu shows and the buttons it hears: BuildingPanel ties widgets to these
 * nodes, and BuildingPage writes new values into them when the building or a level changes.
 */
using Halvik.Ui;

namespace Content.Panels;

public class BuildingNodes : MenuNodes
{
    /// <summary>The one value that colours the whole menu.</summary>
    public readonly UiDataStorageNodeColourValue theme = new();
    public readonly UiDataStorageNodeText title = new();
    public readonly UiDataStorageNodeImage emblem = new();

    public readonly UiDataStorageNodeText lastMilestone = new(), nextMilestone = new();
    public readonly UiDataStorageNodeRawText factor = new();
    public readonly UiDataStorageNodeProgress milestone = new();

    public readonly UiDataStorageNodeNumberText value = new() { displayShortText = true }, places = new(), queue = new();
    public readonly UiDataStorageNodeText time = new();

    /// <summary>"5 at once", where there is room to say it.</summary>
    public readonly UiDataStorageNodeText placesInWords = new(), queueInWords = new();

    public readonly UiDataStorageNodeButton previous = new(), next = new();
    public readonly UiList<UpgradeRowNodes> upgrades = new();
}

/// <summary>One thing to upgrade.</summary>
public class UpgradeRowNodes : UiRow
{
    public UiDataStorageNodeText title = new(), description = new(), level = new(), condition = new();
    public UiDataStorageNodeNumberText cost = new() { displayShortText = true };
    public UiDataStorageNodeImage card = new(), icon = new(), tile = new(), currency = new();
    /// <summary>
    /// The page turns on exactly one of these three, because their boxes share one place in the
    /// row; locked wins over maximal.
    /// </summary>
    public UiDataStorageNodeEnable forSale = new(), locked = new(), maximal = new();
    /// <summary>
    /// The page gives this no pressedAction. It only switches pressEnabled here, and buying runs
    /// through the purchase node.
    /// </summary>
    public UiDataStorageNodeButton buy = new() { pressedSound = UiSoundManager.ButtonSound.None };
    public PurchaseNode purchase = new();
}
