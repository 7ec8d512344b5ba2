/*
 * Raises dust and plays two sounds when a statue lands. An arrival first moves the emitter to the
 * base in Fall, and Land follows after a delay that is matched to the motion in StatueDrop.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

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
        // Measured from the base, because StatueDrop lifts the figure itself on the same event.
        // The .9 is the height at which SeasonStatues stands the figure.
        dust.Transform.Position = statue.@object!.Parent!.Transform.Position + new Vector3(0, .9f, 0);
        // .55 * .66 is about .36 seconds, the moment when StatueDrop's fall ends and its bounce
        // begins. Change both shares together.
        CallLater(nameof(Land), StatueDrop.Seconds * .66);
    }

    private void Land()
    {
        dust.Emit(Grains);
        Host.Audio.Play("built", SoundGroups.Effects, position: dust.Transform.Position);
        Host.Audio.Play("ui-reward");
    }
}
