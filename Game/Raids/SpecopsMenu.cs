/*
 * Drives the menu of a building that recruits troops and sells two upgrades. OnMenuEnabled creates
 * the missing cells, binds each one by index to an entry of upgrades, and lets UpdateCells redraw
 * them from the game manager. Entry 0 is recruiting, which has a cell but no stat card, so the
 * cards run one index behind the cells. BuyPressed recruits or upgrades and redraws through
 * UpdateCells, which also raises TroopsAreShown. Setup has to come first, because it stores the
 * area id that the cells are given.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>The special troops' house: one more recruit, more beds, more power.</summary>
public class SpecopsMenu : GameMenu
{
    private const string House = "area_specops_recruitment";

    public UpgradeTheme[] upgradeThemes = [];
    public ThemeCollection? characterThemes;
    public AreasPanel? areasPanel;
    public SceneObject? prefabStatCell;
    public Picture? infoPanelIcon;
    public Graphic? infoPanelIconBacking;
    [Needed] public SceneObject? infoTextsParent;
    public Graphic? inforPanelBackgroundImage, iconBackgroundImage;

    private readonly List<StatCell> statCells = [];
    /// <summary>
    /// The order matters: Product must stay first, because UpdateCell takes card idx - 1 for the
    /// rows after it. A further upgrade also needs an entry in upgradeThemes, or drawing its card
    /// throws.
    /// </summary>
    private readonly IdleUpgrade[] upgrades = [IdleUpgrade.Product, IdleUpgrade.RaidHQCapacity, IdleUpgrade.RaidHQPowerBonus];
    private string areaId = "";

    public class UpgradeTheme : IRecord
    {
        public IdleUpgrade upgrade;
        public Colour background;
        public string icon = "", backgroundImage = "";
    }

    /// <summary>The places have been counted again.</summary>
    public event Action<int, int>? TroopsAreShown;

    /// <summary>Nobody where there are no raids.</summary>
    private int Troops => GameManager.PVPManager.Live?.PlayerPower ?? 0;

    // ---- Life ----

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        base.Setup(gameManager);
        areaId = nameof(AreaId.Area_SpecOpsRecruitment);
        UpdateInfoPanel();
    }

    public void UpdateInfoPanel()
    {
        var theme = GameManager.GetBuildingTheme(AreaId.Area_SpecOpsRecruitment);
        Write(titleText, Localise(House, "buildings"));
        Write(descriptionText, Localise(House + "_description", "buildings"));
        SetIcon(infoPanelIcon, infoPanelIconBacking, theme);
        SetColourTheme(theme);
    }

    public void SetColourTheme(BuildingsController.BuildingTheme theme)
    {
        if (iconBackgroundImage.Live is { } ground)
            ground.colour = theme.backgroundColor;
        Paint(theme.primaryColour, theme.secondaryColour);
    }

    public void SetColourTheme(ThemeCollection.Theme theme) => Paint(theme.primaryColour);

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        if (areasPanel.Live is { } areas)
            areas.Object.Active = false;
        // Counts up to the wanted number, so opening the menu again adds nothing once all cells
        // exist.
        while (upgradeCells.Count < upgrades.Length)
        {
            var cell = prefabUpgradeCell!.Copy(cellsParent).Get<UpgradeCell>()!;
            upgradeCells.Add(cell);
            cell.OnInstantiate();
        }
        // There is no card for recruiting.
        while (statCells.Count < upgrades.Length - 1)
            statCells.Add(prefabStatCell!.Copy(infoTextsParent).Get<StatCell>()!);
        UpdateInfoPanel();
        // Runs at each opening, for new and old cells alike, and before UpdateCells, which
        // replaces some of the texts written here.
        for (var i = 0; i < upgrades.Length; i++)
            SetUpCell(upgradeCells[i], upgrades[i]);
        UpdateCells();
    }

    // ---- Rows ----

    public void SetUpCell(UpgradeCell uCell, IdleUpgrade upgrade)
    {
        uCell.Setup(this, areaId, upgrade, true, true);
        // The texts are found by the name of the upgrade, so RaidHQCapacity reads "RaidHQCapacity"
        // and "RaidHQCapacity_description". Only Product goes by another key.
        var name = upgrade == IdleUpgrade.Product ? "RecruitSpecOps" : upgrade.ToString();
        Write(uCell.titleText, Localise(name, "idle"));
        Write(uCell.desciptionText, Localise(name + "_description", "idle"));
    }

    public override void UpdateCells()
    {
        base.UpdateCells();
        // Cells and upgrades are matched by index, so upgradeCells must not grow longer than
        // upgrades.
        for (var i = 0; i < upgradeCells.Count; i++)
            UpdateCell(upgradeCells[i], i, upgrades[i] == IdleUpgrade.Product);
        TroopsAreShown?.Invoke(Troops, GameManager.GetCapacity(IdleUpgrade.RaidHQCapacity));
    }

    public void UpdateCell(UpgradeCell cell, int idx, bool isFirstCell)
    {
        var upgrade = upgrades[idx];
        if (isFirstCell)
        {
            Write(cell.costText, Localise("loc_idle_recruit"));
            // Replaces the description from SetUpCell with the building's own words at each
            // redraw; without a live building the earlier text stays.
            if (((IdleGameManager)GameManager).SpecOpsRecruitmentBuilding.Live is { } house)
                Write(cell.desciptionText, Localise(house.Words, "idle"));
            Write(cell.levelText, "");
            cell.State = GameManager.CanRecruitSpecOp ? UpgradeCell.UpgradeState.upgradeable : UpgradeCell.UpgradeState.cantafford;
        }
        else
        {
            Write(cell.costText, currencyPrefix + Short(GameManager.GetUpgradeCost(upgrade)));
            Write(cell.levelText, LevelText(GameManager.GetUpgradeLevelDisplay(upgrade)));
            // Row 1 uses card 0 and row 2 uses card 1. Row 0 would ask for card -1, which is why
            // recruiting takes the other branch.
            statCells[idx - 1].UpdateStatCell(GetUpgradeIconSprite(upgrade), FormatInfoText(upgrade, areaId), GetUpgradeBackingColor(upgrade));
            // Completion is tested first, so a finished upgrade shows as maxed out whatever the
            // player can afford.
            cell.State = IsComplete(upgrade) ? UpgradeCell.UpgradeState.maxedOut : GameManager.CanUpgrade(upgrade) ? UpgradeCell.UpgradeState.upgradeable : UpgradeCell.UpgradeState.cantafford;
            ShowGain(cell);
        }
        SetUpgradeIcon(cell.icon, cell.iconBacking, upgrade);
    }

    private bool IsComplete(IdleUpgrade upgrade) => GameManager.GetUpgradeLevel(upgrade) >= GameManager.GetMaximumUpgradeLevel(upgrade);

    public string GetUpgradeIconSprite(IdleUpgrade idleUpgrade) => ThemeOf(idleUpgrade).icon;
    public Colour GetUpgradeBackingColor(IdleUpgrade idleUpgrade) => ThemeOf(idleUpgrade).background;

    /// <summary>
    /// The strict lookup, used for the cards: an upgrade without a theme throws here, while
    /// SetUpgradeIcon makes do with the first theme.
    /// </summary>
    private UpgradeTheme ThemeOf(IdleUpgrade upgrade) => Array.Find(upgradeThemes, theme => theme.upgrade == upgrade) ?? throw new InvalidOperationException("No Icon For Upgrade " + upgrade);

    public void SetUpgradeIcon(Picture? icon, Graphic? iconBacking, IdleUpgrade idleUpgrade)
    {
        // Falls back to the first theme, so upgradeThemes must hold at least one entry.
        var theme = Array.Find(upgradeThemes, one => one.upgrade == idleUpgrade) ?? upgradeThemes[0];
        SetIcon(icon, iconBacking, theme.icon, theme.background);
    }

    /// <summary>
    /// Capacity is shown as troops against places, such as 7/20, so this figure changes with
    /// recruiting as well as with upgrading.
    /// </summary>
    protected override Figure FigureOf(IdleUpgrade upgrade, string itemId) => upgrade switch
    {
        IdleUpgrade.RaidHQPowerBonus => new(Text(GameManager.GetCapacity(upgrade))),
        IdleUpgrade.RaidHQCapacity => new($"{Text(Troops)}/{Text(GameManager.GetCapacity(upgrade))}"),
        _ => base.FigureOf(upgrade, itemId),
    };

    // ---- Buying ----

    public override bool BuyPressed(UpgradeCell? cell, Vector2 pos, IdleUpgrade idleUpgrade)
    {
        // A held button may still fire without coins.
        if (idleUpgrade == IdleUpgrade.Product ? !GameManager.RecruitSpecOp() : !GameManager.CanUpgrade(idleUpgrade))
        {
            // Refused: the redraw brings the cells back in line with what is affordable now, and
            // the base method is not called.
            UpdateCells();
            return false;
        }
        // For Product the work is already done, since the test above calls RecruitSpecOp itself.
        // For the others it only asked, and the upgrade is bought here.
        if (idleUpgrade != IdleUpgrade.Product)
        {
            GameManager.Upgrade(idleUpgrade);
            TutorialController.UpgradeWasBought(GameManager, cell!);
            // The level is read after the call to Upgrade, so moving this line up would change
            // which level is reported.
            GameManager.AnalyticsManager.LogDesignEvent("Upgrade", idleUpgrade.ToString(), GameManager.GetUpgradeLevel(idleUpgrade).ToString(CultureInfo.InvariantCulture));
        }
        UpdateCells();
        return base.BuyPressed(cell, pos, idleUpgrade);
    }
}
