using Engine;

namespace Content;

/// <summary>
/// How a screen comes and goes. It comes by itself whenever its box is switched on; whoever closes it asks it to
/// <see cref="Leave"/> and tidies up when that is done.
/// </summary>
public abstract class ScreenMotion : Component
{
    private Tween? leaving;

    protected CanvasGroup Group { get; private set; } = null!;

    protected abstract void Arrive();
    protected abstract Tween Depart();

    /// <summary>Sends it away, and then switches its box off or does what the caller wants.</summary>
    public void Leave(Action? then = null)
    {
        then ??= () => Object.Active = false;
        if (leaving is { HasEnded: false })
        {
            leaving.Then(then);
            return;
        }
        // No more presses, so that a quick second tap can't close what lies below, too.
        Group.interactable = Group.blocksPointers = false;
        leaving = Depart().Then(then);
    }

    /// <summary>Brings it in, also when it was just on its way out.</summary>
    public void Come()
    {
        leaving?.Cancel();
        Group.interactable = Group.blocksPointers = true;
        Arrive();
    }

    protected override void CreateHook()
    {
        if (Object.Get<CanvasGroup>().Live is not { } group)
            Object.Add(group = new CanvasGroup());
        Group = group;
    }

    protected override void EnableHook() => Come();

    protected override void DisableHook() => leaving?.Cancel();
}
