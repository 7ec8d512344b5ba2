using System.Collections;
using Engine;

namespace Game;

/// <summary>On to the next building: the picture leaves and returns, and the rows follow one by one.</summary>
public partial class BuildingMenu
{
    private const float StepSeconds = .15f, CascadeSeconds = .05f;

    private readonly List<(BoxTransform Box, Tween Tween)> moves = [];
    private Routine? swipe;

    public void ScrollLeft() => ScrollTo(GameManager.GetPreviousBuilding(building!), 1);
    public void ScrollRight() => ScrollTo(GameManager.GetNextBuilding(building!), -1);

    private void ScrollTo(Building next, int direction)
    {
        // A quick finger is not kept waiting: what still moves is put in place.
        FinishSwipe();
        building = next;
        UpdateInfoPanel();
        BuildingIsShown?.Invoke(next);
        swipe = Run(Swipe(direction * Host.Drawing.ScreenSize.X));
    }

    private IEnumerator Swipe(float way)
    {
        Move((BoxTransform)infoPanelAnimator!.Transform, way);
        for (var i = 0; i < upgradeCells.Count; i++)
        {
            upgradeCells[i].id = AreaName;
            Move((BoxTransform)upgradeCells[i].Transform, way);
            yield return (double)CascadeSeconds;
            UpdateCell(upgradeCells[i], i, false);
        }
    }

    private void Move(BoxTransform box, float way)
    {
        var home = box.AnchoredPosition;
        var there = Tween.AnchoredPosition(box, home + new System.Numerics.Vector2(way, 0), StepSeconds);
        moves.Add((box, there));
        there.Then(() =>
        {
            box.AnchoredPosition = home - new System.Numerics.Vector2(way, 0);
            moves.Add((box, Tween.AnchoredPosition(box, home, StepSeconds)));
        });
        homes[box] = home;
    }

    private readonly Dictionary<BoxTransform, System.Numerics.Vector2> homes = [];

    private void FinishSwipe()
    {
        swipe?.Stop();
        foreach (var (_, tween) in moves)
            tween.Cancel();
        moves.Clear();
        foreach (var (box, home) in homes)
        {
            if (box.Live is { } place)
                place.AnchoredPosition = home;
        }
        homes.Clear();
        if (building.Live is null)
            return;
        foreach (var cell in upgradeCells)
            cell.id = AreaName;
    }
}
