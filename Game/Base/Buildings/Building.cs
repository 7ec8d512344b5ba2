/*
 * Ties one training area together: its stations, its queues, its upgrades and the state that
 * decides which of them count. CreateHook collects the components, then Setup connects the
 * building to its controller, loads the construction data and calls RefreshMetadata, which picks
 * the state and, for a built area, passes its capacity to SetLevel. Queues ask LetIn before they
 * release somebody, and LetIn looks for a free station. The lists of stations and queues are kept
 * between calls, so GetComponents has to run again when a level switches objects on or off.
 */
using System.Numerics;
using Engine;
using Halvik;
using Template;

namespace Game;

/// <summary>
/// A training area of the base: locked, under construction or built. It owns the queues in front of it and the stations
/// inside, and shows as many places as its upgrades allow.
/// </summary>
public partial class Building : Component
{
    /// <summary>
    /// The state is worked out by RefreshMetadata from the unlocked area and the saved built flag,
    /// and is not saved itself. Locked is 0, so a building that has not been set up yet counts as
    /// locked.
    /// </summary>
    public enum BuildingState
    {
        Locked = 0,
        Building = 1,
        Built = 2,
    }

    /// <summary>The tutorial's first soldier trains longer, so that there is time to watch him.</summary>
    private const float FirstTrainingSeconds = 15;

    /// <summary>
    /// Setup hands this one array to each building, so changing an element would change the offer
    /// of them all.
    /// </summary>
    private static readonly IdleUpgrade[] offered =
        [IdleUpgrade.Product, IdleUpgrade.ProcessingRate, IdleUpgrade.ProcessingCapacity1, IdleUpgrade.ProcessingCapacity2, IdleUpgrade.PremiumProductMultiplier];

    public AreaId areaId;
    public BuildingLevel[] levels = [];
    public SceneObject? builtParent, constructionParent;

    /// <summary>Hears "on" while somebody trains here.</summary>
    public Animator? Controller;

    /// <summary>
    /// Made in the constructor, because a field initialiser cannot refer to this.
    /// </summary>
    private readonly SoundThrottle sounds;
    /// <summary>
    /// availableActivities and groups are scratch lists, cleared before each use so that no new
    /// list is made. Only activities keeps its content between calls.
    /// </summary>
    private readonly List<Activity> activities = [], availableActivities = [], groups = [];
    /// <summary>
    /// activeQueues is a snapshot of those queues that were active when GetComponents last ran.
    /// </summary>
    private readonly List<Queue> queues = [], activeQueues = [];
    private BuildingsController? buildingsController;
    /// <summary>
    /// The manager whose language event is heard now. It is kept apart from GameManager so that the
    /// handler can still be taken off when the controller is gone.
    /// </summary>
    private IdleTemplateGameManager? translator;
    private BuildingUIConstructionHud? constructionHud;
    private BuildingExit? exit;
    private int activeActivities;
    /// <summary>
    /// Filled from the enum member's name at the first read of AreaName and kept from then on, so
    /// areaId must be final by then. The save keys are built from it: renaming a member of AreaId
    /// would lose what was saved under the old name.
    /// </summary>
    private string areaName = "";

    public Building() => sounds = new SoundThrottle(this);

    public AreaId AreaId => areaId;

    /// <summary>The area's name, as keys and events carry it.</summary>
    public string AreaName => areaName.Length > 0 ? areaName : areaName = areaId.ToString();

    /// <summary>
    /// Until Setup runs this is a copy of the first four entries, without PremiumProductMultiplier;
    /// Setup then puts all five in.
    /// </summary>
    public IdleUpgrade[] IdleUpgrades { get; protected set; } = offered[..4];

    /// <summary>What the area costs in coins. The buildings controller writes it.</summary>
    public double UnlockCost { get; set; }

    public BuildingState BuildState { get; set; }
    public IReadOnlyList<Queue> Queues => queues;
    protected IReadOnlyList<Queue> ActiveQueues => activeQueues;
    public BuildingsController? BuildingsController => buildingsController;
    /// <summary>
    /// Usable only after Setup has stored a controller that has its manager. Code that may run
    /// earlier asks Initialised first.
    /// </summary>
    public IdleTemplateGameManager GameManager => buildingsController!.GameManager!;
    public SaveGameManager SaveGameManager => GameManager.SaveGameManager;
    public bool Initialised => buildingsController.Live?.GameManager.Live is not null;

    public int ProcessingCapacity1 => GameManager.GetAreaProcessingCapacity(IdleUpgrade.ProcessingCapacity1, areaId);
    public int ProcessingCapacity2 => GameManager.GetAreaProcessingCapacity(IdleUpgrade.ProcessingCapacity2, areaId);

