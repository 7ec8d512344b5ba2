using System.Collections;

namespace Engine;

/// <summary>
/// A part of an object. Overridden hooks are called by the engine, each guarded on its own:
/// an exception is reported, and everything else goes on.
/// </summary>
public abstract class Component : EngineObject
{
    [Stored] private bool isEnabled = true;

    internal SceneObject? Owner;
    private PartKind? kind;
    internal bool Created;
    internal bool Awake;              // the enable hook has run and no disable hook since
    internal bool Started;
    internal bool WaitsForStart;
    private bool isEnding;            // its last hooks run now; nothing wakes it again
    internal int FrameSlot = -1, LateSlot = -1, StepSlot = -1;
    internal List<Routine>? Routines;

    public SceneObject Object => Owner
        ?? throw new InvalidOperationException($"{GetType().Name} has no object yet. Place it in a tree before asking for its object.");

    public bool HasObject => Owner is not null;

    public Transform Transform => Object.Transform;

    public string Path => Owner is null ? GetType().Name : $"{Owner.Path}:{GetType().Name}";

    public bool enabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            isEnabled = value;
            if (Owner is { ActiveInHierarchy: true })
                SetAwake(value);
        }
    }

    public bool ActiveAndEnabled => isEnabled && !isEnding && Owner is { ActiveInHierarchy: true };

    // ---- Hooks, in the order of a life ----

    /// <summary>Once, when the object is first active in the hierarchy, also for a disabled component.</summary>
    protected virtual void CreateHook() { }
    protected virtual void EnableHook() { }
    /// <summary>Once in a lifetime, before the first frame hook.</summary>
    protected virtual void StartHook() { }
    /// <summary>At every physics step of 0.02 scaled seconds.</summary>
    protected virtual void StepHook() { }
    protected virtual void FrameHook() { }
    protected virtual void LateFrameHook() { }
    protected virtual void DisableHook() { }
    protected virtual void DestroyHook() { }

    protected virtual void PauseHook(bool paused) { }
    protected virtual void FocusHook(bool focused) { }
    protected virtual void QuitHook() { }

    /// <summary>The size of the object's own box has changed.</summary>
    protected virtual void BoxHook() { }
    protected virtual void ParentHook() { }
    /// <summary>Another canvas stands above now.</summary>
    protected virtual void CanvasHook() { }
    /// <summary>A canvas group changed, on this object or above.</summary>
    protected virtual void GroupHook() { }
    /// <summary>An animator has written values of this component.</summary>
    protected virtual void AnimatedHook() { }
    protected virtual void VisibleHook(bool visible) { }

    // ---- Routines and delayed calls ----

    /// <summary>Starts a routine; its first step runs within this call. It ends with the object being switched off.</summary>
    public Routine Run(IEnumerator steps)
    {
        if (Destroyed)
            throw new InvalidOperationException($"'{Path}' was destroyed, so it cannot run a routine.");
        if (Owner is not { ActiveInHierarchy: true })
            throw new InvalidOperationException($"'{Path}' is not active, so it cannot run a routine. Switch its object on first.");
        return Host.Routines.Start(this, steps);
    }

    public void Stop(Routine? routine) => routine?.Stop();

    public void StopRoutines()
    {
        if (Routines is null)
            return;
        for (var i = Routines.Count - 1; i >= 0; i--)
            Routines[i].Stop();
    }

    /// <summary>Calls after scaled seconds, also when disabled or switched off by then. Ends by cancelling or destroying.</summary>
    public void CallLater(Action call, double seconds, double repeatSeconds = 0) =>
        Host.DelayedCalls.Add(this, call.Method.Name, call, seconds, repeatSeconds);

    public void CallLater(string method, double seconds, double repeatSeconds = 0) =>
        Host.DelayedCalls.Add(this, method, null, seconds, repeatSeconds);

    /// <summary>Cancels the delayed calls of that method, or all.</summary>
    public void CancelCalls(string? method = null) => Host.DelayedCalls.Cancel(this, method);

    public bool HasCall(string method) => Host.DelayedCalls.Has(this, method);

    // ---- Destroying and copying ----

    /// <summary>Destroys at the end of the frame; until then the component is present.</summary>
    public void Destroy()
    {
        if (!Destroyed)
            Host.Destruction.Later(this);
    }

    public void DestroyNow()
    {
        if (Destroyed || isEnding)
            return;
        if (this is Transform && Owner is not null)
            throw new InvalidOperationException($"The transform of '{Owner.Path}' cannot be destroyed. Destroy the object.");
        EndLife();
        Owner?.Remove(this);
    }

    // ---- Called by the engine ----

    internal void CallFrame() => FrameHook();
    internal void CallLateFrame() => LateFrameHook();
    internal void CallStep() => StepHook();

    internal PartKind Kind
    {
        get => kind ??= PartKind.Of(GetType());
        set => kind = value;
    }

    internal bool Has(Hook hook) => (Kind.Hooks & hook) != 0;

    /// <summary>Calls a hook if the type overrides it. An exception is reported and ends nothing else.</summary>
    internal void Call(Hook hook, bool value = false)
    {
        if (!Has(hook))
            return;
        try
        {
            CallUnguarded(hook, value);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, this, hook + "Hook");
        }
    }

    private void CallUnguarded(Hook hook, bool value)
    {
        switch (hook)
        {
            case Hook.Create: CreateHook(); break;
            case Hook.Enable: EnableHook(); break;
            case Hook.Start: StartHook(); break;
            case Hook.Step: StepHook(); break;
            case Hook.Frame: FrameHook(); break;
            case Hook.LateFrame: LateFrameHook(); break;
            case Hook.Disable: DisableHook(); break;
            case Hook.Destroy: DestroyHook(); break;
            case Hook.Pause: PauseHook(value); break;
            case Hook.Focus: FocusHook(value); break;
            case Hook.Quit: QuitHook(); break;
            case Hook.Box: BoxHook(); break;
            case Hook.Parent: ParentHook(); break;
            case Hook.Canvas: CanvasHook(); break;
            case Hook.Group: GroupHook(); break;
            case Hook.Animated: AnimatedHook(); break;
            case Hook.Visible: VisibleHook(value); break;
        }
    }

    // ---- Driven by the object ----

    internal void SetAwake(bool alive)
    {
        if (alive)
            WakeUp();
        else
            Sleep();
    }

    internal void Create()
    {
        if (Created || isEnding)
            return;
        Created = true;
        Call(Hook.Create);
    }

    internal void WakeUp()
    {
        if (Awake || !Created || !isEnabled || isEnding || Owner is not { ActiveInHierarchy: true })
            return;
        Awake = true;
        Call(Hook.Enable);
        if (!Awake)
            return;
        // Most parts take no part in frames at all.
        if (!Has(Hook.Start | Hook.Frame | Hook.LateFrame | Hook.Step))
            return;
        if (Started)
            Host.Calls.Enter(this);
        else
            Host.Calls.AwaitStart(this);
    }

    internal void Sleep()
    {
        if (!Awake)
            return;
        Awake = false;
        Host.Calls.Leave(this);
        Call(Hook.Disable);
    }

    /// <summary>Its last hooks, once, whatever they do; then it counts as missing.</summary>
    internal void EndLife()
    {
        if (isEnding)
            return;
        isEnding = true;
        Sleep();
        if (Created)
            Call(Hook.Destroy);
        StopRoutines();
        Host.DelayedCalls.Cancel(this, null);
        Destroyed = true;
    }
}

/// <summary>Copying a part copies its whole object.</summary>
public static class ComponentCopying
{
    /// <summary>Copies the object of this part and returns the copy's matching part.</summary>
    public static T Copy<T>(this T part, SceneObject? parent = null) where T : Component
    {
        if (part == null)
            throw new ArgumentException($"The {typeof(T).Name} to copy is missing.");
        var place = part.Object.ComponentList.IndexOf(part);
        return (T)part.Object.Copy(parent).ComponentList[place];
    }
}
