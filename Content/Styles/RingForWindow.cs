using System.Numerics;
using Engine;

namespace Content;

/// <summary>Smaller cards in narrow windows, where both carousels lie below each other.</summary>
public sealed class RingForWindow : ForWindow
{
    private const float Narrow = .62f;

    [Needed] public Box ring = null!;

    protected override void Fit(bool isWide) => ring.Transform.LocalScale = new Vector3(isWide ? 1 : Narrow);
}
