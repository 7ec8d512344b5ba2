/*
 * Builds the clips that figures play for standing, walking, drilling, exercising, handling a
 * weapon and boxing. Each one is a static object made once, by chaining poses and, in some, calls
 * by name at a given second. Poses that several clips need come from Aiming, Saluting, lowered and
 * guard, so that one clip can end where another begins. Static fields are initialised in the order
 * in which they are written, so lowered and guard must stay above the clips that read them; the
 * constants and the helper methods may stand anywhere. The names given to Call are plain strings,
 * which the compiler does not check.
 */
using Engine;

namespace Content;

/// <summary>How people move. Poses are spread evenly over a clip's seconds and joined smoothly.</summary>
public static partial class Clips
{
    // Angles in degrees. An arm or leg is (forwards, outwards, bent); both sides mirror each other half a clip later.

    public static readonly AnimationClip Stand = new AnimationClip("Stand", 2.6f)
        .Pose(new() { LeftArm = new(4, 8, 10), RightArm = new(4, 8, 10), LeftLeg = new(0, 3), RightLeg = new(0, 3) })
        .Pose(new() { Height = -.012f, Bend = 2, Nod = 2, Look = 8, LeftArm = new(6, 10, 14), RightArm = new(6, 10, 14), LeftLeg = new(2, 3, 3), RightLeg = new(2, 3, 3) });

    /// <summary>
    /// Four poses share the five seconds, 1.25 for each. The first two are only 8 degrees of Look
    /// apart, so the gaze lingers on one side, and then it crosses 66 degrees in the same time.
    /// Twist follows at about a fifth of Look, which makes the shoulders go along a little. The
    /// legs are the same in all four, so the feet stay put.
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
    /// Up and down, .65 seconds each way. In the upper pose the arms reach 72 forwards against a
    /// Lean of 72, which cancel out, so the straight arms stand upright below the shoulders. In the
    /// lower one the elbows bend to 92 while the hips sink by .22. Height, Lean and arms belong
    /// together: change one alone and the hands leave the ground or go into it.
    /// </summary>
    public static readonly AnimationClip PushUp = new AnimationClip("Push-up", 1.3f)
        .Pose(new() { Height = -.34f, Lean = 72, Nod = -28, LeftArm = new(72, 8, 2), RightArm = new(72, 8, 2), LeftLeg = new(-2, 3), RightLeg = new(-2, 3) })
        .Pose(new() { Height = -.56f, Lean = 84, Nod = -24, LeftArm = new(2, 42, 92), RightArm = new(2, 42, 92), LeftLeg = new(-2, 3), RightLeg = new(-2, 3) });

    /// <summary>
    /// Crouched, in the air, landed with legs apart, in the air again. The two poses in the air
    /// differ only in the legs, 24 outwards on the way out and 14 on the way back, so the legs go
    /// 0, 24, 28, 14 and close again with the loop. The arms pass through 100 both times.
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

    /// <summary>Side on, the butt at the shoulder and the left hand below the barrel.</summary>
    private static FigurePose Aiming(float recoil) => new()
    {
        Height = -.02f, Lean = 4 - recoil * 1.2f, Twist = 50 + recoil, Look = -47, Nod = 3,
        LeftArm = new(91 + recoil, -7, 3 + recoil), RightArm = new(87 + recoil, -52, 8 + recoil),
        LeftLeg = new(16, 5, 8), RightLeg = new(-16, 7, 4),
    };

    /// <summary>
    /// Begins and ends in the same pose, at attention, because it does not loop. The three poses
    /// between them hold the hand up, and the small nod to -3 and back keeps the figure from
    /// looking frozen meanwhile.
    /// </summary>
    public static readonly AnimationClip Salute = new AnimationClip("Salute", 1.8f, loops: false)
        .Pose(new() { LeftArm = new(0, 4, 2), RightArm = new(4, 10, 10), LeftLeg = new(0, 1), RightLeg = new(0, 1) })
        .Pose(Saluting(0))
        .Pose(Saluting(-3))
        .Pose(Saluting(0))
        .Pose(new() { LeftArm = new(0, 4, 2), RightArm = new(4, 10, 10), LeftLeg = new(0, 1), RightLeg = new(0, 1) });

