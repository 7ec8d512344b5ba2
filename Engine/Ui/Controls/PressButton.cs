namespace Engine;

/// <summary>A button. What it does is a stored press, or is added by code.</summary>
public class PressButton : Control, IPointerClick
{
    /// <summary>Copied along with the tree: <c>buy.pressed = Press.To(cell, c => c.Buy())</c>.</summary>
    public Press? pressed;

    /// <summary>Heard in the order added; who is removed during a click still hears that one.</summary>
    public event Action? Clicked;

    /// <summary>A press does something.</summary>
    public virtual bool IsHeard => pressed is not null || Clicked is not null;

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (pointer.Button == 0)
            Click();
    }

    /// <summary>The same as a click of the player: does nothing while the button can't be used.</summary>
    public void Click()
    {
        if (!ActiveAndEnabled || !IsInteractable)
            return;
        Guarded(pressed is null ? null : pressed.Call);
        if (Clicked is not { } listeners)
            return;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Guarded(listener);
    }

    private void Guarded(Action? act)
    {
        try
        {
            act?.Invoke();
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, this, "click");
        }
    }
}
