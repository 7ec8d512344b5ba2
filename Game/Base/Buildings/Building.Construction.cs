using System.Collections;
using Engine;
using Template;

namespace Game;

/// <summary>From a locked lot to a site and to the finished area. It goes on while the game is closed.</summary>
public partial class Building
{
    /// <summary>Works as long as this are worth a reminder, so the player is asked for it.</summary>
    private const double LongWorkSeconds = 900;

    private bool isBuilt;
    private SavedMoment start;
    private Routine? timer;

    /// <summary>The whole work, in seconds.</summary>
    public double TotalBuildTime { get; private set; }

    /// <summary>Seconds since the work began, neither below 0 nor more than the work takes, whatever the clock says.</summary>
    public double currentBuildTime => Math.Clamp(start.SecondsAgo, 0, Math.Max(0, TotalBuildTime));

    public double RemainingBuildTime => TotalBuildTime - currentBuildTime;

    public bool Built
    {
        get => isBuilt;
        set
        {
            isBuilt = value;
            var key = GetKey("built");
            if (SaveGameManager.HasKey(key) == value && (!value || SaveGameManager.GetBoolean(key)))
                return;
            if (value)
                SaveGameManager.SetBoolean(key, true);
            else
                SaveGameManager.DeleteKey(key);
            SaveGameManager.Save();
        }
    }

    /// <summary>When the work began, in ticks of the local clock; 0 when it has not.</summary>
    public long StartBuildTime
    {
        get => start.LocalTicks;
        set
        {
            start = SavedMoment.OfToday(value);
            start.Write(SaveGameManager, GetKey("time"));
            SaveGameManager.Save();
        }
    }

    private string GetKey(string suffix) => GameManager.World == 0 ? $"{AreaName}_{suffix}" : $"{AreaName}_world{GameManager.World}_{suffix}";

    /// <summary>Gems for finishing at once.</summary>
    public int GetRushBuildCost() => Math.Max(0, (int)MathF.Ceiling((float)RemainingBuildTime / 60 * GameManager.Globals.contstructionTimeCostBase));

    private void LoadConstruction()
    {
        if (!Initialised)
            return;
        // Areas that were upgraded before there were sites count as built.
        Built = SaveGameManager.HasKey(GetKey("built")) ? SaveGameManager.GetBoolean(GetKey("built")) : GameManager.GetUpgradeLevel(IdleUpgrade.Product, AreaName) >= 2;
        start = SavedMoment.Read(SaveGameManager, GetKey("time"));
    }

    /// <summary>Brings the area to the state that the save says. Asked again whenever something may have changed.</summary>
    public virtual void RefreshMetadata()
    {
        if (!GameManager.GetAreaUnlocked(areaId))
        {
            BuildState = BuildingState.Locked;
            Show(built: false, site: false);
            return;
        }
        if (isBuilt)
        {
            BuildState = BuildingState.Built;
            Built = true;
            Show(built: true, site: false);
            SetLevel(GameManager.GetUpgradeLevel(IdleUpgrade.ProcessingCapacity1, areaId), ProcessingCapacity1);
            var places = ProcessingCapacity2;
            for (var i = 0; i < queues.Count; i++)
                queues[i].Size = places;
            return;
        }
        if (BuildState == BuildingState.Building)
        {
            if (TotalBuildTime <= 0 || RemainingBuildTime <= 0)
                FinishBuilding();
            return;
        }
        BeginBuilding();
    }

    private void BeginBuilding()
    {
        BuildState = BuildingState.Building;
        Show(built: false, site: true);
        TotalBuildTime = GameManager.GetAreaBuildTime(areaId);
        if (start.Exists)
        {
            // A restart has dropped the reminder.
            GameManager.WhenNotificationManagerInitialised(Remind);
        }
        else
        {
            StartBuildTime = Host.Clock.Local.Ticks;
            if (TotalBuildTime > 0 && GameManager.NotificationManagerInitialised)
            {
                if (TotalBuildTime >= LongWorkSeconds)
                    GameManager.RequestEnableNotifications("enable_notifications_title", "enable_construction_notifications", "enable_button");
                Remind();
            }
        }
        if (TotalBuildTime <= 0 || RemainingBuildTime <= 0)
        {
            Built = true;
            BuildState = BuildingState.Built;
            RefreshMetadata();
            return;
        }
        timer?.Stop();
        timer = Run(CountDown());
    }

    private IEnumerator CountDown()
    {
        while (RemainingBuildTime > 0 && !isBuilt)
        {
            MendClock();
            constructionHud!.UpdateTime(RemainingBuildTime);
            yield return Wait.Real(1);
        }
        RefreshMetadata();
    }

    /// <summary>After the clock was set back, the work would stand still until the old time comes again.</summary>
    private void MendClock()
    {
        if (start.SecondsAgo >= 0)
            return;
        StartBuildTime = Host.Clock.Local.Ticks;
        GameManager.WhenNotificationManagerInitialised(Remind);
    }

    private void Remind()
    {
        if (BuildState == BuildingState.Building)
            buildingsController!.ScheduleNotification(areaId, Host.Clock.Local.AddSeconds(RemainingBuildTime));
    }

    public void FinishBuilding()
    {
        Built = true;
        BuildState = BuildingState.Built;
        RefreshMetadata();
        buildingsController!.OnAreaBuilt(AreaName);
        buildingsController.CancelNotification(areaId);
    }

    private void Show(bool built, bool site)
    {
        builtParent!.Active = built;
        constructionParent!.Active = site;
        constructionHud!.IsBuilding(site);
    }
}
