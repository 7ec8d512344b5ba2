using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Turns its object, so many degrees a second.</summary>
public class UiSpinner : Component
{
    public float speed = 1;

    // Rounded in each frame, the rotation would stretch the object after some hours.
    protected override void FrameHook() => Transform.LocalRotation = Quaternion.Normalize(
        Transform.LocalRotation * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, speed * (float)Host.Clock.Delta * MathF.PI / 180));
}
