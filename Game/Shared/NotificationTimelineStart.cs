namespace Game;

/// <summary>A timeline begins.</summary>
public record NotificationTimelineStart(string timelineId);
