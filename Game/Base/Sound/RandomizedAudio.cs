using Engine;

namespace Game;

/// <summary>Plays one of several sounds, each time a little higher or lower.</summary>
public class RandomizedAudio : Component
{
    public float minRandPitch = .95f, maxRandPitch = .95f;
    public AudioFiles[] audioFiles = [];

    private SoundSource? audioSource;

    /// <summary>A burst of shots plays over itself. Each sound that is over serves again.</summary>
    private readonly Sound?[] played = new Sound?[6];
    private int next;

    public class AudioFiles : IRecord
    {
        public string clip = "";
        public float probability = 1;
    }

    protected override void CreateHook() => audioSource = Object.Get<SoundSource>();

    public string? GetRandomSound() => audioFiles.Length == 0 ? null : audioFiles[Chance.Range(0, audioFiles.Length)].clip;

    public void PlayRandomSound() => PlaySound(GetRandomSound());

    /// <summary>Over whatever the source plays already.</summary>
    public void PlaySound(string? clip)
    {
        if (clip is null)
            return;
        next = (next + 1) % played.Length;
        played[next] = Host.Audio.Play(
            clip, audioSource.Live?.group ?? SoundGroups.Effects, audioSource.Live?.volume ?? 1, Chance.Range(minRandPitch, maxRandPitch), position: Transform.Position,
            again: played[next]) ?? played[next];
    }
}
