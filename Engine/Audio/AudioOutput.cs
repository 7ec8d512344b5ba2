namespace Engine;

/// <summary>Plays sounds through groups with volumes. Without a device it only keeps the time.</summary>
public sealed class AudioOutput
{
    internal void Advance(double seconds)
    {
    }

    internal void Pause(bool paused)
    {
    }

    internal void End()
    {
    }
}
