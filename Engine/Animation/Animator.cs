namespace Engine;

/// <summary>Where an animator is in its controller. The phase is its normalised time: the clip's length counts as 1, and it keeps growing while the clip loops.</summary>
public readonly record struct AnimatorMoment(string State, double Phase, float Length)
{
    public bool Is(string state) => State == state;
}

/// <summary>
/// Plays a controller on its object. Time and events always go on; a figure's pose is worked out only when somebody looks.
/// A step may be as long as it likes: every event in it is called at its moment and in order, as if time had passed in small steps.
/// </summary>
public sealed partial class Animator : Component, IPoseSource
{
    [Needed] public AnimatorController? controller;

    [Stored] private float ownSpeed = 1;

    /// <summary>Goes on where it was after its object has been off; otherwise it starts anew.</summary>
    public bool keepsState;

    public bool ignoresTimeScale;

    internal int Index = -1;

    private float[] values = [];
    // Nearly every animator has one layer. It lives in the animator itself, which a crowd of thousands feels.
    private LayerRun firstRun;
    private LayerRun[] otherRuns = [];
    private int runCount, life;
    private AnimatorList list = Host.Animations.Animators;
    private ClipMixer? mixer;
    private AnimatorController? prepared;
    private NavAgent? walker;
    private float pace;
    private bool isStarted, hasChanged;

    public float speed
    {
        get => ownSpeed;
        set
        {
            if (ownSpeed == value || !float.IsFinite(value))
                return;
            Wake();
            ownSpeed = value;
        }
    }

    public IReadOnlyList<AnimatorParameter> Parameters => controller?.Parameters ?? [];

    public void SetFloat(string parameter, float value) => Set(parameter, value);

    public void SetInteger(string parameter, int value) => Set(parameter, value);

    public void SetBool(string parameter, bool value) => Set(parameter, value ? 1 : 0);

    /// <summary>Stays set until a way between two states uses it up.</summary>
    public void SetTrigger(string parameter) => Set(parameter, 1);

    public void ResetTrigger(string parameter) => Set(parameter, 0);

    public float GetFloat(string parameter) => Find(parameter) is var index and >= 0 ? values[index] : 0;

    public int GetInteger(string parameter) => (int)GetFloat(parameter);

    public bool GetBool(string parameter) => GetFloat(parameter) != 0;

    // One store for all kinds: the game writes some names now as a bool, now as a trigger.
    private void Set(string parameter, float value)
    {
        var index = Find(parameter);
        if (index < 0 || values[index] == value || !float.IsFinite(value))
            return;
        Wake();
        values[index] = value;
    }

    /// <summary>Something changes now: time until here passed as before, and the next frame looks at everything.</summary>
    private void Wake()
    {
        Settle();
        hasChanged = true;
        list.SetQuiet(Index, 0, ignoresTimeScale);
    }

    /// <summary>Lives through the seconds in which nothing could happen.</summary>
    private void Settle()
    {
        var seconds = list.Take(Index) * ownSpeed;
        if (seconds <= 0)
            return;
        for (var layer = 0; layer < runCount; layer++)
        {
            ref var run = ref RunOf(layer);
            run.Now.Phase += seconds * run.Now.Rate;
            run.Quiet -= seconds;
        }
    }

    internal void PaceHasChanged(float newPace)
    {
        Wake();
        pace = newPace;
    }

    private int Find(string parameter)
    {
        if (controller == null)
            return -1;
        Prepare();
        var index = controller.Find(parameter);
#if DEVELOPMENT
        if (index < 0)
            Host.Log.Once($"The animator '{controller.Name}' has no parameter '{parameter}'.");
#endif
        return index;
    }

    /// <summary>What a layer plays; during a fade, the state that it comes from.</summary>
    public AnimatorMoment Moment(int layer = 0)
    {
        Start();
        Settle();
        if (layer < 0 || layer >= runCount || RunOf(layer).Now.State is not { } state)
            return new AnimatorMoment("", 0, 0);
        return new AnimatorMoment(state.Name, RunOf(layer).Now.Phase, RunOf(layer).Now.Lead?.Length ?? 0);
    }

    /// <summary>True while one state fades into another.</summary>
    public bool IsFading(int layer = 0) => layer >= 0 && layer < runCount && RunOf(layer).IsFading;

    /// <summary>Goes to a state at once, at a moment of its clip.</summary>
    public void Play(string state, double phase = 0, int layer = 0)
    {
        Start();
        Wake();
        if (layer < 0 || layer >= runCount || controller!.Layers[layer].Find(state) is not { } target)
        {
#if DEVELOPMENT
            Host.Log.Once($"The animator '{controller?.Name}' has no state '{state}' in layer {layer}.");
#endif
            return;
        }
        ref var run = ref RunOf(layer);
        var left = run.IsFading ? run.Next.State : run.Now.State;
        run.Next = default;
        Begin(ref run.Now, target, phase);
        run.Quiet = 0;
        Tell(left, static (behaviour, animator) => behaviour.Left(animator));
        Tell(target, static (behaviour, animator) => behaviour.Entered(animator));
    }

