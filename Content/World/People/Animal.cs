/*
 * Builds herds of sheep or deer and lets their animals wander. Herd spreads the animals round a
 * home point, orders their meshes from the workshop and hands each Animal its head, home, reach,
 * bow and random numbers. From then on FrameHook drives everything: Walk while the goal is far,
 * otherwise a countdown that ends in Decide, and after that the head. goal, untilNext and
 * isGrazing carry the decision from one frame to the next. The Shape methods at the end build body
 * and head apart, because the head turns by itself.
 */
using System.Numerics;
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>Grazes, looks up, and now and then strolls to another place within reach of its herd.</summary>
public sealed class Animal : Component
{
    /// <summary>
    /// Pace is distance per second; TurnsPerSecond is in degrees, so half a turn takes 180 / 160, a
    /// little over a second.
    /// </summary>
    private const float Pace = 1.1f, TurnsPerSecond = 160;

    [Needed] public Transform? head;

    /// <summary>
    /// The middle of the herd, shared by its animals, not the place where this one began. Goals are
    /// picked round it, so nobody drifts away.
    /// </summary>
    public Vector3 home;
    public float reach;

    /// <summary>How far the head goes down to the grass, in degrees.</summary>
    public float bow = 60;

    /// <summary>
    /// Herd replaces this with a seed made from the animal's index, so that the animals of a herd
    /// don't decide in step.
    /// </summary>
    private Random chance = new(1);
    private Vector3 goal;
    private float untilNext, headTurn;
    private bool isGrazing = true;

    /// <summary>What an animal is made of: the body stands on the ground, the head hangs at its neck.</summary>
    public sealed record Shape(Action<Spot> Body, Action<Spot> Head, Vector3 Neck, float Bow);

    public static readonly Shape Sheep = new(SheepBody, SheepHead, new(0, 1.05f, .72f), 48), Deer = new(DeerBody, DeerHead, new(0, 1.45f, .74f), 95);

    /// <summary>
    /// The meshes are ordered by kind, so animals of one kind share one body and one head, across
    /// herds from the same workshop too. A different shape therefore needs a different kind.
    /// </summary>
    public static SceneObject Herd(string kind, Vector3 home, float reach, int number, Workshop workshop, Shape shape)
    {
        var herd = new SceneObject($"Herd of {kind.ToLowerInvariant()}");
        for (var i = 0; i < number; i++)
        {
            // 2.4 radians is close to the golden angle, so no two animals line up. The root
            // spreads them evenly over the area: four animals stand at about .35, .61, .79 and .94
            // of the reach.
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            var place = home + new Vector3(sine, 0, cosine) * (reach * MathF.Sqrt((i + .5f) / number));
            // Every third animal is a young one at .74 of the size; the yaw of i * 137 degrees
            // makes them face different ways.
            herd.Add(new SceneObject($"{kind} {i + 1}", At.Point(place, i * 137, i % 3 == 2 ? .74f : 1))
            {
                workshop.Moving(kind, (spot, _) => shape.Body(spot)),
                new SceneObject("Head", At.Point(shape.Neck)) { workshop.Moving($"{kind} head", (spot, _) => shape.Head(spot)) }.As(out var head),
                new Animal { head = head.Transform, home = home, reach = reach, bow = shape.Bow, chance = new Random(i * 31 + number) },
            });
        }
        return herd;
    }

    protected override void StartHook()
    {
        // With the goal underfoot the animal starts at rest, and the random wait of up to 12
        // seconds staggers the first decisions.
        goal = Transform.Position;
        untilNext = chance.NextSingle() * 12;
    }

    protected override void FrameHook()
    {
        var seconds = Host.Clock.DeltaF;
        var way = goal - Transform.Position;
        // Compares squares: within .2 of the goal counts as there. The countdown runs only at
        // rest, so a stroll doesn't use up the wait.
        var isWalking = way.LengthSquared() > .04f;
        if (isWalking)
            Walk(way, seconds);
        else if ((untilNext -= seconds) < 0)
            Decide();
        // A grazing head sways 4 degrees either side of bow; otherwise it goes up to 0. The
        // remainder keeps the time small enough for a float to hold fine steps, and the goal
        // shifts the rhythm between animals.
        var wanted = isGrazing && !isWalking ? bow + 4 * MathF.Sin((float)(Host.Clock.Time % 600) * 5 + home.X + goal.X) : 0;
        // Closes a part of the gap each frame. The cap of 1 stops the head from overshooting after
        // a frame longer than a quarter of a second.
        var turn = headTurn + (wanted - headTurn) * MathF.Min(1, seconds * 4);
        if (MathF.Abs(turn - headTurn) < .01f)
            return;
        headTurn = turn;
        head!.LocalEulerAngles = new(turn, 0, 0);
    }

