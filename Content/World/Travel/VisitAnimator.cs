/*
 * Builds one animation controller each for helicopter, ferry and crate, once, as static fields.
 * Each build method makes the clips for arriving, waiting and leaving and hands them to Visitor,
 * which links them as Away, Arriving, Here, Leaving and back to Away. The crate adds a fifth state
 * for its opening. Clips find parts by path, so the names must match the object tree, such as the
 * Ramp, Lid and Parachute of the designs in Machines. States change without blending, so a clip
 * should begin about where the one before it ends.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// Brings helicopter, ferry and supply crate into the picture while "go" is true, and away again. <c>OnArrive</c> ends the
/// arrival, <c>OnLeave</c> the departure. All move only what hangs below their object, which may be put anywhere.
/// </summary>
public static class VisitAnimator
{
    public const string Go = "go", Reset = "reset", Opened = "opened";
    public const string OnArrive = "OnArrive", OnLeave = "OnLeave";

    /// <summary>Plays the sound it names.</summary>
    private const string Say = "Say";

    public static readonly AnimatorController Helicopter = BuildHelicopter(), Ferry = BuildFerry(), Crate = BuildCrate();

    private static AnimatorController BuildHelicopter()
    {
        const string flight = "Flight", rotor = "Flight/Body/Rotor", tail = "Flight/Body/Tail rotor";
        // On the pad it shows its side.
        const float parked = 62;
        // The last key is the pose that the waiting clip holds: at the origin, turned by 62. At
        // 11.6 it has already turned by .7 of that, 43.4, so the swing to the side is spread over
        // the descent.
        var arrive = new AnimationClip("Fly in", 13, loops: false)
            .Along(flight,
                new(0, new(-30, 46, -235)), new(5, new(-14, 36, -120), new(12, 4, 0)), new(8.6f, new(-3, 20, -30), new(10, 4, -4)), new(10.4f, new(0, 9, -4), new(-7, 3, 0)),
                new(11.6f, new(0, 3.4f, 0), new(-2, parked * .7f, 0)), new(13, Vector3.Zero, new(0, parked, 0)))
            .Rotors().Call(13, OnArrive);
        var wait = new AnimationClip("On the pad", 2).Keep(flight, Vector3.Zero, new(0, parked, 0)).Spin(rotor, Vector3.UnitY, 1).Spin(tail, Vector3.UnitX, 1.5f);
        var leave = new AnimationClip("Fly off", 13, loops: false)
            .Along(flight,
                new(0, Vector3.Zero, new(0, parked, 0)), new(1.6f, new(0, 2.6f, 0), new(0, parked * .8f, 0)), new(3.2f, new(0, 8, 2), new(9, 12, 0)), new(6, new(3, 20, 34), new(14, 8, -5)), new(9, new(10, 34, 115), new(12, 5, 0)),
                new(13, new(22, 46, 235), new(8, 5, 0)))
            .Rotors().Call(13, OnLeave);
        return Visitor("Helicopter", flight, arrive, wait, leave);
    }

    /// <summary>
    /// Spin rounds to whole turns: over 13 seconds 3.3 a second gives 42.9, hence 43, and the rotor
    /// ends at the angle where the next clip starts.
    /// </summary>
    private static AnimationClip Rotors(this AnimationClip clip) => clip.Spin("Flight/Body/Rotor", Vector3.UnitY, 3.3f).Spin("Flight/Body/Tail rotor", Vector3.UnitX, 4.2f);

    private static AnimatorController BuildFerry()
    {
        const string voyage = "Voyage", ramp = "Voyage/Hull/Ramp";
        const float berth = 9.8f, sea = 200;
        Vector3 up = new(-82, 0, 0), down = new(4, 0, 0);
        // The ramp stays folded until the hull reaches the berth at 15.4, and OnArrive waits until
        // it is down at 17.
        var arrive = new AnimationClip("Sail in", 17, loops: false)
            .Along(voyage, new(0, new(0, 0, sea), new(3, 0, 0)), new(5, new(0, 0, 130), new(3, 0, 0)), new(11, 0, 34), new(15.4f, 0, berth))
            .Turn(ramp, (0, up), (15.4f, up), (17, down)).Call(4, Say, "boat-horn").Call(17, OnArrive);
        var wait = new AnimationClip("At the landing", 4.4f)
            .Along(voyage, new(0, new(0, 0, berth), new(0, 0, -.9f)), new(2.2f, new(0, .05f, berth), new(0, 0, .9f)), new(4.4f, new(0, 0, berth), new(0, 0, -.9f)))
            .Turn(ramp, (0, down));
        // The hull lies still until the ramp is up at 1.4, goes straight back out to 28, and only
        // there begins its half turn, which ends at 12.6.
        var leave = new AnimationClip("Sail off", 21, loops: false)
            .Along(voyage,
                new(0, 0, berth), new(1.4f, 0, berth), new(5, 0, 28), new(6.4f, 1, 32, 20), new(8.4f, 4, 34, 100), new(10, 3, 39, 172), new(12.6f, 1, 66, 180), new(17, 0, 140, 180), new(21, 0, sea, 180))
            .Turn(ramp, (0, down), (1.4f, up)).Call(21, OnLeave);
        return Visitor("Ferry", voyage, arrive, wait, leave);
    }

    private static AnimatorController BuildCrate()
    {
        const string crate = "Crate", lid = "Crate/Lid", parachute = "Crate/Parachute", glitter = "Glitter";
        Vector3 lidRests = new(0, 1.5f, 0), gone = new(.02f);
        // It drops from 130 to 46 in 3.2 seconds, then sways under the open canopy, lands at 7.9
        // and bounces once by .45. The lid is set in place at time 0, since an earlier visit may
        // have ended with it off.
        var arrive = new AnimationClip("Float down", 9, loops: false)
            .Along(crate,
                new(0, new(-9, 130, 5)), new(3.2f, new(-4, 46, 2), new(4, 20, 7)), new(4.8f, new(2, 27, 0), new(-4, 40, -8)), new(6.4f, new(-1.2f, 13, 0), new(3, 60, 6)),
                new(7.9f, new(0, 0, 0), new(0, 78, 0)), new(8.15f, new(0, .45f, 0), new(0, 79, 2)), new(8.4f, new(0, 0, 0), new(0, 80, 0)))
            .Move(lid, (0, lidRests)).Turn(lid, (0, default))
            // The canopy opens with a jerk and sinks together on the ground.
            .Scale(parachute, (0, new(.2f, .6f, .2f)), (2.6f, new(.25f, .8f, .25f)), (3.2f, new(1.12f, .92f, 1.12f)), (3.6f, Vector3.One), (7.9f, Vector3.One), (8.6f, new(1.2f, .2f, 1.2f)), (9, gone))
            .Call(2.6f, Say, "parachute").Call(7.9f, Say, "crate-land").Call(9, OnArrive);
        var wait = new AnimationClip("Waiting", 1.6f)
            .Along(crate, new(0, default, new(0, 80, 0)), new(1.1f, default, new(0, 80, 0)), new(1.2f, new(0, .12f, 0), new(0, 80, 3)), new(1.35f, new(0, .05f, 0), new(0, 80, -3)), new(1.6f, default, new(0, 80, 0)))
            .Scale(parachute, (0, gone));
        var open = new AnimationClip("Open", 1.8f, loops: false)
            .Keep(crate, default, new(0, 80, 0)).Scale(parachute, (0, gone)).Show(glitter, (0, false), (.12f, true))
            .Move(lid, (0, lidRests), (.3f, new(0, 3.6f, -.3f)), (.75f, new(0, .1f, -1.7f))).Turn(lid, (0, default), (.3f, new(-60, 0, 0)), (.75f, new(-112, 0, 0))).Call(.02f, Say, "crate-open");
        var leave = new AnimationClip("Cleared away", .5f, loops: false)
            .Along(crate, new(0, default, new(0, 80, 0)), new(.5f, default, new(0, 140, 0))).Scale(crate, (0, Vector3.One), (.15f, new(1.12f)), (.5f, gone)).Scale(parachute, (0, gone))
            .Call(.5f, OnLeave);
        var controller = Visitor("Crate", crate, arrive, wait, leave, hasLid: true);
        var opened = controller.State("Opened", open);
        // States are picked by the order in which Visitor adds them: 2 is Here, 3 is Leaving. A
        // state put in before them would bend these links.
        var layer = controller.Layers[0];
        layer.States[2].To(opened, 0).When(Opened);
        opened.To(layer.States[3], 0).AtEnd().Unless(Go);
        // In the air it cannot be opened, and nobody opens it twice.
        opened.To(opened, 0).AtEnd().When(Opened);
        return controller;
    }

    /// <summary>
    /// Go is read only in Away, Here and, for the crate, Opened. If it turns false during the
    /// arrival, the visitor still arrives before it leaves; if it turns true during the departure,
    /// it first goes away and then comes again.
    /// </summary>
    private static AnimatorController Visitor(string name, string part, AnimationClip arrive, AnimationClip wait, AnimationClip leave, bool hasLid = false)
    {
        var visitor = new AnimatorController(name).Bool(Go).Trigger(Reset);
        if (hasLid)
            visitor.Trigger(Opened);
        var away = visitor.State("Away", new AnimationClip("Away", 1).Show(part, (0, false)));
        var coming = visitor.State("Arriving", arrive);
        var here = visitor.State("Here", wait);
        var leaving = visitor.State("Leaving", leave);
        // Reset cuts a visit short, so OnLeave at the end of the leaving clip is not reached. It
        // leaves Go as it is: while that is true, the next arrival follows from Away.
        visitor.FromAny(away, 0).When(Reset);
        away.To(away, 0).When(Reset);
        away.To(coming, 0).When(Go);
        coming.To(here, 0).AtEnd();
        // An opened crate shows what is in it before it goes.
        var goes = here.To(leaving, 0).Unless(Go);
        if (hasLid)
            goes.Unless(Opened);
        leaving.To(away, 0).AtEnd();
        return visitor;
    }
}
