using Engine;
using Halvik;
using Halvik.AudioManagement;

namespace Content.Managers;

/// <summary>A track with its place on the dial.</summary>
public record RadioTrack(string Clip, string Title, string Station);

/// <summary>Plays one of three tracks through every change of shift, and keeps the drum.</summary>
public class Radio : Manager
{
    public const string Drum = "harbour-drum";
    public const int Drums = 3;

    public static readonly IReadOnlyList<RadioTrack> Tracks =
    [
        new("music-base", "Morning on the quay", "Station 1"), new("music-war", "High seas", "Station 2"), new("music-season", "Regatta", "Station 3"),
    ];

    // Decibels, and decibels a second. Halfway, both tracks are about as loud as one of them alone.
    private const float ComesFrom = -18, Rises = 24, Falls = 16;

    private readonly List<AudioSourceHandle> hit = [];
    private AudioManager sounds = null!;
    private bool isReady;

    /// <summary>The one that plays, or fades in.</summary>
    public int Track { get; private set; } = -1;

    /// <summary>The mixer with a volume for each track, so that one can fade below the other.</summary>
    public static void RegisterMixer() => Host.Resources.Register(AudioManager.MasterMixerName, static () =>
    {
        var mixer = new AudioMixer
        {
            groups =
            {
                [AudioManager.MasterMixerGroupName] = SoundGroups.Master, [AudioManager.MasterSfxMixerGroupName] = SoundGroups.Effects,
                [AudioManager.MasterMusicMixerGroupName] = SoundGroups.Music,
            },
            parameters =
            {
                [AudioManager.MasterVolumeParameterKey] = SoundGroups.Master, [AudioManager.MasterSfxVolumeParameterKey] = SoundGroups.Effects,
                [AudioManager.MasterMusicVolumeParameterKey] = SoundGroups.Music,
            },
        };
        foreach (var track in Tracks)
        {
            Host.Audio.AddGroup(track.Station, Host.Audio.Group(SoundGroups.Music));
            mixer.groups.Add(track.Station, track.Station);
            mixer.parameters.Add(track.Station, track.Station);
        }
        return mixer;
    });

    public void Play(int track)
    {
        if (!isReady || track == Track)
            return;
        Track = track;
        var (clip, _, station) = Tracks[track];
        sounds.StopAllMusic(Falls, [.. Tracks.Select(one => one.Clip).Where(one => one == clip || !sounds.IsMusicPlaying(one))]);
        // One that has not quite gone turns round instead of beginning anew.
        if (sounds.IsMusicPlaying(clip))
            sounds.SetMixerParameterFloat(AudioManager.MasterMixerName, station, AudioManager.MixerRegularVolume, Rises);
        else
            sounds.PlayMusic(clip, ComesFrom, Rises);
    }

    /// <summary>False if all drums still sound.</summary>
    public bool Hit()
    {
        if (!isReady || sounds.PlayCachedClip(Drum).Live is not { } drum)
            return false;
        if (!hit.Contains(drum))
            hit.Add(drum);
        return true;
    }

    public bool Sounds(int drum) => drum < hit.Count && hit[drum].IsPlaying;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        sounds = Initialiser!.AcquireManager<AudioManager>();
        sounds.OnMixerLoaded += mixer => Begin(mixer);
    }

    private void Begin(AudioMixer mixer)
    {
        sounds.InitialiseMusic(Tracks.Select(track => new MusicAudioClipProperties(track.Clip)
        {
            spatialBlend = 0, audioMixer = mixer.Name, audioMixerGroup = sounds.GetMixerGroup(mixer, track.Station), exposedVolumeParameter = track.Station,
        }));
        // Sounds from a pool go where their properties say; only there do the switches reach them.
        sounds.CacheClip(new AudioClipProperties(Drum, spatialBlend: 0) { audioMixerGroup = sounds.GetMixerGroup(mixer, AudioManager.MasterSfxMixerGroupName) }, Drums);
        isReady = true;
        Play(0);
    }
}
