using Engine;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>A manager that listens and speaks on the bus.</summary>
public abstract class Manager : BaseManager, IBusMember
{
    IListenAndNotify IBusMember.Bus
    {
        get
        {
            ValidateManager();
            return Initialiser!.NotificationManager;
        }
    }

    protected override void OnShutdown()
    {
        Forget(this);
        base.OnShutdown();
    }

    /// <summary>Ends everything a listener listens to. While the program ends, the bus may be gone already.</summary>
    internal void Forget(INotificationListener listener) => Initialiser.Live?.NotificationManager.Live?.StopListener(listener);
}
