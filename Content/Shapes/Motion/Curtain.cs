using Engine;

namespace Content;

/// <summary>Hides a screen until it shows its own values instead of those it was built with.</summary>
public class Curtain : Component
{
    [Needed] public CanvasGroup group = null!;

    private int liftIn = -1;

    /// <summary>Now the screen can be seen, so whatever moves into it may start.</summary>
    public event Action? HasLifted;

    public bool IsDown { get; private set; } = true;

    /// <summary>The screen has been filled; what is bound to its nodes follows in the next frame.</summary>
    public void Lift() => liftIn = 1;

    protected override void LateFrameHook()
    {
        if (liftIn < 0 || liftIn-- > 0)
            return;
        IsDown = false;
        group.alpha = 1;
        HasLifted?.Invoke();
    }
}
