using System.Numerics;
using Engine;

namespace Game;

/// <summary>What points, and what keeps fingers away from the rest.</summary>
public partial class TutorialController
{
    /// <summary>So long a framed button may be gone, as while its menu turns to another building.</summary>
    private const double LongestLossSeconds = 2;

    /// <summary>Where a pointer stands when there is nothing to point at.</summary>
    private static readonly Vector2 offScreen = new(20000, 20000);

    private TutorialActionFocusOnButton? focus;
    private double lostSince = double.PositiveInfinity;
    private bool pointsAtPlace;

    /// <summary>What the arrow follows.</summary>
    private Transform? hanging;

    private bool FocusIsLost => focus.Live is not null && Host.Clock.UnscaledTime - lostSince > LongestLossSeconds;

    /// <summary>
    /// In the first lesson a menu takes no press while it slides, and not before the step has seen it: a quick finger would buy the
    /// wrong thing, or close what the next step waits for. The hole follows its button, which moves with the size of the window.
    /// </summary>
    private void WatchMenus()
    {
        uiBlocker!.IsClosed = IsFirstPhase && GameManager.GameMenuController.Live is { MenuFullyOpened: false, MenuFullyClosed: false } menus && (menus.MenuOpen || HoldsPlayer);
        // Or it would show in menus' pictures.
        arrow!.Active = pointsAtPlace && !GameManager.WorldIsCovered;
        FollowHanging();
        if (focus.Live is not { } pointer)
            return;
        if (pointer.IsThere(this))
        {
            lostSince = double.PositiveInfinity;
            pointer.Place(this);
        }
        else if (double.IsPositiveInfinity(lostSince))
        {
            lostSince = Host.Clock.UnscaledTime;
        }
    }

    /// <summary>The player has to press something else first.</summary>
    public bool Withholds(Transform button) => HoldsPlayer && focus.Live?.focusOn != button;

    /// <summary>Frames a button from now on. One that isn't there leaves everything blocked until the lesson gives up.</summary>
    internal void Follow(TutorialActionFocusOnButton pointer)
    {
        ShowBlocker();
        focus = pointer;
        lostSince = double.PositiveInfinity;
        WatchMenus();
    }

    public void ShowBlocker(Canvas parent, RectArea rect, Vector2 handPosition, float handRotation, bool showArrow) =>
        uiBlocker!.Show(parent, rect, handPosition, handRotation, showArrow);

    /// <summary>Nothing can be pressed, and nothing is pointed at.</summary>
    public void ShowBlocker()
    {
        focus = null;
        uiBlocker!.Show(Canvas.Of(uiBlocker.Object)!, false);
        uiBlocker.SetHandPositionAndRotation(offScreen, 45);
    }

    public void ShowBlocker(Canvas canvas, bool showArrow)
    {
        focus = null;
        uiBlocker!.Show(canvas, showArrow);
    }

    public void ShowBlocker(Transform rect, bool showArrow)
    {
        if (rect.Live is not BoxTransform box)
            return;
        focus = null;
        uiBlocker!.Show(box, showArrow);
    }

    public void HideBlocker()
    {
        focus = null;
        uiBlocker!.Hide();
    }

    public void SetHandPositionAndRotation(Vector2 handPosition, float handRotation) => uiBlocker!.SetHandPositionAndRotation(handPosition, handRotation);

    public void ChangeHandRotation(float rotation) => uiBlocker!.ChangeHandRotation(rotation);

    public void ShowWorld3DArrow(Transform? location)
    {
        hanging = null;
        if (location.Live is { } place)
            arrow!.Transform.Position = new(place.Position.X, arrow.Transform.Position.Y, place.Position.Z);
        arrow!.Active = pointsAtPlace = location.Live is not null;
    }

    /// <summary>For something that hangs in the air: the arrow stands on the ground behind it, wherever the view turns.</summary>
    internal void ShowWorld3DArrowAt(Transform location)
    {
        ShowWorld3DArrow(location);
        hanging = location;
        FollowHanging();
    }

    private void FollowHanging()
    {
        if (hanging.Live is not { } seen || GameManager.MainCam.Live is not { } view)
            return;
        var pixel = view.ToScreen(seen.Position);
        if (view.ToRay(new(pixel.X, pixel.Y)).Ground(arrow!.Transform.Position.Y) is { } place)
            arrow.Transform.Position = place;
    }

    /// <summary>The lesson is over: the player gets back whatever it still holds.</summary>
    private void CleanUp()
    {
        HideBlocker();
        uiBlocker!.IsClosed = false;
        ShowWorld3DArrow(null);
        tutorialNode!.Active = false;
        var manager = GameManager;
        if (manager.CameraController.Live is { } view)
        {
            if (Traces.HasFlag(LessonTraces.Focus))
                view.StopFollowing();
            if (Traces.HasFlag(LessonTraces.Zoom))
                view.ResetZoomLevel();
            if (Traces.HasFlag(LessonTraces.Damping))
                view.ResetZoomDamping();
        }
        // The view leans in on him only as long as a lesson leads it.
        manager.FirstCharacter = null;
        if (Traces.HasFlag(LessonTraces.Buttons))
            manager.SetUIButtonsEnabled(true);
        if (Traces.HasFlag(LessonTraces.Bus) && manager.Bus.Live is { } bus)
            bus.enabled = true;
        if (Traces.HasFlag(LessonTraces.Agents))
            TutorialActionPauseAgents.Pause(this, false);
        if (Traces.HasFlag(LessonTraces.Entrance))
            manager.BuildingsController.Live?.Entrance.Live?.Pause(false);
        if (Traces.HasFlag(LessonTraces.Training))
            manager.BuildingsController.Live?.PauseTraining(false);
        if (Traces.HasFlag(LessonTraces.Pause))
            Host.Clock.Scale = 1;
        Traces = LessonTraces.None;
        manager.SetInputEnabled(true);
    }
}
