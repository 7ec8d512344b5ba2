/*
 * Holds the movements of a soldier as key poses and wires them into one animator. The clips are
 * static fields, and the last field builds the controller from them, so the order of the fields in
 * the class matters. Standing and walking follow a switch; exercises start by a trigger that bears
 * the name of their clip and run until another trigger or the walk ends them. The salute alone
 * plays once and finds its own way back to standing.
 */
using Engine;

namespace Content;

/// <summary>What the soldiers of the yard can do, and the animator that chooses.</summary>
public static class Drill
{
    // Angles in degrees. An arm or leg is (forwards, outwards, bent); both sides mirror each other half a clip later.

    public static readonly AnimationClip Stand = new AnimationClip("Stand", 2.6f)
        .Pose(new() { LeftArm = new(4, 8, 10), RightArm = new(4, 8, 10), LeftLeg = new(0, 3), RightLeg = new(0, 3) })
        .Pose(new() { Height = -.012f, Bend = 2, Nod = 2, Look = 8, LeftArm = new(6, 10, 14), RightArm = new(6, 10, 14), LeftLeg = new(2, 3, 3), RightLeg = new(2, 3, 3) });

    /// <summary>
    /// The trunk follows the head with about a fifth of its angle, -8 to -38 on one side and 8 to
    /// 36 on the other. The first two poses are nearly alike, so the look lingers there before it
    /// swings across.
    /// </summary>
    public static readonly AnimationClip Look = new AnimationClip("Look round", 5)
        .Pose(new() { Look = -38, Twist = -8, LeftArm = new(8, 10, 16), RightArm = new(4, 10, 10), LeftLeg = new(0, 4), RightLeg = new(0, 4) })
        .Pose(new() { Look = -30, Twist = -6, LeftArm = new(8, 10, 16), RightArm = new(4, 10, 10), LeftLeg = new(0, 4), RightLeg = new(0, 4) })
        .Pose(new() { Look = 36, Twist = 8, LeftArm = new(4, 10, 10), RightArm = new(8, 10, 16), LeftLeg = new(0, 4), RightLeg = new(0, 4) })
        .Pose(new() { Look = 10, Nod = 6, LeftArm = new(4, 10, 10), RightArm = new(8, 10, 16), LeftLeg = new(0, 4), RightLeg = new(0, 4) });

    /// <summary>Two steps. The hips sink when the legs are apart, so that the feet stay on the ground.</summary>
    public static readonly AnimationClip Walk = new AnimationClip("Walk", .8f)
        .Pose(new() { Height = -.075f, Lean = 4, Twist = 8, Look = -6, LeftLeg = new(32, 1, 4), RightLeg = new(-30, 1, 14), LeftArm = new(-38, 8, 12), RightArm = new(38, 8, 30) })
        .Pose(new() { Height = .012f, Lean = 4, LeftLeg = new(1, 1, 3), RightLeg = new(16, 1, 55), LeftArm = new(0, 9, 16), RightArm = new(0, 9, 16) })
        .Pose(new() { Height = -.075f, Lean = 4, Twist = -8, Look = 6, LeftLeg = new(-30, 1, 14), RightLeg = new(32, 1, 4), LeftArm = new(38, 8, 30), RightArm = new(-38, 8, 12) })
        .Pose(new() { Height = .012f, Lean = 4, LeftLeg = new(16, 1, 55), RightLeg = new(1, 1, 3), LeftArm = new(0, 9, 16), RightArm = new(0, 9, 16) });

    /// <summary>How far a figure of ordinary size gets in one <see cref="Walk"/>.</summary>
    public const float WalkStride = 2.25f;

    /// <summary>
    /// The legs keep their angles in both poses; the way down comes from Height, Lean and the
    /// elbows, which bend from 2 to 92. With two poses the loop itself brings him up again.
    /// </summary>
    public static readonly AnimationClip PushUp = new AnimationClip("Push-up", 1.3f)
        .Pose(new() { Height = -.34f, Lean = 72, Nod = -28, LeftArm = new(72, 8, 2), RightArm = new(72, 8, 2), LeftLeg = new(-2, 3), RightLeg = new(-2, 3) })
        .Pose(new() { Height = -.56f, Lean = 84, Nod = -24, LeftArm = new(2, 42, 92), RightArm = new(2, 42, 92), LeftLeg = new(-2, 3), RightLeg = new(-2, 3) });