    public int ActiveActivities
    {
        get => activeActivities;
        set
        {
            // Never falls below 0, so one release too many cannot make the next trainee count as
            // nobody.
            activeActivities = Math.Max(0, value);
            Controller.Live?.SetBool("on", activeActivities > 0);
        }
    }

    public bool HasExit => exit.Live is not null;
    /// <summary>
    /// Without an exit this is the origin, which looks like a real place; HasExit tells the two
    /// apart.
    /// </summary>
    public Vector3 exitPosition => exit.Live?.Transform.Position ?? default;
    public Quaternion exitRotation => exit.Live?.Transform.Rotation ?? Quaternion.Identity;

    // ---- Life ----

    protected override void CreateHook()
    {
        // Must come before Setup, which counts the queues found here and throws when there are
        // none.
        GetComponents();
        Controller = Controller.Live ?? Object.Get<Animator>();
    }

    /// <summary>Asked by the buildings controller, twice at each start.</summary>
    public virtual void Setup(BuildingsController buildingsController)
    {
        this.buildingsController = buildingsController;
        // The display is needed before RefreshMetadata, because each change of state switches it.
        // The exception is caught by the controller's TrySetup, which reports it and drops only
        // this building.
        constructionHud = Object.GetBelow<BuildingUIConstructionHud>(inactive: true).Live
            ?? throw new InvalidOperationException($"'{Object.Path}' has no construction display. Place a BuildingUIConstructionHud below it.");
        constructionHud.Setup(this);
        if (queues.Count == 0 && AreaId != AreaId.BusStop)
            throw new InvalidOperationException($"'{Object.Path}' has no queue, so nobody could come in. Place a Queue below it.");
        // Reads the built flag and the start time, from which RefreshMetadata below chooses
        // between a site and a finished area.
        LoadConstruction();
        IdleUpgrades = offered;
        for (var i = 0; i < queues.Count; i++)
            queues[i].SetUp(this, buildingsController);
        if (!Initialised)
            return;
        RefreshMetadata();
        RefreshSign();
        // Setup runs more than once, and without this the sign would be refreshed once more per
        // change of language for each run.
        StopListening();
        translator = GameManager;
        translator.LanguageHasChanged += RefreshSign;
    }

    protected override void StartHook() => AddWaitDoneDelegate(LetIn);

    protected override void DestroyHook() => StopListening();

    /// <summary>The controller may be gone: a handler left there would keep the whole base in memory.</summary>
    private void StopListening()
    {
        if (translator.Live is { } known)
            known.LanguageHasChanged -= RefreshSign;
        translator = null;
    }

    protected virtual void GetComponents()
    {
        // Inactive stations and queues are collected too, since a later level may show them.
        // Whoever counts or picks stations therefore has to test ActiveInHierarchy, as IsFree
        // does.
        activities.Clear();
        Object.GetAllBelow(activities, inactive: true);
        queues.Clear();
        Object.GetAllBelow(queues, inactive: true);
        exit = Object.GetBelow<BuildingExit>();
        activeQueues.Clear();
        for (var i = 0; i < queues.Count; i++)
        {
            if (queues[i].Object.ActiveInHierarchy)
                activeQueues.Add(queues[i]);
        }
    }

    private void RefreshSign() => Object.GetBelow<Sign>(inactive: true).Live?.Refresh(this);

    /// <summary>Nobody leaves the queue before there is a place for him.</summary>
    private bool LetIn(Queue queue, ref Character character) => AvailableActivities > 0;

    // ---- Places to train ----

    public int TotalActivities
    {
        get
        {
            var total = 0;
            for (var i = 0; i < activities.Count; i++)
                total += activities[i].Object.ActiveInHierarchy ? 1 : 0;
            return total;
        }
    }

    public int AvailableActivities
    {
        get
        {
            var free = 0;
            for (var i = 0; i < activities.Count; i++)
                free += IsFree(activities[i]) ? 1 : 0;
            return free;
        }
    }

    /// <summary>
    /// Picks at random among the free stations, so that they are used evenly over time; null when
    /// none is free.
    /// </summary>
    public Activity? GetNextAvailableActivity()
    {
        availableActivities.Clear();
        for (var i = 0; i < activities.Count; i++)
        {
            if (IsFree(activities[i]))
                availableActivities.Add(activities[i]);
        }
        return availableActivities.Count == 0 ? null : availableActivities[Chance.Range(0, availableActivities.Count)];
    }

