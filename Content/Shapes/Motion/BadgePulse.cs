using Engine;

namespace Content;

/// <summary>A badge calls for attention every few seconds.</summary>
public class BadgePulse : Component
{
    private const double every = 3, lasts = .4;
    private const float swells = .15f;

    protected override void FrameHook()
    {
        var part = Host.Clock.Real % every / lasts;
        var size = part < 1 ? 1 + swells * MathF.Sin((float)part * MathF.PI) : 1;
        Transform.LocalScale = new(size, size, 1);
    }
}
