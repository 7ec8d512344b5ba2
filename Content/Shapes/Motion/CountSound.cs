/*
 * Plays a tick when the text differs from the one last seen, at most fifteen times a second;
 * changes in between are remembered but stay silent.
 */
using Engine;

namespace Content;

/// <summary>Lets a number be heard while it runs.</summary>
public class CountSound : Component
{
    private const double SecondsApart = 1 / 15.0;

    [Needed] public TextGraphic number = null!;

    private string shown = "";
    private double last;

    protected override void DisableHook() => shown = "";

    protected override void LateFrameHook()
    {
        if (number.text == shown)
            return;
        // Nothing remembered since enabling: a number that merely appears makes no sound.
        var isFirst = shown.Length == 0;
        shown = number.text;
        if (isFirst || Host.Clock.UnscaledTime < last + SecondsApart)
            return;
        last = Host.Clock.UnscaledTime;
        Host.Audio.Play("ui-count", SoundGroups.Interface);
    }
}
