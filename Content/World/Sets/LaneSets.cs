using Engine;

namespace Content;

/// <summary>Lanes that lead across a lot and end on the far side. Along a lane runs its z.</summary>
public static class LaneSets
{
    public static readonly AnimatorController Obstacles = SetPiece.Controller("Obstacle lane", "Run", ObstacleRun());
    public static readonly AnimatorController Bridge = SetPiece.Controller("Rope bridge", "Cross", BridgeRun());
    public static readonly AnimatorController River = SetPiece.Controller("River lane", "Wade", RiverRun());
    public static readonly AnimatorController Pool = SetPiece.Controller("Swimming lane", "Swim", PoolRun());

    /// <summary>Tyres, the wall, the net, the bars, and arms up behind the finish.</summary>
    private static AnimationClip ObstacleRun()
    {
        var course = new Course(default).Do(Clips.Stand, .5f).Run(0, 1.2f);
        for (var tyre = 0; tyre < 4; tyre++)
            course.Leap(new(tyre % 2 == 0 ? -.38f : .38f, .05f, 1.7f + tyre * .72f), .62f, .34f);
        course.Leap(new(0, 0, 4.7f), .5f, .25f);
        var wall = course.Now;
        course.Go(Clips.Climb, new(0, 0, 5.25f), .3f).Go(Clips.Climb, new(0, 1.15f, 5.3f), 2.3f).Leap(new(0, 2.02f, 5.9f), .6f, .1f).Do(Clips.Cheer, 1.1f)
            .Leap(new(0, 0, 7), .75f, .25f).Do(Clips.Land, .4f, 2);
        var landed = course.Now;
        course.Stride(Clips.Crawl, .8f, new(0, 0, 10.6f), .62f).Do(Clips.Stand, .25f).Leap(new(0, .22f, 11.5f), .5f, .3f, Clips.Swing)
            .Go(Clips.Swing, new(0, .22f, 15.8f), 6.2f, .5f).Leap(new(0, 0, 16.6f), .45f, .1f);
        var dropped = course.Now;
        course.Run(0, 18.4f, 3.6f).Face(180).Do(Clips.Cheer, 2.1f);
        return SetPiece.Run("Obstacles", course)
            .Call(wall, "Say", "effort").Call(landed, "Puff", SetPiece.Spot).Call(dropped, "Puff", SetPiece.Spot);
    }

    /// <summary>Slowly over the planks, with a bad moment in the middle.</summary>
    private static AnimationClip BridgeRun()
    {
        const int parts = 12;
        var course = new Course(default).Do(Clips.Look, 1.2f).Walk(0, 1).Leap(Plank(0), .5f, .2f);
        for (var i = 1; i <= parts; i++)
        {
            course.Stride(SetClips.Balance, SetClips.BalanceStride, Plank(i / (float)parts), .66f);
            if (i == parts / 2)
                course.Do(SetClips.Wobble, 1.8f);
        }
        course.Leap(new(0, 0, 14.2f), .5f, .2f).Do(Clips.Land, .4f, 2).Do(Clips.Cheer, 1.4f);
        return SetPiece.Run("Rope bridge", course);

        static System.Numerics.Vector3 Plank(float part) => new(0, JungleLot.PlankHeight(part), 1.6f + part * 11.4f);
    }

    /// <summary>Round the stones, up to the hips in water.</summary>
    private static AnimationClip RiverRun()
    {
        var course = new Course(default).Do(Clips.Stand, .6f).Walk(0, 1.9f).Go(Clips.Wade, new(.3f, Deep, 3), 1.6f);
        var into = course.Now;
        for (var stone = 0; stone < 4; stone++)
            course.Go(Clips.Wade, new(stone % 2 == 0 ? .5f : -.5f, Deep, 3.5f + stone * 2.5f), stone == 0 ? 1 : 4.6f, .8f);
        course.Go(Clips.Wade, new(0, Deep, 12.2f), 2.2f).Go(Clips.Climb, new(0, 0, 13.1f), 1).Walk(0, 14.5f).Do(Clips.Pant, 2.6f);
        var run = SetPiece.Run("River", course).Call(into - 1.1f, "Splash", SetPiece.Spot);
        for (var time = into; time < 20; time += 1.1f)
            run.Call(time, "Ripple", SetPiece.Spot);
        return run;
    }

    private const float Deep = -.62f, Floating = -.36f;

    /// <summary>Off the block, along the lane, out at the far end.</summary>
    private static AnimationClip PoolRun()
    {
        var course = new Course(default).Do(Clips.Stretch, 2.2f, 1.4f).Walk(0, .55f).Leap(new(0, .62f, 1.25f), .5f, .2f).Do(Clips.Land, .7f, .5f).Leap(new(0, Floating, 3.6f), .7f, .5f, Clips.Jump);
        var dive = course.Now;
        course.Go(Clips.Swim, new(0, Floating, 15.7f), 16.5f);
        var wall = course.Now;
        course.Go(Clips.Climb, new(0, -.5f, 16.1f), .3f).Go(Clips.Climb, new(0, 0, 16.9f), 1.1f).Walk(0, 18.1f).Do(Clips.Pant, 2.4f);
        var run = SetPiece.Run("Pool", course).Call(dive, "Splash", SetPiece.Spot);
        for (var time = dive + .6f; time < wall; time += 1.2f)
            run.Call(time, "Ripple", SetPiece.Spot);
        return run.Call(wall, "Splash", SetPiece.Spot);
    }
}
