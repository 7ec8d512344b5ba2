using Engine;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>A data asset that a manager owns.</summary>
public abstract class ManagedScriptableObject<TManager> : HostScriptableObject, IManaged<TManager>, IBusMember where TManager : Manager
{
    public TManager? Manager { get; private set; }

    public Initialiser? Initialiser => Manager.Live?.Initialiser;

    IListenAndNotify IBusMember.Bus =>
        Manager.Live ?? throw new InvalidOperationException($"Register {GetType().Name} with a manager before using it.");

    public void OnInitialise(TManager ownerManager)
    {
        if (Manager != null)
            throw new InvalidOperationException("Object has already been registered with a manager");
        Manager = ownerManager;
    }

    /// <summary>Unbinds the asset. Harmless when it is not bound.</summary>
    public void OnShutdown()
    {
        Manager.Live?.Forget(this);
        Manager = null;
    }

    public override void Dispose()
    {
        OnShutdown();
        base.Dispose();
    }
}