    /// <summary>
    /// Only the nod varies. Left arm and legs repeat the first and last pose of Salute exactly, so
    /// that nothing but the right arm, the head and a slight rise of the body moves; change them in
    /// both places.
    /// </summary>
    private static FigurePose Saluting(float nod) => new() { Height = .01f, Nod = nod, LeftArm = new(0, 4, 2), RightArm = new(94, 50, 126), LeftLeg = new(0, 1), RightLeg = new(0, 1) };

    /// <summary>On the spot, knees high.</summary>
    public static readonly AnimationClip March = new AnimationClip("March", 1)
        .Pose(new() { LeftLeg = new(62, 0, 70), RightLeg = new(0, 0, 2), LeftArm = new(-48, 4, 4), RightArm = new(62, 4, 6) })
        .Pose(new() { Height = -.01f, LeftLeg = new(6, 0, 8), RightLeg = new(6, 0, 8), LeftArm = new(4, 5, 4), RightArm = new(4, 5, 4) })
        .Pose(new() { LeftLeg = new(0, 0, 2), RightLeg = new(62, 0, 70), LeftArm = new(62, 4, 6), RightArm = new(-48, 4, 4) })
        .Pose(new() { Height = -.01f, LeftLeg = new(6, 0, 8), RightLeg = new(6, 0, 8), LeftArm = new(4, 5, 4), RightArm = new(4, 5, 4) });

    /// <summary>And off, in step: begins with the foot that <see cref="March"/> has in the air after two and a half loops.</summary>
    public static readonly AnimationClip MarchOn = new AnimationClip("March on", 1)
        .Pose(new() { Height = .005f, RightLeg = new(58, 0, 76), LeftLeg = new(1, 0, 2), RightArm = new(8, 4, 5), LeftArm = new(8, 4, 5) })
        .Pose(new() { Height = -.07f, RightLeg = new(31, 0, 3), LeftLeg = new(-29, 0, 12), RightArm = new(-48, 4, 4), LeftArm = new(62, 4, 6) })
        .Pose(new() { Height = .005f, LeftLeg = new(58, 0, 76), RightLeg = new(1, 0, 2), RightArm = new(8, 4, 5), LeftArm = new(8, 4, 5) })
        .Pose(new() { Height = -.07f, LeftLeg = new(31, 0, 3), RightLeg = new(-29, 0, 12), LeftArm = new(-48, 4, 4), RightArm = new(62, 4, 6) });

    /// <summary>Units a second at which no foot slides in <see cref="MarchOn"/>.</summary>
    public const float MarchSpeed = 2.4f;

    /// <summary>
    /// The elbow does most of the waving: it goes from 18 to 56 while the raised arm moves only 15
    /// degrees, in .4 seconds each way.
    /// </summary>
    public static readonly AnimationClip Wave = new AnimationClip("Wave", .8f)
        .Pose(new() { Nod = -6, LeftArm = new(4, 8, 10), RightArm = new(20, 140, 18), LeftLeg = new(0, 3), RightLeg = new(0, 3) })
        .Pose(new() { Height = .02f, Nod = -6, LeftArm = new(4, 8, 10), RightArm = new(20, 155, 56), LeftLeg = new(0, 3), RightLeg = new(0, 3) });

