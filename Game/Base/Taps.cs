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
    private const double LongestTap = .3;
    private const float FarthestMove = 6;

    private double tapTime;
    private Collider? meant;

    public void Look()
    {
        var touches = Host.Input.TouchSpan;
        if (!manager.InputEnabled || manager.WorldIsCovered || touches.Length == 0)
            return;
        var touch = touches[0];
        switch (touch.Phase)
        {
            case TouchPhase.Began when !Host.Events.IsOverInterface(touch.Finger):
                (tapTime, meant) = (Host.Clock.Time, Under(touch.Position));
                break;
            case TouchPhase.Moved when touch.Movement.Length() > FarthestMove:
            case TouchPhase.Cancelled:
                tapTime = 0;
                break;
            case TouchPhase.Ended when Host.Clock.Time - tapTime < LongestTap:
                tapTime = 0;
                // What came under the finger is meant, though a gliding view may have carried it off since.
                if ((meant.Live ?? Under(touch.Position)).Live is { } thing)
                    Tap(thing);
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
            case Building.BuildingState.Locked: manager.LockedBuildingIsTapped(building); break;
        }
    }
}
