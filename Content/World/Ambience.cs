/*
 * Plays the sea and stray gull cries, and sets the listener's volume by the camera's view.
 * StartHook starts two routines: Rise waits until the splash is gone and then fades the sea in,
 * while CallGulls goes on without end. FrameHook follows the camera, and DestroyHook stops the sea
 * if it has begun.
 */
using System.Numerics;
using Engine;
using Template;

namespace Content;

/// <summary>What is always in the air: the sea and gulls. From high above, the world is quieter.</summary>
public sealed class Ambience : Component
{
    private const float ClosestView = 8, HomeView = 35, HomeVolume = .35f;
    private const double SeaVolume = .35, RisesIn = 1.5;

    private readonly Random chance = new(5);
    private Sound? sea;

    protected override void StartHook()
    {
        Run(Rise());
        Run(CallGulls());
    }

    protected override void FrameHook()
    {
        // A view of 8 or less gives volume 1, one of 35 or more gives .35, and 21.5, halfway
        // between, gives .675.
        if (Host.Audio.Listener.Live is { } ears && Host.Drawing.Main.Live is { } camera)
            ears.volume = 1 + (HomeVolume - 1) * Math.Clamp((camera.size - ClosestView) / (HomeView - ClosestView), 0, 1);
    }

    /// <summary>The sea comes up as the splash swings away.</summary>
    private System.Collections.IEnumerator Rise()
    {
        while (Host.Scenes.Find<LogoSplash>() != null)
            yield return null;
        sea = Host.Audio.Play("coast-loop", SoundGroups.Effects, volume: 0, loop: true);
        while (sea is { Volume: < SeaVolume })
        {
            // Unscaled time keeps the fade at 1.5 seconds whatever the game's speed, and Min stops
            // it at SeaVolume.
            sea.Volume = Math.Min(sea.Volume + Host.Clock.UnscaledDelta * SeaVolume / RisesIn, SeaVolume);
            yield return null;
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

    protected override void DestroyHook() => sea?.Stop();
}
