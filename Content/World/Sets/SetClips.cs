/*
 * Holds body poses for moves on the set pieces, as clips that the courses play. Leap, PickUp and
 * PushHome run once, while the others are gaits or states that can go on for as long as a course
 * needs. PickUp ends with the arms as Carry holds them and PushHome starts with the same arms, so
 * the three can follow one another without a jump of the load; a change to those arms belongs in
 * all three. The two strides belong to the gaits beside them and serve Course.Stride, which works
 * out the pace from them.
 */
using Engine;

namespace Content;

/// <summary>Movements that only make sense on a set piece.</summary>
public static class SetClips
{
    /// <summary>Knees up and over.</summary>
    public static readonly AnimationClip Leap = new AnimationClip("Leap", 1, loops: false)
        .Pose(new() { Height = -.16f, Lean = 14, LeftArm = new(-30, 14, 20), RightArm = new(-30, 14, 20), LeftLeg = new(50, 4, 72), RightLeg = new(44, 4, 72) })
        .Pose(new() { Height = .04f, Lean = 6, Nod = -6, LeftArm = new(60, 50, 40), RightArm = new(60, 50, 40), LeftLeg = new(70, 6, 80), RightLeg = new(10, 6, 50) })
        .Pose(new() { Height = -.12f, Lean = 10, LeftArm = new(30, 40, 30), RightArm = new(30, 40, 30), LeftLeg = new(44, 5, 60), RightLeg = new(36, 5, 60) });

    /// <summary>Small steps, arms out: the bridge sways.</summary>
    public static readonly AnimationClip Balance = new AnimationClip("Balance", 1.05f)
        .Pose(new() { Height = -.05f, Twist = 5, Nod = 8, LeftArm = new(8, 92, 8), RightArm = new(8, 64, 14), LeftLeg = new(26, 2, 4), RightLeg = new(-24, 2, 10) })
        .Pose(new() { Nod = 10, LeftArm = new(8, 78, 8), RightArm = new(8, 80, 8), LeftLeg = new(0, 2, 3), RightLeg = new(16, 2, 40) })
        .Pose(new() { Height = -.05f, Twist = -5, Nod = 8, LeftArm = new(8, 64, 14), RightArm = new(8, 92, 8), LeftLeg = new(-24, 2, 10), RightLeg = new(26, 2, 4) })
        .Pose(new() { Nod = 10, LeftArm = new(8, 80, 8), RightArm = new(8, 78, 8), LeftLeg = new(16, 2, 40), RightLeg = new(0, 2, 3) });

    /// <summary>
    /// The way covered by one round of Balance, which is two steps, as its last two poses mirror
    /// the first two. Course.Stride plays the clip at speed * length / stride: on the bridge 1.8 *
    /// 1.05 / 1.9, or about .99. The 11.4 from the first plank to the last thus take about six
    /// rounds, three on either side of the wobble. If the leg angles change, this number must
    /// change too, or the feet slide.
    /// </summary>
    public const float BalanceStride = 1.9f;

    /// <summary>Nearly over the edge.</summary>
    public static readonly AnimationClip Wobble = new AnimationClip("Wobble", .9f)
        .Pose(new() { Height = -.1f, Lean = 9, Twist = 8, Nod = 6, LeftArm = new(40, 120, 10), RightArm = new(-30, 60, 10), LeftLeg = new(16, 4, 26), RightLeg = new(6, 4, 26) })
        .Pose(new() { Height = -.08f, Lean = -6, Twist = -8, Nod = -6, LeftArm = new(-30, 60, 10), RightArm = new(40, 120, 10), LeftLeg = new(10, 4, 26), RightLeg = new(18, 4, 26) });

    /// <summary>Head first through a window. The hips lie at the object's height.</summary>
    public static readonly AnimationClip DiveIn = new AnimationClip("Dive in", .6f)
        .Pose(new() { Height = -.74f, Lean = 82, Nod = -40, LeftArm = new(168, -4, 10), RightArm = new(168, -4, 10), LeftLeg = new(-4, 3, 10), RightLeg = new(4, 3, 20) })
        .Pose(new() { Height = -.74f, Lean = 86, Nod = -40, LeftArm = new(172, -4, 6), RightArm = new(172, -4, 6), LeftLeg = new(6, 3, 20), RightLeg = new(-6, 3, 10) });

