using Engine;

namespace Content.Store;

/// <summary>Shows a name where a number would stand, if there is none.</summary>
public class InsteadOf : Component
{
    [Needed] public TextGraphic number = null!, name = null!;

    protected override void LateFrameHook() => name.enabled = string.IsNullOrWhiteSpace(number.text);
}
