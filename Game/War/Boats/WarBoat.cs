using System.Globalization;
using Engine;
using Halvik;

namespace Game;

/// <summary>
/// A boat at its jetty. It fills with soldiers, sails when the player says so, and is back after the mission's time. Its
/// object stays on the jetty, where soldiers walk to.
/// </summary>
public class WarBoat : Component, ITriggerListener
{
    public enum State
    {
        Locked = 0,
        Filling = 1,
        ReadyToLaunch = 2,
        Traveling = 3,
        Returning = 4,
    }

    private const int PeopleLayer = 10;
    private const float HopSeconds = 4;

    /// <summary>The boat's row in the sheet.</summary>
    public string id = "";
    [Needed] public WarBoatHUD? hud;

    /// <summary>What sails.</summary>
    [Needed] public SceneObject? hull;

    private readonly List<Character> characterList = [];
    private WarBoatsController? boatsController;
    private BoxCollider? triggerCollider;
    private Animator? animator;
    private int currentTroops, aboard, capacity;
    private SavedMoment launched;
    private double boatCycleTime;

    /// <summary>Somebody steps aboard. He is gone in a moment.</summary>
    public event Action<Character>? SomebodyBoards;

    public event Action? HasLaunched;

    /// <summary>The mission ended without those who were aboard.</summary>
    public event Action? TroopsWereLost;

    public IdleGameManager? GameManager { get; private set; }
    public State CurrentState { get; private set; } = State.Locked;

    /// <summary>Extra seconds at sea that the speed-up has given.</summary>
    public float ActiveTime { get; private set; }

    public int TroopsInside => aboard;
    public int Capacity => capacity;
    public double BoatCycleTime => boatCycleTime;
    public bool HasSpace => currentTroops < capacity;
    public double TimeAtSea => launched.Exists ? launched.SecondsAgo + ActiveTime : double.MaxValue;
    public double RemainingTimeAtSea => boatCycleTime - TimeAtSea;
    /// <summary>A boat without a mission has arrived wherever it was going.</summary>
    public float TravelProgress => boatCycleTime > 0 ? (float)Math.Clamp(TimeAtSea / boatCycleTime, 0, 1) : 1;
    public float FillProgress => capacity > 0 ? (float)aboard / capacity : 0;
    public string ProgressText => string.Create(CultureInfo.InvariantCulture, $"{aboard}/{capacity}");

    /// <summary>Whether the next soldier may be sent here.</summary>
    internal bool TakesMore => Object.ActiveInHierarchy && CurrentState == State.Filling && HasSpace;

    private SaveGameManager Save => GameManager!.SaveGameManager;
    private WarController War => GameManager!.WarController!;
    private string TroopsKey => id + "_troops";
    private string ActiveTimeKey => id + "_activetime";
    private string LaunchKey => id + "_time";

    private int Aboard
    {
        set => Save.SetInt(TroopsKey, aboard = value);
    }

    private SavedMoment LaunchTime
    {
        set
        {
            launched = value;
            value.Write(Save, LaunchKey);
        }
    }

    // ---- Life ----

    public void Setup(IdleGameManager gameManager, WarBoatsController controller)
    {
        StopListening();
        (GameManager, boatsController) = (gameManager, controller);
        triggerCollider = Object.GetBelow<BoxCollider>(inactive: true);
        animator = Object.Get<Animator>();
        gameManager.DailyBuffHasChanged += OnDailyBuffHasChanged;
        currentTroops = aboard = Math.Max(Save.GetInt(TroopsKey), 0);
        ActiveTime = Save.GetFloat(ActiveTimeKey) is var saved && float.IsFinite(saved) && saved >= 0 ? saved : 0;
        characterList.Clear();
        hud!.Setup(this);
        RefreshData();
        if (SavedMoment.Read(Save, LaunchKey) is { Exists: true } launch)
            ResumeVoyage(launch);
        else if (aboard < capacity)
            triggerCollider!.enabled = true;
        else if (capacity > 0)
        {
            Unlock();
            ReadyToLaunch();
        }
    }

    /// <summary>At a start, a boat at sea counts as full.</summary>
    private void ResumeVoyage(SavedMoment launch)
    {
        launched = launch;
        Unlock();
        CurrentState = State.Traveling;
        triggerCollider!.enabled = false;
        Aboard = currentTroops = capacity;
        animator!.SetTrigger("teleport");
        if (War.RecoverStoredAddTroops(id, out var delay, out var late))
        {
            if (delay > 0)
                // At most half the voyage, even if the clock was set back meanwhile.
                Run(War.AddTroopsCoroutine(id, aboard, Math.Min(delay, (float)(boatCycleTime * .5))));
            else
                War.CurrentMission?.AddTroops(aboard, late);
        }
        hud!.Show();
    }

    public void Reset()
    {
        War.DeleteAddTroops(id);
        Save.DeleteKey(TroopsKey);
        Save.DeleteKey(ActiveTimeKey);
        LaunchTime = default;
        hud!.Reset();
        CurrentState = State.Locked;
        animator!.enabled = false;
        animator.enabled = true;
        Setup(GameManager!, boatsController!);
    }

    protected override void DestroyHook() => StopListening();

    private void StopListening()
    {
        if (GameManager.Live is { } manager)
            manager.DailyBuffHasChanged -= OnDailyBuffHasChanged;
    }

    public void RefreshData()
    {
        capacity = GameManager!.GetBoatCapacity(id);
        boatCycleTime = GameManager.GetBoatCycleTime();
    }

    /// <summary>A boat shrinks later when a boost ends: nobody is put ashore.</summary>
    private void OnDailyBuffHasChanged()
    {
        if (capacity < GameManager!.GetBoatCapacity(id))
            RefreshData();
    }

