/*
 * Joins the menu's events to the live picture from creation to destruction: a building that is
 * shown moves the view to its position, one that changed renews it.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Keeps the picture at the building that the menu is about.</summary>
public sealed class BuildingView : Component
{
    [Needed] public BuildingMenu menu = null!;
    [Needed] public LiveView live = null!;

    protected override void CreateHook()
    {
        menu.BuildingIsShown += Look;
        menu.BuildingHasChanged += live.Renew;
    }

    /// <summary>
    /// Needs the same `menu` and `live` as at creation, or the handlers stay attached.
    /// </summary>
    protected override void DestroyHook()
    {
        menu.BuildingIsShown -= Look;
        menu.BuildingHasChanged -= live.Renew;
    }

    private void Look(Building building) => live.Show(building.Transform.Position);
}
