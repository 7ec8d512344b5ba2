/*
 * Runs the bus in a round of states that FrameHook steps through: it waits, drives in, has the
 * spawner let the recruits out, drives off and waits again. Begin makes these changes and tells
 * the listeners. Setup has to come first, because RefreshData reads the game manager; before it
 * the state Uninitialised leaves a frame idle. RefreshData turns upgrades into times and load, and
 * runs again when a level or the daily buff changes.
 */
using Engine;
using Template;

namespace Game;

/// <summary>Brings recruits. How often and how many, the bus stop's upgrades say.</summary>
public class Bus : IdleController
{
    public enum State
    {
        Uninitialised = 0,
        Waiting = 1,
        Arriving = 2,
        Unloading = 3,
        Leaving = 4,
    }

    private const float SlowArrivalSeconds = 5.5f, QuickArrivalSeconds = 2.75f;
    private const string Area = nameof(AreaId.BusStop);

    [Needed] public Transform? busModel;
    public float waitDelay = 20;
    [Needed] public ProgressMeter? progressMeter;
    [Needed] public Transform? startPosition, stopPosition, endPosition;

    /// <summary>The share of the way covered, over the share of the time.</summary>
    public Curve? accelerationCurve;

    public SoundSource? busEngineAudio;
    public float busArrivingPitch = 1, busUnloadingPitch = .8f, busLeavingPitch = 1;

    private CharacterSpawner characterSpawner = null!;
    /// <summary>
    /// The states share one clock: time counts waiting, arriving and leaving in turn, and stands at
    /// 0 while the bus unloads. RefreshData and Setup replace the other two values.
    /// </summary>
    private float time, enterTime = 7.8f, exitTime = 8;

    public State CurrentState { get; set; }

    /// <summary>It has begun to do something else.</summary>
    public event Action<State>? StateHasChanged;

    protected override void CreateHook()
    {
        base.CreateHook();
        busModel!.Object.Active = false;
        characterSpawner = Object.Get<CharacterSpawner>().Live ?? throw new InvalidOperationException($"'{Object.Path}' has no spawner. Place a CharacterSpawner on it.");
        // Its start hook looks for the world, which loads later.
        characterSpawner.enabled = false;
        time = waitDelay - 3;
    }

    public override void Setup(IdleTemplateGameManager idleGameManager)
    {
        base.Setup(idleGameManager);
        idleGameManager.DailyBuffHasChanged += RefreshData;
        characterSpawner.enabled = true;
        exitTime = idleGameManager.Globals.busExitTime;
        RefreshData();
        // Comes after RefreshData, which sets waitDelay: the first bus sets off three seconds from
        // now, not after a whole wait.
        time = waitDelay - 3;
        Begin(State.Waiting);
    }

    public override void Shutdown()
    {
        base.Shutdown();
        if (GameManager.Live is { } manager)
            manager.DailyBuffHasChanged -= RefreshData;
    }

    public override void Reset()
    {
        RefreshData();
        progressMeter!.Active = true;
        time = waitDelay - 3;
        busModel!.Object.Active = false;
        characterSpawner.Abort();
        Begin(State.Waiting);
    }

    public override void Restart() => characterSpawner.Setup();

    public override void RefreshData()
    {
        var seconds = (float)GameManager!.GetTime(IdleUpgrade.InputRate, Area);
        // The upgraded time covers waiting and arriving together: 20 seconds give 5.5 for the way
        // in and 14.5 of waiting, 5 seconds give 2.75 and 2.25.
        enterTime = seconds >= SlowArrivalSeconds ? SlowArrivalSeconds : QuickArrivalSeconds;
        waitDelay = seconds - enterTime;
        characterSpawner.NumberToSpawn = GameManager.GetAreaProcessingCapacity(IdleUpgrade.InputCapacity1, AreaId.BusStop);
    }

    public override void OnUpgradeLevelChanged(IdleUpgrade upgrade, int level)
    {
    }

