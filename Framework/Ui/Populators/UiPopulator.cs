using Engine;

namespace Halvik.Ui;

/// <summary>
/// Shows one node on one component. Most kinds write all values in every frame, and the component's setters notice what is new;
/// observers refresh only when a value changes. What the node leaves open keeps the component's own setting.
/// </summary>
public abstract partial class UiPopulator : ExtendedSerialisationBehaviour
{
    protected bool WasSetup { get; private set; }

    protected virtual bool useObservers => false;

    public abstract UiDataStorageNode? Node { get; }

    /// <summary>Binds another node of the same kind. Called on fresh copies, so it may touch stored fields only.</summary>
    public abstract void Register(UiDataStorageNode node);

    public abstract void Refresh();

    /// <summary>Checks what the populator needs and reads the component's own settings. Without it the populator switches itself off.</summary>
    protected abstract bool Setup();

    /// <summary>Runs before each refresh while the node is being animated.</summary>
    protected virtual void OnAnimate()
    {
    }

    protected virtual void Shutdown()
    {
    }

    protected virtual void RegisterForUpdate() => RegisterForUpdate(UpdateType.Update);
    protected virtual void UnregisterForUpdate() => UnregisterForUpdate(UpdateType.Update);

    protected virtual void RegisterObservers()
    {
    }

    protected virtual void UnregisterObservers()
    {
    }

    protected virtual void OnDataValueChanged<TValue>(TValue oldValue, TValue newValue) => Refresh();

    /// <summary>Refreshes whenever the shown value may have changed, also when a first write equals the type's default.</summary>
    protected void RegisterForObservation<TValue>(ElementValue<TValue> dataValue)
    {
        dataValue.onDataValueChanged += OnDataValueChanged;
        dataValue.onDataValueSet += OnDataValueSet;
        dataValue.onDataValueUnset += Refresh;
    }

    protected void UnregisterForObservation<TValue>(ElementValue<TValue> dataValue)
    {
        dataValue.onDataValueChanged -= OnDataValueChanged;
        dataValue.onDataValueSet -= OnDataValueSet;
        dataValue.onDataValueUnset -= Refresh;
    }

    /// <summary>Seconds of the interface's clock since the last frame. It stands still until the panel has opened.</summary>
    protected float PassedTime => Node.Live?.Manager.Live?.DeltaTime ?? 0;

    private void OnDataValueSet<TValue>(TValue value) => Refresh();

    protected override void StartHook()
    {
        if (!Setup())
        {
            enabled = false;
            return;
        }
        if (useObservers)
            RegisterObservers();
        else
            RegisterForUpdate();
        WasSetup = true;
        Refresh();
    }

    protected override UpdateState OnUpdate()
    {
        if (Node.Live is { AnimatorReferenceCount: >= 1 })
            OnAnimate();
        Refresh();
        return UpdateState.Updating;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!WasSetup)
            return;
        if (!useObservers)
            RegisterForUpdate();
        Refresh();
    }

    protected override void OnDisabled()
    {
        if (WasSetup && !useObservers)
            UnregisterForUpdate();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        if (WasSetup)
        {
            if (useObservers)
                UnregisterObservers();
            Shutdown();
        }
        base.OnDestroyed();
    }
}
