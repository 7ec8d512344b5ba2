using Engine;
using Game;

namespace Content;

/// <summary>Dims the screen around the one button that matters, and sends the hand there. With no button to show, nobody sees that it blocks.</summary>
public sealed class BlockerLook : Component
{
    [Needed] public UIBlocker blocker = null!;
    [Needed] public CanvasGroup shade = null!;
    [Needed] public Box frame = null!;
    public PointerMotion[] pointers = [];

    protected override void EnableHook()
    {
        blocker.HasChanged += Follow;
        Follow();
    }

    protected override void DisableHook() => blocker.HasChanged -= Follow;

    private void Follow()
    {
        shade.alpha = blocker.Hole is null ? 0 : 1;
        frame.Active = blocker.Hole is not null;
        if (blocker.Hole is { } hole)
        {
            frame.BoxTransform.AnchoredPosition = hole.Minimum;
            frame.BoxTransform.SetSize(hole.Size);
        }
        foreach (var pointer in pointers)
            pointer.Follow();
    }
}
