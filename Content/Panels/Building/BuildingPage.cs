/*
 * Runs the building menu: it keeps the sample buildings, the index of the one on show and one row
 * of nodes per upgrade. Begin makes the rows once and hooks up the arrows. Turn changes the index
 * and Buy raises a level; both then call Show, which rewrites the nodes and finishes with
 * ShowPurse. The rows are reused for all buildings, so their callbacks look up the current
 * building when they run.
 */
using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Sells upgrades. Each row carries its buyer, which asks here.</summary>
public class BuildingPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : MenuPage<BuildingNodes>(scene, data, secondaryDataList)
{
    private const string Level = "loc_idle_level_prefix";

    private static readonly Colour locked = Colour.Hex("#C3CCD2"), maximal = Colour.Hex("#FFEFB8"), held = Colour.Hex("#FFE4A8");

    private readonly SampleBuilding[] buildings = SampleBuilding.All();
    private readonly List<UpgradeRowNodes> rows = [];
    private int current;
    private UpgradeRowNodes? heldRow;

    private SampleBuilding Building => buildings[current];
    private LotPortrait? Portrait => Scene.RootGameObjectList[0].GetBelow<LotPortrait>();

    public override void Begin()
    {
        base.Begin();
        Nodes.previous.pressedAction += () => Turn(-1);
        Nodes.next.pressedAction += () => Turn(1);
        Nodes.lastMilestone.text.Value = Nodes.nextMilestone.text.Value = Level;
        Nodes.time.text.Value = "loc_idle_seconds_suffix";
        Nodes.placesInWords.text.Value = "loc_idle_capacity1_suffix";
        Nodes.queueInWords.text.Value = "loc_idle_capacity2_suffix";
        // Counted from the first building, yet the rows serve the others too. That works because
        // every SampleBuilding makes the same number of upgrades in the same order.
        for (var i = 0; i < Building.Upgrades.Length; i++)
        {
            var row = Nodes.upgrades.Add(this, $"{i}");
            // A copy for each pass: the lambdas would otherwise share the loop variable, which has
            // reached Upgrades.Length by the time they are called.
            var place = i;
            row.purchase.buy = () => Buy(place);
            row.purchase.holdHasChanged = held =>
            {
                // Set before Show, which reads it to pick the card colour.
                heldRow = held ? row : null;
                Show(row, Building.Upgrades[place]);
            };
            row.level.text.Value = row.condition.text.Value = Level;
            rows.Add(row);
        }
        Portrait.Live?.Show(Building.Area);
        Show();
    }

    /// <summary>What was too dear a moment ago may be affordable now.</summary>
    public override void ShowPurse()
    {
        base.ShowPurse();
        for (var i = 0; i < rows.Count; i++)
            rows[i].buy.pressEnabled.Value = CanPay(Building.Upgrades[i]);
    }

    private bool CanPay(SampleUpgrade upgrade) => (upgrade.TakesGems ? Tour.Purse.Gems : Tour.Purse.Coins) >= upgrade.Cost;

    private bool Buy(int place)
    {
        var upgrade = Building.Upgrades[place];
        // The maximum is tested first, so that Pay does not run for a finished upgrade.
        if (upgrade.IsMaximal || !Tour.Purse.Pay(upgrade.Cost, upgrade.TakesGems))
            return false;
        // Read before Rise, since NextMilestone follows the level: from 49 to 50 it moves from 50
        // to 100 and the star celebrates, from 37 to 38 it stays at 50.
        var milestone = Building.NextMilestone;
        upgrade.Rise();
        if (Building.NextMilestone != milestone)
            Scene.RootGameObjectList[0].GetBelow<MilestoneStar>().Live?.Celebrate();
        // Redoes all rows, since a higher product level can unlock another one.
        Show();
        return true;
    }

    private void Turn(int step)
    {
        // The remainder keeps its sign in C#, so the length is added first: from 0, a step of -1
        // gives (0 - 1 + 5) % 5 = 4, the last building.
        current = (current + step + buildings.Length) % buildings.Length;
        Host.Audio.Play("ui-next");
        Portrait.Live?.Turn(Building.Area);
        foreach (var effects in Scene.RootGameObjectList[0].GetAllBelow<PurchaseEffects>())
            effects.Arrive();
        Show();
    }

    private void Show()
    {
        var building = Building;
        Nodes.theme.Override(building.Theme);
        Nodes.title.text.Value = building.Title;
        Nodes.emblem.sprite.Value = building.Icon;
        Nodes.lastMilestone.suffix.Value = $" {building.LastMilestone}";
        Nodes.nextMilestone.suffix.Value = $" {building.NextMilestone}";
        Nodes.factor.text.Value = $"x{building.Factor}";
        // At level 37 this is (37 - 25) / (50 - 25) = .48. At level 400 both milestones are 400,
        // and Max keeps the divisor at 1.
        Nodes.milestone.Progress = (float)(building.Value.Level - building.LastMilestone) / Math.Max(building.NextMilestone - building.LastMilestone, 1);
        Nodes.value.SetNumber(building.Coins);
        Nodes.time.prefix.Value = building.Seconds.ToString("0.00 ", Locale.CultureInfo);
        var (places, queue) = (building.Upgrades[2].Level, building.Upgrades[3].Level);
        Nodes.places.SetNumber(places);
        Nodes.queue.SetNumber(queue);
        Nodes.placesInWords.prefix.Value = $"{places} ";
        Nodes.queueInWords.prefix.Value = $"{queue} ";
        for (var i = 0; i < rows.Count; i++)
            Show(rows[i], building.Upgrades[i]);
        ShowPurse();
    }

    private void Show(UpgradeRowNodes row, SampleUpgrade upgrade)
    {
        var isLocked = upgrade.UnlocksAt > Building.Value.Level;
        row.title.text.Value = upgrade.Title;
        row.title.colour.Value = isLocked ? Colours.Slate : Colours.Ink;
        row.description.text.Value = upgrade.Description;
        row.level.suffix.Value = $" {upgrade.Level}";
        row.condition.suffix.Value = $" {upgrade.UnlocksAt}";
        row.cost.SetNumber(upgrade.Cost);
        row.currency.sprite.Value = upgrade.TakesGems ? "gem" : "coin";
        row.icon.sprite.Value = upgrade.Icon;
        row.icon.colour.Value = Colour.White.WithAlpha(isLocked ? .45f : 1);
        row.tile.colour.Value = isLocked ? Colours.Off : upgrade.Colour;
        // The first match wins: locked, maximal, held, then plain.
        row.card.colour.Value = isLocked ? locked : upgrade.IsMaximal ? maximal : row == heldRow ? held : Colours.Cream;
        row.locked.enabledSelf.Value = isLocked;
        row.maximal.enabledSelf.Value = upgrade.IsMaximal && !isLocked;
        row.forSale.enabledSelf.Value = !upgrade.IsMaximal && !isLocked;
    }
}
