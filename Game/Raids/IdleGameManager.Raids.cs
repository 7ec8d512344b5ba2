using System.Collections;
using Engine;

namespace Game;

/// <summary>The special troops and their raids, as far as the base has to do with them.</summary>
public partial class IdleGameManager
{
    private const string RecruitSign = "SpecOpsRecruitDialog", SpecialTroops = "SpecOps";

    /// <summary>Everybody who can fight now.</summary>
    public int RaidTroops => PVPManager is { } raids ? raids.PlayerPower + raids.PlayerPowerBonus : 0;

    /// <summary>The counter begins with what the player has, and a result that nobody collected is paid.</summary>
    private void ShowTrophies()
    {
        if (PVPManager is not { } raids)
            return;
        raids.SettleOldResult();
        mainMenuPanel?.UpdateTrophies(raids.PlayerTrophies);
    }

    /// <summary>Things in the world are named after what a tap on them opens.</summary>
    internal void OpenNamed(string thing)
    {
        if (thing == RecruitSign)
            OpenRecruitSpecOps();
        else if (GameMenuController.Live?.Knows(thing) != true)
            Host.Log.Once($"'{thing}' can be tapped, but no menu has its name.");
        else if (thing != SpecialTroops || RaidsEnabled)
            OpenPanel(thing);
        else
            RestingTroopsHaveBeenTapped?.Invoke();
    }

    /// <summary>The special troops' house was tapped in a base without raids.</summary>
    public event Action? RestingTroopsHaveBeenTapped;

    // ---- Recruiting ----

    public override bool CanRecruitSpecOp => SpecOpsRecruitmentBuilding.Live is { CanRecruit: true };

    public override bool RecruitSpecOp()
    {
        if (!CanRecruitSpecOp)
            return false;
        var soldiers = Character.soldiers;
        for (var i = 0; i < soldiers.Count; i++)
        {
            var soldier = soldiers[i];
            if (!SpecOpsRecruitment.MayAsk(soldier))
                continue;
            if (soldier.TargetExit.Live is { } exit)
            {
                if (!exit.Remove(soldier))
                    continue;
                soldier.SetIdle();
            }
            if (!SpecOpsRecruitmentBuilding!.Add(soldier))
                return false;
            soldier.BecomeSpecOps();
            return true;
        }
        return false;
    }

    // ---- Raids on the base ----

    public override void SetRaidDamage(bool bigDamage)
    {
        if (lastRaidWasOffensive)
            return;
        if (SpecOpsRecruitmentBuilding.Live?.Object.GetBelow<BoxCollider>().Live is { } house)
            CameraController.Live?.PanToTarget(house.Transform, 1);
        raidDamageController.Live?.DisplayDamage(bigDamage);
    }

    public override void OfflineRewardsClaimed(int timeOffline)
    {
        base.OfflineRewardsClaimed(timeOffline);
        if (ExperimentMode == GameIdleTemplateInitialiser.ExperimentMode.Raid && PVPManager is { } raids && raids.CheckPlayerCanBeAttacked(timeOffline))
            Run(SoundTheAlarm());
    }

    /// <summary>Waits for a free screen: a question about reminders may still be open.</summary>
    private IEnumerator SoundTheAlarm()
    {
        do
            yield return null;
        while (!ScreenIsFree.For(this) || !OpenBeingRaided());
    }

    // ---- For whoever tests ----

    public bool DebugWinNextBattle { set => PVPManager!.NextBattleIsWon = value; }
    public bool DebugLoseNextBattle { set => PVPManager!.NextBattleIsWon = !value; }
    public bool DebugBeRaided { set => OpenBeingRaided(); }
    public bool DebugNewRivals { set => PVPManager!.DebugStartDay(); }

    public bool DebugTenSpecialTroops
    {
        set
        {
            PVPManager!.PlayerPower += 10;
            SpecOpsRecruitmentBuilding.Live?.CheckPower(PVPManager.PlayerPower);
        }
    }
}
