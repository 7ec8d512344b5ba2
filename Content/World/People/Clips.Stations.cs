/*
 * Adds the clips for work and exercise on the lots to the Clips class. Gaits such as Climb, Crawl,
 * Wade and Run are written as one half and its mirror image, so a change to one side belongs in
 * the opposite pose as well. Jump, Land and Board don't loop. Hammer and Saw also call out by name
 * at a point in the clip. All is a list written by hand and put together on each read, so a new
 * clip shows up there once it is added. IsInTheAir compares with the clips held here, not with
 * their names.
 */
using Engine;

namespace Content;

/// <summary>What people do on the sixteen lots. Ropes, walls and water come from the set piece, which also carries the actor along.</summary>
public static partial class Clips
{
    /// <summary>Up a wall or a ladder, hand over hand.</summary>
    public static readonly AnimationClip Climb = new AnimationClip("Climb", .9f)
        .Pose(new() { Height = .02f, Twist = -6, Nod = -16, LeftArm = new(165, 6, 8), RightArm = new(110, 8, 60), LeftLeg = new(14, 6, 15), RightLeg = new(74, 10, 90) })
        .Pose(new() { Height = .02f, Twist = 6, Nod = -16, LeftArm = new(110, 8, 60), RightArm = new(165, 6, 8), LeftLeg = new(74, 10, 90), RightLeg = new(14, 6, 15) });

    /// <summary>On hands and knees, below a net.</summary>
    public static readonly AnimationClip Crawl = new AnimationClip("Crawl", .9f)
        .Pose(new() { Height = -.31f, Lean = 82, Nod = -52, Twist = 6, LeftArm = new(112, 8, 14), RightArm = new(66, 8, 40), LeftLeg = new(58, 6, 70), RightLeg = new(98, 6, 92) })
        .Pose(new() { Height = -.28f, Lean = 82, Nod = -52, LeftArm = new(90, 8, 30), RightArm = new(92, 14, 52), LeftLeg = new(80, 6, 88), RightLeg = new(80, 6, 82) })
        .Pose(new() { Height = -.31f, Lean = 82, Nod = -52, Twist = -6, LeftArm = new(66, 8, 40), RightArm = new(112, 8, 14), LeftLeg = new(98, 6, 92), RightLeg = new(58, 6, 70) })
        .Pose(new() { Height = -.28f, Lean = 82, Nod = -52, LeftArm = new(92, 14, 52), RightArm = new(90, 8, 30), LeftLeg = new(80, 6, 82), RightLeg = new(80, 6, 88) });

    /// <summary>From bar to bar, hanging by the hands.</summary>
    public static readonly AnimationClip Swing = new AnimationClip("Swing", 1.1f)
        .Pose(new() { Lean = -10, Twist = -22, Nod = -14, LeftArm = new(172, 4, 2), RightArm = new(196, 4, 2), LeftLeg = new(26, 4, 30), RightLeg = new(10, 4, 44) })
        .Pose(new() { Height = .05f, Lean = 8, Nod = -14, LeftArm = new(178, 4, 4), RightArm = new(130, 10, 70), LeftLeg = new(-8, 4, 24), RightLeg = new(-14, 4, 36) })
        .Pose(new() { Lean = -10, Twist = 22, Nod = -14, LeftArm = new(196, 4, 2), RightArm = new(172, 4, 2), LeftLeg = new(10, 4, 44), RightLeg = new(26, 4, 30) })
        .Pose(new() { Height = .05f, Lean = 8, Nod = -14, LeftArm = new(130, 10, 70), RightArm = new(178, 4, 4), LeftLeg = new(-14, 4, 36), RightLeg = new(-8, 4, 24) });

    /// <summary>Hips deep in water, arms held clear of it.</summary>
    public static readonly AnimationClip Wade = new AnimationClip("Wade", 1.1f)
        .Pose(new() { Height = -.05f, Lean = 8, Twist = 12, Look = -10, LeftArm = new(30, 78, 30), RightArm = new(58, 62, 40), LeftLeg = new(34, 3, 20), RightLeg = new(-20, 3, 12) })
        .Pose(new() { Height = .01f, Lean = 8, LeftArm = new(40, 84, 34), RightArm = new(40, 84, 34), LeftLeg = new(4, 3, 6), RightLeg = new(34, 3, 60) })
        .Pose(new() { Height = -.05f, Lean = 8, Twist = -12, Look = 10, LeftArm = new(58, 62, 40), RightArm = new(30, 78, 30), LeftLeg = new(-20, 3, 12), RightLeg = new(34, 3, 20) })
        .Pose(new() { Height = .01f, Lean = 8, LeftArm = new(40, 84, 34), RightArm = new(40, 84, 34), LeftLeg = new(34, 3, 60), RightLeg = new(4, 3, 6) });

