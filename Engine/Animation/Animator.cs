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
public sealed class Animator : Component, IPoseSource
{
    /// <summary>Two moments nearer than this, in parts of a clip, are the same one.</summary>
    private const double Same = 1e-7;

    /// <summary>More changes than this without any time passing mean that states lead back and forth for ever.</summary>
    private const int MostChangesAtOnce = 20;

    private struct Playing
    {
        public AnimatorState? State;
        public AnimationClip? Lead;
        public double Phase, Rate;
        public long Loop;
        public int NextEvent;

        /// <summary>In the same unit as the phase; infinite when nothing follows.</summary>
        public readonly double EventPhase =>
            Lead == null || Lead.Events.Count == 0 || (Loop > 0 && !Lead.Loops) ? double.PositiveInfinity : Loop + (double)Lead.Events[NextEvent].Time / Lead.Length;

        public void PassEvent()
        {
            if (++NextEvent < Lead!.Events.Count)
                return;
            NextEvent = 0;
            Loop++;
        }

        public void FindNextEvent()
        {
            NextEvent = 0;
            Loop = (long)Math.Floor(Phase + Same);
            while (EventPhase < Phase - Same)
                PassEvent();
        }
    }

    private struct LayerRun
    {
        public Playing Now, Next;
        public double Fade, FadeLength;

        /// <summary>Seconds in which nothing can happen but time passing.</summary>
        public double Quiet;

        public readonly bool IsFading => Next.State is not null;
    }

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

    private void Begin(ref Playing playing, AnimatorState state, double phase)
    {
        playing = new Playing { State = state, Phase = phase };
        Follow(ref playing);
        playing.FindNextEvent();
    }

    /// <summary>Takes over what parameters say about the speed, the time and the choice of clips.</summary>
    private void Follow(ref Playing playing)
    {
        if (playing.State is not { } state)
            return;
        var lead = state.Clips.Count == 0 ? null : state.Clips[(int)MathF.Round(Blend(state))];
        var isNew = !ReferenceEquals(lead, playing.Lead);
        playing.Lead = lead;
        if (state.TimeParameter >= 0)
        {
            playing.Phase = values[state.TimeParameter];
            playing.Rate = 0;
        }
        else
        {
            var rate = state.SpeedParameter < 0 ? state.OwnSpeed : state.OwnSpeed * values[state.SpeedParameter];
            playing.Rate = Math.Max(0, rate) * (state.StrideLength > 0 && walker != null ? pace / state.StrideLength : 1 / (lead?.Length ?? 1));
        }
        if (isNew)
            playing.FindNextEvent();
    }