    /// <summary>
    /// One clip holds two jumps, legs out and legs in again. Poses two and four are the flights
    /// with the same Height of .26; one and three are the landings with bent knees.
    /// </summary>
    public static readonly AnimationClip StarJump = new AnimationClip("Star jump", .9f)
        .Pose(new() { Height = -.05f, LeftArm = new(0, 6, 4), RightArm = new(0, 6, 4), LeftLeg = new(8, 0, 16), RightLeg = new(8, 0, 16) })
        .Pose(new() { Height = .26f, LeftArm = new(0, 100, 6), RightArm = new(0, 100, 6), LeftLeg = new(0, 24), RightLeg = new(0, 24) })
        .Pose(new() { Height = -.06f, LeftArm = new(0, 158, 6), RightArm = new(0, 158, 6), LeftLeg = new(6, 28, 12), RightLeg = new(6, 28, 12) })
        .Pose(new() { Height = .26f, LeftArm = new(0, 100, 6), RightArm = new(0, 100, 6), LeftLeg = new(0, 14), RightLeg = new(0, 14) });

    /// <summary>A shot in every loop.</summary>
    public static readonly AnimationClip Shoot = new AnimationClip("Shoot", .7f)
        .Pose(Aiming(0))
        .Pose(Aiming(4))
        .Pose(Aiming(1.5f))
        .Pose(Aiming(0))
        .Call(.08f, "OnFire");

    /// <summary>
    /// One number drives the whole kick, so the poses of a shot can't drift apart. A recoil of 4
    /// gives Lean -2.4, Twist -26, a left arm at 88 and a right arm at 70, bent by 38. The legs
    /// don't depend on it, so the feet stay put. The clip begins and ends with 0, which keeps its
    /// seam still.
    /// </summary>
    private static FigurePose Aiming(float recoil) => new()
    {
        Height = -.02f, Lean = -recoil * .6f, Twist = -22 - recoil, Look = 20, Nod = 4,
        LeftArm = new(84 + recoil, -14, 8), RightArm = new(62 + recoil * 2, 4, 26 + recoil * 3),
        LeftLeg = new(14, 4, 8), RightLeg = new(-14, 6, 4),
    };

    /// <summary>
    /// First and last pose are the same, so the arm is down again before the clip ends. It must not
    /// loop: the animator leaves this state at the clip's end, not by a trigger.
    /// </summary>
    public static readonly AnimationClip Salute = new AnimationClip("Salute", 1.8f, loops: false)
        .Pose(new() { LeftArm = new(0, 4, 2), RightArm = new(4, 10, 10), LeftLeg = new(0, 1), RightLeg = new(0, 1) })
        .Pose(Saluting(0))
        .Pose(Saluting(-3))
        .Pose(Saluting(0))
        .Pose(new() { LeftArm = new(0, 4, 2), RightArm = new(4, 10, 10), LeftLeg = new(0, 1), RightLeg = new(0, 1) });

    /// <summary>
    /// Nothing but the nod varies, so the hand stays at the head while the clip moves between these
    /// poses.
    /// </summary>
    private static FigurePose Saluting(float nod) => new() { Height = .01f, Nod = nod, LeftArm = new(0, 4, 2), RightArm = new(58, 74, 128), LeftLeg = new(0, 1), RightLeg = new(0, 1) };

    /// <summary>On the spot, knees high.</summary>
    public static readonly AnimationClip March = new AnimationClip("March", 1)
        .Pose(new() { LeftLeg = new(62, 0, 70), RightLeg = new(0, 0, 2), LeftArm = new(-48, 4, 4), RightArm = new(62, 4, 6) })
        .Pose(new() { Height = -.01f, LeftLeg = new(6, 0, 8), RightLeg = new(6, 0, 8), LeftArm = new(4, 5, 4), RightArm = new(4, 5, 4) })
        .Pose(new() { LeftLeg = new(0, 0, 2), RightLeg = new(62, 0, 70), LeftArm = new(62, 4, 6), RightArm = new(-48, 4, 4) })
        .Pose(new() { Height = -.01f, LeftLeg = new(6, 0, 8), RightLeg = new(6, 0, 8), LeftArm = new(4, 5, 4), RightArm = new(4, 5, 4) });

