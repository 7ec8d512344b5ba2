using System.Numerics;
using Engine;
using Halvik.Gui;
using Halvik.Maths;

namespace Content.ProvingGround;

/// <summary>Throws a cork wherever one taps, and says beforehand where it will land: roughly, as its ring admits.</summary>
public sealed class Mortar : Station
{
    private const float SlowestSeconds = 1.1f, SecondsPerMetre = .07f;
    private static readonly Vector3 muzzle = new(0, 1.15f, 2.6f), gravity = new(0, -9.81f, 0), tub = new(4.6f, 0, -1.2f);

    [Needed] public SceneObject barrel = null!, cork = null!, ring = null!;
    [Needed] public GroundEffects effects = null!;

    private Vector3 from, velocity, target;
    private float seconds, flown = -1;
    private bool wasTried;
    private GuiElementLabel? reading;
    private string lastThrow = "Tap the grass.";

    public override string Title => "Mortar";
    public override string Advice => "Tap a spot on the grass: the cork lands in the ring.";

    public static Station Build(Yard yard)
    {
        _ = new SceneObject("Mortar station")
        {
            yard.Thing("Mortar", At.Point(muzzle with { Y = .3f }), static spot =>
            {
                spot.At(0, -.3f, 0).Cylinder(1, .3f, Palette.DarkWood, 12);
                spot.Cylinder(.42f, 1.1f, Palette.Olive, 12, .5f);
                spot.At(0, 1.06f, 0).Cylinder(.4f, .08f, Palette.Night, 12);
            }).As(out var barrel),
            yard.Thing("Cork", At.Point(muzzle), static spot => spot.Cylinder(.2f, .34f, Palette.Wood, 9, .15f)).As(out var cork),
            new SceneObject("Ring", At.Point(0, .04f, 0), active: false) { yard.Workshop.Moving("Landing ring", static (spot, _) =>
            {
                for (var dash = 0; dash < 16; dash += 2)
                {
                    var (a, b) = (dash * MathF.Tau / 16, (dash + 1) * MathF.Tau / 16);
                    spot.Ribbon([new(MathF.Cos(a), MathF.Sin(a)), new(MathF.Cos((a + b) / 2), MathF.Sin((a + b) / 2)), new(MathF.Cos(b), MathF.Sin(b))], .14f, 0, Palette.Red);
                }
            }) }.As(out var ring),
            yard.Thing("Tub", At.Point(tub), static spot =>
            {
                spot.Cylinder(1.25f, .8f, Palette.Wood, 14);
                spot.At(0, .72f, 0).Cylinder(1.1f, .09f, Palette.Glass, 14);
            }),
            yard.Workshop.Still("Mortar pit", static (spot, _) =>
            {
                Gear.Sandbags(spot.At(-2, 2.3f).Turned(70), 3, 2);
                Gear.Sandbags(spot.At(2, 2.3f).Turned(-70), 3, 2);
                Gear.Crate(spot.At(-3.9f, 0, 3.4f, 20), Palette.Wood, 1.1f);
            }),
            GroundEffects.Build(out var effects),
            new Mortar { barrel = barrel, cork = cork, ring = ring, effects = effects }.As(out var station),
        };
        return station;
    }

    /// <summary>Nobody shoots before a trial shot has gone into the tub.</summary>
    public override bool IsReady => wasTried;

    public override void GetReady() => wasTried = false;

    public override void AddSwitches(Switchboard board) => reading = GuiElementLabel.Create(board.Switches, " ");

    public override void IsTapped(SceneObject thing, Vector3 place)
    {
        if (flown < 0)
            Throw(place);
    }

    private void Throw(Vector3 place)
    {
        from = Transform.Position + muzzle;
        target = place with { Y = Vector3.Distance(place, Transform.Position + tub) < 1.2f ? .8f : .1f };
        seconds = SlowestSeconds + Vector3.Distance(from, target) * SecondsPerMetre;
        velocity = NewtonianMotion.CalculateInitialVelocity(target - from, gravity, seconds);
        // The prediction goes in steps, so it is as wrong as one of them is long.
        var expected = NewtonianMotion.CalculateFinalPosition(from, velocity, gravity, seconds);
        var roughness = new Vector2(expected.X - target.X, expected.Z - target.Z).Length() + velocity.Length() * NewtonianMotion.PredictionStep / 2 + .3f;
        ring.Active = true;
        ring.Transform.Position = new(expected.X, .05f, expected.Z);
        ring.Transform.LocalScale = new(roughness, 1, roughness);
        barrel.Transform.Rotation = Quaternion.Slerp(Quaternion.Identity, Angles.Towards(velocity, Vector3.UnitX) * Angles.Turn(90, 0), .6f);
        flown = 0;
        lastThrow = $"{Vector3.Distance(from, target):0.0} m in {seconds:0.0} s";
        effects.Bang(from, Vector3.Normalize(velocity));
        effects.Play("cannon", from, .8);
    }

    protected override void FrameHook()
    {
        reading?.text = lastThrow;
        if (flown < 0)
        {
            if (!wasTried)
                Throw(Transform.Position + tub);
            return;
        }
        flown += (float)Host.Clock.Delta;
        var time = Math.Min(flown, seconds);
        cork.Transform.Position = from + velocity * time + gravity * (time * time / 2);
        cork.Transform.LocalRotation = Angles.Turn(time * 500, 0);
        if (flown < seconds)
            return;
        (flown, wasTried) = (-1, true);
        ring.Active = false;
        if (target.Y > .5f)
        {
            effects.Splash(target, 26);
            effects.Play("splash", target, 1);
        }
        else
        {
            effects.Puff(target, 12);
        }
    }
}
