/*
 * Plays a sound each time the whole seconds left of a boost change to 4, 3, 2 or 1.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Ticks through the last seconds of a boost.</summary>
public sealed class LastSeconds : Component
{
    private const int HeardSeconds = 5;

    [Needed] public AdPowerUp boost = null!;

    private int before;

    protected override void FrameHook()
    {
        // An endless boost counts as 0, which keeps it silent.
        var left = boost.IsEndless ? 0 : (int)boost.SecondsLeft;
        if (left != before && left is > 0 and < HeardSeconds)
            Host.Audio.Play("ui-countdown", SoundGroups.Interface);
        before = left;
    }
}
