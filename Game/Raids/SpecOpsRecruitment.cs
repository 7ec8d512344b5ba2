/*
 * Admits soldiers to the special troops up to the capacity of the house and shows the troops as
 * figures around it. The number lives in PVPManager.PlayerPower, so battles and recruiting change
 * the same value. Add counts a recruit as soon as he is accepted; TriggerEntered later receives
 * him at the door, removes him and refreshes the figures. Setup starts a routine that keeps the
 * exclamation mark up to date. Without raids both number and capacity are 0, so nobody is
 * admitted.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Template;

namespace Game;

/// <summary>The house of the special troops: who may join them, and as many strollers around it as there are.</summary>
public class SpecOpsRecruitment : IdleController, ITriggerListener
{
    private const int People = 10;
    private const float SecondsInDoorway = 2;
    private const double LooksEvery = 2;

    /// <summary>Where recruits go in.</summary>
    public Transform? entrance;

    /// <summary>Shown while somebody can be recruited.</summary>
    public SceneObject? exclamationMark;

    /// <summary>Its children are the strollers.</summary>
    public Transform? levels;
    public int Capacity;

    private Routine? signal;

    private PVPManager? Raids => GameManager.Live?.PVPManager;

    public int SpecopsNumber
    {
        get => Raids?.PlayerPower ?? 0;
        // Needs raids, unlike the getter. Add gets here only below the capacity, which RefreshData
        // sets to 0 when there are none.
        set => Raids!.PlayerPower = value;
    }

    // ---- Life ----

    public override void Setup(IdleTemplateGameManager idleGameManager)
    {
        base.Setup(idleGameManager);
        RefreshData();
        // Setup may run again, and two routines would then do the same work.
        signal?.Stop();
        signal = Run(Signal());
        CheckPower(SpecopsNumber);
    }

    public override void Reset() => RefreshData();
    public override void Restart() => RefreshData();

    public override void RefreshData()
    {
        // Without raids the house stands closed.
        Capacity = Raids is null ? 0 : GameManager!.GetCapacity(IdleUpgrade.RaidHQCapacity);
        if (levels.Live is not { } strollers)
            return;
        foreach (var animator in strollers.Object.GetAllBelow<Animator>())
            animator.keepsState = true;
    }

    public override void OnUpgradeLevelChanged(IdleUpgrade upgrade, int level)
    {
        if (upgrade is not (IdleUpgrade.RaidHQCapacity or IdleUpgrade.RaidHQPowerBonus))
            return;
        RefreshData();
        GameManager!.AnalyticsManager.LogDesignEvent("Raid_Upgrade_Purchased", upgrade.ToString(), level.ToString(CultureInfo.InvariantCulture));
    }

    public override void OnAreaUpgradeLevelChanged(IdleUpgrade upgrade, string areaId, int level)
    {
    }

    public override void OnHardCurrencyItemLevelChanged(MetaDataStorageIdleHardCurrencyItem item, int level)
    {
    }

    private IEnumerator Signal()
    {
        while (true)
        {
            yield return LooksEvery;
            if (exclamationMark.Live is { } mark)
                mark.Active = CanRecruit;
        }
    }

    // ---- Recruits ----

    public bool CanRecruit
    {
        get
        {
            // Checked first, so that a full house doesn't go through the soldiers.
            if (SpecopsNumber >= Capacity)
                return false;
            var soldiers = Character.soldiers;
            for (var i = 0; i < soldiers.Count; i++)
            {
                // A soldier without an exit will do; one who has an exit must be removable from
                // it.
                if (MayAsk(soldiers[i]) && (soldiers[i].TargetExit.Live is not { } exit || exit.CanRemove(soldiers[i])))
                    return true;
            }
            return false;
        }
    }

    /// <summary>The text that asks for a recruit, or says why there is none.</summary>
    public string Words => "recruitspecops_" + (CanRecruit ? "description" : SpecopsNumber >= Capacity ? "full" : "nobody");

    /// <summary>
    /// Leaves out soldiers who are already pending, in the SpecOps state or about to disappear, so
    /// that nobody is recruited twice.
    /// </summary>
    internal static bool MayAsk(Character soldier) => !soldier.SpecOpsPending && !soldier.SelfDestroying && soldier.CurrentState != Character.State.SpecOps;

    /// <summary>He counts from now on, though he still has to walk here.</summary>
    public bool Add(Character character)
    {
        if (SpecopsNumber >= Capacity)
            return false;
        // Counting before the walk keeps the house from overfilling: with 4 of 5 places taken, a
        // second recruit is refused while the first is still on his way.
        SpecopsNumber++;
        return true;
    }

    public void TriggerEntered(BoxCollider box, SphereCollider visitor)
    {
        // SelfDestroying also keeps a recruit from being received again during his two seconds in
        // the doorway.
        if (visitor.Object.Layer != People || visitor.Object.Get<Character>().Live is not { SelfDestroying: false } recruit)
            return;
        // Collected before he is destroyed, as his money would otherwise go with him.
        if (recruit.GetGraduationMoney() > 0)
            recruit.CollectGraduationMoney(recruit.GetGraduationMoney());
        recruit.SelfDestroy(SecondsInDoorway);
        // He was counted in Add, so only the figures are brought up to date here.
        CheckPower(SpecopsNumber);
    }

    public void TriggerLeft(BoxCollider box, SphereCollider visitor)
    {
    }

    /// <summary>So many stroll around the house.</summary>
    public void CheckPower(int newPower)
    {
        if (levels.Live is not { } strollers)
            return;
        var figures = strollers.Object.Children;
        // Switches the rest off as well, so losses show too. The figures present are the limit:
        // with 3 of them, 5 troops show as 3.
        for (var i = 0; i < figures.Count; i++)
            figures[i].Active = i < newPower;
    }
}
