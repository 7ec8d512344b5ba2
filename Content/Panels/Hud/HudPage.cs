using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Coins come in without end; every tile leads somewhere.</summary>
public class HudPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : TourPage<HudNodes>(scene, data, secondaryDataList)
{
    private const double coinsPerSecond = 8420;

    private float sincePay;

    protected override bool Slides => false;

    public override void Begin()
    {
        var now = Manager!.RealEpochSeconds;
        Nodes.tier.text.Value = "Tier 7";
        Nodes.seasonTime.EndTime = now + 12 * 86400;
        Nodes.videoTime.EndTime = now + 24;
        Nodes.boostTime.EndTime = now + 45;
        Nodes.offerTime.EndTime = now + 7101;
        Nodes.videoTime.OnEndTimeReached += () => Nodes.videoTime.EndTime = Manager!.RealEpochSeconds + 60;
        Nodes.boostTime.OnEndTimeReached += () => Nodes.boostTime.EndTime = Manager!.RealEpochSeconds + 60;
        Nodes.troops.SetNumber(128);
        Nodes.coins.SetCountValues(Tour.Purse.Coins, Tour.Purse.Coins);
        Nodes.upgrades.pressedAction += () => Tour.Open("building");
        ShowPurse();
    }

    public override void Return() => ShowPurse();

    public override void Frame(float seconds)
    {
        sincePay += seconds;
        if (sincePay < 1)
            return;
        sincePay -= 1;
        Tour.Purse.Coins += coinsPerSecond;
        ShowPurse();
    }

    private void ShowPurse()
    {
        Nodes.coins.SetCountValues(Nodes.coins.RawCurrentValue, Tour.Purse.Coins);
        Nodes.coinClock.AnimateState = UiDataStorageNodeAnimate.State.Start;
        Nodes.coinClock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
        Nodes.gems.SetTargetNumber(Tour.Purse.Gems);
        Nodes.trophies.SetTargetNumber(Tour.Purse.Trophies);
    }
}
