using System.Numerics;
using Engine;
using Game;
using Template;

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

/// <summary>Dust and a thud below a statue that has just come.</summary>
public sealed class StatueDust : Component
{
    private const int Grains = 60;

    [Needed] public SeasonalPassStatues statues = null!;
    [Needed] public ParticleSystem dust = null!;

    public static SceneObject Build(SeasonalPassStatues statues) => new("Dust")
    {
        new ParticleSystem
        {
            playsAtOnce = false, limit = 80, shortestLife = .5f, longestLife = 1.1f, slowest = 1.5f, fastest = 4.5f, spreadDegrees = 86, drag = 3, box = new(1.4f, .05f, 1.4f),
            startSize = .4f, endSize = 1.3f, startColour = Colour.Hex("F8EBD0").WithAlpha(.85f), endColour = Colour.Hex("F8EBD0").WithAlpha(0),
        }.As(out var dust),
        new StatueDust { statues = statues, dust = dust },
    };

    protected override void CreateHook() => statues.HasArrived += Fall;
    protected override void DestroyHook() => statues.HasArrived -= Fall;

    private void Fall(SeasonalPassStatues.Statue statue)
    {
        dust.Transform.Position = statue.@object!.Parent!.Transform.Position + new Vector3(0, .9f, 0);
        CallLater(nameof(Land), StatueDrop.Seconds * .66);
    }

    private void Land()
    {
        dust.Emit(Grains);
        Host.Audio.Play("built", SoundGroups.Effects, position: dust.Transform.Position);
        Host.Audio.Play("ui-reward");
    }
}

/// <summary>A new season is greeted with a fanfare, as soon as the player can hear it.</summary>
public sealed class SeasonFanfare : Component
{
    [Needed] public SeasonalPassStatues statues = null!;

    protected override void FrameHook()
    {
        if (statues.GameManager.Live?.SeasonalPassManager.Live is not { HasJustBegun: true } season || !Play.Here.HasBegun)
            return;
        season.HasJustBegun = false;
        Host.Audio.Play("stinger-season");
    }
}
