using Engine;

namespace Content;

/// <summary>The best button of a screen swells a little, again and again.</summary>
public class Breath : Component
{
    private const float Seconds = 1.2f, Swells = .04f;

    public static Box Of(Box button) => new("Best") { new Breath(), button };

    protected override void FrameHook()
    {
        var size = 1 + Swells * (.5f - .5f * MathF.Cos((float)(Host.Clock.Real % Seconds) / Seconds * MathF.Tau));
        Transform.LocalScale = new(size, size, 1);
    }
}
