/*
 * Plays the clip once at each enabling, among the interface sounds.
 */
using Engine;

namespace Content;

/// <summary>Heard whenever it appears.</summary>
public class SoundOnShow : Component
{
    public string clip = "";

    protected override void EnableHook() => Host.Audio.Play(clip, SoundGroups.Interface);
}
