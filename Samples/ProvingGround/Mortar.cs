/*
 * Runs a shooting station: a cork is thrown at the tapped place and has to land near a target that
 * runs on a rail. Throw fixes the landing point, flight time and velocity once, and FrameHook then
 * moves the cork along that parabola until the time is up and Land gives the verdict. The field
 * flown joins them: negative while nothing flies, otherwise the seconds since the throw. GetReady
 * makes FrameHook fire a trial shot, and the station is ready once a shot has landed.
 */
using System.Numerics;
using Engine;
using Halvik.Gui;
using Halvik.Maths;

namespace Content.ProvingGround;

/// <summary>Throws a cork wherever one taps, and says beforehand where it will land: roughly, as its ring admits.</summary>
public sealed class Mortar : Station
{
    /// <summary>
    /// Land tells water from ground by height alone, with .5 as the border, so WaterLevel must stay
    /// above that.
    /// </summary>
    private const float SlowestSeconds = 1.1f, SecondsPerMetre = .07f, TubRadius = 1.8f, WaterLevel = .8f;

    // The target runs to and fro as fast as one walks.
    private const float HalfRun = 5.4f, Pace = 1.5f, HitReach = 1.3f, FallSeconds = 1.6f;
    private static readonly Vector3 muzzle = new(0, 1.15f, 2.6f), gravity = new(0, -9.81f, 0), tub = new(4.4f, 0, -.5f), rail = new(0, 0, -3.6f), trial = new(-3, 0, -1.6f);

    [Needed] public SceneObject barrel = null!, cork = null!, ring = null!, runner = null!;
    [Needed] public GroundEffects effects = null!;

    /// <summary>
    /// Throw sets these together and the flight leaves them alone, so one has to aim ahead of the
    /// running target.
    /// </summary>
    private Vector3 from, velocity, target;
    /// <summary>
    /// flown below zero means that no cork is in the air. fallen starts at its full length, so the
    /// target runs from the first frame instead of getting up.
    /// </summary>
    private float seconds, flown = -1, run, fallen = FallSeconds;
    private bool isProven;

    public override string Title => "Mortar";
    public override string Advice => "Hit the target! Aim at where it will be.";

    public override string Lesson => "The ring knows where the cork lands.";

