/*
 * Lists either the areas of the base or the classes of soldiers, as menuType decides, and answers
 * the button of each row. UpdateCell sends a class to ShowClass and an area to ShowArea, which
 * parts sites under construction (ShowSite) from everything else (ShowOffer). BuyPressed branches
 * alike: a class opens its panel, a site is rushed through BuyRushPressed, and an area that can be
 * unlocked is unlocked. Both purchases end in ShowAreaAndClose. The id stored in the cell links
 * the row that was drawn to the press that follows.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>Every area of the base in one list: to be bought, hurried or admired. In its other mode it lists the classes of soldiers.</summary>
public class ManagementMenu : GameMenu
{
    private const int MinutesThreshold = 7200;

    public MenuType menuType;
    public ThemeCollection? characterThemes;

    /// <summary>
    /// Reused for the remaining time of each site, so it has to be cleared before every use.
    /// </summary>
    private readonly StringBuilder stringBuilder = new();
    private RecyclingList? scrollRect;

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        scrollRect = Object.GetBelow<RecyclingList>(inactive: true);
        var isManagement = menuType == MenuType.Management;
        Write(titleText, Localise(isManagement ? "loc_buildings_management" : "loc_buildings_barracks"));
        Write(descriptionText, Localise(isManagement ? "loc_buildings_management_description" : "loc_buildings_barracks_description"));
        // The count depends on the mode and is set before UpdateCells refreshes the rows.
        scrollRect!.totalCount = isManagement ? GameManager.BuildingsController!.BuildingsCount : GameManager.GetCharacterClassIds().Count;
        ResetTopPanel();
        UpdateCells();
        scrollRect.ScrollTo(0);
    }

    public override void OnMenuDisabled()
    {
        base.OnMenuDisabled();
        scrollRect.Live?.Clear();
    }

    public override void UpdateCells() => scrollRect.Live?.RefreshRows();

    /// <summary>
    /// Takes the area from the key at this position in areaModifyMap. An index past the end gives
    /// Area_Null, which UpdateCell skips; a key that is no AreaId makes Enum.Parse throw.
    /// </summary>
    public AreaId GetAreaIdByIndex(int idx) => idx < GameManager.areaModifyMap.Count ? Enum.Parse<AreaId>(GameManager.areaModifyMap.GetAt(idx).Key) : AreaId.Area_Null;

    // ---- Rows ----

    public override void UpdateCell(UpgradeCell uCell, int index)
    {
        if (menuType == MenuType.Classes)
            ShowClass(uCell, index);
        else if (GetAreaIdByIndex(index) is not AreaId.Area_Null and var areaId && GameManager.BuildingsController!.GetBuildingById(areaId).Live is { } building)
            ShowArea((ManagementCell)uCell, building);
    }

    private void ShowArea(ManagementCell cell, Building building)
    {
        // Comes first because ShowSite and ShowOffer read the id, and BuyPressed later parses it
        // back into an AreaId. AreaName therefore has to match a name in that enum.
        cell.id = building.AreaName;
        SetIcon(cell.icon, cell.iconBacking, GameManager.GetBuildingTheme(building.AreaId));
        if (cell.levelText.Live is { } level)
            level.Object.Active = false;
        var isSite = building.BuildState == Building.BuildingState.Building;
        cell.IsConstructionCell = isSite;
        if (isSite)
            ShowSite(cell, building);
        else
            ShowOffer(cell, building);
    }

    private void ShowSite(UpgradeCell cell, Building building)
    {
        var cost = building.GetRushBuildCost();
        stringBuilder.Clear();
        // When rushing costs nothing, the time is shown as zero too, whatever remains on the
        // clock.
        UiManager.FormatTimeDynamic(stringBuilder, (float)(cost == 0 ? 0 : building.RemainingBuildTime), MinutesThreshold);
        Write(cell.titleText, $"{Localise(cell.id, "buildings")} {Localise("loc_buildings_under_construction")}");
        Write(cell.desciptionText, string.Format(CultureInfo.InvariantCulture, Localise("loc_buildings_construction_description_short"), stringBuilder, hardCurrencyPrefix + cost));
        Write(cell.costText, hardCurrencyPrefix + Short(cost));
        // At a cost of 50, a balance of 50 gives upgradeable and 49 gives cantafford. At a cost of
        // zero the cell keeps the state it had.
        cell.State = cost == 0 ? cell.State : GameManager.HardCurrency >= cost ? UpgradeCell.UpgradeState.upgradeable : UpgradeCell.UpgradeState.cantafford;
    }

    private void ShowOffer(UpgradeCell cell, Building building)
    {
        var (title, description) = (cell.id, cell.id + "_description");
        // Sites never get here, so an unlocked area is either built, shown as maxedOut, or in some
        // other state, shown as cantafford.
        if (GameManager.GetAreaUnlocked(cell.id))
        {
            cell.State = building.BuildState == Building.BuildingState.Built ? UpgradeCell.UpgradeState.maxedOut : UpgradeCell.UpgradeState.cantafford;
        }
        else
        {
            switch (GameManager.CanUnlockArea(cell.id))
            {
                case IdleTemplateGameManager.AreaUnlockState.CanUnlock:
                    cell.State = UpgradeCell.UpgradeState.upgradeable;
                    break;
                case IdleTemplateGameManager.AreaUnlockState.TooExpensive:
                    cell.State = UpgradeCell.UpgradeState.cantafford;
                    break;
                // Hides what the area is by swapping the text keys only. The cell keeps its real
                // id, so the price below is still that of the real area.
                default:
                    cell.State = UpgradeCell.UpgradeState.locked;
                    (title, description) = ("area_unknown", "area_locked");
                    break;
            }
            Write(cell.costText, currencyPrefix + Short(GameManager.GetAreaUnlockCost(cell.id)));
        }
        Write(cell.titleText, Localise(title, "buildings"));
        Write(cell.desciptionText, Localise(description, "buildings"));
    }

    private void ShowClass(UpgradeCell cell, int index)
    {
        var soldierClass = GameManager.GetCharacterClass(index)!;
        var classId = soldierClass.classId;
        cell.Setup(this, classId, IdleUpgrade.CharacterClassValue, false, false);
        Write(cell.titleText, Localise(classId, "classes"));
        Write(cell.desciptionText, Localise(classId + "_description", "classes"));
        // Without a theme collection the row keeps the icon it has.
        if (characterThemes.Live is { } themes)
            SetIcon(cell.icon, cell.iconBacking, themes.GetTheme(classId));
        if (GameManager.GetCharacterClassUnlocked(classId))
        {
            cell.State = UpgradeCell.UpgradeState.upgradeable;
            // Only the label depends on available upgrades; a press opens the panel of the class
            // either way.
            Write(cell.costText, GameManager.GetCharacterClassAvailableUpgrades(classId) > 0 ? Localise("loc_idle_upgrade") : "Info");
            return;
        }
        cell.State = UpgradeCell.UpgradeState.locked;
        Write(cell.lockedText, string.Format(CultureInfo.InvariantCulture, Localise("loc_classes_locked"), Localise(soldierClass.unlockDependency.ToString(), "buildings")));
    }

    // ---- Buying ----

    public override bool BuyPressed(UpgradeCell? cell, Vector2 pos, IdleUpgrade upgrade)
    {
        if (menuType == MenuType.Classes)
        {
            // Nothing is bought in this mode, so the answer is false and base.BuyPressed is not
            // reached.
            GameManager.CurrentCharacterClass = cell!.id;
            GameManager.OpenPanel(cell.id);
            return false;
        }
        if (!Enum.TryParse<AreaId>(cell!.id, out var areaId))
            return false;
        // Has to precede the unlock test below, which turns away areas that are already unlocked.
        if (GameManager.BuildingsController!.GetBuildingById(areaId).Live is { BuildState: Building.BuildingState.Building })
            return BuyRushPressed(cell, pos);
        // Asks the game manager again instead of relying on the cell's state, since the balance
        // may have changed after the row was drawn.
        if (GameManager.GetAreaUnlocked(cell.id) || GameManager.CanUnlockArea(cell.id) != IdleTemplateGameManager.AreaUnlockState.CanUnlock)
            return false;
        GameManager.UnlockArea(cell.id);
        ShowAreaAndClose(cell, areaId);
        GameManager.AnalyticsManager.LogDesignEvent("Area Unlocked", cell.id, GameManager.DaysSinceFirstBoot.ToString("D4", CultureInfo.InvariantCulture));
        return base.BuyPressed(cell, pos, upgrade);
    }

    /// <summary>
    /// Being public, it checks id and build state itself. A balance equal to the price is enough; a
    /// smaller one opens the store and returns false, leaving the site untouched.
    /// </summary>
    public bool BuyRushPressed(UpgradeCell cell, Vector2 pos)
    {
        if (!Enum.TryParse<AreaId>(cell.id, out var areaId) || GameManager.BuildingsController!.GetBuildingById(areaId).Live is not { BuildState: Building.BuildingState.Building } building)
            return false;
        if (GameManager.HardCurrency < building.GetRushBuildCost())
        {
            GameManager.ShowIapStorePanel();
            return false;
        }
        GameManager.BuildingsController.RushBuildingCompletion(building);
        ShowAreaAndClose(cell, areaId);
        return base.BuyPressed(cell, pos, cell.idleUpgrade);
    }

    /// <summary>
    /// Call it only after the purchase has gone through, because the rows are rewritten here from
    /// the current state of the buildings.
    /// </summary>
    private void ShowAreaAndClose(UpgradeCell cell, AreaId areaId)
    {
        GameManager.FocusOnBuilding(areaId, true);
        UpdateCells();
        UpdateCell(cell, cell.Index);
        Close();
    }
}
