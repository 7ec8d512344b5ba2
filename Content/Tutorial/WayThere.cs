using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>
/// Nobody but the player moves his view. An arrow at the window's edge shows where the place lies that a lesson points at, or the
/// office after a press on a locked lot, and a press on it leads there.
/// </summary>
public sealed class WayThere : Component
{
    private const double ShowsOffice = 15;

    /// <summary>So long it waits for a finger that is on its way, though the sergeant has gone on to something else.</summary>
    private const double Lingers = 10;

    private const float PanSeconds = 1, Size = 84, Reach = 7, Air = 12, Margin = Size / 2 + Air, Beat = 1.2f;

    [Needed] public TutorialController lessons = null!;
    [Needed] public Box place = null!, arrow = null!;

    /// <summary>The sergeant and what he says stay free.</summary>
    [Needed] public Box[] speech = null!;

    [Needed] public PressButton press = null!;

    private IdleGameManager? manager;
    private Management? office;
    private Refusal? refusal;
    private FewOffersAtFirst? offers;
    private double askedForOffice = double.NegativeInfinity, lastWanted = double.NegativeInfinity;
    private Transform? goal;

    /// <summary>The edge's point that is nearest to the place, and where it stands.</summary>
    private (Vector2 Nearest, Vector2 Found) spot;

    public static Box Build(TutorialController lessons, params Box[] speech)
    {
        var press = new PressButton();
        var place = Button("", Colours.Reward, Rect.Centre(Size, Size), press, out _, out var arrow, "arrow", 36).Heard().Hidden();
        return HudTree.Sheet("Way there", ScreenOrder.WayThere, place, new Box("Watch")
        {
            new WayThere { lessons = lessons, place = place, arrow = arrow, press = press, speech = speech },
        });
    }

    protected override void StartHook()
    {
        press.Clicked += Lead;
        manager = Host.Scenes.Find<IdleGameManager>();
        if (manager.Live is { } game)
            game.LockedBuildingHasBeenTapped += ShowOffice;
    }

    protected override void DestroyHook()
    {
        press.Clicked -= Lead;
        if (manager.Live is { } game)
            game.LockedBuildingHasBeenTapped -= ShowOffice;
    }

    private void ShowOffice(Building building)
    {
        office = office.Live ?? Host.Scenes.Find<Management>();
        refusal = refusal.Live ?? Host.Scenes.Find<Refusal>();
        office.Live?.PointOut(ShowsOffice);
        askedForOffice = Host.Clock.UnscaledTime;
    }

    private void FindGoal()
    {
        var now = Host.Clock.UnscaledTime;
        var wanted = now - askedForOffice < ShowsOffice ? office.Live?.Transform : lessons.enabled ? lessons.Goal.Live : null;
        if (wanted.Live is not null)
            (goal, lastWanted) = (wanted, now);
        else if (now - lastWanted > Lingers)
            goal = null;
    }

    protected override void LateFrameHook()
    {
        FindGoal();
        if (lessons.IsFirstPhase || manager.Live is not { CameraController.Live: { } view, DisplayingMenu: false, IapVisible: false } game || game.WorldIsCovered)
        {
            (place.Active, goal) = (false, null);
            return;
        }
        if (goal.Live is { } there)
            Point(view.WorldToScreenPoint(there.Position));
        else
            place.Active = false;
    }

