namespace Engine;

/// <summary>Plays one clip from the place of its object: an engine, a horn, the sea.</summary>
public class SoundSource : Component
{
    /// <summary>The name of the clip, as its file is called.</summary>
    public string clip = "";
    public string group = SoundGroups.Effects;
    public bool loop;
    public bool playAtStart;
    public double volume = 1;
    public double pitch = 1;

    /// <summary>0 = everywhere the same, 1 = wholly at its place.</summary>
    public double spatial = 1;

    private Sound? sound;

    public bool IsPlaying => sound is { IsOver: false, IsPaused: false };
    public double Time => sound?.Time ?? 0;

    /// <summary>Plays from the beginning; what this source played before ends.</summary>
    public void Play(double delaySeconds = 0)
    {
        sound?.Stop();
        sound = Host.Audio.Play(clip, group, volume, pitch, loop: loop, position: spatial > 0 ? Transform.Position : null, spatial: spatial, delay: delaySeconds);
    }

    public void Stop() => sound?.Stop();

    public void Pause(bool pause)
    {
        if (sound is not null)
            sound.IsPaused = pause;
    }

    protected override void StartHook()
    {
        if (playAtStart)
            Play();
    }

    protected override void LateFrameHook()
    {
        if (sound is not { IsOver: false })
            return;
        sound.Volume = volume;
        sound.Pitch = pitch;
        if (sound.Position is not null)
            sound.Position = Transform.Position;
    }

    protected override void DisableHook() => sound?.Stop();
}
