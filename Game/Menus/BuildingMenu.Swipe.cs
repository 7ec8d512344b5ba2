/*
 * Moves the menu to a neighbouring building with a swipe. ScrollTo first finishes a swipe that
 * still runs, then changes the building and its head, and starts a routine that sends the picture
 * and the rows across the screen in turn. Homes holds the resting place of each box on its way, so
 * that FinishSwipe can put it back.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>On to the next building: the picture leaves and returns, and the rows follow one by one.</summary>
public partial class BuildingMenu
{
    private const float StepSeconds = .15f, PictureLeadsSeconds = .1f, CascadeSeconds = .05f;

    private readonly List<Tween> moves = [];
    private readonly Dictionary<BoxTransform, Vector2> homes = [];
    private Routine? swipe;

    public void ScrollLeft() => ScrollTo(GameManager.GetPreviousBuilding(building!), 1);
    public void ScrollRight() => ScrollTo(GameManager.GetNextBuilding(building!), -1);

    private void ScrollTo(Building next, int direction)
    {
        // A swipe that still runs is finished at once.
        FinishSwipe();
        building = next;
        UpdateInfoPanel();
        BuildingIsShown?.Invoke(next);
        swipe = Run(Swipe(direction * Host.Drawing.ScreenSize.X));
    }

    private IEnumerator Swipe(float way)
    {
        Move((BoxTransform)infoPanelAnimator!.Transform, way);
        yield return (double)PictureLeadsSeconds;
        for (var i = 0; i < upgradeCells.Count; i++)
        {
            // Until its turn comes a row keeps the id of the building before.
            upgradeCells[i].id = AreaName;
            Move((BoxTransform)upgradeCells[i].Transform, way);
            yield return (double)CascadeSeconds;
            UpdateCell(upgradeCells[i], i, false);
        }
    }

    private void Move(BoxTransform box, float way)
    {
        // With a home at x 40 and a way of 1000, the box slides to 1040, jumps to -960 and slides
        // back to 40. Home is read from the box itself, so the box must be at rest when this
        // starts.
        var home = box.AnchoredPosition;
        homes[box] = home;
        moves.Add(Tween.AnchoredPosition(box, home + new Vector2(way, 0), StepSeconds).Then(() =>
        {
            box.AnchoredPosition = home - new Vector2(way, 0);
            moves.Add(Tween.AnchoredPosition(box, home, StepSeconds).Then(() => Settle(box)));
        }));
    }

    /// <summary>Home may lie elsewhere by now: the window may have changed its shape on the way.</summary>
    private void Settle(BoxTransform box)
    {
        homes.Remove(box);
        cellsParent!.Get<LayoutGroup>().Live?.PlaceAnew();
    }

    private void FinishSwipe()
    {
        swipe?.Stop();
        foreach (var move in moves)
            move.Cancel();
        moves.Clear();
        // Settle removes entries during this loop. Dictionary permits that, while adding one would
        // make the loop throw.
        foreach (var (box, home) in homes)
        {
            if (box.Live is not { } place)
                continue;
            place.AnchoredPosition = home;
            Settle(place);
        }
        homes.Clear();
        if (building.Live is null)
            return;
        // Rows that the stopped routine had not reached yet still carry the former id.
        foreach (var cell in upgradeCells)
            cell.id = AreaName;
    }
}