    /// <summary>Front crawl: one arm pulls below the body while the other comes forward over the water. The hips lie at the object's height.</summary>
    public static readonly AnimationClip Swim = new AnimationClip("Swim", 1.2f)
        .Pose(new() { Height = -.74f, Lean = 86, Twist = -20, Nod = -34, Look = 14, LeftArm = new(172, 6, 4), RightArm = new(8, 10, 10), LeftLeg = new(8, 3, 8), RightLeg = new(-12, 3, 14) })
        .Pose(new() { Height = -.74f, Lean = 86, Twist = -26, Nod = -34, Look = 30, LeftArm = new(100, 4, 24), RightArm = new(88, 104, 40), LeftLeg = new(-12, 3, 14), RightLeg = new(8, 3, 8) })
        .Pose(new() { Height = -.74f, Lean = 86, Twist = 20, Nod = -34, Look = -14, LeftArm = new(8, 10, 10), RightArm = new(172, 6, 4), LeftLeg = new(8, 3, 8), RightLeg = new(-12, 3, 14) })
        .Pose(new() { Height = -.74f, Lean = 86, Twist = 26, Nod = -34, Look = -10, LeftArm = new(88, 104, 40), RightArm = new(100, 4, 24), LeftLeg = new(-12, 3, 14), RightLeg = new(8, 3, 8) });

    /// <summary>Picks up a ball, lifts it to the muzzle and pushes it home.</summary>
    public static readonly AnimationClip LoadCannon = new AnimationClip("Load a cannon", 3)
        .Pose(new() { Height = -.24f, Lean = 22, Bend = 34, Nod = 4, LeftArm = new(52, -6, 10), RightArm = new(52, -6, 10), LeftLeg = new(66, 9, 84), RightLeg = new(50, 9, 84) })
        .Pose(new() { Height = -.02f, Lean = -4, Nod = 6, LeftArm = new(62, -10, 58), RightArm = new(62, -10, 58), LeftLeg = new(6, 6, 6), RightLeg = new(-2, 6, 6) })
        .Pose(new() { Height = .03f, Lean = -6, Nod = -14, LeftArm = new(136, -8, 26), RightArm = new(136, -8, 26), LeftLeg = new(10, 6, 4), RightLeg = new(-10, 6, 4) })
        .Pose(new() { Lean = 14, Bend = 6, Nod = -12, LeftArm = new(112, -8, 2), RightArm = new(112, -8, 2), LeftLeg = new(22, 5, 10), RightLeg = new(-30, 5, 4) })
        .Pose(new() { LeftArm = new(20, 10, 20), RightArm = new(20, 10, 20), LeftLeg = new(0, 4), RightLeg = new(0, 4) });

    /// <summary>Looks along the barrel and points the way.</summary>
    public static readonly AnimationClip Aim = new AnimationClip("Aim", 2)
        .Pose(new() { Height = -.1f, Lean = 10, Bend = 8, Look = 4, LeftArm = new(84, 4, 12), RightArm = new(92, 2, 4), LeftLeg = new(30, 5, 40), RightLeg = new(-6, 5, 34) })
        .Pose(new() { Height = -.12f, Lean = 10, Bend = 10, Look = -8, Twist = 6, LeftArm = new(80, 4, 16), RightArm = new(96, 0, 2), LeftLeg = new(32, 5, 44), RightLeg = new(-6, 5, 38) });

    /// <summary>Hands on the ears: it is about to get loud.</summary>
    public static readonly AnimationClip CoverEars = new AnimationClip("Cover the ears", 1.2f)
        .Pose(new() { Height = -.14f, Lean = 6, Bend = 12, Nod = 16, LeftArm = new(88, 66, 128), RightArm = new(88, 66, 128), LeftLeg = new(28, 5, 48), RightLeg = new(20, 5, 46) })
        .Pose(new() { Height = -.17f, Lean = 6, Bend = 15, Nod = 20, LeftArm = new(90, 64, 130), RightArm = new(90, 64, 130), LeftLeg = new(32, 5, 54), RightLeg = new(24, 5, 52) });