    /// <summary>Hangs on a rope that pulls upwards.</summary>
    public static readonly AnimationClip Hoisted = new AnimationClip("Hoisted", 1.4f)
        .Pose(new() { Lean = 3, Nod = -16, Twist = -4, LeftArm = new(172, -6, 6), RightArm = new(146, -12, 34), LeftLeg = new(10, 1, 14), RightLeg = new(-6, 1, 24) })
        .Pose(new() { Lean = -2, Nod = -10, Twist = 6, LeftArm = new(172, -6, 8), RightArm = new(142, -12, 40), LeftLeg = new(-4, 1, 20), RightLeg = new(8, 1, 16) });

    /// <summary>Bends down for something heavy and comes up with it.</summary>
    public static readonly AnimationClip PickUp = new AnimationClip("Pick up", 1.4f, loops: false)
        .Pose(FigurePose.Standing)
        .Pose(new() { Height = -.24f, Lean = 22, Bend = 34, Nod = 4, LeftArm = new(52, -6, 10), RightArm = new(52, -6, 10), LeftLeg = new(66, 9, 84), RightLeg = new(50, 9, 84) })
        .Pose(new() { Height = -.02f, Lean = -4, Nod = 6, LeftArm = new(62, -10, 58), RightArm = new(62, -10, 58), LeftLeg = new(6, 6, 6), RightLeg = new(-2, 6, 6) });

    /// <summary>Walks leaning back from what it carries.</summary>
    public static readonly AnimationClip Carry = new AnimationClip("Carry", 1)
        .Pose(new() { Height = -.05f, Lean = -6, Nod = 4, LeftArm = new(62, -10, 58), RightArm = new(62, -10, 58), LeftLeg = new(26, 4, 8), RightLeg = new(-22, 4, 14) })
        .Pose(new() { Lean = -6, Nod = 4, LeftArm = new(64, -10, 58), RightArm = new(64, -10, 58), LeftLeg = new(2, 4, 4), RightLeg = new(18, 4, 52) })
        .Pose(new() { Height = -.05f, Lean = -6, Nod = 4, LeftArm = new(62, -10, 58), RightArm = new(62, -10, 58), LeftLeg = new(-22, 4, 14), RightLeg = new(26, 4, 8) })
        .Pose(new() { Lean = -6, Nod = 4, LeftArm = new(64, -10, 58), RightArm = new(64, -10, 58), LeftLeg = new(18, 4, 52), RightLeg = new(2, 4, 4) });

    /// <summary>
    /// The way of one round of Carry, again two mirrored steps. The cannon's crew carries the ball
    /// at a speed of 1.7, so the pace is 1.7 * 1 / 1.7 = 1 and the clip runs just as it is written.
    /// The way to the barrel is about 1.17 long, which is some .69 of a round, so the walk breaks
    /// off in mid-step and PushHome takes over from there. A larger stride slows the legs at the
    /// same speed, a smaller one hurries them.
    /// </summary>
    public const float CarryStride = 1.7f;

    /// <summary>Lifts it in and pushes it home.</summary>
    public static readonly AnimationClip PushHome = new AnimationClip("Push home", 2, loops: false)
        .Pose(new() { Lean = -6, Nod = 4, LeftArm = new(62, -10, 58), RightArm = new(62, -10, 58), LeftLeg = new(6, 6, 6), RightLeg = new(-2, 6, 6) })
        .Pose(new() { Height = .02f, Lean = -4, Nod = -6, LeftArm = new(104, -8, 40), RightArm = new(104, -8, 40), LeftLeg = new(10, 6, 4), RightLeg = new(-10, 6, 4) })
        .Pose(new() { Height = -.03f, Lean = 16, Bend = 6, Nod = -12, LeftArm = new(96, -8, 2), RightArm = new(96, -8, 2), LeftLeg = new(26, 5, 14), RightLeg = new(-30, 5, 4) })
        .Pose(FigurePose.Standing);
}
