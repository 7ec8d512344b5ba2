namespace Halvik.Analytics;

/// <summary>Whether the player lets the game follow them.</summary>
public enum Tracking
{
    Unknown = 0,
    Enabled = 1,
    Disabled = 2,
}
