using Engine;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Turns the table while somebody drags what stands on it. Drags up and down are for the page.</summary>
public sealed class DragTurns : Component, IPointerDrag
{
    private const float TurnsPerWidth = .6f;

    [Needed] public UiDataStorageNodeSlider turn = null!;

    private ScrollView? page;

    void IPointerDrag.OnBeginDrag(Pointer pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        page = Math.Abs(way.Y) > Math.Abs(way.X) ? Object.GetAbove<ScrollView>() : null;
        page.Live?.OnBeginDrag(pointer);
    }

    void IPointerDrag.OnDrag(Pointer pointer)
    {
        if (page.Live is { } scrolled)
        {
            scrolled.OnDrag(pointer);
            return;
        }
        var corners = ((BoxTransform)Transform).GetWorldCorners();
        // The front of the table follows the pointer.
        var place = turn.value.Value - pointer.Movement.X / (corners[2].X - corners[0].X) * TurnsPerWidth;
        turn.OnSliderChanged(place - MathF.Floor(place));
    }

    void IPointerDrag.OnEndDrag(Pointer pointer) => page.Live?.OnEndDrag(pointer);
}
