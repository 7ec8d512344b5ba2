using Engine;
using Game;

namespace Content;

/// <summary>What is heard of a kind of training, every so many seconds. A whole lot shares its throttle, so that the base hums and never rattles.</summary>
public sealed record LotVoice(string Name, int Variants, double Volume, float Shortest, float Longest)
{
    public static readonly LotVoice Effort = new("effort", 2, .22, 3, 9), Call = new("drill-call", 5, .25, 6, 16);

    /// <summary>Belongs below a station.</summary>
    public SceneObject Build()
    {
        var clips = Variants == 1 ? [Name] : Enumerable.Range(1, Variants).Select(number => $"{Name}-{number}");
        return new SceneObject("Voice")
        {
            new SoundSource { volume = Volume, group = SoundGroups.Effects },
            new ActivitySound
            {
                minRandPitch = .95f, maxRandPitch = 1.05f, minSoundFrequency = Shortest, maxSoundFrequency = Longest,
                audioFiles = [.. clips.Select(clip => new RandomizedAudio.AudioFiles { clip = clip })],
            },
        };
    }
}
