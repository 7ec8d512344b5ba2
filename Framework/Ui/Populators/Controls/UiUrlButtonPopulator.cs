/*
 * Shows the node's formatted text on a button and hands clicks to the node, which decides what
 * they lead to.
 */
using Engine;

namespace Halvik.Ui;

public class UiUrlButtonPopulator : UiInteractablePopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeUrlButton? buttonData;
    [Needed] public HalvikTextMeshPro? text;

    public override UiDataStorageNode? Node => buttonData;
    protected override UiDataStorageNodeInteractable? InteractableData => buttonData;

    public override void Register(UiDataStorageNode node) => buttonData = (UiDataStorageNodeUrlButton)node;

    public override void Refresh()
    {
        base.Refresh();
        text!.text = buttonData!.FormattedText;
    }

    /// <summary>
    /// Without a text the base setup isn't even tried, since Refresh needs the text.
    /// </summary>
    protected override bool Setup() => text != null && base.Setup();

    protected override void Feedback()
    {
        if (AcquireClick() is { } click)
            buttonData!.OnPressed(click);
    }
}
