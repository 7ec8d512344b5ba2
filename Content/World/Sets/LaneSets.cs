/*
 * Writes the runs for four lanes and wraps each in a controller when the class is first used.
 * Every run chains moves on a Course, whose clock gives the times for sounds, splashes and puffs,
 * so these follow when a move gets longer or shorter. Walk and Run keep the height reached before
 * them; climbs, leaps and other moves with a full target are what change it.
 */
using Engine;

namespace Content;

/// <summary>Lanes that lead across a lot and end on the far side. Along a lane runs its z.</summary>
public static class LaneSets
{
    public static readonly AnimatorController Obstacles = SetPiece.Controller("Obstacle lane", "Run", ObstacleRun());
    public static readonly AnimatorController Bridge = SetPiece.Controller("Rope bridge", "Cross", BridgeRun());
    public static readonly AnimatorController River = SetPiece.Controller("River lane", "Wade", RiverRun());
    public static readonly AnimatorController Pool = SetPiece.Controller("Swimming lane", "Swim", PoolRun());

    /// <summary>Through the tyres, over the wall, along the beam and from bar to bar.</summary>
    private static AnimationClip ObstacleRun()
    {
        var course = new Course(default).Do(Clips.Stand, .15f).Run(0, 1.1f);
        for (var tyre = 0; tyre < ObstacleLot.Tyres; tyre++)
            course.Leap(ObstacleLot.Tyre(tyre), .45f, .34f);
        course.Leap(new(0, 0, 4.8f), .4f, .25f);
        var wall = course.Now;
        // The leap onto the beam sets the height that the following Run keeps. Hanging from the
        // bars, the actor's own place stays at .22, until the last leap brings it down to 0.
        course.Go(Clips.Climb, new(0, 0, 5.25f), .2f).Go(Clips.Climb, new(0, 1.15f, 5.3f), .9f).Leap(new(0, 2.02f, 5.9f), .35f, .1f)
            .Leap(new(0, ObstacleLot.BeamHeight, 7.8f), .55f, .25f).Run(0, 10.6f, 3.8f).Leap(new(0, .22f, 11.5f), .45f, .3f, Clips.Swing)
            .Go(Clips.Swing, new(0, .22f, 15.8f), 2.5f).Leap(new(0, 0, 16.6f), .4f, .1f);
        var dropped = course.Now;
        course.Run(0, 18.4f).Face(180).Do(Clips.Cheer, .7f);
        return SetPiece.Run("Obstacles", course).Call(wall, "Say", "effort").Call(dropped, "Puff", SetPiece.Spot);
    }

    /// <summary>Arms out over the planks, with a bad moment in the middle.</summary>
    private static AnimationClip BridgeRun()
    {
        const int parts = 12;
        var course = new Course(default).Do(Clips.Stand, .2f).Walk(0, 1).Leap(Plank(0), .4f, .2f);
        // Places are joined by straight lines, so the bridge is crossed in twelve short pieces to
        // follow the planks' height. All have the same pace, so Course joins them into one
        // unbroken motion, parted only by the wobble after the sixth.
        for (var i = 1; i <= parts; i++)
        {
            course.Stride(SetClips.Balance, SetClips.BalanceStride, Plank(i / (float)parts), 1.8f);
            if (i == parts / 2)
                course.Do(SetClips.Wobble, .9f);
        }
        course.Leap(new(0, 0, 14.2f), .45f, .2f).Do(Clips.Cheer, .5f);
        return SetPiece.Run("Rope bridge", course);

        static System.Numerics.Vector3 Plank(float part) => new(0, JungleLot.PlankHeight(part), 1.6f + part * 11.4f);
    }

    /// <summary>Round the stones, up to the hips in water.</summary>
    private static AnimationClip RiverRun()
    {
        var course = new Course(default).Walk(0, 1.9f, 2.6f).Go(Clips.Wade, new(.3f, Deep, 3), .7f);
        var into = course.Now;
        // The stones are passed at x .5, -.5, .5, -.5 and z 3.5, 6, 8.5, 11. The first piece is
        // only about .54 long, hence its shorter time.
        for (var stone = 0; stone < 4; stone++)
            course.Go(Clips.Wade, new(stone % 2 == 0 ? .5f : -.5f, Deep, 3.5f + stone * 2.5f), stone == 0 ? .35f : 1.5f);
        course.Go(Clips.Wade, new(0, Deep, 12.2f), .75f);
        var shore = course.Now;
        // The climb must end at height 0, since Walk would otherwise go on below the ground.
        course.Go(Clips.Climb, new(0, 0, 13.1f), .7f).Walk(0, 14.5f, 2.4f).Do(Clips.Pant, 1);
        var run = SetPiece.Run("River", course).Call(into - .4f, "Splash", SetPiece.Spot);
        for (var time = into; time < shore; time += .7f)
            run.Call(time, "Ripple", SetPiece.Spot);
        return run;
    }

    private const float Deep = -.62f, Floating = -.36f;

    /// <summary>Off the block, along the lane, out at the far end.</summary>
    private static AnimationClip PoolRun()
    {
        var course = new Course(default).Walk(0, .55f).Leap(new(0, .62f, 1.25f), .4f, .2f).Do(Clips.Land, .35f, .6f).Leap(new(0, Floating, 3.6f), .65f, .5f, Clips.Jump);
        var dive = course.Now;
        course.Go(Clips.Swim, new(0, Floating, 15.7f), 5.9f);
        var wall = course.Now;
        course.Go(Clips.Climb, new(0, -.5f, 16.1f), .25f).Go(Clips.Climb, new(0, 0, 16.9f), .7f).Walk(0, 18.1f, 2.4f).Do(Clips.Pant, .4f);
        var run = SetPiece.Run("Pool", course).Call(dive, "Splash", SetPiece.Spot);
        // Ripples begin .5 s after the dive, clear of its splash, and stop before the wall, where
        // a second splash follows.
        for (var time = dive + .5f; time < wall; time += .6f)
            run.Call(time, "Ripple", SetPiece.Spot);
        return run.Call(wall, "Splash", SetPiece.Spot);
    }
}