    public override void OnAreaUpgradeLevelChanged(IdleUpgrade upgrade, string areaId, int level)
    {
        if (areaId == Area && upgrade is IdleUpgrade.InputRate or IdleUpgrade.InputCapacity1)
            RefreshData();
    }

    public override void OnHardCurrencyItemLevelChanged(MetaDataStorageIdleHardCurrencyItem item, int level) => RefreshData();

    protected override void EnableHook()
    {
        progressMeter!.Active = true;
        time = waitDelay - 1;
    }

    protected override void DisableHook()
    {
        if (progressMeter.Live is { } meter)
            meter.Active = false;
    }

    /// <summary>He is the first to get off the next time.</summary>
    public void Invite(SceneObject visitor) => characterSpawner.VIPCharacter = visitor;

    /// <summary>The tutorial doesn't wait: the bus is half-way in.</summary>
    public void TutorialArrive()
    {
        progressMeter!.Active = false;
        // Of an arrival of 5.5 seconds 2.75 are left, and the next frame draws the bus at part .5.
        time = enterTime * .5f;
        busModel!.Object.Active = true;
        Turn(busArrivingPitch, .5);
        Begin(State.Arriving);
    }

    protected override void FrameHook()
    {
        var seconds = Host.Clock.DeltaF;
        switch (CurrentState)
        {
            case State.Waiting:
                time += seconds;
                // The meter fills over waiting and arriving as one stretch: with 14.5 and 5.5
                // seconds it shows .725 when the bus sets off and nears 1 at the stop.
                Show(time);
                if (time < waitDelay)
                    break;
                time = 0;
                // Placed before it is shown, or it would appear where the last trip ended.
                Drive(startPosition!, stopPosition!, 0);
                busModel!.Object.Active = true;
                Turn(busArrivingPitch, .5);
                Begin(State.Arriving);
                break;
            case State.Arriving:
                Drive(startPosition!, stopPosition!, time / enterTime);
                time += seconds;
                Show(time + waitDelay);
                if (time < enterTime)
                    break;
                Turn(busUnloadingPitch, .2);
                characterSpawner.Spawn();
                time = 0;
                Begin(State.Unloading);
                break;
            case State.Unloading:
                progressMeter!.Progress = 0;
                // The bus stays as long as the spawner is busy, which comes on top of the upgraded
                // time.
                if (characterSpawner.Spawning)
                    break;
                Turn(busLeavingPitch, .5);
                Begin(State.Leaving);
                break;
            case State.Leaving:
                // Runs the arrival's curve backwards, from the stop to the end: with exitTime 8
                // and time 2 the part is .75. A curve that brakes gently at the stop so also pulls
                // away gently.
                Drive(endPosition!, stopPosition!, 1 - time / exitTime);
                // It leaves twice as fast as its time says; the whole pace of the base was tuned to that.
                time += 2 * seconds;
                if (time < exitTime)
                    break;
                busModel!.Object.Active = false;
                time = seconds;
                Begin(State.Waiting);
                break;
        }
    }

    private void Begin(State state)
    {
        // Set before the event, so a listener that reads CurrentState finds the new one. Assigning
        // the property directly raises no event.
        CurrentState = state;
        StateHasChanged?.Invoke(state);
    }

    private void Show(float passed)
    {
        var whole = waitDelay + enterTime;
        progressMeter!.Progress = whole > 0 ? Math.Clamp(passed / whole, 0, 1) : 0;
    }

    private void Drive(Transform from, Transform to, float part)
    {
        var way = Math.Clamp(part, 0, 1);
        // Without a curve the way follows time evenly; a curve that overshoots is cut off at the
        // two points.
        busModel!.Position = System.Numerics.Vector3.Lerp(from.Position, to.Position, Math.Clamp(accelerationCurve?.At(way) ?? way, 0, 1));
    }

    private void Turn(float pitch, double seconds)
    {
        if (busEngineAudio.Live is { } engine)
            Tween.Pitch(engine, pitch, seconds);
    }
}
