using Engine;
using Game;

namespace Content;

/// <summary>A region that is still closed is pale from its beach to its landmark.</summary>
public sealed class WorldRegionLook : Component
{
    private static readonly Colour paleCoast = Colour.Hex("#CFCDCB");

    [Needed] public WorldRegion region = null!;
    [Needed] public Picture coast = null!, landmark = null!;
    public Colour locked;

    protected override void EnableHook()
    {
        region.HasChanged += Show;
        Show();
    }

    protected override void DisableHook() => region.HasChanged -= Show;

    private void Show()
    {
        var isLocked = region.Colour == locked;
        coast.colour = isLocked ? paleCoast : Colour.White;
        landmark.colour = Colour.White.WithAlpha(isLocked ? .45f : 1);
    }
}
