/*
 * Plays sounds in two ways: PlaySingleSound remembers the last sound of each clip, so that it can
 * keep or cut off one still running, while PlayPoolableSound lets them overlap. The first manager
 * created registers itself in Home, where instance finds it; a later one destroys its own object
 * as long as the first is live.
 */
using Engine;

namespace Game;

/// <summary>Plays what menus ask for. The first one in a scene answers for all.</summary>
public class SoundManager : Component
{
    private static Home Own => Host.Own<Home>();

    private readonly Dictionary<string, Sound> single = [];

    public enum MixerGroup
    {
        Master = 0,
        Music = 1,
        Sfx = 2,
        UiSfx = 3,
        Loud = 4,
        Quiet = 5,
    }

    public static SoundManager? instance => Own.Manager.Live;

    protected override void CreateHook()
    {
        if (instance.Live is not null)
            Object.Destroy();
        else
            Own.Manager = this;
    }

    public void PlaySingleSound(string clip, bool interuptCurrentInstancePlayback, MixerGroup mixerGroup, float pitch)
    {
        if (single.TryGetValue(clip, out var before) && !before.IsOver)
        {
            if (!interuptCurrentInstancePlayback)
                return;
            before.Stop();
        }
        // When Play returns null the entry stays as it was, so only a sound that exists is
        // remembered.
        if (Host.Audio.Play(clip, GroupOf(mixerGroup), pitch: pitch) is { } sound)
            single[clip] = sound;
    }

    public void PlayPoolableSound(string clip, MixerGroup mixerGroup, float pitch) => Host.Audio.Play(clip, GroupOf(mixerGroup), pitch: pitch);

    /// <summary>
    /// Sfx, Loud and Quiet all end in the effects group.
    /// </summary>
    private static string GroupOf(MixerGroup group) => group switch
    {
        MixerGroup.Master => SoundGroups.Master,
        MixerGroup.Music => SoundGroups.Music,
        MixerGroup.UiSfx => SoundGroups.Interface,
        _ => SoundGroups.Effects,
    };

    private sealed class Home
    {
        public SoundManager? Manager { get; set; }
    }
}
