using Engine;

namespace Content.Store;

/// <summary>Plays whenever its page comes up.</summary>
public class SoundWhenShown : Component
{
    [Needed] public string clip = "";

    protected override void EnableHook() => Host.Audio.Play(clip, SoundGroups.Interface);
}