    /// <summary>Swings back, throws, and waits for the bang with bent knees.</summary>
    public static readonly AnimationClip Throw = new AnimationClip("Throw", 3.4f, loops: false)
        .Pose(new() { LeftArm = new(10, 10, 12), RightArm = new(4, 10, 20), LeftLeg = new(6, 3, 4), RightLeg = new(-6, 3, 4) })
        .Pose(new() { Height = -.06f, Lean = -10, Twist = 34, Look = -24, LeftArm = new(78, 20, 4), RightArm = new(-30, 96, 60), LeftLeg = new(26, 3, 12), RightLeg = new(-16, 4, 20) })
        .Pose(new() { Height = -.06f, Lean = 18, Twist = -30, Look = 20, Nod = -10, LeftArm = new(-24, 16, 12), RightArm = new(118, 6, 4), LeftLeg = new(26, 3, 18), RightLeg = new(-30, 3, 8) })
        .Pose(new() { Height = -.2f, Lean = 14, Bend = 16, Nod = 8, LeftArm = new(70, 30, 110), RightArm = new(70, 30, 110), LeftLeg = new(44, 5, 62), RightLeg = new(20, 5, 60) })
        .Pose(new() { Height = -.2f, Lean = 14, Bend = 18, Nod = 12, LeftArm = new(74, 30, 112), RightArm = new(74, 30, 112), LeftLeg = new(44, 5, 62), RightLeg = new(20, 5, 60) })
        .Pose(new() { LeftArm = new(10, 10, 12), RightArm = new(4, 10, 20), LeftLeg = new(6, 3, 4), RightLeg = new(-6, 3, 4) })
        .Call(.05f, "OnWeaponUp").Call(ThrowSeconds, "OnFire");

    /// <summary>When the hand lets go.</summary>
    public const float ThrowSeconds = 1;

    /// <summary>
    /// From lying on the back to sitting up. Lean comes up by 22, from -84 to -62, and the legs go
    /// forwards by the same 22, from 48 to 70, so they keep their direction in the world and the
    /// feet stay where they are. The rest of the way up comes from Bend.
    /// </summary>
    public static readonly AnimationClip SitUp = new AnimationClip("Sit-up", 1.7f)
        .Pose(new() { Height = -.57f, Lean = -84, Nod = 14, LeftArm = new(150, 42, 110), RightArm = new(150, 42, 110), LeftLeg = new(48, 5, 96), RightLeg = new(48, 5, 96) })
        .Pose(new() { Height = -.57f, Lean = -62, Bend = 62, Nod = 10, LeftArm = new(150, 42, 110), RightArm = new(150, 42, 110), LeftLeg = new(70, 5, 96), RightLeg = new(70, 5, 96) });

    // Six ways of standing, for queues that do not look copied.

    public static readonly AnimationClip HandsBehind = new AnimationClip("Hands behind", 3)
        .Pose(new() { LeftArm = new(-36, -8, 6), RightArm = new(-36, -8, 6), LeftLeg = new(0, 7), RightLeg = new(0, 7) })
        .Pose(new() { Height = -.01f, Nod = 3, Look = 12, LeftArm = new(-38, -8, 8), RightArm = new(-38, -8, 8), LeftLeg = new(0, 7), RightLeg = new(0, 7) });

    /// <summary>
    /// Twist sways from 4 to -4 and back, 1.7 seconds each way. The legs, one slightly before the
    /// other, are the same in both poses, so the feet do not slide.
    /// </summary>
    public static readonly AnimationClip HandsOnHips = new AnimationClip("Hands on hips", 3.4f)
        .Pose(new() { Twist = 4, LeftArm = new(-8, 48, 74), RightArm = new(-8, 48, 74), LeftLeg = new(4, 6, 4), RightLeg = new(-4, 6) })
        .Pose(new() { Height = -.015f, Twist = -4, Look = -16, LeftArm = new(-8, 50, 78), RightArm = new(-8, 50, 78), LeftLeg = new(4, 6, 4), RightLeg = new(-4, 6) });

    /// <summary>
    /// The third pose goes only a little beyond the second, so the stretch is held for a while
    /// instead of being passed through. The first and last are both close to plain standing, which
    /// lets the loop close gently.
    /// </summary>
    public static readonly AnimationClip Stretch = new AnimationClip("Stretch", 5)
        .Pose(new() { LeftArm = new(4, 8, 10), RightArm = new(4, 8, 10), LeftLeg = new(0, 4), RightLeg = new(0, 4) })
        .Pose(new() { Height = .02f, Lean = -4, Nod = -16, LeftArm = new(10, 150, 20), RightArm = new(10, 150, 20), LeftLeg = new(0, 4), RightLeg = new(0, 4) })
        .Pose(new() { Height = .02f, Lean = -5, Nod = -18, Twist = 8, LeftArm = new(10, 158, 12), RightArm = new(10, 158, 12), LeftLeg = new(0, 4), RightLeg = new(0, 4) })
        .Pose(new() { Nod = 4, LeftArm = new(6, 10, 14), RightArm = new(6, 10, 14), LeftLeg = new(0, 4), RightLeg = new(0, 4) });

