namespace Engine;

/// <summary>A button. Replaced by the real one with the controls.</summary>
public class PressButton : Component
{
    public event Action? Clicked;

    public void Click() => Clicked?.Invoke();
}
