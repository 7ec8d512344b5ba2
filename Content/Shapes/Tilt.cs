using Engine;

namespace Content;

/// <summary>Turns its box a little.</summary>
public class Tilt : Component
{
    public float degrees;

    protected override void CreateHook() => Transform.LocalRotation = Angles.Turn(0, 0, degrees);
}
