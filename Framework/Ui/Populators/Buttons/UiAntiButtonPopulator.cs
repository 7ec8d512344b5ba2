/*
 * Forwards an anti-button's down and up events straight to its node. Setup connects the two and
 * Shutdown parts them; as everything runs through events, Refresh has nothing to do.
 */
using Engine;

namespace Halvik.Ui;

public class UiAntiButtonPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeAntiButton? antiButtonData;
    [Needed] public AntiButton? antiButton;

    public override UiDataStorageNode? Node => antiButtonData;

    public override void Register(UiDataStorageNode node) => antiButtonData = (UiDataStorageNodeAntiButton)node;

    protected override bool Setup()
    {
        if (antiButtonData == null || antiButton == null)
            return false;
        antiButton.onPressedDown += antiButtonData.OnPressedDown;
        antiButton.onPressedUp += antiButtonData.OnPressedUp;
        return true;
    }

    protected override void Shutdown()
    {
        // The widget may be gone before this populator shuts down, and then there is nothing left
        // to detach from.
        if (antiButton.Live is not { } widget)
            return;
        widget.onPressedDown -= antiButtonData!.OnPressedDown;
        widget.onPressedUp -= antiButtonData.OnPressedUp;
    }

    public override void Refresh()
    {
    }
}
