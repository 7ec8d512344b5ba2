using Engine;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>A component that a manager owns. It vanishes with its disposal; its object stays.</summary>
public abstract class ManagedBehaviour<TManager> : HostBehaviour, IManaged<TManager>, IBusMember where TManager : Manager
{
    public TManager? Manager { get; private set; }

    public Initialiser? Initialiser => Manager.Live?.Initialiser;

    IListenAndNotify IBusMember.Bus =>
        Manager.Live ?? throw new InvalidOperationException($"Register {GetType().Name} with a manager before using it.");

    public virtual void OnInitialise(TManager ownerManager)
    {
        if (Manager != null)
            throw new InvalidOperationException("Object has already been registered with a manager");
        Manager = ownerManager;
    }

    /// <summary>Unbinds and destroys the component. Harmless when it is not bound.</summary>
    public virtual void OnShutdown()
    {
        if ((object?)Manager is null)
            return;
        Manager.Live?.Forget(this);
        Manager = null;
        Destroy();
    }

    public void Dispose()
    {
        OnShutdown();
        GC.SuppressFinalize(this);
    }
}
