/*
 * Adds idle clips for the heroes to the Clips class. Each is a static field, built once from a
 * name, a length and a chain of poses. What a pose leaves out keeps its default, so a pose has to
 * repeat whatever should hold through the clip, such as the spread of the legs. The clips run in a
 * loop, so the last pose must lead back into the first without a jerk.
 */
using Engine;

namespace Content;

/// <summary>How the heroes stand about.</summary>
public static partial class Clips
{
    /// <summary>The right hand shows something to everybody.</summary>
    public static readonly AnimationClip HoldHigh = new AnimationClip("Hold high", 1.8f)
        .Pose(new() { Nod = -8, LeftArm = new(-8, 48, 74), RightArm = new(166, 12, 6), LeftLeg = new(0, 6), RightLeg = new(0, 6) })
        .Pose(new() { Height = .03f, Nod = -10, Look = 12, Twist = 5, LeftArm = new(-8, 50, 78), RightArm = new(172, 20, 2), LeftLeg = new(0, 6), RightLeg = new(0, 6) });

    /// <summary>The left hand steadies a load on the shoulder.</summary>
    public static readonly AnimationClip ShoulderLoad = new AnimationClip("Shoulder load", 3)
        .Pose(new() { Twist = -8, Look = 6, LeftArm = new(100, 40, 70), RightArm = new(6, 10, 14), LeftLeg = new(0, 4), RightLeg = new(0, 4) })
        .Pose(new() { Height = -.015f, Twist = 14, Look = -8, LeftArm = new(104, 40, 66), RightArm = new(10, 12, 24), LeftLeg = new(0, 4), RightLeg = new(0, 4) });

    /// <summary>
    /// Gathers itself in the first pose, then sinks with bent knees and throws the head back. Look
    /// goes from 12 to -14 between the two low poses, so the roar sweeps across whoever is
    /// watching.
    /// </summary>
    public static readonly AnimationClip Roar = new AnimationClip("Roar", 2.4f)
        .Pose(new() { Nod = 6, LeftArm = new(50, 24, 70), RightArm = new(50, 24, 70), LeftLeg = new(6, 8, 10), RightLeg = new(-6, 8, 8) })
        .Pose(new() { Height = -.08f, Lean = 10, Nod = -16, Look = 12, LeftArm = new(96, 40, 60), RightArm = new(96, 40, 60), LeftLeg = new(26, 10, 36), RightLeg = new(6, 10, 34) })
        .Pose(new() { Height = -.06f, Lean = 8, Nod = -18, Look = -14, LeftArm = new(100, 44, 50), RightArm = new(90, 36, 70), LeftLeg = new(22, 10, 30), RightLeg = new(4, 10, 28) });

    /// <summary>
    /// The two middle poses are nearly alike, which holds the yawn with the left arm up. The outer
    /// two are both slumped, so the loop closes with a small move.
    /// </summary>
    public static readonly AnimationClip Yawn = new AnimationClip("Yawn", 4.4f)
        .Pose(new() { Height = -.02f, Bend = 8, Nod = 18, LeftArm = new(6, 8, 12), RightArm = new(6, 10, 10), LeftLeg = new(0, 3), RightLeg = new(0, 3) })
        .Pose(new() { Nod = -16, Lean = -4, LeftArm = new(108, 20, 112), RightArm = new(6, 14, 10), LeftLeg = new(0, 3), RightLeg = new(0, 3) })
        .Pose(new() { Nod = -20, Lean = -6, LeftArm = new(114, 22, 108), RightArm = new(6, 18, 10), LeftLeg = new(0, 3), RightLeg = new(0, 3) })
        .Pose(new() { Height = -.03f, Bend = 12, Nod = 24, Look = 10, LeftArm = new(6, 8, 12), RightArm = new(6, 10, 10), LeftLeg = new(0, 3), RightLeg = new(0, 3) });

