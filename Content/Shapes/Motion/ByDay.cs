using Engine;

namespace Content;

/// <summary>What lies at the edges or above the world: it fades while the wheel's night has fallen, or it would be read behind the wheel.</summary>
public sealed class ByDay : Component
{
    private CanvasGroup group = null!;

    protected override void CreateHook() => Object.Add(group = new CanvasGroup());

    protected override void LateFrameHook()
    {
        var light = Nightfall.Light;
        if (group.alpha != light)
            group.alpha = light;
    }
}
