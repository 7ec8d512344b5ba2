using Engine;
using Halvik.Helper;

namespace Halvik.AudioManagement;

/// <summary>How a sound is to be played.</summary>
public class AudioClipProperties : IRecord
{
    public string clipName = "";
    public bool playOnAwake = true;
    public bool looped;
    public float volume = 1;
    public float spatialBlend = 1;
    public bool releaseClipOnCancel;

    /// <summary>The names of the mixer and of the group in it.</summary>
    public string? audioMixer;
    public string? audioMixerGroup;

    public AudioClipProperties()
    {
    }

    public AudioClipProperties(string clipName, float spatialBlend = 1, bool looped = false) =>
        (this.clipName, this.spatialBlend, this.looped) = (clipName, spatialBlend, looped);

    public string? AudioMixerKey => audioMixer;

    public override string ToString() => TypeHelper.GetDebugString(this);
}
