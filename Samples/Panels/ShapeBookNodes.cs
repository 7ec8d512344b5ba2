/*
 * Holds the state of the shape book: ShapeBookTree binds its shapes to these nodes, and
 * ShapeBookPage sets them and listens to them. A node may stand behind several shapes, so one
 * write can show in several places.
 */
using Halvik.Ui;
using Template;

namespace Content.Panels;

public class ShapeBookNodes : UiDataStorageNodePanel
{
    public readonly UiDataStorageNodeColourValue theme = new();
    public readonly UiDataStorageNodeButton coinCost = new(), gemCost = new(), video = new(), go = new(), attack = new();
    public readonly UiDataStorageNodeNumberText presses = new() { stringFormat = "#,0" }, trophies = new();
    public readonly UiDataStorageNodeTimer time = new();
    /// <summary>
    /// Two bars and the ring share this node. The page leaves it alone; the tree passes all the
    /// nodes to FillsBars.
    /// </summary>
    public readonly UiDataStorageNodeProgress part = new();
    public readonly UiDataStorageNodeRawText share = new();
    /// <summary>
    /// Each shows twice in the tree: in the row of badges and on one of the tabs.
    /// </summary>
    public readonly BadgeNodes one = new(), three = new(), twelve = new();
    public readonly UiDataStorageNodeToggle first = new(), second = new();
    public readonly UiDataStorageNodeSlider slider = new();
    public readonly UiDataStorageNodeSelectorIndex tab = new();
    public readonly UiDataStorageNodeButton tabOne = new(), tabTwo = new(), tabThree = new();
    public readonly UiDataStorageNodeButton previous = new(), next = new(), fewer = new(), more = new();
    public readonly UiDataStorageNodeNumberText number = new();
    /// <summary>
    /// The page adds one row per colour; the tree lays out only the template.
    /// </summary>
    public readonly UiList<ThemeNodes> themes = new();

    /// <summary>An offer drifts over the page after a press on the video's button, until it is taken.</summary>
    public readonly UiDataStorageNodeSelectorToggle offer = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
    public readonly UiDataStorageNodeIdleRandomRewardAdvert bubble = new();
    public readonly UiDataStorageNodeButton takeOffer = new();
}

/// <summary>A theme colour. Pressing it paints the whole page.</summary>
public class ThemeNodes : UiRow
{
    public UiDataStorageNodeImage plate = new();
    public UiDataStorageNodeRawText code = new();
    public UiDataStorageNodeButton choose = new();
}
