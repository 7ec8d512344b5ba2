using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>Tells a tap on the world from a drag, and finds out what was meant.</summary>
internal sealed class Taps(IdleGameManager manager)
{
    private const string Office = "ManagementAcademy";

    private const int Tappable = 14, Statues = 19, Heroes = 21;
    private const uint Layers = 1u << Tappable | 1u << Statues | 1u << Heroes;
    private const double LongestTap = .5;

    /// <summary>Hands tremble, and the mouse slips a little when it is pressed.</summary>
    private const float FarthestApart = 10;

    private Vector2 from;
    private double cameDown = double.NegativeInfinity, seenDown;
    private Collider? meant;

    public void Look()
    {
        if (!manager.InputEnabled || manager.WorldIsCovered)
        {
            cameDown = double.NegativeInfinity;
            return;
        }
        foreach (var touch in Host.Input.TouchSpan)
        {
            // The wheel plays fingers of its own. Two of the player's zoom and turn.
            if (touch.ForWorld)
                continue;
            if (touch.Finger == 0)
                Follow(touch);
            else
                cameDown = double.NegativeInfinity;
        }
    }

    /// <summary>A tap is told by when and where the finger came down and went up. What lies between may be one long frame.</summary>
    private void Follow(Touch touch)
    {
        var now = Host.Clock.UnscaledTime;
        switch (touch.Phase)
        {
            case TouchPhase.Began when Host.Events.IsOverInterface(touch.Finger) || manager.TutorialController.Live is { } lessons && lessons.HasWordsAt(touch.Position):
            case TouchPhase.Cancelled:
                cameDown = double.NegativeInfinity;
                break;
            case TouchPhase.Began:
                (cameDown, seenDown, from, meant) = (now, now, touch.Position, Under(touch.Position));
                break;
            case TouchPhase.Ended when seenDown - cameDown < LongestTap && Vector2.Distance(from, touch.Position) <= FarthestApart:
                // What came under the finger is meant, though a gliding view may have carried it off since.
                if ((meant.Live ?? Under(touch.Position)).Live is { } thing)
                    Tap(thing);
                break;
            default:
                seenDown = now;
                break;
        }
    }

    private Collider? Under(Vector2 position) =>
        manager.MainCam.Live is { } camera && Host.Physics.Cast(camera.ToRay(position), out var hit, layers: Layers) ? hit.Collider : null;

    private void Tap(Collider target)
    {
        manager.UiManager.TriggerSound(UiSoundManager.ButtonSound.Tap, target.Object.Name);
        switch (target.Object.Layer)
        {
            case Heroes: manager.BaseManagerCharacter.Live?.OnSelect(target); break;
            case Statues: manager.SeasonalPassStatues.Live?.OnSelect(target); break;
            case Tappable: TapThing(target.Object); break;
        }
    }

    private void TapThing(SceneObject thing)
    {
        if (thing.GetAbove<Building>().Live is { } building)
            TapBuilding(building);
        else if (thing.GetAbove<RVVehicle>().Live is { } vehicle)
            manager.AdsController.Live?.OnRVVehicleTap(vehicle);
        else
            manager.OpenNamed(thing.Name);
    }

    private void TapBuilding(Building building)
    {
        switch (building.BuildState)
        {
            case Building.BuildingState.Built: manager.OpenPanel(building.AreaId); break;
            case Building.BuildingState.Building: manager.OpenRushConstructionPopUp(building); break;
            case Building.BuildingState.Locked when building.AreaId is AreaId.BusStop or AreaId.Entrance: manager.OpenPanel(building.AreaId); break;
            // Its foreman waves: the office's list says what it costs.
            case Building.BuildingState.Locked when building == manager.BuildingsController.Live?.NextToUnlock: manager.OpenPanel(Office); break;
            case Building.BuildingState.Locked: manager.LockedBuildingIsTapped(building); break;
        }
    }
}