    /// <summary>
    /// The left forearm comes up, bent by 84, while the head nods and turns towards it. The second
    /// and third poses are nearly alike, which gives about 1.1 seconds of reading, with the right
    /// knee easing meanwhile. Then the arm drops and the gaze goes to the other side.
    /// </summary>
    public static readonly AnimationClip CheckWatch = new AnimationClip("Check the watch", 4.4f)
        .Pose(new() { LeftArm = new(4, 8, 12), RightArm = new(4, 8, 10), LeftLeg = new(0, 4), RightLeg = new(0, 4) })
        .Pose(new() { Nod = 22, Look = -12, LeftArm = new(48, 8, 84), RightArm = new(4, 8, 10), LeftLeg = new(0, 4), RightLeg = new(0, 4) })
        .Pose(new() { Nod = 24, Look = -12, LeftArm = new(50, 8, 86), RightArm = new(4, 8, 10), LeftLeg = new(0, 4), RightLeg = new(6, 4, 10) })
        .Pose(new() { Look = 26, LeftArm = new(6, 8, 14), RightArm = new(4, 8, 10), LeftLeg = new(0, 4), RightLeg = new(0, 4) });

    /// <summary>Low and careful, for smoke.</summary>
    public static readonly AnimationClip Creep = new AnimationClip("Creep", 1)
        .Pose(new() { Height = -.2f, Lean = 12, Bend = 22, Nod = -16, LeftLeg = new(52, 3, 40), RightLeg = new(-10, 3, 46), LeftArm = new(34, 14, 70), RightArm = new(52, 14, 70) })
        .Pose(new() { Height = -.14f, Lean = 12, Bend = 20, Nod = -16, LeftLeg = new(24, 3, 40), RightLeg = new(40, 3, 80), LeftArm = new(44, 14, 70), RightArm = new(44, 14, 70) })
        .Pose(new() { Height = -.2f, Lean = 12, Bend = 22, Nod = -16, LeftLeg = new(-10, 3, 46), RightLeg = new(52, 3, 40), LeftArm = new(52, 14, 70), RightArm = new(34, 14, 70) })
        .Pose(new() { Height = -.14f, Lean = 12, Bend = 20, Nod = -16, LeftLeg = new(40, 3, 80), RightLeg = new(24, 3, 40), LeftArm = new(44, 14, 70), RightArm = new(44, 14, 70) });

    /// <summary>
    /// Crouched on the spot, looking from one side to the other every 1.1 seconds. Arms, Bend and
    /// Nod are close to those of Creep, so a change between the two is small. Both legs shift by
    /// the same 2 degrees and stay 22 apart.
    /// </summary>
    public static readonly AnimationClip Cower = new AnimationClip("Cower", 2.2f)
        .Pose(new() { Height = -.16f, Lean = 10, Bend = 20, Nod = -14, Look = -20, LeftArm = new(40, 14, 70), RightArm = new(40, 14, 70), LeftLeg = new(36, 4, 50), RightLeg = new(14, 4, 50) })
        .Pose(new() { Height = -.18f, Lean = 10, Bend = 22, Nod = -16, Look = 20, LeftArm = new(44, 14, 74), RightArm = new(44, 14, 74), LeftLeg = new(38, 4, 54), RightLeg = new(16, 4, 54) });

    /// <summary>Heavy steps through snow, leaning into the straps of a pack.</summary>
    public static readonly AnimationClip Trudge = new AnimationClip("Trudge", 1.2f)
        .Pose(new() { Height = -.07f, Lean = 12, Nod = -4, Twist = 6, LeftLeg = new(34, 4, 18), RightLeg = new(-24, 4, 16), LeftArm = new(30, 4, 96), RightArm = new(30, 4, 96) })
        .Pose(new() { Lean = 14, Nod = -2, LeftLeg = new(8, 4, 10), RightLeg = new(46, 4, 88), LeftArm = new(32, 4, 98), RightArm = new(32, 4, 98) })
        .Pose(new() { Height = -.07f, Lean = 12, Nod = -4, Twist = -6, LeftLeg = new(-24, 4, 16), RightLeg = new(34, 4, 18), LeftArm = new(30, 4, 96), RightArm = new(30, 4, 96) })
        .Pose(new() { Lean = 14, Nod = -2, LeftLeg = new(46, 4, 88), RightLeg = new(8, 4, 10), LeftArm = new(32, 4, 98), RightArm = new(32, 4, 98) });

