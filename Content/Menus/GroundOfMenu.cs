using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Dims the screen behind a small menu. It stays where it is while the menu slides, and grows dark with it.</summary>
public sealed class GroundOfMenu : Component
{
    [Needed] public CanvasGroup group = null!;

    /// <summary>Pressed by whoever presses beside the menu.</summary>
    public HalvikButton? close;

    private HalvikButton? ground;

    protected override void CreateHook()
    {
        ground = Object.Get<HalvikButton>();
        if (ground.Live is { } button)
            button.Clicked += PressClose;
    }

    protected override void DestroyHook()
    {
        if (ground.Live is { } button)
            button.Clicked -= PressClose;
    }

    private void PressClose() => close.Live?.Click();

    protected override void EnableHook() => Follow();
    protected override void LateFrameHook() => Follow();

    private void Follow()
    {
        var menu = (BoxTransform)Object.Parent!.Transform;
        var below = -menu.AnchoredPosition.Y;
        var box = (BoxTransform)Transform;
        if (box.AnchoredPosition.Y != below)
            box.AnchoredPosition = new(0, below);
        group.alpha = Math.Clamp(1 - below / Math.Max(menu.Height, 1), 0, 1);
    }
}
