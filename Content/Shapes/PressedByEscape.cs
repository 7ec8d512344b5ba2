using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Escape presses this button if a finger could.</summary>
public class PressedByEscape : BackKey
{
    public PressButton? button;

    /// <summary>Another one now and then, where it changes.</summary>
    protected virtual PressButton? Button => button;

    protected override bool IsInFront => Button.Live is { IsInteractable: true } shown && Host.Events.WouldPress(shown.OnScreen().Centre) == shown.Object;

    protected override void Leave()
    {
        if (Button.Live is { ActiveAndEnabled: true } shown)
            shown.Click();
    }
}
