using Engine;
using Halvik.Helper;
using Halvik.NotificationManagement;

namespace Halvik.Timeline;

public sealed class NotificationTriggerPlayableAsset : PlayableAsset<NotificationTriggerPlayable>
{
    public enum NotificationType
    {
        TimelineStart = 0,
        TimelineEnd = 1,
    }

    public SceneInitialiser? initialiser;
    public NotificationType notification;

    /// <summary>The game declares the notices; their names say which is which.</summary>
    protected override NotificationTriggerPlayable CreatePlayable(Engine.Timeline timeline)
    {
        var playable = new NotificationTriggerPlayable();
        if (initialiser.Live is { } living)
            playable.Setup(living, TypeHelper.InvokeConstructor<INotification>("Notification" + notification, [timeline.Object.Name]));
        return playable;
    }
}

/// <summary>Tells the bus that a timeline has come this far. The notice of its end, too, goes out when the clip starts.</summary>
public sealed class NotificationTriggerPlayable : PlayableBehaviour
{
    private IInitialiser? initialiser;
    private INotification? notification;

    public void Setup(IInitialiser initialiser, INotification notification) => (this.initialiser, this.notification) = (initialiser, notification);

    protected internal override void OnBehaviourPlay(Engine.Timeline timeline)
    {
        if (notification is not null)
            initialiser.Live?.GetManager<NotificationManager>().Live?.Trigger(notification);
    }
}
