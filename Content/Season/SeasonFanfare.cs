using Engine;
using Game;
using Template;

namespace Content;

/// <summary>A new season is greeted with a fanfare, as soon as the player can hear it.</summary>
public sealed class SeasonFanfare : Component
{
    [Needed] public SeasonalPassStatues statues = null!;

    protected override void FrameHook()
    {
        if (statues.GameManager.Live?.SeasonalPassManager.Live is not { HasJustBegun: true } season || !Play.Here.HasBegun)
            return;
        season.HasJustBegun = false;
        Host.Audio.Play("stinger-season");
    }
}
