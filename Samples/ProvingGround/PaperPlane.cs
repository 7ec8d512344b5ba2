/*
 * Flies a plane round a closed curve and scores taps made close to a hoop. StartHook samples an
 * animation clip, builds the spline from the samples and places dots and hoops along it; FrameHook
 * needs that spline, and reads place and heading from it. The field time is the share of the lap
 * flown, from 0 up to 1, and the hoops are placed by the same measure. Scoring in IsTapped and the
 * glow of the hoops rest on one distance test, IsClose.
 */
using System.Numerics;
using Engine;
using Halvik;
using Halvik.Gui;
using Halvik.Helper;
using Halvik.Maths;

namespace Content.ProvingGround;

/// <summary>Flies a loop along a curve that was made from an animation clip, and rolls through its hoops if one taps in time.</summary>
public sealed class PaperPlane : Station
{
    private const float RoundSeconds = 7, RollSeconds = .8f, Reach = 2.3f;
    /// <summary>
    /// Samples counts the stretches between nodes, so there is one node more. Dots needs no such
    /// extra, as a last dot would lie on the first.
    /// </summary>
    private const int Samples = 24, Dots = 60;
    private static readonly DebugHelper.LineAttributes way = new(Palette.Blue), tangent = new(Palette.Red);

    // Up, over the loop's top and round the field.
    private static readonly AnimationClip loop = new AnimationClip("Loop", 4, loops: false).Move("",
        (0, new(-5, 1.2f, 0)), (.6f, new(-1.5f, 1.4f, -2.4f)), (1.1f, new(2, 2.6f, -2.2f)), (1.5f, new(1.6f, 4.6f, -1.4f)), (1.9f, new(-.6f, 4.4f, -.6f)),
        (2.3f, new(0, 2.2f, .4f)), (2.8f, new(4.6f, 1.6f, 1.4f)), (3.3f, new(2, 1.5f, 3.4f)), (3.7f, new(-3, 1.3f, 2.6f)), (4, new(-5, 1.2f, 0)));

    // Where the way is level enough for a hoop.
    private static readonly float[] hoopTimes = [.13f, .7f, .92f];

    [Needed] public SceneObject plane = null!, scout = null!, dots = null!;
    [Needed] public MeshRenderer[] hoops = [];

    private HermiteSpline3? path;
    /// <summary>
    /// time is a share of the lap, but rolling is in seconds: what is left of the roll, 0 when
    /// there is none.
    /// </summary>
    private float time, rolling;
    private int rounds;
    /// <summary>
    /// Shares its index with hoopTimes and hoops, so the three must keep the same length and order.
    /// </summary>
    private readonly bool[] rolledThrough = new bool[hoopTimes.Length];

    public override string Title => "Paper plane";
    public override string Advice => "Tap while a hoop glows: the plane rolls through.";

    public override string Lesson => "All of it is one smooth curve.";

    public override bool HearsAllTaps => true;

    /// <summary>
    /// GetReady puts the plane back to the start, so being ready takes a whole lap of seven
    /// seconds.
    /// </summary>
    public override bool IsReady => rounds > 0;

    public override void GetReady()
    {
        (time, rounds) = (0, 0);
        Array.Clear(rolledThrough);
    }

    public static Station Build(Yard yard)
    {
        // ToArray matters: the scene and the PaperPlane component must get the same renderers, and
        // a lazy query would build new ones each time it is read.
        var hoops = hoopTimes.Select(_ => yard.Workshop.Moving("Hoop", static (spot, _) =>
        {
            for (var i = 0; i < 14; i++)
                spot.Beam(OnHoop(i), OnHoop(i + 1), .14f, i % 2 == 0 ? Colour.White : Colour.White.Times(.7f));
        })).ToArray();
        _ = new SceneObject("Plane station")
        {
            hoops.Select(hoop => new SceneObject("Hoop") { hoop }),
            yard.Thing("Paper plane", At.Origin, static spot =>
            {
                foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                {
                    // Each sheet is laid twice, with its corners in opposite order, so that it
                    // shows from both sides.
                    spot.Triangle(new(0, 0, .95f), new(side * .75f, .16f, -.7f), new(0, .1f, -.7f), Colour.White);
                    spot.Triangle(new(0, 0, .95f), new(0, .1f, -.7f), new(side * .75f, .16f, -.7f), Colour.White.Times(.9f));
                    spot.Triangle(new(0, 0, .95f), new(side * .06f, -.26f, -.7f), new(0, .1f, -.7f), Colour.White.Times(.82f));
                    spot.Triangle(new(0, 0, .95f), new(0, .1f, -.7f), new(side * .06f, -.26f, -.7f), Colour.White.Times(.82f));
                }
            }).As(out var plane),
            // Nobody sees the copy that the clip moves while its way is measured.
            new SceneObject("Scout") { new ClipPlayer { clips = [loop], playsAutomatically = false } }.As(out var scout),
            new SceneObject("Way", At.Origin, active: false)
            {
                Enumerable.Range(0, Dots).Select(_ => new SceneObject("Dot") { yard.Workshop.Moving("Dot of the way", static (spot, _) => spot.Ball(.12f, Colour.White, 8, 5)) }),
            }.As(out var dots),
            Yard.Person("Soldier 3", Clips.Wave, At.Ground(5.9f, -3.2f, 200)),
            new PaperPlane { plane = plane, scout = scout, dots = dots, hoops = hoops }.As(out var station),
        };
        return station;
    }