    /// <summary>Right at the window's edge, as near to the place as there is room beside tiles and words. It stays there: nothing hops away from a finger.</summary>
    private void Point(Vector3 pixel)
    {
        const float same = 12;
        var (screen, top) = (((BoxTransform)Transform).Size, WindowScaler.IsWide(Host.Drawing.ScreenSize) ? 76 : 140);
        var aim = new Vector2(pixel.X, pixel.Y) / Host.Drawing.ScreenSize * screen;
        place.Active = !IsSeen(aim, screen - new Vector2(0, top));
        if (!place.Active)
            return;
        var edge = new RectArea(new(Margin), screen - new Vector2(2 * Margin, 2 * Margin + top));
        var nearest = OnEdge(edge, aim);
        if (Vector2.Distance(spot.Nearest, nearest) > same || !IsFree(spot.Found))
            spot = (nearest, FindRoom(nearest, edge));
        var way = Vector2.Normalize(aim - spot.Found);
        var beat = Reach * MathF.Cos((float)(Host.Clock.Real % Beat) / Beat * MathF.Tau);
        place.BoxTransform.AnchoredPosition = spot.Found - screen / 2 + way * beat;
        arrow.Transform.LocalRotation = Angles.Turn(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
    }

    /// <summary>There the arrow that bounces over it is enough.</summary>
    private bool IsSeen(Vector2 goal, Vector2 screen)
    {
        const float whole = 24;
        return goal.X > whole && goal.Y > whole && goal.X < screen.X - whole && goal.Y < screen.Y && !IsTaken(goal);
    }

    /// <summary>Along the edge, in both directions.</summary>
    private Vector2 FindRoom(Vector2 nearest, RectArea edge)
    {
        const int farthest = 20;
        const float step = 30;
        for (var i = 0; i <= farthest; i++)
        {
            foreach (var way in (ReadOnlySpan<float>)[step, -step])
            {
                var point = Along(edge, nearest, i * way);
                if (IsFree(point))
                    return point;
            }
        }
        return nearest;
    }

    /// <summary>The place may lie inside, below a tile.</summary>
    private static Vector2 OnEdge(RectArea edge, Vector2 aim)
    {
        var at = Vector2.Clamp(aim, edge.Minimum, edge.Maximum);
        var (low, high) = (at - edge.Minimum, edge.Maximum - at);
        var least = MathF.Min(MathF.Min(low.X, high.X), MathF.Min(low.Y, high.Y));
        return least == low.Y ? at with { Y = edge.Minimum.Y }
            : least == high.X ? at with { X = edge.Maximum.X }
            : least == high.Y ? at with { Y = edge.Maximum.Y }
            : at with { X = edge.Minimum.X };
    }

    /// <summary>From a point on the rectangle so far round it, against the clock.</summary>
    private static Vector2 Along(RectArea edge, Vector2 from, float distance)
    {
        var (low, high, size) = (edge.Minimum, edge.Maximum, edge.Size);
        var at = from.Y <= low.Y ? from.X - low.X
            : from.X >= high.X ? size.X + from.Y - low.Y
            : from.Y >= high.Y ? size.X + size.Y + high.X - from.X
            : 2 * size.X + size.Y + high.Y - from.Y;
        var whole = 2 * (size.X + size.Y);
        at = (at + distance + whole) % whole;
        return at < size.X ? new(low.X + at, low.Y)
            : at < size.X + size.Y ? new(high.X, low.Y + at - size.X)
            : at < 2 * size.X + size.Y ? new(high.X - (at - size.X - size.Y), high.Y)
            : new(low.X, high.Y - (at - 2 * size.X - size.Y));
    }

    /// <summary>Of tiles, of the column where offers come and go, and of what a lot or the sergeant says.</summary>
    private bool IsFree(Vector2 point)
    {
        const float half = Size / 2;
        offers = offers.Live ?? Host.Scenes.Find<FewOffersAtFirst>();
        if (offers.Live is { } column && Covers(((BoxTransform)column.Transform).OnScreen(), point))
            return false;
        if (refusal.Live is { } lot && lot.board.OnScreen is { } hint && Covers(hint, point))
            return false;
        foreach (var part in speech)
        {
            if (part.ActiveInHierarchy && Covers(part.OnScreen(), point))
                return false;
        }
        return !IsTaken(point) && !IsTaken(point + new Vector2(half)) && !IsTaken(point - new Vector2(half))
            && !IsTaken(point + new Vector2(half, -half)) && !IsTaken(point + new Vector2(-half, half));
    }

    private bool Covers(RectArea words, Vector2 point)
    {
        var (scale, apart) = (((BoxTransform)Transform).Size / Host.Drawing.ScreenSize, new Vector2(Size / 2 + Reach + Air));
        var (low, high) = (words.Minimum * scale - apart, words.Maximum * scale + apart);
        return point.X > low.X && point.X < high.X && point.Y > low.Y && point.Y < high.Y;
    }

    /// <summary>A button lies there, and not this one.</summary>
    private bool IsTaken(Vector2 point) =>
        Host.Events.WouldPress(point / ((BoxTransform)Transform).Size * Host.Drawing.ScreenSize).Live is { } button && button != press.Object;

    private void Lead()
    {
        if (goal.Live is { } there)
            manager!.CameraController.Live?.PanToTarget(there, PanSeconds);
    }
}