    private float Blend(AnimatorState state) => state.BlendParameter < 0 ? 0 : Math.Clamp(values[state.BlendParameter], 0, state.Clips.Count - 1);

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
        var quiet = mixer != null || hasChanged ? 0 : double.PositiveInfinity;
        for (var layer = 0; layer < runCount; layer++)
            quiet = Math.Min(quiet, RunOf(layer).Quiet);
        list.SetQuiet(Index, quiet <= 0 || ownSpeed <= 0 ? 0 : quiet / ownSpeed, ignoresTimeScale);
    }

    /// <summary>Goes from moment to moment: events, ends of fades, and times at which a state may be left. False when an event ended the animator.</summary>
    private bool LiveThrough(int layer, double left)
    {
        var changes = 0;
        var ownLife = life;
        ref var run = ref RunOf(layer);
        Follow(ref run.Now);
        Follow(ref run.Next);
        while (true)
        {
            if (CallNextEvent(ref run))
            {
                // Whatever was called may have switched, restarted or removed this animator.
                if (Destroyed || !isStarted || life != ownLife)
                    return false;
                Follow(ref run.Now);
                Follow(ref run.Next);
                continue;
            }
            if (!run.IsFading && changes < MostChangesAtOnce && Leave(ref run, controller!.Layers[layer]))
            {
                changes++;
                continue;
            }
            if (changes == MostChangesAtOnce)
                Host.Log.Once($"The animator '{controller!.Name}' goes round in circles at '{run.Now.State!.Name}'. One of the ways needs a condition that ends it.");
            var quiet = UntilNextMoment(run, controller!.Layers[layer]);
            if (left <= 0)
            {
                run.Quiet = run.IsFading || run.Now.State?.Behaviours.Count > 0 ? 0 : quiet;
                break;
            }
            var step = Math.Min(left, quiet);
            left -= step;
            if (step > 0)
                changes = 0;
            run.Now.Phase += step * run.Now.Rate;
            if (!run.IsFading)
                continue;
            run.Next.Phase += step * run.Next.Rate;
            run.Fade += step;
            if (run.Fade < run.FadeLength - 1e-9)
                continue;
            var before = run.Now.State;
            run.Now = run.Next;
            run.Next = default;
            Tell(before, static (behaviour, animator) => behaviour.Left(animator));
        }
        Tell(run.Now.State, static (behaviour, animator) => behaviour.Updated(animator));
        return true;
    }

    private bool CallNextEvent(ref LayerRun run)
    {
        ref var playing = ref run.Now;
        if (playing.EventPhase > playing.Phase + Same)
        {
            playing = ref run.Next;
            if (playing.State is null || playing.EventPhase > playing.Phase + Same)
                return false;
        }
        var call = playing.Lead!.Events[playing.NextEvent];
        playing.PassEvent();
        Call(call);
        return true;
    }

    /// <summary>To everybody beside the animator who has such a method. Nobody need have one.</summary>
    private void Call(in ClipEvent call)
    {
        var parts = Object.ComponentList;
        for (var i = 0; i < parts.Count; i++)
            Messages.Send(parts[i], call.Method, call.Value);
    }

    private bool Leave(ref LayerRun run, AnimatorLayer layer)
    {
        if (run.Now.State is not { } state)
            return false;
        foreach (var way in layer.FromAny)
        {
            if (!ReferenceEquals(way.Target, state) && Take(ref run, way))
                return true;
        }
        foreach (var way in state.Transitions)
        {
            if (Take(ref run, way))
                return true;
        }
        return false;
    }

    private bool Take(ref LayerRun run, AnimatorTransition way)
    {
        foreach (var condition in way.Conditions)
        {
            var value = values[condition.Parameter];
            var holds = condition.Test switch
            {
                AnimatorTransition.Test.Above => value > condition.Value,
                AnimatorTransition.Test.Below => value < condition.Value,
                AnimatorTransition.Test.Equal => value == condition.Value,
                _ => value != condition.Value,
            };
            if (!holds)
                return false;
        }
        if (way.ExitPhase >= 0 && UntilExit(run.Now, way.ExitPhase) > Same)
            return false;

        foreach (var condition in way.Conditions)
        {
            if (controller!.Parameters[condition.Parameter].Kind == ParameterKind.Trigger)
                values[condition.Parameter] = 0;
        }
        var before = run.Now.State;
        if (way.Fade > 0)
        {
            Begin(ref run.Next, way.Target, 0);
            run.Fade = 0;
            run.FadeLength = way.Fade;
        }
        else
        {
            Begin(ref run.Now, way.Target, 0);
            Tell(before, static (behaviour, animator) => behaviour.Left(animator));
        }
        Tell(way.Target, static (behaviour, animator) => behaviour.Entered(animator));
        return true;
    }

    /// <summary>In parts of the clip: 0 when the state may be left now.</summary>
    private static double UntilExit(in Playing playing, double exit)
    {
        if (exit > 1 || playing.Lead is not { Loops: true })
            return Math.Max(0, exit - playing.Phase);
        var ahead = exit - playing.Phase;
        return ahead > -Same ? Math.Max(0, ahead) : ahead + Math.Ceiling(-ahead - Same);
    }

    private static double UntilNextMoment(in LayerRun run, AnimatorLayer layer)
    {
        var seconds = Until(run.Now.EventPhase - run.Now.Phase, run.Now.Rate);
        if (run.IsFading)
            return Math.Min(Math.Min(seconds, run.FadeLength - run.Fade), Until(run.Next.EventPhase - run.Next.Phase, run.Next.Rate));
        seconds = Math.Min(seconds, UntilExits(run.Now, layer.FromAny));
        return run.Now.State is null ? seconds : Math.Min(seconds, UntilExits(run.Now, run.Now.State.Transitions));
    }

    private static double UntilExits(in Playing playing, List<AnimatorTransition> ways)
    {
        var seconds = double.PositiveInfinity;
        foreach (var way in ways)
        {
            if (way.ExitPhase < 0)
                continue;
            var until = UntilExit(playing, way.ExitPhase);
            // This moment has just been tried in vain: look for the one in the next loop.
            if (until <= Same)
                until = way.ExitPhase <= 1 && playing.Lead is { Loops: true } ? UntilExit(playing with { Phase = playing.Phase + 2 * Same }, way.ExitPhase) : double.PositiveInfinity;
            seconds = Math.Min(seconds, Until(until, playing.Rate));
        }
        return seconds;
    }

    /// <summary>Seconds until a moment counts as reached. The hair more makes sure that it then does.</summary>
    private static double Until(double phase, double rate) => rate <= 0 || double.IsPositiveInfinity(phase) ? double.PositiveInfinity : Math.Max(0, (phase - Same) / rate) + 1e-12;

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

    private void WriteValues()
    {
        for (var layer = 0; layer < runCount; layer++)
        {
            ref readonly var run = ref RunOf(layer);
            var weight = controller!.Layers[layer].Weight;
            var next = run.IsFading ? FadeOf(run) : 0;
            WriteValues(run.Now, weight * (1 - next));
            WriteValues(run.Next, weight * next);
        }
        mixer!.Write();
    }

    private void WriteValues(in Playing playing, float weight)
    {
        if (playing.State is not { } state || weight <= 0 || state.Clips.Count == 0)
            return;
        var blend = Blend(state);
        var first = (int)blend;
        mixer!.Add(state.Clips[first], playing.Phase, weight * (1 - (blend - first)));
        if (blend > first)
            mixer.Add(state.Clips[first + 1], playing.Phase, weight * (blend - first));
    }

    public void WritePose(ref FigurePose pose)
    {
        Start();
        Settle();
        for (var layer = 0; layer < runCount; layer++)
        {
            ref readonly var run = ref RunOf(layer);
            if (!PoseOf(run.Now, out var here))
            {
                if (run.IsFading && PoseOf(run.Next, out here))
                    pose = FigurePose.Mix(pose, here, FadeOf(run) * controller!.Layers[layer].Weight);
                continue;
            }
            if (run.IsFading && PoseOf(run.Next, out var next))
                here = FigurePose.Mix(here, next, FadeOf(run));
            var weight = layer == 0 ? 1 : controller!.Layers[layer].Weight;
            pose = weight >= 1 ? here : FigurePose.Mix(pose, here, weight);
        }
    }

    private bool PoseOf(in Playing playing, out FigurePose pose)
    {
        pose = default;
        if (playing.State is not { } state || playing.Lead is not { HasPose: true })
            return false;
        var blend = Blend(state);
        var first = (int)blend;
        state.Clips[first].PoseAt(playing.Phase, out pose);
        if (blend > first)
        {
            state.Clips[first + 1].PoseAt(playing.Phase, out var second);
            pose = FigurePose.Mix(pose, second, blend - first);
        }
        return true;
    }

    private static float FadeOf(in LayerRun run)
    {
        var t = (float)Math.Clamp(run.Fade / run.FadeLength, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
