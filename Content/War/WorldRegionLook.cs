using Engine;
using Game;

namespace Content;

/// <summary>A region that is still closed is pale from its beach to its landmark. Once it opens, the landmark rises before the player's eyes.</summary>
public sealed class WorldRegionLook : Component
{
    private const double MapComesIn = .45, Rises = .7;

    private static readonly Colour paleCoast = Colour.Hex("#D6DEEC");

    [Needed] public WorldRegion region = null!;
    [Needed] public Picture coast = null!, landmark = null!, fog = null!;
    public Colour locked;

    private bool wasLocked;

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
        fog.enabled = isLocked;
        if (wasLocked && !isLocked)
            Rise();
        wasLocked = isLocked;
    }

    private void Rise()
    {
        fog.Transform.LocalScale = new(.3f, .3f, 1);
        Tween.Scale(fog.Transform, 1, Rises).With(Ease.BackOut).After(MapComesIn).InRealTime();
        Host.Audio.Play("ui-milestone", SoundGroups.Interface);
    }
}