    private void Walk(Vector3 way, float seconds)
    {
        // Yaw 0 faces +z, hence X before Z in Atan2. The turn is capped by the frame's share of
        // TurnsPerSecond, and the difference takes the shorter way round.
        var angles = Transform.EulerAngles;
        var away = Angles.Difference(angles.Y, MathF.Atan2(way.X, way.Z) * Angles.ToDegrees);
        Transform.EulerAngles = new(0, angles.Y + Math.Clamp(away, -TurnsPerSecond * seconds, TurnsPerSecond * seconds), 0);
        // More than 30 degrees off, it turns on the spot. The step is cut to the distance left, so
        // it can't run past the goal.
        if (MathF.Abs(away) < 30)
            Transform.Position += Vector3.Normalize(way) * MathF.Min(Pace * seconds, way.Length());
    }

    private void Decide()
    {
        // Waits 3 to 12 seconds and grazes two times out of three. Half of the decisions end here,
        // with just the head changed; the rest pick a goal evenly from the circle round home.
        untilNext = 3 + chance.NextSingle() * 9;
        isGrazing = chance.Next(3) > 0;
        if (chance.Next(2) == 0)
            return;
        var (sine, cosine) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
        goal = home + new Vector3(sine, 0, cosine) * (reach * MathF.Sqrt(chance.NextSingle()));
    }

    private static void SheepBody(Spot spot)
    {
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-.3f, -.4f), (.3f, -.4f), (.3f, .42f), (-.3f, .42f)])
            spot.At(x, z).Block(.17f, .6f, .17f, Night);
        // The body begins at .42 while the legs reach .6, so their tops are hidden inside it.
        spot.At(0, .42f, 0).Loft(Outline.Oval(.62f, .84f, 8, .5f), [new(0, .2f), new(.25f), new(.62f, .04f), new(.9f, .3f)], Cream.Times(.97f), Cream, smooth: true);
    }

    private static void SheepHead(Spot spot)
    {
        spot.Beam(new(0, .04f, -.05f), new(0, -.06f, .5f), .36f, Night, 6);
        spot.At(0, .14f, .02f).Ball(.27f, Cream, 6, 3);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            spot.At(side * .27f, .02f, .12f).Block(.22f, .08f, .12f, Night);
    }

    private static void DeerBody(Spot spot)
    {
        var coat = Colour.Hex("B9773F");
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-.24f, -.56f), (.24f, -.56f), (.24f, .5f), (-.24f, .5f)])
            spot.At(x, z).Block(.14f, .85f, .14f, DarkWood);
        spot.At(0, .78f, 0).Loft(Outline.Oval(.42f, .88f, 8, .5f), [new(0, .14f), new(.2f), new(.5f, .02f), new(.68f, .2f)], coat, coat.Times(1.1f), smooth: true);
        spot.At(0, 1.2f, -.9f).Ball(.15f, Cream, 5, 3);
        // The back lies at .78 + .68 = 1.46 and the spots at 1.465, just clear of it. Raise the
        // body and these must rise too.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-.14f, -.4f), (.15f, -.1f), (-.12f, .2f)])
            spot.At(x, 1.455f, z).Paint(Outline.Circle(.08f, 5), .01f, Cream);
    }

    private static void DeerHead(Spot spot)
    {
        var coat = Colour.Hex("C58448");
        spot.Beam(new(0, -.25f, -.1f), new(0, .55f, .3f), .28f, coat, 6);
        spot.Beam(new(0, .6f, .16f), new(0, .5f, .74f), .3f, coat.Times(1.06f), 6);
        spot.At(0, .5f, .74f).Ball(.09f, Night, 5, 3);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            spot.At(side * .22f, .7f, .2f).Block(.24f, .12f, .1f, coat);
            // The antler's stem, then a tine that leaves it a little above the middle. side
            // mirrors both.
            spot.Beam(new(side * .1f, .7f, .2f), new(side * .34f, 1.2f, .1f), .07f, Cream, 4);
            spot.Beam(new(side * .24f, .98f, .14f), new(side * .5f, 1.08f, .3f), .06f, Cream, 4);
        }
    }
}
