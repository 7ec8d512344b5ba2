using System.Numerics;
using Engine;

namespace Content;

/// <summary>What is always in the air: the sea, gulls, and music that takes a rest now and then. From high above, the world is quieter.</summary>
public sealed class Ambience : Component
{
    private const float ClosestView = 8, HomeView = 35, HomeVolume = .35f;

    private readonly Random chance = new(5);
    private Sound? music;

    protected override void StartHook()
    {
        Host.Audio.Play("coast-loop", SoundGroups.Effects, .35, loop: true);
        Run(PlayMusic());
        Run(CallGulls());
    }

    protected override void FrameHook()
    {
        if (Host.Audio.Listener.Live is { } ears && Host.Drawing.Main.Live is { } camera)
            ears.volume = 1 + (HomeVolume - 1) * Math.Clamp((camera.size - ClosestView) / (HomeView - ClosestView), 0, 1);
    }

    private System.Collections.IEnumerator PlayMusic()
    {
        yield return Wait.Real(1);
        while ((music = Host.Audio.Play("music-base", SoundGroups.Music, loop: true)) is not null)
        {
            // Two rounds, and out before the third begins.
            yield return Wait.Real(music.Clip.Length * 2 - 1);
            for (var part = 1.0; part > 0; part -= .05)
            {
                music.Volume = part;
                yield return Wait.Real(.05);
            }
            music.Stop();
            yield return Wait.Real(20 + chance.NextDouble() * 20);
        }
    }

    private System.Collections.IEnumerator CallGulls()
    {
        while (true)
        {
            yield return 6 + chance.NextDouble() * 14;
            Host.Audio.PlayOneOf("gull", SoundGroups.Effects, .5, new Vector3(58 + chance.NextSingle() * 30, 0, chance.NextSingle() * 80 - 25));
        }
    }

    protected override void DestroyHook() => music?.Stop();
}
