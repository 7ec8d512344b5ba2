/*
 * Lists the entrance's gates as rows that sell faster check-in, with a last row that sells another
 * gate while the cap allows it. RefreshList matches the number of rows to the gates and gives each
 * its id; UpdateCells then writes prices, levels and states, and runs again every second through
 * the base class. A purchase arrives in BuyPressed, which checks it once more, pays for it and
 * redraws. The row for the next gate is told apart by the id of AreaId.Entrance, which SetUpCell
 * assigns and UpdateCells looks for.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>The gates: each checks people in faster for coins, and the last row opens another one.</summary>
public class EntranceMenu : GameMenu
{
    /// <summary>
    /// Only shown in the second info line; nothing here calculates with it.
    /// </summary>
    private const int PlacesPerGate = 8;
    /// <summary>
    /// Must stay equal to the id SetUpCell gives the last row, or UpdateCells would treat that row
    /// as a gate.
    /// </summary>
    private const string BuyGate = nameof(AreaId.Entrance);

    public UpgradeTheme[] upgradeThemes = [];
    /// <summary>
    /// Kept apart from upgradeThemes because the line about waiting places belongs to no upgrade.
    /// </summary>
    public UpgradeTheme queueTheme = new();
    [Needed] public SceneObject? prefabTextInfo;
    public SceneObject? infoTextsParent;
    public Picture? infoPanelIcon;
    public Graphic? infoPanelIconBacking;
    public Animator? infoPanelAnimator;

    private readonly List<StatCell> infoTexts = [];

    /// <summary>Another one stands there now.</summary>
    public event Action? GateHasOpened;

    public class UpgradeTheme : IRecord
    {
        public IdleUpgrade upgrade;
        public Colour background;
        public string icon = "";
    }

    /// <summary>
    /// Counts the gates bought on top of the first, so the number standing there is this plus one.
    /// </summary>
    private int Gates => GameManager.GetUpgradeLevel(IdleUpgrade.Input3Modifier);

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        base.Setup(gameManager);
        if (arrowContainer.Live is { } arrows)
            arrows.Active = false;
        // One line for the gates unlocked and one for the places per gate; UpdateCells fills them
        // by index.
        for (var line = 0; line < 2; line++)
            infoTexts.Add(prefabTextInfo!.Copy(infoTextsParent).Get<StatCell>()!);
    }

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        // Another world has gates of its own.
        var building = GameManager.BuildingsController!.Entrance!;
        // Needed at each opening, as the number of gates can differ from what the rows were made
        // for.
        RefreshList();
        Write(titleText, Localise(building.AreaName, "buildings"));
        Write(descriptionText, Localise(building.AreaName + "_description", "buildings"));
        var theme = GameManager.GetBuildingTheme(building.AreaId);
        SetIcon(infoPanelIcon, infoPanelIconBacking, theme);
        SetColourTheme(theme);
        infoPanelAnimator.Live?.SetBool("Upgrade_Product", false);
    }

    public void SetColourTheme(BuildingsController.BuildingTheme theme) => Paint(theme.primaryColour, theme.secondaryColour);

    /// <summary>A row for each gate, and one for the next.</summary>
    public void RefreshList()
    {
        var gates = Gates + 1;
        // With two gates bought and a cap above three there are three gate rows and one to buy the
        // next; with a cap of three that last row is missing.
        var wanted = gates < GameManager.GetGatesCap() ? gates + 1 : gates;
        while (upgradeCells.Count > wanted)
        {
            upgradeCells[^1].Object.DestroyNow();
            upgradeCells.RemoveAt(upgradeCells.Count - 1);
        }
        while (upgradeCells.Count < wanted)
        {
            var cell = prefabUpgradeCell!.Copy(cellsParent).Get<UpgradeCell>()!;
            upgradeCells.Add(cell);
            cell.OnInstantiate();
        }
        for (var i = 0; i < wanted; i++)
            SetUpCell(upgradeCells[i], i < gates ? AreaId.Gate_01 + i : AreaId.Entrance);
        UpdateCells();
    }

    public void SetUpCell(UpgradeCell uCell, AreaId gateId)
    {
        var isNext = gateId == AreaId.Entrance;
        // The row for the next gate can't be held: it turns into the new gate's row on purchase,
        // and further repeats would go on to buy check-in upgrades there.
        uCell.Setup(this, gateId.ToString(), isNext ? IdleUpgrade.Input3Modifier : IdleUpgrade.Input3Rate, false, !isNext);
        Write(uCell.titleText, Localise(isNext ? "buy_gate" : gateId.ToString(), "buildings"));
        Write(uCell.desciptionText, isNext ? Localise("loc_buildings_buy_gate_description") : FormatGateDescription(gateId));
    }

    public string FormatGateDescription(AreaId gateId) =>
        $"{Localise("loc_idle_input3rate")}: {CheckInTime(gateId)}";

    private string CheckInTime(AreaId gateId) => Text(GameManager.GetTime(IdleUpgrade.Input3Rate, gateId.ToString()), "0.00") + TimeUnits.Usual.Second;

    public override void UpdateCells()
    {
        for (var i = 0; i < upgradeCells.Count; i++)
        {
            var cell = upgradeCells[i];
            if (cell.id == BuyGate)
            {
                Write(cell.costText, currencyPrefix + Short(GameManager.GetUpgradeCost(IdleUpgrade.Input3Modifier)));
                Write(cell.levelText, "");
                cell.State = GameManager.CanUpgrade(IdleUpgrade.Input3Modifier) ? UpgradeCell.UpgradeState.upgradeable : UpgradeCell.UpgradeState.cantafford;
            }
            else
            {
                Write(cell.costText, currencyPrefix + Short(GameManager.GetUpgradeCost(IdleUpgrade.Input3Rate, cell.id)));
                Write(cell.levelText, LevelText(GameManager.GetUpgradeLevelDisplay(IdleUpgrade.Input3Rate, cell.id)));
                // The maximum is tested first, so a finished gate shows as complete and not as too
                // dear.
                cell.State = GameManager.GetUpgradeLevel(IdleUpgrade.Input3Rate, cell.id) >= GameManager.GetMaximumUpgradeLevel(IdleUpgrade.Input3Rate, cell.id) ? UpgradeCell.UpgradeState.maxedOut
                    : GameManager.CanUpgrade(IdleUpgrade.Input3Rate, cell.id) ? UpgradeCell.UpgradeState.upgradeable
                    : UpgradeCell.UpgradeState.cantafford;
                var gate = AreaId.Gate_01 + i;
                // Reads the State set just above. With times of 2.5 and 2.4 seconds it shows 2.50
                // → 2.40, each with its unit; a complete gate shows only its present time.
                Write(cell.desciptionText, FormatGateDescription(gate)
                    + (cell.State == UpgradeCell.UpgradeState.maxedOut ? "" : " " + OneLevelOn(IdleUpgrade.Input3Rate, () => CheckInTime(gate))));
            }
            SetUpgradeIcon(cell.icon, cell.iconBacking, cell.idleUpgrade);
        }
        // The prices above don't need the info lines, so without them only this last part is left
        // out.
        if (infoTexts.Count < 2)
            return;
        Tell(infoTexts[0], ThemeOf(IdleUpgrade.Input3Modifier), "loc_buildings_gates_unlocked", Gates + 1, GameManager.GetGatesCap());
        Tell(infoTexts[1], queueTheme, "loc_buildings_gates_spaces", PlacesPerGate);
    }

    public void SetUpgradeIcon(Picture? icon, Graphic? iconBacking, IdleUpgrade upgrade)
    {
        var theme = ThemeOf(upgrade);
        SetIcon(icon, iconBacking, theme.icon, theme.background);
    }

    /// <summary>
    /// An upgrade without a theme takes the first one, so upgradeThemes needs at least one entry.
    /// </summary>
    private UpgradeTheme ThemeOf(IdleUpgrade upgrade) => Array.Find(upgradeThemes, theme => theme.upgrade == upgrade) ?? upgradeThemes[0];

    private void Tell(StatCell cell, UpgradeTheme theme, string text, params object[] numbers) =>
        cell.UpdateStatCell(theme.icon, string.Format(CultureInfo.InvariantCulture, Localise(text), numbers), theme.background);

    public override bool BuyPressed(UpgradeCell? cell, Vector2 pos, IdleUpgrade upgrade)
    {
        // The coins may have gone elsewhere since the row was last looked at.
        var isGate = upgrade == IdleUpgrade.Input3Modifier;
        // A gate's price hangs on the upgrade alone, so cell may be null there; a check-in upgrade
        // needs the cell for its id.
        if (isGate ? !GameManager.CanUpgrade(upgrade) : !GameManager.CanUpgrade(upgrade, cell!.id))
        {
            UpdateCells();
            return false;
        }
        if (isGate)
        {
            GameManager.Upgrade(upgrade);
            // Rows are rebuilt before GateHasOpened, so listeners find the new gate's row already
            // in place.
            RefreshList();
            GateHasOpened?.Invoke();
            GameManager.AnalyticsManager.LogDesignEvent("Gate Unlocked", Gates.ToString(CultureInfo.InvariantCulture));
        }
        else
        {
            GameManager.Upgrade(upgrade, cell!.id);
            UpdateCells();
            GameManager.AnalyticsManager.LogDesignEvent("Upgrade", upgrade.ToString(), GameManager.GetUpgradeLevel(upgrade, cell.id).ToString(CultureInfo.InvariantCulture));
        }
        // Reached only after a paid purchase, because the base plays the effect and the vibration.
        return base.BuyPressed(cell, pos, upgrade);
    }
}