    public void Unlock()
    {
        CurrentState = State.Filling;
        Object.Active = true;
        hud!.Show();
        RefreshData();
    }

    public void SaveActiveTime() => Save.SetFloat(ActiveTimeKey, ActiveTime);

    // ---- Soldiers on their way ----

    public void AddCharacter(Character character)
    {
        if (!HasSpace)
            return;
        currentTroops++;
        characterList.Add(character);
        character.SetDestination(Transform.Position, Transform.Rotation);
        character.AddCollisionSphere();
    }

    public bool CanRemove(Character character) => (CurrentState != State.Filling || boatsController!.CurrentMission is null) && characterList.Contains(character);

    public bool RemoveCharacter(Character character)
    {
        if (!CanRemove(character))
            return false;
        characterList.Remove(character);
        currentTroops--;
        return true;
    }

    // ---- Boarding ----

    public void TriggerEntered(BoxCollider box, SphereCollider visitor)
    {
        if (visitor.Object.Layer == PeopleLayer && visitor.Object.GetAbove<Character>().Live is { } character && characterList.Contains(character))
            Board(character);
    }

    public void TriggerLeft(BoxCollider box, SphereCollider visitor)
    {
    }

    private void Board(Character character)
    {
        if (CurrentState != State.Filling || character.SelfDestroying)
            return;
        if (character.GetGraduationMoney() is var money and > 0)
            character.CollectGraduationMoney(money);
        character.SelfDestroy(HopSeconds);
        characterList.Remove(character);
        if (aboard < capacity)
            Aboard = aboard + 1;
        SomebodyBoards?.Invoke(character);
        if (aboard >= capacity)
            ReadyToLaunch();
    }

    /// <summary>Some vanish on their way, and some stood here already when they were sent.</summary>
    private void LookAfterWalkers()
    {
        for (var i = characterList.Count - 1; i >= 0 && i < characterList.Count; i--)
        {
            var walker = characterList[i];
            if (walker.Live is null)
            {
                characterList.RemoveAt(i);
                currentTroops--;
            }
            else if (walker.InPosition)
            {
                Board(walker);
            }
        }
    }

    public void ReadyToLaunch()
    {
        if (!CheckActiveMission())
            return;
        CurrentState = State.ReadyToLaunch;
        triggerCollider!.enabled = false;
        // It has fewer seats than when they set off: they look for another way out.
        if (characterList.Count > 0)
            Character.RecalculateExit();
        Aboard = currentTroops = capacity;
        hud!.BoatFilled();
    }

    /// <summary>Without a mission everybody goes ashore.</summary>
    public bool CheckActiveMission()
    {
        if (boatsController!.CurrentMission is not null)
            return true;
        Empty();
        CurrentState = State.Filling;
        hud!.Reset();
        hud.BoatBoarding();
        return false;
    }

    private void Empty()
    {
        Aboard = currentTroops = 0;
        characterList.Clear();
        LaunchTime = default;
    }

    // ---- At sea ----

    public void Launch()
    {
        if (aboard <= 0 || CurrentState is not (State.Filling or State.ReadyToLaunch) || !CheckActiveMission())
            return;
        RefreshData();
        using (Save.HoldWrites())
        {
            animator!.SetTrigger("Go");
            LaunchTime = SavedMoment.Now;
            CurrentState = State.Traveling;
            ActiveTime = 0;
            SaveActiveTime();
            Run(War.AddTroopsCoroutine(id, aboard, (float)(boatCycleTime * .5)));
            Save.Autosave();
        }
        HasLaunched?.Invoke();
        Character.RecalculateExit();
    }

    /// <summary>A frame of the boat's life. True while it waits, full, to be launched.</summary>
    internal bool Sail()
    {
        if (CurrentState == State.Traveling)
        {
            if (WarBoatsController.BoatBoostActive)
                ActiveTime += Host.Clock.DeltaF;
            // After the clock was set back, it would be away until the old time comes again.
            if (launched is { Exists: true, SecondsAgo: < 0 })
                LaunchTime = SavedMoment.Now;
            if (TimeAtSea >= boatCycleTime)
                Return();
        }
        else if (CurrentState is State.Filling or State.ReadyToLaunch)
        {
            if (aboard > 0 && boatsController!.CurrentMission is null)
                KillTroopsInside();
            else if (characterList.Count > 0)
                LookAfterWalkers();
        }
        return CurrentState == State.ReadyToLaunch;
    }

    public void Return()
    {
        Empty();
        animator!.SetTrigger("Return");
        CurrentState = State.Returning;
        hud!.BoatReturning();
    }

    /// <summary>Called by the voyage's clip. Nothing is to be done.</summary>
    public void OnLaunchFinished()
    {
    }

    /// <summary>It lies at its jetty again.</summary>
    public void OnTravelFinished()
    {
        if (GameManager.Live is not null)
            ReadyToBoard();
    }

    public void ReadyToBoard()
    {
        Character.RecalculateExit();
        Empty();
        CurrentState = State.Filling;
        triggerCollider!.enabled = true;
        hud!.BoatBoarding();
    }

    public void KillTroopsInside()
    {
        hud!.Reset();
        TroopsWereLost?.Invoke();
        ReadyToBoard();
    }

    /// <summary>Troops still at sea for the last mission no longer count.</summary>
    public void MissionStarted(WarMission mission)
    {
        War.DeleteAddTroops(id);
        ActiveTime = 0;
        Empty();
        RefreshData();
        if (CurrentState == State.Filling)
            hud!.BoatBoarding();
    }
}