    public static Station Build(Yard yard)
    {
        // The parts are caught with As as they are built, so the Mortar component comes last, when
        // barrel, cork, ring and runner exist.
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
                // Eight dashes, each a sixteenth of a turn, with gaps of the same length. The
                // radius is 1, so Throw can set the ring's radius in metres through its scale.
                for (var dash = 0; dash < 16; dash += 2)
                {
                    var (a, b) = (dash * MathF.Tau / 16, (dash + 1) * MathF.Tau / 16);
                    spot.Ribbon([new(MathF.Cos(a), MathF.Sin(a)), new(MathF.Cos((a + b) / 2), MathF.Sin((a + b) / 2)), new(MathF.Cos(b), MathF.Sin(b))], .14f, 0, Palette.Red);
                }
            }) }.As(out var ring),
            new SceneObject("Tub", At.Point(tub))
            {
                // A tap on the water is meant for the water, not for the grass behind it.
                new BoxCollider { centre = new(0, WaterLevel / 2, 0), size = new(TubRadius * 2, WaterLevel, TubRadius * 2) },
                yard.Workshop.Moving("Tub", static (spot, _) =>
                {
                    spot.Cylinder(TubRadius, WaterLevel, Palette.Wood, 18);
                    spot.At(0, WaterLevel - .08f, 0).Cylinder(TubRadius - .2f, .09f, Palette.Glass, 18);
                }),
            },
            new SceneObject("Running target", At.Point(rail))
            {
                new BoxCollider { centre = new(0, 1.1f, 0), size = new(1.8f, 2.2f, .8f) },
                yard.Workshop.Moving("Running target", static (spot, _) =>
                {
                    foreach (var side in (ReadOnlySpan<float>)[-.5f, .5f])
                        spot.At(side, .26f, .4f).Leaning(-90).Cylinder(.26f, .8f, Palette.Night, 10);
                    spot.At(0, .26f, 0).Box(1.7f, .26f, .7f, Palette.Wood, .05f);
                    Gear.Target(spot.At(0, .5f, 0, 0, 1.25f), 1);
                }),
            }.As(out var runner),
            yard.Workshop.Still("Mortar pit", static (spot, dress) =>
            {
                spot.At(rail.X, rail.Z).Paint(Modeller.Rounded(HalfRun * 2 + 2, 1.1f, .5f), .03f, dress.path);
                Gear.Sandbags(spot.At(-2, 2.3f).Turned(70), 3, 2);
                Gear.Sandbags(spot.At(2, 2.3f).Turned(-70), 3, 2);
                Gear.Crate(spot.At(-3.9f, 0, 3.4f, 20), Palette.Wood, 1.1f);
            }),
            Yard.Person("Builder 1", Clips.CoverEars, At.Ground(-3.6f, .4f, 150)),
            new Mortar { barrel = barrel, cork = cork, ring = ring, runner = runner, effects = yard.Effects }.As(out var station),
        };
        return station;
    }

    /// <summary>Nobody shoots before a trial shot has landed.</summary>
    public override bool IsReady => isProven;

    /// <summary>
    /// The next frame without a cork in the air fires the trial shot. A cork that is still flying
    /// now counts as the trial when it lands.
    /// </summary>
    public override void GetReady() => isProven = false;

    public override void AddSwitches(Switchboard board) => GuiElementLabel.Create(board.Switches, "Tap where to shoot.\nThe cork needs two seconds.");

    public override void IsTapped(SceneObject thing, Vector3 place)
    {
        // A tap during a flight is dropped, since Throw would overwrite the path the cork is on.
        if (flown < 0)
            Throw(place);
    }

    private void Throw(Vector3 place)
    {
        from = Transform.Position + muzzle;
        // The tapped height is replaced: .8 over the water, .1 elsewhere. Land reads it again to
        // choose between splash and puff.
        target = place with { Y = MetresFromTub(place) < 0 ? WaterLevel : .1f };
        // The trial shot covers about 5.27 m if the station stands at height 0, so it takes 1.1 +
        // 5.27 * .07 = 1.47 seconds.
        seconds = SlowestSeconds + Vector3.Distance(from, target) * SecondsPerMetre;
        // FrameHook computes the path with the same gravity and seconds; changing either in one
        // place only would part the cork from its target.
        velocity = NewtonianMotion.CalculateInitialVelocity(target - from, gravity, seconds);
        // The prediction goes in steps, so it is as wrong as one of them is long.
        var expected = NewtonianMotion.CalculateFinalPosition(from, velocity, gravity, seconds);
        // The ring is centred on the prediction, so its radius adds up the gap to the true target,
        // the way flown in half a step, and .3 that is there even without an error.
        var roughness = new Vector2(expected.X - target.X, expected.Z - target.Z).Length() + velocity.Length() * NewtonianMotion.PredictionStep / 2 + .3f;
        ring.Active = true;
        ring.Transform.Position = new(expected.X, .05f, expected.Z);
        ring.Transform.LocalScale = new(roughness, 1, roughness);
        // Goes only .6 of the way from upright to the line of flight, so the barrel leans towards
        // the shot without lying along it.
        barrel.Transform.Rotation = Quaternion.Slerp(Quaternion.Identity, Angles.Towards(velocity, Vector3.UnitX) * Angles.Turn(90, 0), .6f);
        flown = 0;
        effects.Bang(from, Vector3.Normalize(velocity));
        effects.Play("cannon", from, .8);
    }

    protected override void FrameHook()
    {
        // The target moves first, cork or no cork, so that Land measures against its place in this
        // same frame.
        MoveTarget((float)Host.Clock.Delta);
        if (flown < 0)
        {
            if (!isProven)
                Throw(Transform.Position + trial);
            return;
        }
        flown += (float)Host.Clock.Delta;
        // Held at the flight time, so that a long last frame leaves the cork at the end of its
        // path and not below it.
        var time = Math.Min(flown, seconds);
        cork.Transform.Position = from + velocity * time + gravity * (time * time / 2);
        cork.Transform.LocalRotation = Angles.Turn(time * 500, 0);
        if (flown < seconds)
            return;
        ring.Active = false;
        // Land must be told before isProven turns true, or the trial would be judged as a real
        // shot.
        Land(isTrial: !isProven);
        (flown, isProven) = (-1, true);
    }

    private void Land(bool isTrial)
    {
        var beside = target - runner.Transform.Position;
        if (target.Y > .5f)
        {
            effects.Splash(target, 70);
            effects.Play("splash", target, 1);
            shout.Say("Splash!", target);
            return;
        }
        effects.Puff(target, 12);
        if (isTrial)
            return;
        if (new Vector2(beside.X, beside.Z).Length() > HitReach)
        {
            // More than 1.3 off across the rail is a plain miss. Otherwise the side decides: a
            // cork 2 m towards +X of a target running that way gives 2 * 1 > 0, too far ahead,
            // while on the way back it is too late.
            shout.Say(MathF.Abs(beside.Z) > HitReach ? "Missed!" : beside.X * Direction > 0 ? "Too far ahead!" : "Too late!", target);
            return;
        }
        (fallen, IsSolved) = (0, true);
        effects.Bang(runner.Transform.Position + Vector3.UnitY, Vector3.UnitY);
        Host.Audio.Play("metal-clank", SoundGroups.Effects, position: target);
        shout.Say("Bull's eye!", target);
    }

    /// <summary>
    /// run counts metres round a circuit of 21.6: the first 10.8 lead towards +X, the rest back.
    /// </summary>
    private float Direction => run < HalfRun * 2 ? 1 : -1;

    /// <summary>Who is hit falls over backwards, stands up again and runs on.</summary>
    private void MoveTarget(float passed)
    {
        fallen += passed;
        // run waits while the fall lasts, so the target gets up where it was hit.
        if (fallen >= FallSeconds)
            run = (run + passed * Pace) % (HalfRun * 4);
        // Folds the circuit into a to and fro: run 0 gives X -5.4, 10.8 gives 5.4, and 16.2 gives
        // 0 on the way back.
        runner.Transform.LocalPosition = rail with { X = HalfRun - MathF.Abs(run - HalfRun * 2) };
        // Half a sine wave: upright at 0, 80 degrees at .8 seconds, upright again at 1.6. The
        // clamp keeps it there while fallen grows on.
        runner.Transform.LocalRotation = Angles.Turn(80 * MathF.Sin(MathF.PI * Math.Clamp(fallen / FallSeconds, 0, 1)), 0);
    }

    /// <summary>From its rim; less than none is in the water.</summary>
    private float MetresFromTub(Vector3 place)
    {
        var away = place - Transform.Position - tub;
        // The water is .2 narrower than the tub, so the border lies 1.6 from the centre: 1 m away
        // gives -.6, 3 m gives 1.4. Height does not count.
        return new Vector2(away.X, away.Z).Length() - TubRadius + .2f;
    }
}
