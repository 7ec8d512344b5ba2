using Engine;
using Game;

namespace Content;

/// <summary>What is heard of each kind of training. A whole lot shares its throttle, so that the base hums and never rattles.</summary>
public static class LotSounds
{
    private sealed record Voice(string Name, int Variants, double Volume, float Shortest, float Longest);

    private static readonly Voice effort = new("effort", 2, .22, 3, 9), call = new("drill-call", 5, .25, 6, 16), steps = new("step", 4, .16, 1, 3);

    private static readonly Dictionary<string, Voice> voices = new()
    {
        ["Area_Excercise"] = effort, ["Area_ObstacleCourse"] = effort, ["Area_Jungle"] = effort, ["Area_MMA"] = new("punch", 3, .25, 1.5f, 4),
        ["Area_Battlefield"] = call, ["Area_Gas"] = new("gas-hiss", 1, .2, 4, 10), ["Area_Snow"] = steps, ["Area_CannonRange"] = new("metal-clank", 1, .2, 4, 9),
        ["Area_Water"] = new("swim", 2, .22, 1.5f, 4), ["Area_SpecOps"] = new("rope", 1, .22, 4, 10), ["Area_Grenade"] = new("throw", 1, .2, 4, 9), ["Area_Parachute"] = call,
    };

    /// <summary>Belongs below a station; none where engines and shots are loud enough.</summary>
    public static SceneObject? For(string lot)
    {
        if (!voices.TryGetValue(lot, out var voice))
            return null;
        var clips = voice.Variants == 1 ? [voice.Name] : Enumerable.Range(1, voice.Variants).Select(number => $"{voice.Name}-{number}");
        return new SceneObject("Voice")
        {
            new SoundSource { volume = voice.Volume, group = SoundGroups.Effects },
            new ActivitySound
            {
                minRandPitch = .95f, maxRandPitch = 1.05f, minSoundFrequency = voice.Shortest, maxSoundFrequency = voice.Longest,
                audioFiles = [.. clips.Select(clip => new RandomizedAudio.AudioFiles { clip = clip })],
            },
        };
    }
}
