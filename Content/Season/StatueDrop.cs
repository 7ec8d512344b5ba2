using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>A statue that was just won drops onto its base. Those of earlier days stand there already.</summary>
public sealed class StatueDrop : Component
{
    public const float Seconds = .55f;

    private const float Height = 7;

    [Needed] public SeasonalPassStatues statues = null!;

    private Vector3 place;
    private float passed = Seconds;

    protected override void CreateHook()
    {
        place = Transform.LocalPosition;
        statues.HasArrived += Drop;
    }

    protected override void DestroyHook() => statues.HasArrived -= Drop;

    private void Drop(SeasonalPassStatues.Statue statue)
    {
        if (statue.@object != Object)
            return;
        passed = 0;
        Transform.LocalPosition = place + Vector3.UnitY * Height;
    }

    protected override void FrameHook()
    {
        if (passed >= Seconds)
            return;
        passed = MathF.Min(passed + Host.Clock.DeltaF, Seconds);
        var part = passed / Seconds;
        // It falls for two thirds of the time, and then bounces once.
        var height = part < .66f ? 1 - part * part / (.66f * .66f) : .12f * MathF.Sin((part - .66f) / .34f * MathF.PI);
        Transform.LocalPosition = place + Vector3.UnitY * (Height * MathF.Max(height, 0));
    }
}
