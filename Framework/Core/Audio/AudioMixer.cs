using Engine;

namespace Halvik.AudioManagement;

/// <summary>
/// Names for groups of sounds, and for the volumes that may be moved. These count in decibels from the volume that a group was mixed at:
/// 0 is as loud as meant, −80 is silence.
/// </summary>
public class AudioMixer : DataAsset
{
    /// <summary>From the mixer's name of a group to the engine's.</summary>
    public Dictionary<string, string> groups = [];

    /// <summary>From the name of a volume to the engine's name of the group that it moves.</summary>
    public Dictionary<string, string> parameters = [];

    private readonly Dictionary<SoundGroup, double> designed = [];

    /// <summary>False if the mixer has no such volume.</summary>
    public bool SetFloat(string parameter, float decibels)
    {
        if (!TryGetGroup(parameter, out var group))
            return false;
        group.Volume = decibels <= AudioManager.MixerMutedVolume ? 0 : designed[group] * Math.Pow(10, decibels / 20);
        return true;
    }

    public bool GetFloat(string parameter, out float decibels)
    {
        decibels = 0;
        if (!TryGetGroup(parameter, out var group))
            return false;
        var part = designed[group] > 0 ? group.Volume / designed[group] : 0;
        decibels = part <= 1e-4 ? AudioManager.MixerMutedVolume : (float)(20 * Math.Log10(part));
        return true;
    }

    /// <summary>The volumes as they were before anybody moved them.</summary>
    public void Restore()
    {
        foreach (var (group, volume) in designed)
            group.Volume = volume;
    }

    private bool TryGetGroup(string parameter, out SoundGroup group)
    {
        group = null!;
        if (!parameters.TryGetValue(parameter, out var name))
            return false;
        group = Host.Audio.Group(name);
        designed.TryAdd(group, group.Volume);
        return true;
    }
}
