using Engine;

namespace Game;

/// <summary>
/// One station of a training area. People engage in it from the queue, it runs for the building's processing time, and at
/// the end each of them has earned something. Its kinds add what can be seen.
/// </summary>
public abstract class Activity : Component
{
    /// <summary>After a run the station is tidied up before the next can begin.</summary>
    private const double ReleaseSeconds = 3;

    /// <summary>How long the station's animations were made for.</summary>
    public float activityDuration = 30;

    public int numberOfCharactersRequired = 1;
    public float progressMeterExtraOffset;

    /// <summary>People walk to their own spots instead of being put on the station.</summary>
    public bool walkToIndividualActivityPositions;

    private readonly List<Character> currentCharacters = [];
    private Building? building;
    private float? currentDuration;
    private bool started, paused;

    public event Action? ActivityStarted;
    public event Action? ActivityEnded;

    public bool IsSolo { get; private set; }
    public bool Busy { get; protected set; }
    public bool Started => started;
    public bool Paused => paused;
    public int NumberOfCharactersRequired { get => numberOfCharactersRequired; set => numberOfCharactersRequired = value; }
    public Building? Building => building.Live ?? (building = Object.GetAbove<Building>());
    public List<Character> CurrentCharacters => currentCharacters;
    public float CurrentTime { get; protected set; }

    public float ActivityDuration { get => currentDuration ?? activityDuration; set => currentDuration = value; }

    public void SetDuration(float seconds) => currentDuration = seconds;

    /// <summary>How fast animations run to fill the processing time.</summary>
    public float SpeedMultiplier => activityDuration / ActivityDuration * Speedup;

    protected float Speedup => Building.Live?.BuildingsController.Live?.SpeedupMultiplier ?? 1;

    protected override void CreateHook()
    {
        IsSolo = numberOfCharactersRequired == 1;
        building = Object.GetAbove<Building>();
        enabled = false;
    }

    public virtual void Reset()
    {
        enabled = started = Busy = false;
        CurrentTime = 0;
        currentCharacters.Clear();
        CancelCalls(nameof(BecomeAvailable));
        foreach (var character in Object.GetAllBelow<Character>(inactive: true))
            character.Object.Destroy();
    }

    /// <summary>Somebody commits himself to this station. Returns where he is to stand.</summary>
    public virtual Transform CharacterEngaged(Character character)
    {
        enabled = true;
        started = false;
        CurrentTime = 0;
        currentCharacters.Add(character);
        var nobodyElseComes = true;
        if (!IsSolo && Building.Live is { } home)
        {
            for (var i = 0; i < home.Queues.Count; i++)
            {
                nobodyElseComes &= home.Queues[i].NobodyInRange;
                home.Queues[i].OverrideTargetActivity(this);
            }
            if (!walkToIndividualActivityPositions)
                character.SetVisible(false);
        }
        // An upgrade or a boost that ends may lower the number below those who are here already.
        Busy = currentCharacters.Count >= numberOfCharactersRequired || nobodyElseComes;
        return Transform;
    }

    protected override void FrameHook()
    {
        if (started)
        {
            if (CurrentTime >= ActivityDuration)
                EndActivity();
            else if (!paused)
                UpdateActivity();
        }
        else if (Busy && !paused && AllAreReady())
        {
            StartActivity();
        }
    }

    private bool AllAreReady()
    {
        for (var i = 0; i < currentCharacters.Count; i++)
        {
            if (currentCharacters[i].CurrentState != Character.State.Training)
                return false;
        }
        return currentCharacters.Count > 0;
    }

    public virtual void StartActivity()
    {
        started = true;
        var speed = SpeedMultiplier;
        for (var i = 0; i < currentCharacters.Count; i++)
        {
            var character = currentCharacters[i];
            character.Object.MoveTo(Object);
            character.SetAnimationSpeedMultiplier(speed);
            character.StartActivity(this);
        }
        if (Building.Live is { } home)
        {
            currentDuration = home.GetProcessingSpeed(currentCharacters);
            home.ActiveActivities++;
        }
        ActivityStarted?.Invoke();
    }

    public virtual void RefreshSpeedMultiplier()
    {
        var speed = SpeedMultiplier;
        for (var i = 0; i < currentCharacters.Count; i++)
            currentCharacters[i].SetAnimationSpeedMultiplier(speed);
    }

    public virtual void UpdateActivity()
    {
        var progress = Math.Clamp(CurrentTime / ActivityDuration, 0, 1);
        for (var i = 0; i < currentCharacters.Count; i++)
        {
            if (i == 0 || !IsSolo && currentCharacters[i].IsVisible)
                currentCharacters[i].UpdateActivityProgress(progress);
        }
        CurrentTime += Host.Clock.DeltaF * Speedup;
    }

    public virtual void EndActivity()
    {
        if (currentCharacters.Count > 0)
            currentCharacters[0].UpdateActivityProgress(1);
        enabled = false;
        var home = Object.GetAbove<Building>();
        for (var i = 0; i < currentCharacters.Count; i++)
        {
            var character = currentCharacters[i];
            character.FinishedActivity(home, this);
            character.Object.MoveTo(Character.charactersRoot.Object);
            character.SetAnimationSpeedMultiplier(1);
        }
        CallLater(BecomeAvailable, ReleaseSeconds);
        ActivityEnded?.Invoke();
        if (home.Live is { } place)
            place.ActiveActivities--;
    }

    public void BecomeAvailable()
    {
        Busy = false;
        BecameAvailable();
        for (var i = 0; i < currentCharacters.Count; i++)
        {
            if (currentCharacters[i].Live is { SpecOpsPending: true } recruit)
                recruit.SetIdle();
        }
        currentCharacters.Clear();
    }

    /// <summary>Those who trained are still listed.</summary>
    protected virtual void BecameAvailable()
    {
    }

    public virtual void Pause(bool paused) => this.paused = paused;

    /// <summary>The kind of station, from its object's name.</summary>
    public virtual string GetIconName() => Object.Name.Split(' ')[0].Split('_')[0];
}
