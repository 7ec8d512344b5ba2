using Halvik.NotificationManagement;

/// <summary>A timeline is over. Clips of the timeline find it by this name alone, so it stands in no namespace.</summary>
public record NotificationTimelineEnd(string timelineId) : INotification;
