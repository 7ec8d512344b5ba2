namespace Engine;

public sealed record LocalNotification(int Id, string Channel, string Title, string Text, DateTime Time)
{
    public string SmallIcon { get; init; } = "";
    public string LargeIcon { get; init; } = "";

    /// <summary>Scheduled again when the player returns before it was due.</summary>
    public bool Again { get; init; }
}

/// <summary>
/// Reminders at a wall-clock time. They are shown only while the program is minimised: coming back clears those that are
/// waiting, except the ones marked to be scheduled again. After the program's end nothing is shown.
/// </summary>
public sealed class LocalNotifications
{
    private readonly List<LocalNotification> waiting = [];
    private readonly HashSet<string> channels = [];

    public bool Enabled { get; set; } = true;
    public bool IsReady => channels.Count > 0;
    public IReadOnlyList<LocalNotification> Waiting => waiting;
    public List<LocalNotification> Shown { get; } = [];

    /// <summary>The desktop's own notifier, if there is one.</summary>
    public Action<LocalNotification>? Notifier { get; set; }

    public void AddChannel(string id) => channels.Add(id);

    public void Schedule(LocalNotification notification)
    {
        if (!channels.Contains(notification.Channel))
            throw new InvalidOperationException($"There is no notification channel '{notification.Channel}'. Add it first.");
        Cancel(notification.Id);
        waiting.Add(notification);
    }

    public void Cancel(int id) => waiting.RemoveAll(one => one.Id == id);

    public void DismissAll() => Shown.Clear();

    /// <summary>Called while the program is minimised, and once when it comes back.</summary>
    public void ShowDue(DateTime now)
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            if (waiting[i].Time > now)
                continue;
            var due = waiting[i];
            waiting.RemoveAt(i);
            if (!Enabled)
                continue;
            Shown.Add(due);
            Notifier?.Invoke(due);
        }
    }

    /// <summary>The player turns away. What fell due while he played is old news.</summary>
    public void Leave(DateTime now) => waiting.RemoveAll(one => one.Time <= now);

    /// <summary>The player is back: what waits is no longer needed, unless it is marked.</summary>
    public void Return() => waiting.RemoveAll(static one => !one.Again);
}
