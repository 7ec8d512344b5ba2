/*
 * Starts the main screen's countdowns, opens other pages from its buttons and pays the running
 * income. Begin sets absolute end times and hands buttons to LeadTo, which ties them to a page
 * name. Frame then sums frame time and pays once a second: flying coins while this page is on top,
 * a direct credit to the tour otherwise.
 */
using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Coins come in without end; every tile leads somewhere.</summary>
public class HudPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : TourPage<HudNodes>(scene, data, secondaryDataList)
{
    private const double CoinsPerSecond = 8420;

    private float sincePay;

    public override void Begin()
    {
        var now = Manager!.RealEpochSeconds;
        Nodes.tier.text.Value = "loc_idle_season_pass_tier";
        Nodes.tierNumber.value = "7";
        Nodes.seasonTime.EndTime = now + 12 * 86400;
        Nodes.videoTime.EndTime = now + 24;
        Nodes.boostTime.EndTime = now + 45;
        Nodes.offerTime.EndTime = now + 7101;
        // The handler reads the clock again, since the start time held in now is stale by then;
        // each run after the first lasts 60 seconds.
        Nodes.videoTime.OnEndTimeReached += () => Nodes.videoTime.EndTime = Manager!.RealEpochSeconds + 60;
        Nodes.boostTime.OnEndTimeReached += () => Nodes.boostTime.EndTime = Manager!.RealEpochSeconds + 60;
        Nodes.Show(Tour.Purse, counts: false);
        LeadTo("building", Nodes.upgrades);
        LeadTo("offline", Nodes.video, Nodes.daily, Nodes.boost);
        LeadTo("settings", Nodes.settings);
        LeadTo("shapes", Nodes.awards);
        LeadTo("areas", Nodes.missions);
        LeadTo("season", Nodes.season);
        LeadTo("store", Nodes.store, Nodes.offer, Nodes.buyGems);
    }

    public override void Frame(float seconds)
    {
        sincePay += seconds;
        if (sincePay < 1)
            return;
        // Taking off one second keeps the remainder: 0.99 plus a frame of 0.03 pays once and
        // leaves 0.02. A long frame still pays once, and the rest is paid on the following frames.
        sincePay -= 1;
        // Coins come out of the world, so they don't fly in front of menus.
        if (!Tour.IsOnTop(this))
            Tour.Earn("coin", CoinsPerSecond);
        else
            Tour.Rewards.Send("coin", (Box)Scene.RootGameObjectList[0].FindNamed("Content")!, CoinsPerSecond, amount => Tour.Earn("coin", amount), pieces: 1);
    }

    public override void ShowPurse() => Nodes.Show(Tour.Purse);

    private void LeadTo(string page, params UiDataStorageNodeButton[] buttons)
    {
        foreach (var button in buttons)
            button.pressedAction += () => Tour.Open(page);
    }
}
