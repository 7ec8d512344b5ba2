/*
 * Colours the regions by the state of their missions and starts a mission from a press. Setup
 * gathers the regions and ties the one map button to OnRegionTapped, which turns the code of the
 * pressed spot into a mission id. ShowMission then fills the popup and sets an animator flag, and
 * OnAttackRegion starts the mission that the popup holds. That flag also serves as the record of
 * whether a mission is shown, and Close reads it. UpdateRegions runs again at each opening, in
 * UpdateCells and after an attack, so that the colours follow the missions.
 */
using Engine;
using Template;

namespace Game;

/// <summary>The map: a press on an open region shows its mission, and from there it starts.</summary>
public partial class WorldMap : GameMenu
{
    private const string Go = "go";

    public RegionColours regionColours = new();
    [Needed] public Animator? animator;
    [Needed] public WorldRegionPopup? regionPopup;
    [Needed] public WorldMapButton? mapButton;

    private WorldRegion[] regions = [];

    public class RegionColours : IRecord
    {
        public Colour locked, available, inProgress, completed;
    }

    /// <summary>The regions show how their missions stand.</summary>
    public event Action? RegionsHaveChanged;

    public new IdleGameManager GameManager => (IdleGameManager)base.GameManager;
    public IReadOnlyList<WorldRegion> Regions => regions;
    public bool ShowsMission => animator!.GetBool(Go);

    /// <summary>Where the player probably wants to look: the running mission, or the first that is open.</summary>
    public WarMission? NextMission => War.CurrentMission
        ?? War.Missions.FirstOrDefault(mission => mission.CurrentState is WarMission.State.Ready or WarMission.State.Failed && War.GetAreDependenciesMet(mission));

    private WarController War => GameManager.WarController!;

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        base.Setup(gameManager);
        regions = [.. Object.GetAllBelow<WorldRegion>()];
        regionPopup!.Setup(GameManager);
        mapButton!.Clicked += () => OnRegionTapped(mapButton);
        UpdateRegions();
        SetupRivals();
    }

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        Write(titleText, Localise("loc_domination_map_title"));
        Paint(topPanelColour);
        GameManager.WarBuilding.Live?.HideArrow();
        RefreshRivals();
        UpdateRegions();
    }

    public override void OnMenuDisabled()
    {
        base.OnMenuDisabled();
        // Clears the flag, so that the map does not open next time with the old mission in front.
        OnClosePopup();
    }

    /// <summary>Missions end while the map is open.</summary>
    public override void UpdateCells()
    {
        base.UpdateCells();
        UpdateRegions();
    }

    public void UpdateRegions()
    {
        foreach (var region in regions)
        {
            var mission = War.FindMission(region.ID);
            // A region without a mission counts as locked. As isOpen is then false, the uses of
            // mission below are reached only when there is one.
            var isOpen = mission is not null && War.GetAreDependenciesMet(mission);
            region.SetColour(!isOpen ? regionColours.locked : mission!.CurrentState switch
            {
                WarMission.State.InProgress => regionColours.inProgress,
                WarMission.State.Completed => regionColours.completed,
                _ => regionColours.available,
            });
            // An open region whose mission failed has the available colour and its flag, for the
            // mission can be started again.
            region.SetMarkerVisible(isOpen && mission!.CurrentState is WarMission.State.Ready or WarMission.State.Failed);
        }
        RegionsHaveChanged?.Invoke();
    }

    public void OnRegionTapped(WorldMapButton mapButton)
    {
        // The button stored this code when the pointer was tested against its picture; code 7
        // leads to region_07. A press on a locked, running or completed region does nothing.
        var id = WorldRegion.IdOf(mapButton.GetRegionIndex());
        if (War.FindMission(id) is { CurrentState: WarMission.State.Ready or WarMission.State.Failed } mission && War.GetAreDependenciesMet(mission))
            ShowMission(mission);
    }

    public void ShowMission(WarMission mission)
    {
        // While any mission runs the popup locks its attack button, so another one can be read but
        // not started.
        regionPopup!.SetRegionData(mission, War.CurrentMission is not null);
        animator!.SetBool(Go, true);
    }

    public void OnAttackRegion()
    {
        regionPopup!.CurrentMission?.Start(GameManager);
        UpdateRegions();
        OnClosePopup();
    }

    public void OnClosePopup() => animator!.SetBool(Go, false);

    /// <summary>The cross closes the mission first, then the map.</summary>
    public override void Close()
    {
        if (ShowsMission)
            OnClosePopup();
        else
            base.Close();
    }

    /// <summary>
    /// Runs last in Setup, when the regions are gathered and coloured.
    /// </summary>
    partial void SetupRivals();
    partial void RefreshRivals();
}
