using Engine;

namespace Content;

/// <summary>Hides a page until it shows its own values instead of those it was built with.</summary>
public class Curtain : Component
{
    [Needed] public CanvasGroup group = null!;

    private int liftIn = -1;

    /// <summary>The page has been filled; what is bound to its nodes follows in the next frame.</summary>
    public void Lift() => liftIn = 1;

    protected override void LateFrameHook()
    {
        if (liftIn == 0)
            group.alpha = 1;
        if (liftIn >= 0)
            liftIn--;
    }
}
