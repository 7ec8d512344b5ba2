using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Sells upgrades. A row listens to its button directly, and holds its list still from press to release.</summary>
public class BuildingPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : TourPage<BuildingNodes>(scene, data, secondaryDataList)
{
    private static readonly Colour locked = Colour.Hex("#C3CCD2"), maximal = Colour.Hex("#FFEFB8");

    private readonly SampleBuilding[] buildings = SampleBuilding.All();
    private readonly List<UpgradeRowNodes> rows = [];
    private int current;

    private SampleBuilding Building => buildings[current];

    public override void Begin()
    {
        Nodes.close.pressedAction += () => Tour.Back();
        Nodes.previous.pressedAction += () => Turn(-1);
        Nodes.next.pressedAction += () => Turn(1);
        Nodes.troops.SetNumber(128);
        Nodes.coins.SetCountValues(Tour.Purse.Coins, Tour.Purse.Coins);
        for (var i = 0; i < Building.Upgrades.Length; i++)
        {
            var row = Nodes.upgrades.Add(this, $"{i}");
            var place = i;
            row.buy.pressedSound = UiSoundManager.ButtonSound.None;
            rows.Add(row);
            DelayedAction(.001f, () => Listen(row, place));
        }
        Show();
    }

    private void Listen(UpgradeRowNodes row, int place)
    {
        var populator = Host.Scenes.FindAll<UiButtonPopulator>(inactive: true).Find(one => one.buttonData == row.buy);
        if (populator.Live?.button.Live is not HalvikButton button)
            return;
        var list = button.Object.GetAbove<ScrollView>()!;
        var effects = button.Object.GetAbove<PurchaseEffects>()!;
        button.PressHasStarted += valid =>
        {
            list.enabled = false;
            Buy(place, valid, effects);
        };
        button.PressHasRepeated += valid => Buy(place, valid, effects);
        button.PressHasEnded += _ => list.enabled = true;
    }

    private void Buy(int place, bool valid, PurchaseEffects effects)
    {
        var upgrade = Building.Upgrades[place];
        if (!valid || upgrade.IsMaximal || !Tour.Purse.Pay(upgrade.Cost, upgrade.TakesGems))
        {
            Host.Audio.Play("ui-cannot-buy");
            effects.Refused();
            return;
        }
        upgrade.Rise();
        effects.Bought();
        Host.Audio.Play("ui-buy");
        Show();
    }

    private void Turn(int step)
    {
        current = (current + step + buildings.Length) % buildings.Length;
        Host.Audio.Play("ui-next");
        Show();
    }

    private void Show()
    {
        var building = Building;
        Nodes.theme.Override(building.Theme);
        Nodes.title.text.Value = building.Title;
        Nodes.emblem.sprite.Value = building.Icon;
        Nodes.lastMilestone.text.Value = $"Lv {building.LastMilestone}";
        Nodes.nextMilestone.text.Value = $"Lv {building.NextMilestone}";
        Nodes.factor.text.Value = $"x{building.Factor}";
        Nodes.milestone.Progress = (float)(building.Value.Level - building.LastMilestone) / Math.Max(building.NextMilestone - building.LastMilestone, 1);
        Nodes.value.SetNumber(building.Coins);
        Nodes.time.SetNumber(building.Seconds);
        Nodes.places.SetNumber(building.Upgrades[2].Level);
        Nodes.queue.SetNumber(building.Upgrades[3].Level);
        Nodes.gems.SetNumber(Tour.Purse.Gems);
        Nodes.coins.SetCountValues(Nodes.coins.RawCurrentValue, Tour.Purse.Coins);
        Nodes.coinClock.AnimateState = UiDataStorageNodeAnimate.State.Start;
        Nodes.coinClock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
        for (var i = 0; i < rows.Count; i++)
            Show(rows[i], building.Upgrades[i]);
        Scene.RootGameObjectList[0].GetBelow<LotPortrait>().Live?.Show(building.Area);
    }

    private void Show(UpgradeRowNodes row, SampleUpgrade upgrade)
    {
        var isLocked = upgrade.UnlocksAt > Building.Value.Level;
        row.title.text.Value = upgrade.Title;
        row.description.text.Value = upgrade.Description;
        row.level.text.Value = $"Lv {upgrade.Level}";
        row.condition.text.Value = $"Lv {upgrade.UnlocksAt}";
        row.cost.SetNumber(upgrade.Cost);
        row.currency.sprite.Value = upgrade.TakesGems ? "gem" : "coin";
        row.icon.sprite.Value = upgrade.Icon;
        row.tile.colour.Value = isLocked ? Colours.Off : upgrade.Colour;
        row.card.colour.Value = isLocked ? locked : upgrade.IsMaximal ? maximal : Colours.Cream;
        row.locked.enabledSelf.Value = isLocked;
        row.maximal.enabledSelf.Value = upgrade.IsMaximal && !isLocked;
        row.forSale.enabledSelf.Value = !upgrade.IsMaximal && !isLocked;
        row.buy.pressEnabled.Value = (upgrade.TakesGems ? Tour.Purse.Gems : Tour.Purse.Coins) >= upgrade.Cost;
    }
}
