/*
 * Holds the nodes through which the pictures page and its tree meet. PicturesTree binds them to
 * controls and populators, and PicturesPage writes values and listens to buttons. The fields are
 * readonly, so both sides keep the same node objects.
 */
using Halvik.Ui;

namespace Content.Panels;

public class PicturesNodes : UiDataStorageNodePanel
{
    public readonly UiDataStorageNodeImageSequence drummer = new(), byHand = new();
    public readonly UiDataStorageNodeSlider tempo = new();
    public readonly UiDataStorageNodeButton previous = new(), next = new(), toFront = new();
    /// <summary>
    /// Shared by all flags of the row, so a colour is written once and not flag by flag.
    /// </summary>
    public readonly UiDataStorageNodeImage red = new(), gold = new(), blue = new();

    public readonly ParcelSelector parcel = new();
    public readonly UiDataStorageNodeText packed = new(), sent = new(), here = new();
    public readonly UiDataStorageNodeText packedNote = new(), sentNote = new(), hereNote = new();
    public readonly UiDataStorageNodeProgress way = new();
    public readonly UiDataStorageNodeButton sendOn = new();

    public readonly UiDataStorageNodeVideoPlayer film = new();
    /// <summary>
    /// True while the film button is on offer: before the first play, at the end and after an
    /// error.
    /// </summary>
    public readonly UiDataStorageNodeEnable waits = new();
    public readonly UiDataStorageNodeButton play = new();
    public readonly UiDataStorageNodeText playWord = new();

    public readonly UiDataStorageNodeRawImage tank = new(), medal = new();
    public readonly UiDataStorageNodeSlider turn = new();
    public readonly UiDataStorageNodeButton repaint = new(), renumber = new(), swap = new();
    public readonly UiDataStorageNodeMesh paint = new() { Colours = [new() { id = "_Color" }] };
    public readonly UiDataStorageNodeNumberText number = new();
    public readonly UiDataStorageNodeText numberPlate = new();
    public readonly UiDataStorageNodeSortingGroup redPennant = new(), goldPennant = new();

    public readonly UiDataStorageNodeToggle notch = new();
    public readonly UiDataStorageNodeButton turnPhone = new();
}

/// <summary>
/// The order counts: the page steps through the numbers 0, 1, 2 and takes half of each as progress,
/// so a new state needs changes there.
/// </summary>
public enum ParcelState
{
    Packed,
    Sent,
    Here,
}

public class ParcelSelector : UiDataStorageNodeSelectorEnumeration<ParcelState>;
