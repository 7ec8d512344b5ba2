/*
 * Plays a clip where an IParticles is asked for, and never reports itself as playing.
 */
using Engine;

namespace Content;

public class SoundWithBurst : Component, IParticles
{
    public string clip = "";

    public bool IsPlaying => false;

    public void Play() => Host.Audio.Play(clip, SoundGroups.Interface);

    public void StopEmitting()
    {
    }
}
