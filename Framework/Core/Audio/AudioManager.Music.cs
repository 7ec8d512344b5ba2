/*
 * Plays, fades and stops music tracks by name. InitialiseMusic has to run first: it makes a scene
 * object and a MusicSourceInfo for each track, and the lookups throw until then. Each track keeps
 * the handle of its last playback, which the stop methods and IsMusicPlaying go by. Fades move the
 * mixer parameter that the track names, not the volume of its clip.
 */
using Engine;

namespace Halvik.AudioManagement;

/// <summary>A track with a volume of its own, so that it can fade.</summary>
public class MusicAudioClipProperties(string clipName) : AudioClipProperties(clipName)
{
    public string exposedVolumeParameter = "";

    /// <summary>Decibels.</summary>
    public float regularVolumeValue;
}

public partial class AudioManager
{
    private Dictionary<string, MusicSourceInfo>? musicSourceInfos;

    protected SceneObject? MusicParentObject { get; private set; }

    public void InitialiseMusic(IEnumerable<MusicAudioClipProperties> all)
    {
        MusicParentObject = HierarchyHelper.CreateGameObject("Music", Object);
        musicSourceInfos = [];
        // The clip name is the key for all later calls, so two tracks with the same name throw
        // here.
        foreach (var properties in all)
            musicSourceInfos.Add(properties.clipName, new(HierarchyHelper.CreateGameObject(properties.clipName, MusicParentObject), properties));
    }

    public bool IsMusicPlaying(string musicName) => Track(musicName).AudioHandle.Live is { IsPlaying: true };

    public void PlayMusic(string musicName, bool loop = true)
    {
        var track = Track(musicName);
        track.ClipProperties.looped = loop;
        track.AudioHandle = PlayAudioClip(track.ClipProperties, track.Place);
    }

    /// <summary>Fades in from the volume that the track has now.</summary>
    public void PlayMusic(string musicName, float fadeDeltaPerSecond, bool loop = true)
    {
        var properties = Track(musicName).ClipProperties;
        // The fade is set going before playback starts and aims at the track's regular volume. A
        // track that names no mixer uses the master mixer.
        SetMixerParameterFloat(properties.audioMixer ?? MasterMixerName, properties.exposedVolumeParameter, properties.regularVolumeValue, fadeDeltaPerSecond);
        PlayMusic(musicName, loop);
    }

    public void PlayMusic(string musicName, float fromVolume, float fadeDeltaPerSecond, bool loop = true)
    {
        var properties = Track(musicName).ClipProperties;
        // Sets the starting volume without a fade rate; the overload called next then fades from
        // there to the regular volume. With three numbers in mind, ("theme", -40, 20) starts at
        // -40 and fades at a rate of 20.
        SetMixerParameterFloat(properties.audioMixer ?? MasterMixerName, properties.exposedVolumeParameter, fromVolume);
        PlayMusic(musicName, fadeDeltaPerSecond, loop);
    }

    public void StopMusic(string musicName)
    {
        // Asked only for its message, which names the attempt; Track would throw as well, but with
        // a more general text.
        Require($"Trying to stop music: {musicName}");
        Track(musicName).AudioHandle.Live?.Cancel();
    }

    public virtual void StopAllMusic(List<string>? excludeList = null)
    {
        foreach (var (name, track) in Require("Trying to stop all music"))
        {
            // Without a list only tracks that are playing or waiting are cancelled. With a list,
            // each track not on it is cancelled whatever its state, so an empty list is not the
            // same as null.
            if (excludeList is null ? track.AudioHandle.Live is { IsPlaying: true } or AudioSourceHandle { IsWaiting: true } : !excludeList.Contains(name))
                track.AudioHandle.Live?.Cancel();
        }
    }

    /// <summary>Fades all others out. Tracks with one volume share its fate.</summary>
    public void StopAllMusic(float fadeDeltaPerSecond, List<string>? excludeList = null)
    {
        foreach (var (name, track) in Require("Trying to fade and stop all music"))
        {
            if (excludeList?.Contains(name) != true)
            {
                var properties = track.ClipProperties;
                // The track is stopped in the callback handed to the fade, not at once. Tracks are
                // not checked for playing, so the parameter of a silent one is turned down too;
                // the fading PlayMusic overloads aim for the regular volume again.
                SetMixerParameterFloat(properties.audioMixer ?? MasterMixerName, properties.exposedVolumeParameter, MixerMutedVolume, fadeDeltaPerSecond, () => StopMusic(name));
            }
        }
    }

    /// <summary>
    /// An unknown name throws KeyNotFoundException, a missing InitialiseMusic
    /// InvalidOperationException.
    /// </summary>
    private MusicSourceInfo Track(string name) => Require($"Asking for the music '{name}'")[name];

    private Dictionary<string, MusicSourceInfo> Require(string attempt) =>
        musicSourceInfos ?? throw new InvalidOperationException(attempt + " but AudioManager.InitialiseMusic() has not been called yet");

    private sealed class MusicSourceInfo(SceneObject place, MusicAudioClipProperties clipProperties)
    {
        public SceneObject Place { get; } = place;
        public MusicAudioClipProperties ClipProperties { get; } = clipProperties;

        /// <summary>Of the last time it was played.</summary>
        public IAudioHandle? AudioHandle { get; set; }
    }
}