    /// <summary>
    /// A station that the current level hides is not free, even when nobody uses it.
    /// </summary>
    private static bool IsFree(Activity activity) => activity.Object.ActiveInHierarchy && !activity.Busy;

    /// <summary>How long one training takes for this group, in seconds.</summary>
    public float GetProcessingSpeed(List<Character> characters)
    {
        // Before Setup there is no manager of its own, so the general cycle time is looked up in
        // the scene, or 1 when that is missing, too.
        if (!Initialised)
            return Host.Scenes.Find<BuildingsController>().Live?.GameManager.Live?.CycleTime ?? 1;
        var manager = GameManager;
        if (characters.Count == 1 && characters[0] == manager.FirstCharacter)
            return FirstTrainingSeconds;
        // The result is the area's time multiplied by the mean factor of the group. With a time of
        // 10 and factors of 1 and 0.5 it is 10 * 0.75 = 7.5 seconds. The mean divides by the
        // count, so the group must not be empty.
        double factors = 0;
        for (var i = 0; i < characters.Count; i++)
        {
            var classId = characters[i].ClassId;
            factors += manager.GetCharacterClassRateMultiplier(classId) * manager.GetCharacterClassUpgradeMultiplier(IdleUpgrade.CharacterClassRate, classId);
        }
        return (float)(manager.GetTime(IdleUpgrade.ProcessingRate, AreaName) * (factors / characters.Count));
    }

    public void RefreshActivitiesSpeedMultiplier()
    {
        for (var i = 0; i < activities.Count; i++)
        {
            if (activities[i].Object.ActiveInHierarchy)
                activities[i].RefreshSpeedMultiplier();
        }
    }

    /// <summary>Shows what this level brings, and shares the places out among the stations.</summary>
    private void SetLevel(int visualLevel, int processingCapacity1)
    {
        // Show is true only when an object was switched; then the active queues and the exit may
        // be others and are collected again before the places are shared out.
        if (levels.Length > 0 && BuildingLevel.Show(levels, visualLevel))
            GetComponents();
        // Each active station first gets one place, then the rest goes round those that are not
        // solo. Five places for three stations, one of them solo, give 2, 2 and 1. When all are
        // solo, the places left over are not given out.
        groups.Clear();
        for (var i = 0; i < activities.Count && processingCapacity1 > 0; i++)
        {
            if (!activities[i].Object.ActiveInHierarchy)
                continue;
            activities[i].NumberOfCharactersRequired = 1;
            processingCapacity1--;
            if (!activities[i].IsSolo)
                groups.Add(activities[i]);
        }
        for (var i = 0; groups.Count > 0 && processingCapacity1 > 0; i = (i + 1) % groups.Count, processingCapacity1--)
            groups[i].NumberOfCharactersRequired++;
    }

    // ---- Queues ----

    public void AddWaitDoneDelegate(Queue.WaitDoneDelegate d)
    {
        // Reaches the queues known at this moment, so CreateHook must have collected them.
        for (var i = 0; i < queues.Count; i++)
        {
            // Whoever asks twice is still heard once.
            queues[i].OnWaitDone -= d;
            queues[i].OnWaitDone += d;
        }
    }

    /// <summary>The roomiest queue; any of them when all are full.</summary>
    public virtual Queue? GetAvaliableQueue()
    {
        Queue? best = null;
        for (var i = 0; i < activeQueues.Count; i++)
        {
            // Starting from 0 with a strict comparison, a full queue is not taken here, and the
            // first of equals wins: spaces of 0, 2 and 2 give the second queue. The fallback may
            // return a full one, so a caller who needs room must check HasSpace.
            if (activeQueues[i].Spaces > (best.Live?.Spaces ?? 0))
                best = activeQueues[i];
        }
        return best.Live ?? RandomQueue();
    }

    protected Queue? RandomQueue() => activeQueues.Count == 0 ? null : activeQueues[Chance.Range(0, activeQueues.Count)];

    public void ResetQueuesAndActivities()
    {
        // Searches the hierarchy afresh, hidden objects included, and does not depend on the kept
        // lists.
        foreach (var queue in Object.GetAllBelow<Queue>(inactive: true))
            queue.Reset();
        foreach (var activity in Object.GetAllBelow<Activity>(inactive: true))
            activity.Reset();
    }

    // ---- Small things ----

    public string? GetLocalisedName() => Initialised ? GameManager.Localise(AreaName, "buildings") : null;

    /// <summary>True when the sound may be played now.</summary>
    public bool SoundRequest(SoundClip? clip) => sounds.Request(clip.Live?.Length ?? 1);
}
