/*
 * Shows one building with its upgrades or, when no building is current, a class of soldiers with
 * its two. Opening the menu leads to Show, which picks ShowBuilding or ShowClass; these fit the
 * number of rows, fill the head and set up each row, and UpdateCells then writes costs, levels and
 * states. A purchase goes through BuyPressed, which changes the game, moves the slider and
 * refreshes the rows. Rows and stat cells are two lists that share their indices.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>One building: what it gives, and the upgrades that give more. The arrows lead to its neighbours.</summary>
public partial class BuildingMenu : GameMenu
{
    /// <summary>
    /// The flag is saved under exactly these characters; with another spelling it would not be
    /// found and the popup would come again.
    /// </summary>
    private const string SeenWarBuildlingPopupKey = "BuildingMenu_SeenWarBuildingPopup";

    public UpgradeTheme[] upgradeThemes = [];
    public ThemeCollection? characterThemes;
    public AreasPanel? areasPanel;
    [Needed] public SceneObject? prefabStatCell;
    public Picture? infoPanelIcon, inforPanelBackgroundImage;
    public Graphic? infoPanelIconBacking, iconBackgroundImage;
    public SceneObject? infoTextsParent;
    [Needed] public Animator? infoPanelAnimator;
    [Needed] public Slider? productSlider;

    /// <summary>The part of the slider that takes the theme's fill colour.</summary>
    public Graphic? productSliderFill;
    public TextGraphic? productMilestone, previousMilestone, multiplierText;
    public SceneObject? popupPrefab;
    public PressButton? rightButton, leftButton;
    public TextGraphic? changeActivityText;

    /// <summary>
    /// Entry i belongs to upgradeCells[i]. MatchRows adds and removes in both lists together, and
    /// UpdateCell relies on it.
    /// </summary>
    private readonly List<StatCell> statCells = [];
    private readonly IdleUpgrade[] characterUpgrades = [IdleUpgrade.CharacterClassValue, IdleUpgrade.CharacterClassRate];
    /// <summary>
    /// Of building and characterClass the one not shown is null, and menuType tells which view was
    /// shown last. Closing the menu clears building but leaves menuType.
    /// </summary>
    private Building? building;
    private string? characterClass;
    private MenuType menuType = MenuType.Building;

    public class UpgradeTheme : IRecord
    {
        public IdleUpgrade upgrade;
        public Colour background;
        public string icon = "", backgroundImage = "";
    }

    public Building? Building => building;

    /// <summary>Another building, or another state of the same one, is to be shown.</summary>
    public event Action<Building>? BuildingIsShown;

    /// <summary>An upgrade was bought for it.</summary>
    public event Action? BuildingHasChanged;

    private bool SeenWarBuildingPopup
    {
        get => SaveGameManager.GetBoolean(SeenWarBuildlingPopupKey);
        set => SaveGameManager.SetBoolean(SeenWarBuildlingPopupKey, value);
    }

    /// <summary>
    /// Needs a building. In the class view it would throw, which is why SetUpCell asks for
    /// characterClass first.
    /// </summary>
    private string AreaName => building!.AreaName;
    private bool IsUnlocked => building.Live is { } shown && GameManager.GetAreaUnlocked(shown.AreaId);

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        base.Setup(gameManager);
        if (leftButton.Live is { } left)
            left.Clicked += ScrollLeft;
        if (rightButton.Live is { } right)
            right.Clicked += ScrollRight;
    }

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        Show(GameManager.CurrentBuilding);
    }

    /// <summary>The arrows may have led away from the building that was opened.</summary>
    protected override void ShowAnew()
    {
        // Calls the base method and not the override here, which would go back to
        // GameManager.CurrentBuilding.
        base.OnMenuEnabled();
        Show(building);
    }

    private void Show(Building? wanted)
    {
        // Must come before the rows are matched, since MatchRows may destroy rows that a swipe is
        // still moving.
        FinishSwipe();
        Write(changeActivityText, Localise("loc_idle_change_activity"));
        if (wanted.Live is { } current)
            ShowBuilding(current);
        else
            ShowClass(GameManager.CurrentCharacterClass ?? "");
        // The arrows need a second built area to lead to, and a building to start from that is not
        // a BusStop; the class view has none.
        if (arrowContainer.Live is { } arrows)
            arrows.Active = GameManager.BuildingsController!.GetNumAreasBuilt() > 1 && building.Live is not BusStop and not null;
        // Comes last, because it needs the ids and upgrades that the rows were given above.
        UpdateCells();
    }

    /// <summary>The menu outlives the base, which may change before it opens again.</summary>
    public override void OnMenuDisabled()
    {
        base.OnMenuDisabled();
        building = null;
    }

    private void ShowBuilding(Building current)
    {
        (menuType, building, characterClass) = (MenuType.Building, current, null);
        // The three fields are set before anything else, because the head and the rows read them
        // through AreaName and characterClass.
        ShowAreas(false);
        MatchRows(current.IdleUpgrades.Length);
        ShowHead();
        for (var i = 0; i < upgradeCells.Count; i++)
            SetUpCell(upgradeCells[i], current.IdleUpgrades[i]);
        // Has to follow ShowHead, which loads the milestones from which the bar's place is worked
        // out.
        JumpSlider();
        BuildingIsShown?.Invoke(current);
    }

    private void ShowClass(string soldierClass)
    {
        (menuType, building, characterClass) = (MenuType.Classes, null, soldierClass);
        ShowAreas(true);
        areasPanel.Live?.SetLocations(GameManager, soldierClass);
        MatchRows(characterUpgrades.Length);
        Write(titleText, Localise(soldierClass, "classes"));
        Write(descriptionText, "");
        if (characterThemes.Live is { } themes)
        {
            SetIcon(infoPanelIcon, infoPanelIconBacking, themes.GetTheme(soldierClass));
            SetColourTheme(themes.GetTheme(soldierClass));
        }
        for (var i = 0; i < upgradeCells.Count; i++)
        {
            SetUpCell(upgradeCells[i], characterUpgrades[i]);
            // Stat cells belong to buildings only. They are hidden, not removed, and UpdateCell
            // turns them on again for a building.
            statCells[i].Object.Active = false;
        }
        ShowSlider(false);
    }

    private void ShowAreas(bool isShown)
    {
        if (areasPanel.Live is { } panel)
            panel.Object.Active = isShown;
    }

    /// <summary>
    /// Going from four rows to two destroys the first two, and going from two to four copies two
    /// more. Rows that stay still hold their old upgrade, so the caller must set up all of them
    /// afterwards.
    /// </summary>
    private void MatchRows(int number)
    {
        while (upgradeCells.Count < number)
        {
            var cell = prefabUpgradeCell!.Copy(cellsParent).Get<UpgradeCell>()!;
            upgradeCells.Add(cell);
            // Runs once for each copy; SetUpCell, in contrast, runs each time the row gets another
            // upgrade.
            cell.OnInstantiate();
            statCells.Add(prefabStatCell!.Copy(infoTextsParent).Get<StatCell>()!);
        }
        while (upgradeCells.Count > number)
        {
            upgradeCells[0].Object.DestroyNow();
            upgradeCells.RemoveAt(0);
            statCells[0].Object.DestroyNow();
            statCells.RemoveAt(0);
        }
    }

    /// <summary>Everything about the building but its rows.</summary>
    private void ShowHead()
    {
        Write(titleText, Localise(AreaName, "buildings"));
        Write(descriptionText, Localise(AreaName + "_description", "buildings"));
        var theme = GameManager.GetBuildingTheme(building!.AreaId);
        SetIcon(infoPanelIcon, infoPanelIconBacking, theme);
        SetBackgroundIcon(inforPanelBackgroundImage, theme);
        SetColourTheme(theme);
        ShowMilestones();
    }

    /// <summary>
    /// Refreshes the head and the bar but not the rows: during a swipe these change one by one.
    /// </summary>
    public void UpdateInfoPanel()
    {
        ShowHead();
        JumpSlider();
    }

    public void SetColourTheme(BuildingsController.BuildingTheme theme)
    {
        Paint(theme.primaryColour, theme.secondaryColour);
        if (productSliderFill.Live is { } fill)
            fill.colour = theme.fillColor;
        if (iconBackgroundImage.Live is { } background)
            background.colour = theme.backgroundColor;
    }

    public void SetColourTheme(ThemeCollection.Theme theme) => Paint(theme.primaryColour);

    // ---- Rows ----

    public void SetUpCell(UpgradeCell uCell, IdleUpgrade upgrade)
    {
        // The id of a row is the class in the class view and the area's name otherwise. Costs,
        // levels and purchases are all looked up by it.
        uCell.Setup(this, characterClass ?? AreaName, upgrade, false, true);
        Write(uCell.titleText, Localise(upgrade.ToString(), "idle"));
        Write(uCell.desciptionText, Localise(upgrade + "_description", "idle"));
    }

    public override void UpdateCells()
    {
        if (menuType == MenuType.Building)
        {
            // A locked building leaves its rows as they are, except for a BusStop. After a
            // building's menu has closed building is null, so a late call ends here too.
            if (!IsUnlocked && building.Live is not BusStop)
                return;
            // The bar shows progress of the Product upgrade, so a building without that upgrade
            // hides it.
            ShowSlider(Array.IndexOf(building!.IdleUpgrades, IdleUpgrade.Product) >= 0);
        }
        for (var i = 0; i < upgradeCells.Count; i++)
            UpdateCell(upgradeCells[i], i, false);
    }

    /// <param name="canTriggerMilestone">Changes nothing; callers pass it.</param>
    public void UpdateCell(UpgradeCell cell, int idx, bool canTriggerMilestone)
    {
        var upgrade = cell.idleUpgrade;
        if (menuType == MenuType.Classes)
        {
            Write(cell.costText, currencyPrefix + Short(GameManager.GetUpgradeCost(upgrade, cell.id)));
            Write(cell.levelText, Text(GameManager.GetUpgradeLevelDisplay(upgrade, cell.id)));
        }
        else
        {
            // The premium upgrade is paid in hard currency, shows its multiplier instead of a
            // level and has no stat cell.
            var isPremium = upgrade == IdleUpgrade.PremiumProductMultiplier;
            Write(cell.costText, (isPremium ? hardCurrencyPrefix : currencyPrefix) + UiManager.ShortValue(GameManager.GetUpgradeCost(upgrade, cell.id), "N0"));
            Write(cell.levelText, isPremium
                ? $"+ {Text(GameManager.GetUpgradeLevelDisplayMultiplierDouble(upgrade, cell.id), "N0")}{percentSuffix}"
                : LevelText(GameManager.GetUpgradeLevelDisplay(upgrade, cell.id)));
            statCells[idx].Object.Active = !isPremium;
            if (!isPremium)
                statCells[idx].UpdateStatCell(GetUpgradeIconSprite(upgrade), FormatInfoText(upgrade, cell.id), GetUpgradeBackingColor(upgrade));
        }
        // The maximum is tested first, so a row at level 10 of 10 shows as maxed out whatever
        // CanUpgrade says. Below it, CanUpgrade chooses between the other two states.
        cell.State = GameManager.GetUpgradeLevel(upgrade, cell.id) >= GameManager.GetMaximumUpgradeLevel(upgrade, cell.id) ? UpgradeCell.UpgradeState.maxedOut
            : GameManager.CanUpgrade(upgrade, cell.id) ? UpgradeCell.UpgradeState.upgradeable
            : UpgradeCell.UpgradeState.cantafford;
        ShowGain(cell);
        SetUpgradeIcon(cell.icon, cell.iconBacking, upgrade);
    }

    public void SetUpgradeIcon(Picture? icon, Graphic? iconBacking, IdleUpgrade upgrade)
    {
        // An upgrade without a theme takes the first one, so the array must not be empty. ThemeOf
        // throws in that case instead.
        var theme = Array.Find(upgradeThemes, theme => theme.upgrade == upgrade) ?? upgradeThemes[0];
        SetIcon(icon, iconBacking, theme.icon, theme.background);
    }

    public string GetUpgradeIconSprite(IdleUpgrade upgrade) => ThemeOf(upgrade).icon;
    public Colour GetUpgradeBackingColor(IdleUpgrade upgrade) => ThemeOf(upgrade).background;

    /// <summary>
    /// UpdateCell comes here for each building upgrade but the premium one, so each of those needs
    /// an entry in upgradeThemes.
    /// </summary>
    private UpgradeTheme ThemeOf(IdleUpgrade upgrade) =>
        Array.Find(upgradeThemes, theme => theme.upgrade == upgrade) ?? throw new InvalidOperationException("No Icon For Upgrade " + upgrade);

    // ---- Buying ----

    public override bool BuyPressed(UpgradeCell? cell, Vector2 pos, IdleUpgrade upgrade)
    {
        var item = cell!.id;
        // Both are read before the purchase, and the level is not updated by it.
        int level = GameManager.GetUpgradeLevel(upgrade, item), maximum = GameManager.GetMaximumUpgradeLevel(upgrade, item);
        if (level >= maximum)
        {
            // The row may still look as if it could be bought, so it is refreshed although nothing
            // changed.
            UpdateCells();
            return false;
        }
        if (GameManager.CanUpgrade(upgrade, item))
        {
            if (upgrade == IdleUpgrade.PremiumProductMultiplier)
                GameManager.UpgradePremium(item);
            else
                GameManager.Upgrade(upgrade, item);
            TutorialController.UpgradeWasBought(GameManager, cell);
            if (building.Live is not null)
            {
                // Only a Product purchase moves the bar; other upgrades pass false, and
                // UpdateSlider returns at once.
                UpdateSlider(upgrade == IdleUpgrade.Product);
                BuildingHasChanged?.Invoke();
            }
            UpdateCells();
            base.BuyPressed(cell, pos, upgrade);
            // The level is read again, so the event carries the new one: 6 after a purchase at
            // level 5.
            GameManager.AnalyticsManager.LogDesignEvent("Upgrade", upgrade.ToString(), GameManager.GetUpgradeLevel(upgrade, item).ToString(CultureInfo.InvariantCulture));
        }
        // Tells whether the level was below the maximum before the press, not whether something
        // was bought. At 9 of 10 it is true after the purchase and also when CanUpgrade refused.
        return level < maximum;
    }

    /// <summary>Closing the first area's menu for the first time leads to the harbour, but not during the first lesson.</summary>
    public override void Close()
    {
        // The pattern for the tutorial also matches null, so a game without a live
        // TutorialController counts as past the first lesson.
        if (building.Live is { AreaId: AreaId.Area_Excercise } && popupPrefab.Live is { } content && !SeenWarBuildingPopup
            && GameManager.Live is IdleGameManager { DominationEnabled: true, TutorialController.Live: not { IsFirstPhase: true } } game)
        {
            game.ShowPopup("loc_idle_war_building_title", content, () =>
            {
                game.GoToHarbour();
                // Set when the popup's action runs and not when the popup opens; until then,
                // closing this menu shows it again.
                SeenWarBuildingPopup = true;
            });
        }
        // The menu closes in either case, also when the popup has just been opened.
        base.Close();
    }
}
