/*
 * Holds the values and buttons through which AreaPage and AreaPanel meet: the page writes them and
 * listens to them, the panel binds them to what is seen. AreaNodes belongs to the whole page,
 * AreaRowNodes to one row of its list.
 */
using Halvik.Ui;

namespace Content.Panels;

public class AreaNodes : MenuNodes
{
    /// <summary>
    /// The order is created here because AreaPage sorts it without a null check.
    /// </summary>
    public readonly UiList<AreaRowNodes> areas = new() { order = new() };
    public readonly UiDataStorageNodeProgress progress = new();
    public readonly UiDataStorageNodeRawText built = new();

    /// <summary>They change the list: one more on top, the top one away, finished ones hidden, dearest first.</summary>
    public readonly UiDataStorageNodeButton add = new(), remove = new(), hide = new(), sort = new();
}

public class AreaRowNodes : UiRow
{
    public UiDataStorageNodeImage card = new(), tile = new(), icon = new();
    public UiDataStorageNodeText title = new(), state = new();
    public UiDataStorageNodeEnable isBuilt = new(), isLocked = new(), isForSale = new(), isBeingBuilt = new();
    public UiDataStorageNodeNumberText cost = new() { displayShortText = true }, gems = new();
    public UiDataStorageNodeTimer time = new() { unitLimit = 2 };
    /// <summary>
    /// Silent, since AreaPage plays a sound for the outcome itself: bought, refused or built.
    /// </summary>
    public UiDataStorageNodeButton buy = new() { pressedSound = UiSoundManager.ButtonSound.None }, hurry = new() { pressedSound = UiSoundManager.ButtonSound.None };
}
