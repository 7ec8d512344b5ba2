using System.Numerics;
using Engine;

namespace Content;

/// <summary>Rolls the wheels of a vehicle as far as it has moved.</summary>
public sealed class Wheels : Component
{
    private const float Radius = .5f;

    private readonly List<Transform> wheels = [];
    private Vector3 before;
    private float turned;

    protected override void EnableHook()
    {
        wheels.Clear();
        Find(Object);
        before = Transform.Position;
    }

    private void Find(SceneObject thing)
    {
        foreach (var child in thing.Children)
        {
            if (child.Name.StartsWith("Wheel", StringComparison.Ordinal))
                wheels.Add(child.Transform);
            Find(child);
        }
    }

    protected override void LateFrameHook()
    {
        var here = Transform.Position;
        if (here == before)
            return;
        var way = Vector3.Dot(here - before, Transform.Forward);
        before = here;
        // A jump back to the start of the road is no drive.
        if (MathF.Abs(way) > 10)
            return;
        turned = (turned + way / Radius * Angles.ToDegrees) % 360;
        foreach (var wheel in wheels)
            wheel.LocalEulerAngles = new(turned, 0, 0);
    }
}