    public override void AddSwitches(Switchboard board)
    {
        // The label below picks its text while the switches are being built, so the board has to
        // be renewed for it to follow the toggle.
        GuiElementToggle.Create(board.Switches, "Show the way", dots.Active, on =>
        {
            dots.Active = on;
            board.Renew();
        });
        GuiElementLabel.Create(board.Switches, dots.Active ? "Blue: where it flies.\nRed: where it heads." : "Tap anywhere, but in time:\na miss costs a hoop.");
    }

    public override void IsLeft() => dots.Active = false;

    public override void IsTapped(SceneObject thing, Vector3 place)
    {
        // The plane rolls on any tap, hit or miss, even when the station is already solved.
        rolling = RollSeconds;
        Host.Audio.Play("throw", SoundGroups.Effects, position: plane.Transform.Position);
        if (IsSolved)
            return;
        // The first hoop in reach, or -1. Rolling through one that is already done changes nothing
        // and costs nothing.
        var hoop = Array.FindIndex(hoops, IsClose);
        // A miss costs one, so that nobody gets there by tapping at random.
        if (hoop >= 0)
            rolledThrough[hoop] = true;
        else if (Array.LastIndexOf(rolledThrough, true) is >= 0 and var lost)
            rolledThrough[lost] = false;
        // With hoops 0 and 2 done, a miss takes back 2 and leaves one. With none done, LastIndexOf
        // gives -1 and there is nothing to lose.
        var done = rolledThrough.Count(static rolled => rolled);
        shout.Say(hoop < 0 ? "Not in a hoop!" : $"{done} of {hoops.Length}", plane.Transform.Position);
        IsSolved = done == hoops.Length;
    }

    protected override void StartHook()
    {
        // The nodes below need Samples + 1 places, the first equal to the last. Nodes 0 and 24
        // then both get half of measured[1] - measured[23] as their gradient, which closes the
        // curve smoothly.
        var measured = AnimationHelper.ConvertAnimationToHermiteSpline(scout.Get<ClipPlayer>()!, "Loop", Samples).Select(node => node.Value).ToArray();
        // Each node heads for where its neighbours lie, and at the end it begins anew without a corner.
        path = new HermiteSpline3(measured.Select((place, i) => new HermiteSpline3.Node(
            place, (measured[i == Samples ? 1 : i + 1] - measured[i == 0 ? Samples - 1 : i - 1]) / 2, (float)i / Samples)));
        for (var i = 0; i < Dots; i++)
            dots.Children[i].Transform.Position = path.CalculateValue((float)i / Dots);
        for (var i = 0; i < hoops.Length; i++)
        {
            // Height is taken out of the heading, so a hoop stands upright even where the way
            // climbs. The first, at .13, is reached .91 seconds into the lap.
            path.CalculateValueAndGradient(hoopTimes[i], out var place, out var ahead);
            (hoops[i].Transform.Position, hoops[i].Transform.Rotation) = (place, Angles.Towards(ahead with { Y = 0 }));
        }
    }

    protected override void FrameHook()
    {
        time += (float)Host.Clock.Delta / RoundSeconds;
        // The remainder is kept, so a lap does not lose the part of a frame that ran past its end.
        if (time >= 1)
            (time, rounds) = (time % 1, rounds + 1);
        path!.CalculateValueAndGradient(time, out var place, out var ahead);
        // The heading .04 of a lap on, which is .28 seconds; the remainder carries it over the end
        // of the lap.
        var later = path.CalculateGradient((time + .04f) % 1);
        plane.Transform.Position = place;
        // It leans into its turns.
        var lean = Math.Clamp(Vector3.Cross(ahead, later).Y * 30, -60, 60);
        // The roll runs from 360 down to 0 degrees. Both look like no roll at all, so it starts
        // from level flight and ends without a jerk.
        plane.Transform.Rotation = Angles.Towards(ahead) * Angles.Turn(0, 0, rolling / RollSeconds * 360 - lean);
        rolling = Math.Max(0, rolling - (float)Host.Clock.Delta);
        // Comes after the plane has moved, so the glow fits the place shown. A hoop that is done
        // keeps its colour even when the plane is close.
        for (var i = 0; i < hoops.Length; i++)
            hoops[i].tint = rolledThrough[i] ? Colours.Buy.Times(1.3f) : IsClose(hoops[i]) ? Palette.Yellow.Times(1.5f) : Palette.Red;
        if (dots.Active)
            ShowNodes();
    }

    /// <summary>
    /// Measured from the hoop's centre, and Reach is over twice its radius of 1.05, so a tap also
    /// counts shortly before and after the passage.
    /// </summary>
    private bool IsClose(MeshRenderer hoop) => Vector3.Distance(hoop.Transform.Position, plane.Transform.Position) < Reach;

    /// <summary>
    /// Corner 14 is a full turn and falls on corner 0, which closes the ring.
    /// </summary>
    private static Vector3 OnHoop(int corner) => new(MathF.Cos(corner * MathF.Tau / 14) * 1.05f, MathF.Sin(corner * MathF.Tau / 14) * 1.05f, 0);

    private void ShowNodes()
    {
        // Empty for the first node, which has no stretch leading up to it.
        Vector3? before = null;
        foreach (var node in path!)
        {
            if (before is { } last)
                DebugHelper.DrawLine(last, node.Value, way);
            DebugHelper.DrawCrosshair(node.Value, .14f, way);
            DebugHelper.DrawLine(node.Value, node.Value + node.Gradient, tangent);
            before = node.Value;
        }
    }
}
