using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Turns its object, so many degrees a second.</summary>
public class UiSpinner : Component
{
    public float speed = 1;

    protected override void FrameHook() =>
        Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, speed * (float)Host.Clock.Delta * MathF.PI / 180);
}
