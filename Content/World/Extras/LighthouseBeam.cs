using Engine;

namespace Content;

/// <summary>A pale beam that goes round the lighthouse by day as well, because it looks so nice.</summary>
public sealed class LighthouseBeam : Component
{
    private const float DegreesASecond = 26, LampHeight = 12.3f;

    private float yaw;

    public static SceneObject Build() => new("Lighthouse beam", At.Point(94, LampHeight, 6))
    {
        new ParticleSystem
        {
            limit = 70, rate = 70, loops = true, shortestLife = .8f, longestLife = .9f, slowest = 30, fastest = 31, spreadDegrees = 1.5f,
            startSize = .8f, endSize = 3.4f, startColour = Colour.Hex("FFF6C4").WithAlpha(.3f), endColour = Colour.Hex("FFF6C4").WithAlpha(0), glow = .8f,
        },
        new LighthouseBeam(),
    };

    protected override void FrameHook()
    {
        yaw = (yaw + DegreesASecond * Host.Clock.DeltaF) % 360;
        Transform.EulerAngles = new(88, yaw, 0);
    }
}