    /// <summary>
    /// One loop is two steps: the third pose mirrors the first and the fourth mirrors the second.
    /// Arms go against the legs, so the left arm is at -48 while the left leg is at 48. The body is
    /// low, -.04, when the legs are spread and high, .06, when they pass each other. RunStride
    /// belongs to this clip: 3 in a length of .56 is about 5.4 per unit of clip time, so something
    /// that carries the figure at another speed has to play the clip faster or slower by the same
    /// ratio, or the feet slide.
    /// </summary>
    public static readonly AnimationClip Run = new AnimationClip("Run", .56f)
        .Pose(new() { Height = -.04f, Lean = 14, Twist = 12, Look = -8, Nod = -8, LeftLeg = new(48, 1, 18), RightLeg = new(-34, 1, 38), LeftArm = new(-48, 10, 70), RightArm = new(56, 8, 88) })
        .Pose(new() { Height = .06f, Lean = 14, Nod = -8, LeftLeg = new(-2, 1, 12), RightLeg = new(30, 1, 96), LeftArm = new(4, 10, 80), RightArm = new(4, 10, 80) })
        .Pose(new() { Height = -.04f, Lean = 14, Twist = -12, Look = 8, Nod = -8, LeftLeg = new(-34, 1, 38), RightLeg = new(48, 1, 18), LeftArm = new(56, 8, 88), RightArm = new(-48, 10, 70) })
        .Pose(new() { Height = .06f, Lean = 14, Nod = -8, LeftLeg = new(30, 1, 96), RightLeg = new(-2, 1, 12), LeftArm = new(4, 10, 80), RightArm = new(4, 10, 80) });

    /// <summary>How far a figure of ordinary size gets in one <see cref="Run"/>.</summary>
    public const float RunStride = 3;

    /// <summary>Slides down a rope between hands and boots.</summary>
    public static readonly AnimationClip RopeDown = new AnimationClip("Rope down", 1)
        .Pose(new() { Lean = -4, Nod = 18, Twist = 6, LeftArm = new(150, -14, 20), RightArm = new(112, -16, 50), LeftLeg = new(40, -4, 46), RightLeg = new(30, -6, 56) })
        .Pose(new() { Lean = -4, Nod = 18, Twist = -6, LeftArm = new(112, -16, 50), RightArm = new(150, -14, 20), LeftLeg = new(30, -6, 56), RightLeg = new(40, -4, 46) });

    /// <summary>Off the tower, arms wide.</summary>
    public static readonly AnimationClip Jump = new AnimationClip("Jump", .9f, loops: false)
        .Pose(new() { Height = -.2f, Lean = 16, Bend = 10, LeftArm = new(-40, 14, 10), RightArm = new(-40, 14, 10), LeftLeg = new(56, 5, 80), RightLeg = new(50, 5, 80) })
        .Pose(new() { Height = .1f, Lean = 8, Nod = -10, LeftArm = new(110, 60, 10), RightArm = new(110, 60, 10), LeftLeg = new(6, 12, 10), RightLeg = new(-18, 12, 30) })
        .Pose(new() { Lean = 22, Nod = -24, LeftArm = new(80, 96, 20), RightArm = new(80, 96, 20), LeftLeg = new(-10, 18, 50), RightLeg = new(-14, 18, 40) });

    /// <summary>Under a parachute, hands on the lines.</summary>
    public static readonly AnimationClip Float = new AnimationClip("Float", 1.9f)
        .Pose(new() { Lean = 6, Nod = 14, LeftArm = new(150, 34, 30), RightArm = new(150, 34, 30), LeftLeg = new(16, 6, 30), RightLeg = new(-6, 6, 16) })
        .Pose(new() { Lean = -4, Nod = 10, Look = 12, LeftArm = new(156, 30, 22), RightArm = new(146, 36, 36), LeftLeg = new(-6, 6, 16), RightLeg = new(16, 6, 30) });

