using System.Numerics;
using Engine;

namespace Content;

/// <summary>While it shows, what lies above makes room for the banner.</summary>
public sealed class BannersPlace : Component
{
    /// <summary>The grounds of menus reach this much lower.</summary>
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
