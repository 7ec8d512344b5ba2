using System.Numerics;

namespace Engine;

/// <summary>One sound while it plays.</summary>
public sealed class Sound : IWait
{
    // Volumes follow within a few hundredths of a second, so that no step is heard as a click.
    private const double GlideSeconds = .04;

    private ISoundVoice? voice;
    private float heard = -1;
    private bool voicePaused;

    internal Sound(SoundClip clip, SoundGroup group) => (Clip, Group) = (clip, group);

    public SoundClip Clip { get; private set; }
    public SoundGroup Group { get; set; }
    public double Volume { get; set; } = 1;
    public double Pitch { get; set; } = 1;
    public bool Loops { get; internal set; }

    /// <summary>The place in the world, for sounds that have one.</summary>
    public Vector3? Position { get; set; }

    /// <summary>0 = everywhere the same, 1 = wholly at its place.</summary>
    public double Spatial { get; internal set; } = 1;

    /// <summary>Seconds into the clip.</summary>
    public double Time { get; private set; }

    public bool IsPaused { get; set; }
    public bool IsOver { get; private set; }

    internal double Delay { get; set; }

    /// <summary>Still among those that play, even if it has just ended.</summary>
    internal bool IsListed { get; set; }

    /// <summary>How loud it is right now at the listener, before the overall volume.</summary>
    internal float Loudness { get; private set; }

    public void Stop()
    {
        if (IsOver)
            return;
        IsOver = true;
        Clip.Playing--;
        voice?.Stop();
        voice = null;
    }

    /// <summary>As good as new.</summary>
    internal Sound Renew(SoundClip clip, SoundGroup group)
    {
        (Clip, Group, Time, heard, voice) = (clip, group, 0, -1, null);
        IsOver = IsPaused = voicePaused = false;
        return this;
    }

    internal void Advance(double seconds, SoundListener? listener, double overall, ISoundDevice? device)
    {
        if (IsOver)
            return;
        if (Delay > 0)
        {
            Delay -= seconds;
            return;
        }
        if (voicePaused != IsPaused)
            voice?.Pause(voicePaused = IsPaused);
        if (IsPaused)
            return;

        var (near, pan) = Position is { } place && listener.Live is { } ears ? ears.Hear(place, Spatial) : (1, 0);
        Loudness = (float)(Volume * Group.FullVolume * near);
        var wanted = (float)(Loudness * overall);
        heard = heard < 0 ? wanted : heard + (wanted - heard) * (float)Math.Min(seconds / GlideSeconds, 1);
        if (voice is null && device is not null && Time == 0)
            voice = device.Start(Clip, Loops);
        voice?.Set(heard, (float)Pitch, pan);

        Time += seconds * Pitch;
        if (Time < Clip.Length)
            return;
        if (Loops)
            Time %= Math.Max(Clip.Length, .01);
        else
            Stop();
    }

    internal void PauseAll(bool paused)
    {
        if (!IsPaused)
            voice?.Pause(paused);
    }
}
