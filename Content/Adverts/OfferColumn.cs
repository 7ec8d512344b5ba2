using Engine;
using Game;

namespace Content;

/// <summary>Discs below each other. Whoever waits for a place isn't seen.</summary>
public class OfferColumn : Component
{
    [Needed] public List<AdPowerUp> entries = null!;

    /// <summary>Heard when another one joins.</summary>
    public string sound = "";

    /// <summary>Nobody is called more often than this, in seconds.</summary>
    public double pause;

    private int shown;
    private double soundEnds;

    protected override void FrameHook()
    {
        var count = 0;
        foreach (var entry in entries)
        {
            var group = entry.Object.Get<CanvasGroup>()!;
            group.blocksPointers = entry.Place.HasValue;
            group.alpha = group.blocksPointers ? 1 : 0;
            if (entry.Visible && group.blocksPointers)
                count++;
        }
        if (count > shown && Host.Clock.Real >= soundEnds)
        {
            Host.Audio.Play(sound, SoundGroups.Interface);
            soundEnds = Host.Clock.Real + pause;
        }
        shown = count;
    }
}
