using Engine;
using Template;

namespace Game;

/// <summary>The gates, where recruits check in: a queue for each open gate, and an express lane everywhere while a reward says so.</summary>
public class Entrance : Building
{
    public const string PTOpen = "Open", PBRewardedVideo = "RV";

    private static readonly IdleUpgrade[] offered = [IdleUpgrade.Input3Modifier, IdleUpgrade.Input3Capacity1, IdleUpgrade.Input3Rate];
    private static readonly string[] gateNames = [.. Enumerable.Range(1, AreaId.Gate_10 - AreaId.Gate_01 + 1).Select(number => $"Gate_{number:00}")];

    private readonly List<Animator> booths = [];
    private readonly List<FuckOffPoint> waysOff = [];
    private bool expressCheckinActive;

    /// <summary>Somebody passes this gate. A recruit comes out of it as a soldier.</summary>
    public event Action<Queue>? SomebodyHasPassed;

    public override void Setup(BuildingsController buildingsController)
    {
        booths.Clear();
        Object.GetAllBelow(booths, inactive: true);
        waysOff.Clear();
        Object.GetAllBelow(waysOff);
        base.Setup(buildingsController);
        IdleUpgrades = offered;
    }

    protected override void StartHook() => AddWaitDoneDelegate(OnQueueDone);

    private bool OnQueueDone(Queue queue, ref Character character)
    {
        for (var i = 0; i < Queues.Count; i++)
        {
            if (Queues[i] == queue && i < booths.Count)
                booths[i].SetTrigger(PTOpen);
        }
        SomebodyHasPassed?.Invoke(queue);
        return true;
    }

    /// <summary>Opens the gates that the player has, and tells each its places and its time.</summary>
    public override void RefreshMetadata()
    {
        if (levels.Length > 0 && BuildingLevel.Show(levels, GameManager.GetUpgradeLevel(IdleUpgrade.Input3Modifier)))
            GetComponents();
        for (var i = 0; i < Queues.Count && i < gateNames.Length; i++)
        {
            var queue = Queues[i];
            queue.Size = GameManager.GetAreaProcessingCapacity(IdleUpgrade.Input3Capacity1, AreaId.Gate_01 + i);
            queue.WaitTime = expressCheckinActive ? 0 : (float)GameManager.GetTime(IdleUpgrade.Input3Rate, gateNames[i]);
            if (queue.Object.Children is [var express, ..])
                express.Active = expressCheckinActive;
            if (i < booths.Count)
                booths[i].SetBool(PBRewardedVideo, expressCheckinActive);
        }
    }

    /// <summary>The queue with the most room, those on their way counted; any of them during express check-in.</summary>
    public override Queue? GetAvaliableQueue()
    {
        const int worst = -100;
        if (expressCheckinActive)
            return RandomQueue();
        Queue? best = null;
        for (var i = 0; i < ActiveQueues.Count; i++)
        {
            if (ActiveQueues[i].PotentialSpaces > (best.Live?.PotentialSpaces ?? worst))
                best = ActiveQueues[i];
        }
        return best.Live ?? RandomQueue();
    }

    public Transform GetFuckOffPoint() => waysOff[Chance.Range(0, waysOff.Count)].Transform;

    public void SetExpressCheckinEnabled(bool active)
    {
        expressCheckinActive = active;
        RefreshMetadata();
    }

    public bool GetExpressCheckinActive() => expressCheckinActive;

    /// <summary>Holds the first gate, where the tutorial's first recruit checks in.</summary>
    public void Pause(bool pause)
    {
        if (Queues.Count > 0)
            Queues[0].Pause(pause);
    }
}
