using Engine;

namespace Game;

/// <summary>Lets the speech bubble come and go.</summary>
public class TutorialCanvasListener : Component
{
    private const string Shown = "Show";

    /// <summary>As long as the bubble takes to leave.</summary>
    private const double Leaves = .5;

    [Needed] public SceneObject? toHide;
    [Needed] public Animator? animator;

    /// <summary>The bubble is here, or on its way.</summary>
    public bool IsShown => animator!.GetBool(Shown);

    public void Show()
    {
        CancelCalls(nameof(SwitchOff));
        toHide!.Active = true;
        animator!.SetBool(Shown, true);
    }

    public void Hide()
    {
        animator!.SetBool(Shown, false);
        if (!HasCall(nameof(SwitchOff)))
            CallLater(nameof(SwitchOff), Leaves);
    }

    private void SwitchOff() => toHide!.Active = false;
}
