namespace Engine;

/// <summary>Sounds that share a volume. Groups stand below each other: master above music, effects and interface. One with none above it is a mixer of its own.</summary>
public sealed class SoundGroup(string name, SoundGroup? above, double volume = 1)
{
    private double from = volume, target = volume, seconds, passed;

    public string Name { get; } = name;
    public SoundGroup? Above { get; } = above;

    /// <summary>0 to 1. Writing it jumps; <see cref="GlideTo"/> takes its time.</summary>
    public double Volume
    {
        get => seconds <= passed ? target : from + (target - from) * passed / seconds;
        set => GlideTo(value, 0);
    }

    /// <summary>The volume in decibels; −80 is silence.</summary>
    public double Decibels
    {
        get => Volume <= 1e-4 ? -80 : 20 * Math.Log10(Volume);
        set => Volume = value <= -80 ? 0 : Math.Pow(10, value / 20);
    }

    /// <summary>Together with the groups above.</summary>
    public double FullVolume => Volume * (Above?.FullVolume ?? 1);

    public void GlideTo(double volume, double inSeconds)
    {
        if (!double.IsFinite(volume))
            return;
        from = Volume;
        target = Math.Clamp(volume, 0, 4);
        seconds = inSeconds;
        passed = 0;
    }

    internal void Advance(double delta) => passed = Math.Min(passed + delta, seconds);
}
