namespace Halvik;

/// <summary>Collects crash reports, but only while the player allows it.</summary>
public sealed class FirebaseCrashlyticsManager : Manager
{
    public void Enable(bool enabled)
    {
    }
}