    /// <summary>
    /// The second pose swaps the left and right limbs of the first and turns Twist round; change
    /// one and the other must follow. Height alone isn't mirrored: the figure rises by .21 and
    /// sinks again once a loop.
    /// </summary>
    public static readonly AnimationClip Haunt = new AnimationClip("Haunt", 2.6f)
        .Pose(new() { Height = -.05f, Twist = -14, LeftArm = new(76, 34, 10), RightArm = new(96, 34, 6), LeftLeg = new(6, 3, 14), RightLeg = new(-6, 3, 20) })
        .Pose(new() { Height = .16f, Twist = 14, LeftArm = new(96, 34, 6), RightArm = new(76, 34, 10), LeftLeg = new(-6, 3, 20), RightLeg = new(6, 3, 14) });

    /// <summary>
    /// Reads as trembling because the loop is very short and the poses lie close together: 5
    /// degrees of twist and 2 in the arms. The legs are the same in both, so the feet stay still.
    /// </summary>
    public static readonly AnimationClip Shiver = new AnimationClip("Shiver", .5f)
        .Pose(new() { Height = -.04f, Bend = 5, Twist = -2.5f, Nod = 4, LeftArm = new(56, -16, 96), RightArm = new(56, -16, 96), LeftLeg = new(8, 0, 16), RightLeg = new(8, 0, 16) })
        .Pose(new() { Height = -.035f, Bend = 5, Twist = 2.5f, Nod = 4, LeftArm = new(58, -16, 98), RightArm = new(54, -16, 94), LeftLeg = new(8, 0, 16), RightLeg = new(8, 0, 16) });

    /// <summary>
    /// Lean goes from 3 to -1 and the right arm from 26 to 22, the same four degrees, so the hand
    /// on the stick hardly moves while the head looks from side to side.
    /// </summary>
    public static readonly AnimationClip LeanOnStick = new AnimationClip("Lean on a stick", 3.4f)
        .Pose(new() { Lean = 3, Nod = -4, Look = -14, LeftArm = new(-8, 48, 74), RightArm = new(26, 12, 2), LeftLeg = new(-3, 3), RightLeg = new(-3, 5) })
        .Pose(new() { Height = .02f, Lean = -1, Nod = -8, Look = 16, LeftArm = new(-8, 50, 78), RightArm = new(22, 14, 2), LeftLeg = new(1, 3), RightLeg = new(1, 5) });

    /// <summary>
    /// Up from a squat, with both sides equal so that the bar stays level. The last two poses
    /// differ by 3 degrees in the arms, which holds the weight overhead before it comes down again.
    /// </summary>
    public static readonly AnimationClip LiftWeights = new AnimationClip("Lift weights", 2.4f)
        .Pose(new() { Height = -.14f, Nod = 4, LeftArm = new(46, 0, 128), RightArm = new(46, 0, 128), LeftLeg = new(30, 8, 50), RightLeg = new(30, 8, 50) })
        .Pose(new() { Height = .01f, Nod = -14, LeftArm = new(174, 0, 4), RightArm = new(174, 0, 4), LeftLeg = new(0, 9), RightLeg = new(0, 9) })
        .Pose(new() { Height = .01f, Nod = -10, LeftArm = new(177, 0, 2), RightArm = new(177, 0, 2), LeftLeg = new(0, 9), RightLeg = new(0, 9) });

    /// <summary>
    /// The right arm stays within 2 degrees, since it has the pole. The left leaves the same
    /// resting pose that HoldHigh and LeanOnStick use, goes up, and comes back with the loop.
    /// </summary>
    public static readonly AnimationClip HoldPole = new AnimationClip("Hold a pole", 3.6f)
        .Pose(new() { Look = -24, LeftArm = new(-8, 48, 74), RightArm = new(14, 22, 76), LeftLeg = new(0, 5), RightLeg = new(0, 5) })
        .Pose(new() { Look = 22, Nod = -6, Twist = 6, LeftArm = new(98, 44, 124), RightArm = new(14, 24, 76), LeftLeg = new(0, 5), RightLeg = new(0, 5) });
}