    /// <summary>
    /// The arms have the same two settings as in Trudge, (30, 4, 96) and (32, 4, 98), so the hands
    /// stay at the straps when the walker stops. Change them together. The breathing is in Bend,
    /// from 4 to 10, and in the sinking hips.
    /// </summary>
    public static readonly AnimationClip Pant = new AnimationClip("Pant", 1.3f)
        .Pose(new() { Height = -.03f, Lean = 10, Bend = 4, Nod = 4, LeftArm = new(30, 4, 96), RightArm = new(30, 4, 96), LeftLeg = new(-6, 5, 6), RightLeg = new(-6, 5, 6) })
        .Pose(new() { Height = -.05f, Lean = 12, Bend = 10, Nod = 8, LeftArm = new(32, 4, 98), RightArm = new(32, 4, 98), LeftLeg = new(-4, 5, 12), RightLeg = new(-4, 5, 12) });

    // A gun is raised, fired in bursts, and lowered.

    private static readonly FigurePose lowered = new() { Twist = 20, Look = -16, LeftArm = new(40, -20, 40), RightArm = new(10, -4, 50), LeftLeg = new(4, 4), RightLeg = new(-4, 4) };

    /// <summary>
    /// Ends in Aiming(0), the pose in which HoldAim, Fire and WeaponDown begin, so they follow
    /// without a jump. The call comes early, at .1 of .7 seconds, while the figure is still close
    /// to lowered.
    /// </summary>
    public static readonly AnimationClip WeaponUp = new AnimationClip("Weapon up", .7f, loops: false)
        .Pose(lowered)
        .Pose(Aiming(0))
        .Call(.1f, "OnWeaponUp");

    /// <summary>
    /// Breathing while aiming: the hips sink by .015 and the head moves by 2 or 3 degrees. Arms and
    /// Twist are left as Aiming gives them, so that the gun hardly stirs.
    /// </summary>
    public static readonly AnimationClip HoldAim = new AnimationClip("Hold the aim", 2.6f)
        .Pose(Aiming(0))
        .Pose(Aiming(0) with { Height = -.035f, Look = -44, Nod = 5 });

    /// <summary>
    /// Three shots, each with its own peak of recoil: 4, 5 and 5, falling back only to 1 in
    /// between. Seven poses from end to end of .75 seconds are .125 apart, which puts the peaks at
    /// .125, .375 and .625, and every call .045 before one. Change the length or the number of
    /// poses and the calls must move too. At a recoil of 5, Lean is 4 - 5 * 1.2 = -2, so the body
    /// is pushed slightly backwards.
    /// </summary>
    public static readonly AnimationClip Fire = new AnimationClip("Fire", .75f, loops: false)
        .Pose(Aiming(0)).Pose(Aiming(4)).Pose(Aiming(1)).Pose(Aiming(5)).Pose(Aiming(1)).Pose(Aiming(5)).Pose(Aiming(0))
        .Call(.08f, "OnFire").Call(.33f, "OnFire").Call(.58f, "OnFire");

    /// <summary>
    /// WeaponUp the other way round, and quicker. The call waits until .3 of .45 seconds, when the
    /// gun is most of the way down. The last pose is the one from which Ready and Patrol are made.
    /// </summary>
    public static readonly AnimationClip WeaponDown = new AnimationClip("Weapon down", .45f, loops: false)
        .Pose(Aiming(0))
        .Pose(lowered)
        .Call(.3f, "OnWeaponDown");

    // With a rifle across the body, ready for whatever comes.

    public static readonly AnimationClip Ready = new AnimationClip("Ready", 3)
        .Pose(lowered with { Height = -.05f, LeftLeg = new(12, 5, 14), RightLeg = new(-8, 6, 12) })
        .Pose(lowered with { Height = -.06f, Look = -44, LeftLeg = new(12, 5, 16), RightLeg = new(-8, 6, 14) });

