using System.Numerics;
using Engine;

namespace Halvik;

/// <summary>For a camera with perspective: the angle that it sees from left to right stays.</summary>
public class HorizontalFov : KeepsWidth
{
    private const float RadiansPerDegree = .017453292f, DegreesPerRadian = 57.29578f;

    /// <summary>Degrees, from 1 to 179.</summary>
    public float fieldOfView = 45;

    protected override void Fit(Camera camera, Vector2 pixels) =>
        camera.fieldOfView = 2 * MathF.Atan(pixels.Y / (pixels.X / MathF.Tan(fieldOfView * .5f * RadiansPerDegree))) * DegreesPerRadian;
}
