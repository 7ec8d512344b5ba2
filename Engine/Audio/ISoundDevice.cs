namespace Engine;

/// <summary>What really makes the sound. The window brings one; without it the game plays silently.</summary>
public interface ISoundDevice : IDisposable
{
    /// <summary>Starts a voice, or answers null when the clip cannot be played.</summary>
    ISoundVoice? Start(SoundClip clip, bool loop);

    /// <summary>Gets a clip ready, so that its first use doesn't hold up a frame.</summary>
    void Prepare(SoundClip clip);

    /// <summary>Called once a frame.</summary>
    void Advance();
}

public interface ISoundVoice
{
    /// <summary>Volume 0 to 1, pitch 1 = as recorded, pan −1 left to 1 right.</summary>
    void Set(float volume, float pitch, float pan);

    void Pause(bool paused);

    /// <summary>Ends the voice; it is not used afterwards.</summary>
    void Stop();
}
