using System.Numerics;
using Engine;

namespace Content;

/// <summary>A drawing of fixed size, made larger or smaller as a whole until it fits into its box.</summary>
public class Fitted : Component
{
    [Needed] public Box drawing = null!;

    protected override void StartHook() => Fit();

    protected override void LateFrameHook() => Fit();

    private void Fit()
    {
        var (room, size) = (((BoxTransform)Transform).Size, drawing.BoxTransform.Size);
        var scale = size is { X: > 0, Y: > 0 } ? Math.Min(room.X / size.X, room.Y / size.Y) : 1;
        drawing.Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}
