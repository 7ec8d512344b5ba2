namespace Engine;

/// <summary>A button. What it does is stored as <see cref="pressed"/>; who else wants to know listens to <see cref="Clicked"/>.</summary>
public class PressButton : Pressable, IPointerClick
{
    /// <summary>Goes along when the button is copied: <c>Press.To(cell, c => c.Buy())</c>.</summary>
    public Press? pressed;

    /// <summary>Listeners run in the order added; one removed during a press still hears that press.</summary>
    public event Action? Clicked;

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (IsInteractable)
            Click();
    }

    /// <summary>Presses it from code, whether it is interactable or not.</summary>
    public void Click()
    {
        pressed?.Call();
        Clicked?.Invoke();
    }
}
