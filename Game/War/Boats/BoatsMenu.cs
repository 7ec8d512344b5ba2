using System.Globalization;
using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>The harbour sells boats, and more seats on those that are bought.</summary>
public class BoatsMenu : GameMenu
{
    public UpgradeTheme[] upgradeThemes = [];
    public Picture? infoPanelIcon;
    public Graphic? infoPanelIconBacking;
    public Animator? infoPanelAnimator;
    [Needed] public TextGraphic? harbourUpgradeDescription;
    public BuildingsController.BuildingTheme theme = new();

    private string[] boatIds = [];

    public class UpgradeTheme : IRecord
    {
        public IdleUpgrade upgrade;
        public Colour background;
        public string icon = "";
    }

    /// <summary>A boat was bought or grew.</summary>
    public event Action? HarbourHasChanged;

    private IdleGameManager Game => (IdleGameManager)GameManager;

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        base.Setup(gameManager);
        if (arrowContainer.Live is { } arrows)
            arrows.Active = false;
        RefreshList();
    }

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        RefreshList();
        Write(titleText, Localise("loc_buildings_harbour"));
        Write(descriptionText, Localise("loc_buildings_harbour_description"));
        Write(harbourUpgradeDescription, Localise("loc_domination_harbour_upgrade_description"));
        SetIcon(infoPanelIcon, infoPanelIconBacking, theme);
        SetColourTheme(theme);
        infoPanelAnimator.Live?.SetBool("Upgrade_Product", false);
    }

    public void SetColourTheme(BuildingsController.BuildingTheme theme) => Paint(theme.primaryColour);

    /// <summary>A row for each boat of the sheet, bought or not.</summary>
    public void RefreshList()
    {
        foreach (var cell in upgradeCells)
            cell.Object.DestroyNow();
        upgradeCells.Clear();
        boatIds = [.. Game.GetBoatIDs()];
        foreach (var boatId in boatIds)
        {
            var cell = prefabUpgradeCell!.Copy(cellsParent).Get<UpgradeCell>()!;
            upgradeCells.Add(cell);
            cell.OnInstantiate();
            SetUpCell(cell, boatId, Game.GetBoatUnlocked(boatId));
        }
        UpdateCells();
    }

    public void SetUpCell(UpgradeCell uCell, string boatId, bool boatUnlocked)
    {
        uCell.Setup(this, boatId, boatUnlocked ? IdleUpgrade.DominationBoatCapacity1 : IdleUpgrade.DominationBoatModifier, boatUnlocked, boatUnlocked);
        Name(uCell, boatId, boatUnlocked);
    }

    private void Name(UpgradeCell cell, string boatId, bool isBought)
    {
        Write(cell.titleText, Localise(isBought ? boatId : "buy_boat_" + boatId, "domination"));
        Write(cell.desciptionText, isBought ? FormatBoatDescription(boatId) : Localise("loc_domination_buy_boat_description"));
    }

    public string FormatBoatDescription(string boatId) =>
        $"{Localise("loc_idle_dominationboatcapacity1")}: {Text(Game.GetBoatCapacity(boatId), "0")}";

    public override void UpdateCells()
    {
        base.UpdateCells();
        for (var i = 0; i < upgradeCells.Count; i++)
        {
            var (cell, boatId) = (upgradeCells[i], boatIds[i]);
            Write(cell.levelText, "");
            cell.showsGems = !Game.GetBoatUnlocked(boatId) && Game.GetBoatUnlockCurrency(boatId) == WarMission.Reward.Hard;
            if (Game.GetBoatUnlocked(boatId))
            {
                const IdleUpgrade seats = IdleUpgrade.DominationBoatCapacity1;
                var isFull = GameManager.GetUpgradeLevel(seats, boatId) >= GameManager.GetMaximumUpgradeLevel(seats, boatId);
                Write(cell.costText, isFull ? "" : currencyPrefix + Short(GameManager.GetUpgradeCost(seats, boatId)));
                Name(cell, boatId, true);
                if (!isFull)
                    Write(cell.desciptionText, $"{FormatBoatDescription(boatId)} {OneLevelOn(seats, () => Text(Game.GetBoatCapacity(boatId), "0"))}");
                cell.State = isFull ? UpgradeCell.UpgradeState.maxedOut : GameManager.CanUpgrade(seats, boatId) ? UpgradeCell.UpgradeState.upgradeable : UpgradeCell.UpgradeState.cantafford;
            }
            else
            {
                var prefix = cell.showsGems ? hardCurrencyPrefix : currencyPrefix;
                Write(cell.costText, $"{prefix} {Short(Game.GetBoatUnlockCost(boatId))}");
                cell.State = Game.GetCanUnlockBoat(boatId, false) ? UpgradeCell.UpgradeState.upgradeable : UpgradeCell.UpgradeState.cantafford;
            }
            SetUpgradeIcon(cell.icon, cell.iconBacking, cell.idleUpgrade);
        }
    }

    public void SetUpgradeIcon(Picture? icon, Graphic? iconBacking, IdleUpgrade idleUpgrade)
    {
        var look = Array.Find(upgradeThemes, one => one.upgrade == idleUpgrade) ?? upgradeThemes[0];
        SetIcon(icon, iconBacking, look.icon, look.background);
    }

    public override bool BuyPressed(UpgradeCell? cell, Vector2 pos, IdleUpgrade idleUpgrade)
    {
        var boatId = cell!.id;
        // The coins may have gone elsewhere since the row was last looked at.
        var isBoat = idleUpgrade == IdleUpgrade.DominationBoatModifier;
        if (isBoat ? Game.GetBoatUnlocked(boatId) || !Game.GetCanUnlockBoat(boatId, false) : !GameManager.CanUpgrade(idleUpgrade, boatId))
        {
            UpdateCells();
            return false;
        }
        if (isBoat)
        {
            Game.UnlockBoat(boatId);
            // The row that was pressed is still at work; the list is made anew when it is done.
            Run(RenewList());
            GameManager.AnalyticsManager.LogDesignEvent("Boat Unlocked", boatId);
        }
        else
        {
            GameManager.Upgrade(idleUpgrade, boatId);
            UpdateCells();
            GameManager.AnalyticsManager.LogDesignEvent("Upgrade", idleUpgrade.ToString(), GameManager.GetUpgradeLevel(idleUpgrade, boatId).ToString(CultureInfo.InvariantCulture));
        }
        HarbourHasChanged?.Invoke();
        return base.BuyPressed(cell, pos, idleUpgrade);
    }

    private System.Collections.IEnumerator RenewList()
    {
        yield return Wait.EndOfFrame;
        RefreshList();
    }
}
