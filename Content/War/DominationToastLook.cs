using System.Collections;
using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>Shows the half of the toast that fits the mission's end, and celebrates a won one.</summary>
public sealed class DominationToastLook : Component
{
    [Needed] public DominationToast menu = null!;
    [Needed] public Animator animator = null!;
    [Needed] public Canvas canvas = null!;
    [Needed] public SceneObject victory = null!, defeat = null!;
    [Needed] public RegionPortrait wonRegion = null!, lostRegion = null!;
    [Needed] public HalvikButton collect = null!, again = null!, cross = null!;

    protected override void EnableHook()
    {
        menu.ResultIsShown += Show;
        collect.Clicked += Collect;
        again.Clicked += menu.OnTryAgain;
    }

    protected override void DisableHook()
    {
        menu.ResultIsShown -= Show;
        collect.Clicked -= Collect;
        again.Clicked -= menu.OnTryAgain;
    }

    private void Collect()
    {
        SeasonMoments.Fly(menu.Prize == WarMission.Reward.Hard ? "gem" : "coin", (Box)collect.Object);
        menu.OnCollectReward();
    }

    private void Show(string missionId, WarMission.State state)
    {
        var region = MapPictures.Here.RegionOf(missionId);
        var isWon = state == WarMission.State.Completed;
        // The only way out also for Escape.
        menu.closeButton = isWon ? collect : cross;
        // The counters above stay bright only where coins are won.
        canvas.order = isWon ? ScreenOrder.Menus : ScreenOrder.Popups;
        victory.Active = isWon;
        defeat.Active = !isWon;
        (isWon ? wonRegion : lostRegion).Show(region, isWon ? WorldMapTree.Regions.completed : WorldMapTree.Regions.available, isWon);
        if (isWon)
            Run(Celebrate());
        Host.Audio.Play(isWon ? "ui-win" : "ui-lose", SoundGroups.Interface);
    }

    /// <summary>When the toast has come in.</summary>
    private IEnumerator Celebrate()
    {
        yield return Wait.Real(.35);
        foreach (var papers in victory.GetAllBelow<SpriteBurst>())
            papers.Play(14);
    }
}
