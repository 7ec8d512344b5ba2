using Halvik.Helper;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>The base of the bus messages, which are called "Notification" and what happened.</summary>
public abstract class BaseNotification : INotification
{
    public override string ToString() => TypeHelper.GetDebugString(this);
}