    /// <summary>
    /// Begins close to Float, with the arms still up and the legs a little forward, so the change
    /// from the parachute is small. The second pose takes the blow: Height drops by .28 while the
    /// knees bend to 98. Those two belong together, since a deeper drop without more bend would
    /// push the feet into the ground. The third pose has nearly recovered, and the last is the
    /// plain standing pose, from which another clip can take over. It doesn't loop, or the figure
    /// would throw its arms up again and land a second time.
    /// </summary>
    public static readonly AnimationClip Land = new AnimationClip("Land", .9f, loops: false)
        .Pose(new() { LeftArm = new(120, 40, 30), RightArm = new(120, 40, 30), LeftLeg = new(16, 6, 20), RightLeg = new(12, 6, 20) })
        .Pose(new() { Height = -.28f, Lean = 14, Bend = 20, LeftArm = new(40, 50, 20), RightArm = new(40, 50, 20), LeftLeg = new(70, 8, 98), RightLeg = new(60, 8, 98) })
        .Pose(new() { Height = -.06f, Lean = 4, Bend = 4, LeftArm = new(16, 16, 14), RightArm = new(16, 16, 14), LeftLeg = new(16, 5, 24), RightLeg = new(16, 5, 24) })
        .Pose(FigurePose.Standing);

    /// <summary>On a jetpack: hands on its levers, legs hanging a little behind.</summary>
    public static readonly AnimationClip Hover = new AnimationClip("Hover", 1.4f)
        .Pose(new() { Height = -.02f, Lean = 8, Nod = -4, LeftArm = new(16, 22, 74), RightArm = new(16, 22, 74), LeftLeg = new(-4, 5, 22), RightLeg = new(-12, 5, 34) })
        .Pose(new() { Height = .05f, Lean = 3, Twist = 6, Nod = 2, Look = -8, LeftArm = new(12, 26, 80), RightArm = new(20, 20, 70), LeftLeg = new(-12, 6, 34), RightLeg = new(-4, 6, 22) });

    /// <summary>Seated at a wheel. The seat is where the object's feet would be.</summary>
    public static readonly AnimationClip Drive = new AnimationClip("Drive", 1.7f)
        .Pose(new() { Height = -.6f, Lean = -6, Twist = 6, Look = -4, LeftArm = new(78, -4, 12), RightArm = new(60, -6, 34), LeftLeg = new(88, 6, 60), RightLeg = new(88, 6, 60) })
        .Pose(new() { Height = -.58f, Lean = -6, Twist = -6, Look = 8, LeftArm = new(60, -6, 34), RightArm = new(78, -4, 12), LeftLeg = new(88, 6, 60), RightLeg = new(88, 6, 60) });

    /// <summary>One big step up over a boat's side.</summary>
    public static readonly AnimationClip Board = new AnimationClip("Board", 1, loops: false)
        .Pose(FigurePose.Standing)
        .Pose(new() { Height = -.02f, Lean = 10, LeftArm = new(60, 20, 30), RightArm = new(-20, 20, 20), LeftLeg = new(-6, 3, 6), RightLeg = new(84, 4, 96) })
        .Pose(new() { Height = .16f, Lean = 18, LeftArm = new(20, 34, 20), RightArm = new(50, 34, 20), LeftLeg = new(-30, 3, 50), RightLeg = new(38, 4, 44) })
        .Pose(FigurePose.Standing);

    /// <summary>
    /// Dips to -.1 with bent knees, then leaps to .22 with both arms thrown up, .32 from lowest to
    /// highest, again and again as it loops. The leap is part of the pose: the object itself stays
    /// on the ground, which is why this clip isn't among those in IsInTheAir, where a rope, a seat
    /// or water carries the person. In the leap the legs differ a little, -4 against 6, so that it
    /// looks less stiff than the dip, where both sides are equal.
    /// </summary>
    public static readonly AnimationClip Cheer = new AnimationClip("Cheer", .7f)
        .Pose(new() { Height = -.1f, Nod = -8, LeftArm = new(60, 50, 80), RightArm = new(60, 50, 80), LeftLeg = new(24, 5, 40), RightLeg = new(24, 5, 40) })
        .Pose(new() { Height = .22f, Nod = -18, LeftArm = new(30, 158, 6), RightArm = new(30, 158, 6), LeftLeg = new(-4, 10, 20), RightLeg = new(6, 10, 10) });

    // Builders and those who tell others the way.

