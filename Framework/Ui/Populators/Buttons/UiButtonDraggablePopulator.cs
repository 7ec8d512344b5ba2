using Engine;

namespace Halvik.Ui;

/// <summary>Also tells its node of drags, once a frame.</summary>
public class UiButtonDraggablePopulator : UiButtonPopulator, IPointerDrag
{
    private Pointer? dragData;

    public void OnBeginDrag(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer) => dragData = pointer;

    public void OnEndDrag(Pointer pointer)
    {
    }

    public override void Refresh()
    {
        base.Refresh();
        if (dragData is { } data && button!.IsInteractable && buttonData.Live is UiDataStorageNodeDraggableButton draggable)
            draggable.OnDrag(data);
        dragData = null;
    }

    protected override void OnEnabled()
    {
        // A drag that came as it was switched off is over by now.
        dragData = null;
        base.OnEnabled();
    }
}
