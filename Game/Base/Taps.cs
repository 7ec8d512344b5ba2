/*
 * Turns short presses of finger 0 into taps on the world. Look picks the touches and Follow times
 * them: tapTime is when the press began, and seenDown when the finger was last known to be down. A
 * press that is short enough goes to Tap, which casts a ray and opens what it hits.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>Tells a tap on the world from a drag, and finds out what was meant.</summary>
internal sealed class Taps(IdleGameManager manager)
{
    private const int Tappable = 14, Statues = 19, Heroes = 21;
    private const uint Layers = 1u << Tappable | 1u << Statues | 1u << Heroes;
    private const double LongestTapSeconds = .3, SlowFrame = .05;

    /// <summary>In pixels within a frame. A hand that holds still trembles less.</summary>
    private const float SlowestDrag = 6;

    /// <summary>
    /// Minus infinity stands for no tap in progress: the press then counts as endless and fails the
    /// length test.
    /// </summary>
    private double tapTime = double.NegativeInfinity, seenDown;

    public void Look()
    {
        if (!manager.InputEnabled || manager.WorldIsCovered || manager.IapVisible)
            return;
        foreach (var touch in Host.Input.TouchSpan)
        {
            // Not the wheel's simulated fingers.
            if (touch.Finger == 0 && !touch.ForWorld)
                Follow(touch);
        }
    }

    private void Follow(Touch touch)
    {
        var now = Host.Clock.Time;
        // Nobody knows when within a slow frame the finger went up. It makes no press longer.
        if (touch.Phase != TouchPhase.Ended || Host.Clock.UnscaledDelta <= SlowFrame)
            seenDown = now;
        switch (touch.Phase)
        {
            case TouchPhase.Began when !Host.Events.IsOverInterface(touch.Finger):
                tapTime = now;
                break;
            case TouchPhase.Moved when touch.Movement.Length() > SlowestDrag:
            case TouchPhase.Cancelled:
                tapTime = double.NegativeInfinity;
                break;
            // Down at 10.0, last seen down at 10.2 and released in a slow frame at 10.4 gives .2,
            // which is still a tap.
            case TouchPhase.Ended when seenDown - tapTime < LongestTapSeconds:
                tapTime = double.NegativeInfinity;
                Tap(touch.Position);
                break;
        }
    }

    private void Tap(Vector2 position)
    {
        if (manager.MainCam.Live is not { } camera || !Host.Physics.Cast(camera.ToRay(position), out var hit, layers: Layers))
            return;
        var thing = hit.Collider.Object;
        var building = thing.GetAbove<Building>();
        // Locked buildings ignore taps, apart from the bus stop and the entrance, which go on to
        // the cases below.
        if (building.Live is { BuildState: Building.BuildingState.Locked, AreaId: not (AreaId.BusStop or AreaId.Entrance) })
            return;
        manager.UiManager.TriggerSound(UiSoundManager.ButtonSound.Tap, thing.Name);
        // The layers are asked before the building, or one that stands above a hero or statue
        // would take the tap.
        if (thing.Layer == Heroes)
            manager.BaseManagerCharacter.Live?.OnSelect(hit.Collider);
        else if (thing.Layer == Statues)
            manager.SeasonalPassStatues.Live?.OnSelect(hit.Collider);
        else if (building.Live is { BuildState: Building.BuildingState.Building } site)
            manager.OpenRushConstructionPopUp(site);
        else if (building.Live is { } open)
            manager.OpenPanel(open.AreaId);
        else if (thing.GetAbove<RVVehicle>().Live is { } vehicle)
            manager.AdsController.Live?.OnRVVehicleTap(vehicle);
        else
            manager.OpenNamed(thing.Name);
    }
}