    /// <summary>Two blows a loop; "OnHammer" comes as the hammer lands.</summary>
    public static readonly AnimationClip Hammer = new AnimationClip("Hammer", .8f)
        .Pose(new() { Height = -.1f, Lean = 6, Twist = 12, Nod = 14, LeftArm = new(40, 6, 30), RightArm = new(140, 16, 70), LeftLeg = new(26, 6, 36), RightLeg = new(0, 6, 32) })
        .Pose(new() { Height = -.14f, Lean = 18, Bend = 10, Twist = -10, Nod = 10, LeftArm = new(46, 6, 30), RightArm = new(52, 4, 8), LeftLeg = new(34, 6, 44), RightLeg = new(4, 6, 42) })
        .Call(.4f, "OnHammer");

    /// <summary>
    /// The right arm does the sawing, from 4 with a bent elbow to 62 and nearly straight, and Twist
    /// swings from 16 to -18 to bring the shoulder along. The left arm moves by 2 degrees, as if it
    /// held the work down. Lean grows by four, from 24 to 28, and both legs grow by the same four,
    /// which keeps the feet in place; change the lean and the legs need the same. The call comes
    /// during the stroke forwards. "OnSaw" is a plain string, so the compiler won't notice if it
    /// and its listener stop matching.
    /// </summary>
    public static readonly AnimationClip Saw = new AnimationClip("Saw", .7f)
        .Pose(new() { Height = -.1f, Lean = 24, Bend = 14, Twist = 16, Nod = 4, LeftArm = new(52, 8, 20), RightArm = new(4, 10, 78), LeftLeg = new(42, 5, 36), RightLeg = new(10, 5, 36) })
        .Pose(new() { Height = -.12f, Lean = 28, Bend = 16, Twist = -18, Nod = 4, LeftArm = new(50, 8, 20), RightArm = new(62, 4, 12), LeftLeg = new(46, 5, 36), RightLeg = new(14, 5, 36) })
        .Call(.3f, "OnSaw");

    /// <summary>Waves a boat or a helicopter in with both arms.</summary>
    public static readonly AnimationClip Guide = new AnimationClip("Guide", 1.2f)
        .Pose(new() { Nod = -10, LeftArm = new(10, 92, 4), RightArm = new(10, 92, 4), LeftLeg = new(0, 6), RightLeg = new(0, 6) })
        .Pose(new() { Height = .01f, Nod = -12, LeftArm = new(10, 158, 12), RightArm = new(10, 158, 12), LeftLeg = new(0, 6), RightLeg = new(0, 6) });

    /// <summary>Explains something, pointing here and there.</summary>
    public static readonly AnimationClip Talk = new AnimationClip("Talk", 3.2f)
        .Pose(new() { Look = -14, LeftArm = new(-8, 48, 74), RightArm = new(46, 14, 70), LeftLeg = new(0, 5), RightLeg = new(0, 5) })
        .Pose(new() { Look = 10, Nod = 6, Twist = 8, LeftArm = new(-8, 48, 74), RightArm = new(80, 20, 20), LeftLeg = new(0, 5), RightLeg = new(0, 5) })
        .Pose(new() { Look = 22, Nod = -4, Twist = -6, LeftArm = new(-8, 48, 74), RightArm = new(60, 30, 70), LeftLeg = new(0, 5), RightLeg = new(0, 5) })
        .Pose(new() { Nod = 10, LeftArm = new(-8, 48, 74), RightArm = new(70, 4, 92), LeftLeg = new(0, 5), RightLeg = new(0, 5) });

    /// <summary>Every clip of a person, for whoever wants to see them all.</summary>
    public static IReadOnlyList<AnimationClip> All =>
    [
        Stand, Look, HandsBehind, HandsOnHips, Stretch, CheckWatch, Walk, Run, March, MarchOn, Creep, Cower, Trudge, Pant, Salute,
        PushUp, StarJump, SitUp, Throw, Wave, Cheer, WeaponUp, HoldAim, Fire, WeaponDown, Ready, Patrol, Shoot, Guard, Punch,
        Kick, Duck, Climb, Crawl, Swing, Wade, Swim, LoadCannon, Aim, CoverEars, RopeDown, Jump,
        Float, Land, Hover, Drive, Board, Hammer, Saw, Guide, Talk,
    ];

    /// <summary>Made for people whom a rope, a seat or water carries.</summary>
    public static bool IsInTheAir(AnimationClip clip) => clip == Swing || clip == Swim || clip == RopeDown || clip == Float || clip == Hover || clip == Drive;
}
