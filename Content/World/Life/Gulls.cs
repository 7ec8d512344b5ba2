/*
 * Builds seven birds at the start and moves them by formula in every frame. Place, heading and
 * wings follow from the clock and each gull's fixed Centre, Reach, Speed and Phase, so nothing
 * adds up from frame to frame. All share one body mesh and one mesh for each side's wing.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Gulls that circle over harbour and beach, each with its own round and its own mind about when to flap.</summary>
public sealed class Gulls : Component
{
    private sealed class Gull(SceneObject bird, SceneObject left, SceneObject right)
    {
        public Transform Bird => bird.Transform;
        public Transform Left => left.Transform;
        public Transform Right => right.Transform;
        public Vector3 Centre { get; init; }
        public float Reach { get; init; }
        public float Speed { get; init; }
        public float Phase { get; init; }
    }

    private readonly List<Gull> gulls = [];

    protected override void StartHook()
    {
        var body = Make(spot =>
        {
            spot.Beam(new(0, 0, -.5f), new(0, .04f, .42f), .26f, Palette.Cream, 6);
            spot.At(0, .02f, .5f).Ball(.17f, Palette.Cream, 6, 4);
            spot.Beam(new(0, .1f, .6f), new(0, .06f, .86f), .08f, Palette.Orange, 4);
            spot.At(0, 0, -.62f).Block(.3f, .05f, .3f, Palette.Cream);
        });
        Mesh left = Make(spot => Wing(spot, -1)), right = Make(spot => Wing(spot, 1));
        (Vector3 Centre, float Reach)[] rounds = [(new(68, 15, 40), 13), (new(74, 18, 20), 17), (new(58, 13, -12), 10), (new(86, 21, 48), 20), (new(64, 12, 62), 9), (new(60, 16, -26), 15), (new(78, 14, 4), 12)];
        for (var i = 0; i < rounds.Length; i++)
        {
            var bird = new SceneObject($"Gull {i + 1}", At.Point(rounds[i].Centre, scale: 1.25f))
            {
                new MeshRenderer { mesh = body, moves = true },
                new SceneObject("Left wing") { new MeshRenderer { mesh = left, moves = true } }.As(out var leftWing),
                new SceneObject("Right wing") { new MeshRenderer { mesh = right, moves = true } }.As(out var rightWing),
            };
            Object.Add(bird);
            // Dividing by the reach turns a pace along the circle into radians per second: the
            // first gull flies 4.2 / 13, about .32, and needs some 19 seconds for a round. Odd
            // indices circle the other way.
            gulls.Add(new Gull(bird, leftWing, rightWing) { Centre = rounds[i].Centre, Reach = rounds[i].Reach, Speed = (i % 2 == 0 ? 1 : -1) * (4.2f + i % 3) / rounds[i].Reach, Phase = i * 2.1f });
        }
    }

    private static Mesh Make(Action<Spot> shape)
    {
        var kit = new Modeller();
        shape(new Spot(kit));
        return kit.Finish();
    }

    private static void Wing(Spot spot, int side)
    {
        // The wing reaches out sideways from the origin of its own object, so that turning this
        // object about Z swings it at the body.
        var wing = spot.At(side * .6f, 0, .05f);
        wing.Block(1.1f, .05f, .42f, Palette.Cream);
        wing.At(side * .78f, 0, -.06f).Block(.5f, .05f, .28f, Palette.DarkSteel);
    }

    protected override void FrameHook()
    {
        // The remainder is taken while the time is still a double; a float that grew on would
        // become too coarse for smooth sines.
        var time = (float)(Host.Clock.Time % 100000);
        foreach (var gull in gulls)
        {
            var angle = gull.Phase + time * gull.Speed;
            var (sine, cosine) = MathF.SinCos(angle);
            gull.Bird.Position = gull.Centre + new Vector3(cosine * gull.Reach, MathF.Sin(time * .6f + gull.Phase) * 1.2f, sine * gull.Reach);
            // Along the circle, leaning into the turn.
            var turn = MathF.Sign(gull.Speed);
            // The heading is the derivative of the circle, (-sine, cosine), reversed for a
            // negative speed. At angle 0 a gull with positive speed looks along +Z, where its beak
            // is.
            gull.Bird.EulerAngles = new(0, MathF.Atan2(-sine * turn, cosine * turn) * Angles.ToDegrees, turn * 16);
            // They glide most of the time.
            var flapping = Math.Clamp(MathF.Sin(time * .5f + gull.Phase * 3) * 4 - 1, 0, 1);
            var flap = 8 + flapping * 30 * MathF.Sin(time * 13 + gull.Phase);
            gull.Left.LocalEulerAngles = new(0, 0, -flap);
            gull.Right.LocalEulerAngles = new(0, 0, flap);
        }
    }
}
