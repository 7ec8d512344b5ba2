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

    private const float PanSeconds = 1, Size = 84, Reach = 7, Air = 12, Beat = 1.2f;

    [Needed] public TutorialController lessons = null!;
    [Needed] public Box place = null!, arrow = null!;

    /// <summary>The sergeant and what he says stay free.</summary>
    [Needed] public Box[] speech = null!;

    [Needed] public PressButton press = null!;

    private IdleGameManager? manager;
    private Management? office;
    private Refusal? refusal;
    private double askedForOffice = double.NegativeInfinity, lastWanted = double.NegativeInfinity;
    private Transform? goal;

    /// <summary>Where it would stand if nobody spoke, and where it stands.</summary>
    private (Vector2 Free, Vector2 Found) spot;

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

    /// <summary>From the middle of what is free of tiles towards the place, as far as there is room.</summary>
    private void Point(Vector3 pixel)
    {
        var screen = ((BoxTransform)Transform).Size;
        var isWide = WindowScaler.IsWide(Host.Drawing.ScreenSize);
        var (sides, below, above) = isWide ? (136f, 136f, 76f) : (112f, 136f, 140f);
        var room = (new Vector2(screen.X - 2 * sides, screen.Y - below - above) - new Vector2(Size)) / 2;
        var middle = new Vector2(screen.X / 2, (below + screen.Y - above) / 2);
        var aim = new Vector2(pixel.X, pixel.Y) / Host.Drawing.ScreenSize * screen;
        var way = aim - middle;
        var outside = MathF.Max(MathF.Abs(way.X) / room.X, MathF.Abs(way.Y) / room.Y);
        place.Active = outside > 1 && !IsSeen(aim, screen, isWide);
        if (!place.Active)
            return;
        var beat = Reach * MathF.Cos((float)(Host.Clock.Real % Beat) / Beat * MathF.Tau);
        place.BoxTransform.AnchoredPosition = BesideWords(middle + way / outside, screen, middle.Y - room.Y) - screen / 2 + Vector2.Normalize(way) * beat;
        arrow.Transform.LocalRotation = Angles.Turn(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
    }

    /// <summary>Between the columns of tiles, and in wide windows also between those below. There the arrow that bounces over it is enough.</summary>
    private static bool IsSeen(Vector2 goal, Vector2 screen, bool isWide)
    {
        const float side = 104, below = 140, above = 160, lowest = 40, left = 264, right = 384;
        if (goal.X < side || goal.X > screen.X - side || goal.Y < lowest || goal.Y > screen.Y - above)
            return false;
        return goal.Y > below || isWide && goal.X > left && goal.X < screen.X - right;
    }

    /// <summary>What a lot or the sergeant says stays readable. Once it had to step aside, it stays there: nothing hops away from a finger.</summary>
    private Vector2 BesideWords(Vector2 point, Vector2 screen, float lowest)
    {
        const float same = 12;
        if (Vector2.Distance(spot.Free, point) > same)
            spot = (point, point);
        var (scale, apart) = (screen / Host.Drawing.ScreenSize, new Vector2(Size / 2 + Reach + Air));
        if (refusal.Live is { } lot && lot.board.OnScreen is { } hint)
            StepAside(hint);
        foreach (var part in speech)
        {
            if (part.ActiveInHierarchy)
                StepAside(part.OnScreen());
        }
        return spot.Found;

        void StepAside(RectArea from)
        {
            var (low, high) = (from.Minimum * scale - apart, from.Maximum * scale + apart);
            var at = spot.Found;
            if (at.X > low.X && at.X < high.X && at.Y > low.Y && at.Y < high.Y)
                spot.Found = at with { Y = low.Y >= lowest ? low.Y : high.Y };
        }
    }

    private void Lead()
    {
        if (goal.Live is { } there)
            manager!.CameraController.Live?.PanToTarget(there, PanSeconds);
    }
}
