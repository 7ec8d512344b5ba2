using Engine;

namespace Template;

/// <summary>Silence that several may hold at once, as an advert and the player's own setting do.</summary>
internal sealed class SoundMutes
{
    private readonly HashSet<SoundMute> live = [];
    private double volume = Host.Audio.Volume;

    public bool Muted => live.Count > 0;

    public float Volume
    {
        get => (float)volume;
        set
        {
            volume = value;
            if (!Muted)
                Host.Audio.Volume = volume;
        }
    }

    public IDisposable Mute()
    {
        if (!Muted)
            Host.Audio.Volume = 0;
        var mute = new SoundMute(this);
        live.Add(mute);
        return mute;
    }

    /// <summary>The game manager goes, and nobody holds its handles any longer.</summary>
    public void End()
    {
        live.Clear();
        Host.Audio.Volume = volume;
    }

    private sealed class SoundMute(SoundMutes owner) : IDisposable
    {
        public void Dispose()
        {
            if (owner.live.Remove(this) && !owner.Muted)
                Host.Audio.Volume = owner.volume;
        }
    }
}