    /// <summary>Starts anew, with all parameters as at the start.</summary>
    public void Restart()
    {
        Wake();
        for (var layer = 0; isStarted && layer < runCount; layer++)
        {
            Tell(RunOf(layer).Now.State, static (behaviour, animator) => behaviour.Left(animator));
            Tell(RunOf(layer).Next.State, static (behaviour, animator) => behaviour.Left(animator));
        }
        prepared = null;
        isStarted = false;
    }

    private void Prepare()
    {
        if (ReferenceEquals(prepared, controller) || controller == null)
            return;
        prepared = controller;
        isStarted = false;
        if (values.Length != controller.Parameters.Count)
            values = new float[controller.Parameters.Count];
        for (var i = 0; i < values.Length; i++)
            values[i] = controller.Parameters[i].Start;
    }

    private void Start()
    {
        Prepare();
        if (isStarted || controller == null)
            return;
        isStarted = true;
        life++;
        runCount = controller.Layers.Count;
        if (otherRuns.Length != runCount - 1)
            otherRuns = new LayerRun[runCount - 1];
        if (mixer == null && controller.MovesThings)
            mixer = new ClipMixer(Object, controller.Clips);
        walker = controller.HasStrides ? Object.Get<NavAgent>() : null;
        if (walker != null)
        {
            walker.Feet = this;
            pace = walker.Pace;
        }
        for (var layer = 0; layer < runCount; layer++)
        {
            RunOf(layer) = default;
            if (controller.Layers[layer].States is [var first, ..])
            {
                Begin(ref RunOf(layer).Now, first, 0);
                Tell(first, static (behaviour, animator) => behaviour.Entered(animator));
            }
        }
    }

    private ref LayerRun RunOf(int layer) => ref layer == 0 ? ref firstRun : ref otherRuns[layer - 1];

    private void Begin(ref StateRun playing, AnimatorState state, double phase)
    {
        playing = new StateRun { State = state, Phase = phase };
        Follow(ref playing);
        playing.FindNextEvent();
    }

    /// <summary>Takes over what parameters say about the speed and the choice of clips.</summary>
    private void Follow(ref StateRun playing)
    {
        if (playing.State is not { } state)
            return;
        var lead = state.Clips.Count == 0 ? null : state.Clips[(int)MathF.Round(Blend(state))];
        var isNew = !ReferenceEquals(lead, playing.Lead);
        playing.Lead = lead;
        var rate = state.SpeedParameter < 0 ? state.OwnSpeed : state.OwnSpeed * (1 + (values[state.SpeedParameter] - 1) * state.SpeedShare);
        playing.Rate = Math.Max(0, rate) * (state.StrideLength > 0 && walker != null ? pace / state.StrideLength : 1 / (lead?.Length ?? 1));
        if (isNew)
            playing.FindNextEvent();
    }

    protected override void CreateHook()
    {
        // A template object may have been made before this engine began.
        list = Host.Animations.Animators;
        list.Add(this);
    }

    protected override void EnableHook() => list.Switch(Index, true);

    protected override void DisableHook() => list.Switch(Index, false);

    protected override void DestroyHook()
    {
        if (walker != null && walker.Feet == this)
            walker.Feet = null;
        list.Remove(this);
    }

    /// <summary>Called while the animator is off, so that off and on again within a call goes unnoticed. True when there is nothing more to do.</summary>
    internal bool Rest()
    {
        if (Object.ActiveInHierarchy)
            return false;
        if (!keepsState && isStarted)
            Restart();
        return true;
    }

    /// <summary>Lets time pass, with everything that happens in it.</summary>
    public void Advance(double seconds)
    {
        if (!isStarted || !ReferenceEquals(prepared, controller))
            Start();
        seconds = Math.Max(0, (seconds + list.Take(Index)) * ownSpeed);
        var follow = hasChanged;
        hasChanged = false;
        for (var layer = 0; layer < runCount; layer++)
        {
            ref var run = ref RunOf(layer);
            if (!follow && seconds < run.Quiet)
            {
                run.Quiet -= seconds;
                run.Now.Phase += seconds * run.Now.Rate;
                continue;
            }
            if (!LiveThrough(layer, seconds))
                return;
        }
        if (mixer != null)
            WriteValues();
        Promise();
    }

    /// <summary>Says how long nothing can happen but time passing.</summary>
    private void Promise()
    {
        // Sets that rest are many: what nothing drives needs no writing.
        var quiet = mixer is { Drives: true } || hasChanged ? 0 : double.PositiveInfinity;
        for (var layer = 0; layer < runCount; layer++)
            quiet = Math.Min(quiet, RunOf(layer).Quiet);
        list.SetQuiet(Index, quiet <= 0 || ownSpeed <= 0 ? 0 : quiet / ownSpeed, ignoresTimeScale);
    }

    private void Tell(AnimatorState? state, Action<StateBehaviour, Animator> news)
    {
        if (state is null || state.Behaviours.Count == 0)
            return;
        for (var i = 0; i < state.Behaviours.Count; i++)
        {
            try
            {
                news(state.Behaviours[i], this);
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, this, $"{state.Behaviours[i].GetType().Name} of the state '{state.Name}'");
            }
        }
    }
}
