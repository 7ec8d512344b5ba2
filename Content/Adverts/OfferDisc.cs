using Engine;
using Game;

namespace Content;

/// <summary>An offer on the main screen. It says whether a video comes first, and in its last seconds it turns red and pulses.</summary>
public class OfferDisc : Component
{
    private const float HurrySeconds = 5, Swells = .08f;

    [Needed] public AdPowerUp entry = null!;
    [Needed] public Picture ring = null!;
    [Needed] public SceneObject disc = null!, video = null!;

    private Colour calm;
    private bool isShown;

    protected override void StartHook() => calm = ring.colour;

    protected override void FrameHook()
    {
        if (entry.Visible && !isShown)
            video.Active = !entry.GameManager.NoAdsMode;
        isShown = entry.Visible;
        if (!isShown)
            return;
        var left = entry.SecondsLeft;
        ring.colour = left < HurrySeconds ? Colours.Stop : calm;
        var size = left < HurrySeconds ? 1 + Swells * MathF.Abs(MathF.Sin(left * MathF.PI)) : 1;
        disc.Transform.LocalScale = new(size, size, 1);
    }
}
