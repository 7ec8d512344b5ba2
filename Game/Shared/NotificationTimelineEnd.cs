namespace Game;

/// <summary>A timeline is over.</summary>
public record NotificationTimelineEnd(string timelineId);
