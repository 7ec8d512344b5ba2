using Halvik.NotificationManagement;

/// <summary>A timeline begins. Clips of the timeline find it by this name alone, so it stands in no namespace.</summary>
public record NotificationTimelineStart(string timelineId) : INotification;
