/*
 * Decides whether a sound may start now: Request counts a granted one at once and has the owner
 * call SoundHasEnded after the given seconds, which frees its place; playing it is left to the
 * caller.
 */
using Engine;

namespace Game;

/// <summary>Keeps a busy building from rattling: few sounds at once, and never two in a moment.</summary>
public sealed class SoundThrottle(Component owner)
{
    private const double MinSoundInterval = .2;
    private const int MaxConcurrentSounds = 10;

    private readonly Component owner = owner;
    /// <summary>
    /// Lets the first request pass whatever the clock says.
    /// </summary>
    private double lastSoundPlayed = double.NegativeInfinity;
    private int currentSoundsPlaying;

    public bool Request(double seconds)
    {
        if (currentSoundsPlaying >= MaxConcurrentSounds || Host.Clock.UnscaledTime <= lastSoundPlayed + MinSoundInterval)
            return false;
        currentSoundsPlaying++;
        lastSoundPlayed = Host.Clock.UnscaledTime;
        owner.CallLater(SoundHasEnded, seconds);
        return true;
    }

    private void SoundHasEnded() => currentSoundsPlaying = Math.Max(0, currentSoundsPlaying - 1);
}
