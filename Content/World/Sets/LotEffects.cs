using System.Numerics;
using Engine;

namespace Content;

/// <summary>What all lots share: the bursts of their stations, and room for ten of their sounds at a time.</summary>
public sealed class LotEffects : Component
{
    private const int MostSounds = 10;

    [Needed] public GroundEffects? bursts;

    private readonly Sound?[] playing = new Sound?[MostSounds];

    /// <summary>One of the sounds of that name, or silence when enough of them play.</summary>
    public void Play(string sound, Vector3 place, double volume)
    {
        for (var i = 0; i < MostSounds; i++)
        {
            if (playing[i] is { IsOver: false })
                continue;
            playing[i] = Host.Audio.PlayOneOf(sound, SoundGroups.Effects, volume, place);
            return;
        }
    }
}