    /// <summary>
    /// The upper arm stays high, between 140 and 155, and the forearm does the waving, from 18 to
    /// 56.
    /// </summary>
    public static readonly AnimationClip Wave = new AnimationClip("Wave", .8f)
        .Pose(new() { Nod = -6, LeftArm = new(4, 8, 10), RightArm = new(20, 140, 18), LeftLeg = new(0, 3), RightLeg = new(0, 3) })
        .Pose(new() { Height = .02f, Nod = -6, LeftArm = new(4, 8, 10), RightArm = new(20, 155, 56), LeftLeg = new(0, 3), RightLeg = new(0, 3) });

    /// <summary>Swings back, throws, and waits for the bang with bent knees.</summary>
    public static readonly AnimationClip Throw = new AnimationClip("Throw", 3.6f)
        .Pose(new() { LeftArm = new(10, 10, 12), RightArm = new(4, 10, 20), LeftLeg = new(6, 3, 4), RightLeg = new(-6, 3, 4) })
        .Pose(new() { Height = -.06f, Lean = -10, Twist = 34, Look = -24, LeftArm = new(78, 20, 4), RightArm = new(-30, 96, 60), LeftLeg = new(26, 3, 12), RightLeg = new(-16, 4, 20) })
        .Pose(new() { Height = -.06f, Lean = 18, Twist = -30, Look = 20, Nod = -10, LeftArm = new(-24, 16, 12), RightArm = new(118, 6, 4), LeftLeg = new(26, 3, 18), RightLeg = new(-30, 3, 8) })
        .Pose(new() { Height = -.2f, Lean = 14, Bend = 16, Nod = 8, LeftArm = new(70, 30, 110), RightArm = new(70, 30, 110), LeftLeg = new(44, 5, 62), RightLeg = new(20, 5, 60) })
        .Pose(new() { Height = -.2f, Lean = 14, Bend = 18, Nod = 12, LeftArm = new(74, 30, 112), RightArm = new(74, 30, 112), LeftLeg = new(44, 5, 62), RightLeg = new(20, 5, 60) })
        .Pose(new() { LeftArm = new(10, 10, 12), RightArm = new(4, 10, 20), LeftLeg = new(6, 3, 4), RightLeg = new(-6, 3, 4) })
        .Call(1f, "OnThrow");

    /// <summary>
    /// Has to stay below the clips. Static fields are filled from top to bottom, and Build reads
    /// the clips at once; one declared further down would still be null.
    /// </summary>
    public static readonly AnimatorController Soldier = Build();

    private static AnimatorController Build()
    {
        // The loop below uses a clip's name as state and as trigger, so a name here must match its
        // clip letter for letter. A new exercise needs an entry here and one in the loop.
        var soldier = new AnimatorController("Yard soldier").Float("Pose").Bool("Walk").Trigger("Idle", "Push-up", "Star jump", "Shoot", "March", "Salute", "Throw", "Wave");
        // Looking round is no state of its own: both clips share this one, and the number Pose
        // mixes them.
        var stand = soldier.State("Stand", Stand, Look).BlendBy("Pose");
        // One loop of .8 seconds covers 2.25, about 2.8 a second at the clip's own pace. Whoever
        // changes the swing of the legs has to measure the stride again, or the feet slide.
        var walk = soldier.State("Walk", Walk).Stride(WalkStride);
        // Walk is a switch, not a trigger: this way and the one back test the same value, so the
        // soldier walks as long as it is set.
        stand.To(walk, .12f).When("Walk");
        walk.To(stand, .18f).Unless("Walk");
        // Each exercise loops until the soldier is told to stop, or walks off.
        foreach (var exercise in new[] { PushUp, StarJump, Shoot, March, Throw, Wave })
        {
            var state = soldier.State(exercise.Name, exercise);
            // From any state, so one exercise can follow another without standing in between.
            soldier.FromAny(state, .3f).When(exercise.Name);
            state.To(stand, .3f).When("Idle");
            // Goes straight into the walk; by way of Stand he would first straighten up.
            state.To(walk, .25f).When("Walk");
        }
        // Kept out of the loop above because it ends by itself. It listens to neither Idle nor
        // Walk: if Walk is set meanwhile, he finishes the salute, passes through Stand and then
        // sets off.
        var salute = soldier.State("Salute", Salute);
        soldier.FromAny(salute, .15f).When("Salute");
        salute.To(stand, .2f).AtEnd();
        return soldier;
    }
}
