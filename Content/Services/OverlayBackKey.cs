using Engine;
using Game.Services;

namespace Content;

/// <summary>The back key belongs to the sheet on top.</summary>
public sealed class OverlayBackKey : BackKey
{
    [Needed, NotStored] public Overlay overlay = null!;

    protected override bool IsInFront => Outside.Here.Overlays.LastOrDefault(static one => one.CoversGame) == overlay;

    protected override void Leave() => overlay.Leave();
}