    /// <summary>
    /// Steps as in Walk, the hips lowest when the legs are apart and the legs changing over after
    /// .45 seconds. Arms and Look are not named here and so stay as in lowered, which keeps the
    /// rifle still across the body. Twist swings around the 20 of lowered: 24, 20, 16, 20.
    /// </summary>
    public static readonly AnimationClip Patrol = new AnimationClip("Patrol", .9f)
        .Pose(lowered with { Height = -.085f, Lean = 7, Twist = 24, LeftLeg = new(30, 2, 8), RightLeg = new(-26, 2, 18) })
        .Pose(lowered with { Height = -.02f, Lean = 7, LeftLeg = new(3, 2, 8), RightLeg = new(20, 2, 58) })
        .Pose(lowered with { Height = -.085f, Lean = 7, Twist = 16, LeftLeg = new(-26, 2, 18), RightLeg = new(30, 2, 8) })
        .Pose(lowered with { Height = -.02f, Lean = 7, LeftLeg = new(20, 2, 58), RightLeg = new(3, 2, 8) });

    // The moves of the ring, from a guard and back to it.

    private static readonly FigurePose guard = new() { Height = -.06f, Twist = -16, Look = 14, LeftArm = new(66, 12, 96), RightArm = new(50, 14, 112), LeftLeg = new(20, 5, 18), RightLeg = new(-14, 6, 18) };

    /// <summary>
    /// Only the height of the hips changes, by .03, for a light bounce. Its first pose is where
    /// every Move starts and ends.
    /// </summary>
    public static readonly AnimationClip Guard = new AnimationClip("Guard", .7f).Pose(guard).Pose(guard with { Height = -.03f });

    /// <summary>
    /// Two blows, first the right arm and then the left, each nearly straight at about 92 forwards
    /// while the other stays bent before the face. Twist goes from 30 to -34 between them, so the
    /// shoulders carry the second blow.
    /// </summary>
    public static readonly AnimationClip Punch = Move("Punch",
        guard with { Twist = 30, Lean = 6, RightArm = new(92, 2, 4), LeftArm = new(60, 12, 112) },
        guard with { Twist = -34, Lean = 6, LeftArm = new(92, 0, 4), RightArm = new(50, 14, 116) });

    /// <summary>
    /// First the knee comes up with the leg bent by 96, then the leg shoots out, at 104 forwards
    /// and bent by only 6. The body leans back from -8 to -20 against it.
    /// </summary>
    public static readonly AnimationClip Kick = Move("Kick",
        guard with { Height = 0, Lean = -8, RightLeg = new(70, 4, 96), LeftLeg = new(4, 4, 10) },
        guard with { Height = .02f, Lean = -20, RightLeg = new(104, 4, 6), LeftLeg = new(12, 4, 10) });

    /// <summary>
    /// Stays low for both poses, and turns below the blow from a Twist of -16 to 26. Hips at -.3
    /// need knees bent by 92, and at -.26 by 86: Height and legs must change together, or the feet
    /// leave the ground.
    /// </summary>
    public static readonly AnimationClip Duck = Move("Duck",
        guard with { Height = -.3f, Bend = 26, LeftLeg = new(64, 8, 92), RightLeg = new(30, 8, 92) },
        guard with { Height = -.26f, Bend = 20, Twist = 26, LeftLeg = new(60, 8, 86), RightLeg = new(26, 8, 86) });

    /// <summary>
    /// Puts two poses between guard and guard, so that moves can follow one another or Guard
    /// without a jump. The call comes .1 seconds before the end, when the figure is almost back; a
    /// shorter clip would need an earlier call. It reads guard while the static fields are being
    /// set, so guard must be written above every clip made here.
    /// </summary>
    private static AnimationClip Move(string name, in FigurePose first, in FigurePose second) => new AnimationClip(name, 1.2f, loops: false)
        .Pose(guard).Pose(first).Pose(second).Pose(guard)
        .Call(1.1f, "FinishedMMAMove");
}
