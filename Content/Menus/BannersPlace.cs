using System.Numerics;
using Engine;

namespace Content;

/// <summary>While it is there, what stands above it ends at its upper edge.</summary>
public sealed class BannersPlace : Component
{
    /// <summary>Grounds reach this far below what they belong to.</summary>
    public const float Height = 60;

    [Needed] public Box above = null!;

    protected override void EnableHook() => Lift(Height);
    protected override void DisableHook() => Lift(0);

    private void Lift(float lower)
    {
        if (above.Live is { } box)
            box.BoxTransform.OffsetMinimum = new Vector2(0, lower);
    }
}
