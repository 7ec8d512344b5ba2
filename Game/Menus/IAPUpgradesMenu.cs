/*
 * Fills a recycling list with one row for each entry of HardCurrencyItemList and sells the next
 * level of an entry for hard currency. Opening the menu sets the row count, colours the panel and
 * starts listening for balance changes. UpdateCell writes a row and remembers its cell in cellSet,
 * which OnHardCurrencyChanged walks to rewrite the rows still active. Closing or destroying the
 * menu ends the listening.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>Lasting upgrades for gems, one row each.</summary>
public class IAPUpgradesMenu : GameMenu
{
    private const string Discount = "hc_upgradediscount";

    public SpriteReference[] spriteList = [];
    [Needed] public IAPThemeData? iAPThemeData;

    private readonly HashSet<IapUpgradeCell> cellSet = [];
    private RecyclingList? scrollRect;
    /// <summary>
    /// Keeps the handler attached at most once, even if the menu is enabled twice in a row, and
    /// lets StopListening run twice without harm.
    /// </summary>
    private bool isListening;

    public class SpriteReference : IRecord
    {
        public string id = "", sprite = "";
    }

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        scrollRect = Object.GetBelow<RecyclingList>(inactive: true);
        Write(titleText, Localise("loc_modifiers_title"));
        Write(descriptionText, Localise("loc_modifiers_subtitle"));
        scrollRect!.totalCount = GameManager.HardCurrencyItemList.Count;
        Paint(topPanelColour);
        if (topPanelImage.Live is { } panel)
            panel.colour = topPanelColour;
        if (topPanelNotchImage.Live is { } notch)
            notch.colour = topPanelColour;
        cellSet.Clear();
        scrollRect.RefreshRows();
        scrollRect.ScrollTo(0);
        if (!isListening)
            GameManager.HardCurrencyHasChanged += OnHardCurrencyChanged;
        isListening = true;
    }

    public override void OnMenuDisabled()
    {
        base.OnMenuDisabled();
        StopListening();
        scrollRect.Live?.Clear();
        cellSet.Clear();
    }

    protected override void DestroyHook()
    {
        base.DestroyHook();
        StopListening();
    }

    private void StopListening()
    {
        if (isListening)
            GameManager.HardCurrencyHasChanged -= OnHardCurrencyChanged;
        isListening = false;
    }

    public void OnHardCurrencyChanged(double from, double to)
    {
        // UpdateCell adds the cell to cellSet again during this loop. That is allowed because the
        // cell is already in the set, so the set does not change while it is being walked.
        foreach (var cell in cellSet)
        {
            if (cell.Live?.Object.ActiveInHierarchy == true)
                UpdateCell(cell, cell.Index);
        }
    }

    public override void UpdateCell(UpgradeCell uCell, int index)
    {
        var cell = (IapUpgradeCell)uCell;
        var item = GameManager.HardCurrencyItemList[index];
        int level = GameManager.GetHardCurrencyItemLevel(item), levels = item.levelList.Length;
        // The level is an index into levelList: with 5 levels, level 4 is the last, as 4 + 1 >= 5.
        var isLast = level + 1 >= levels;
        Write(cell.titleText, Localise(item.id + "_title", "modifiers"));
        Write(cell.desciptionText, Localise(item.id + "_description", "modifiers"));
        Write(cell.levelText, LevelText(level + 1));
        if (cell.levelText.Live is { } text)
            text.colour = text.colour.WithAlpha(level > 0 ? 1 : .5f);
        // With 5 levels, level 2 fills 2 / 4, or half the bar. A single level would divide by
        // zero, so it counts as full.
        if (cell.progressBar.Live is { } bar)
            bar.fillAmount = levels > 1 ? level / (levels - 1f) : 1;
        cell.buyButton!.interactable = !isLast;
        Write(cell.costText, isLast ? Localise("loc_modifiers_maximum") : $"{Localise("loc_modifiers_upgrade")} {(long)GameManager.GetHardCurrencyItemUpgradeCost(item)}");
        Write(cell.badgeText, Badge(item, level));
        Write(cell.nextText, isLast ? "" : "→ " + Badge(item, level + 1));
        if (cell.icon.Live is { } icon)
            icon.sprite = Array.Find(spriteList, sprite => sprite.id == item.id)?.sprite ?? "";
        // Themes repeat down the list: with 3 themes, row 4 takes theme 1. At least one theme must
        // exist.
        cell.ThemeCell(iAPThemeData!.themes[index % iAPThemeData.themes.Length]);
        cellSet.Add(cell);
    }

    private static string Badge(MetaDataStorageIdleHardCurrencyItem item, int level)
    {
        if (level >= item.LevelCount)
            return "";
        // The discount is named outright because its multipliers may all lie at or below 1, which
        // the second test would take for an offset.
        var isPercentage = item.id == Discount || Array.Exists(item.levelList, one => one.multiplier > 1);
        // A multiplier of 1.25 becomes "+25%", one of 0.9 becomes "-10%", and an offset of 3
        // becomes "+3".
        var value = isPercentage ? (item.levelList[level].multiplier - 1) * 100 : item.levelList[level].offset;
        var rounded = (int)MathF.Round(value);
        return $"{(rounded >= 0 ? "+" : "")}{rounded.ToString(CultureInfo.InvariantCulture)}{(isPercentage ? "%" : "")}";
    }

    public override bool BuyPressed(UpgradeCell? cell, Vector2 pos, IdleUpgrade upgrade)
    {
        GameManager.UpgradeHardCurrencyItem(GameManager.HardCurrencyItemList[cell!.Index]);
        UpdateCell(cell, cell.Index);
        return base.BuyPressed(cell, pos, upgrade);
    }
}
