using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// Takes a war boat out to sea and back to its jetty. Only the hull moves; the object that people walk to stays.
/// <c>OnLaunchFinished</c> is called out at sea, <c>OnTravelFinished</c> when the boat lies at its jetty again.
/// </summary>
public static class BoatAnimator
{
    public const string Go = "Go", Return = "Return", Teleport = "teleport";
    public const string OnLaunchFinished = "OnLaunchFinished", OnTravelFinished = "OnTravelFinished";

    private const string Hull = "Voyage";

    /// <summary>Beyond the widest view from anywhere.</summary>
    private const float AtSea = 190;

    /// <summary>Boats come home bow first, turn off their jetty and back into the berth. Neighbours turn at different distances.</summary>
    public static AnimatorController Build(Vector3 berth, bool turnsFarOut)
    {
        float x = berth.X, z = berth.Z, turning = z + (turnsFarOut ? 40 : 20);
        const float wide = 1.5f;
        var docked = new AnimationClip("Docked", 4)
            .Along(Hull, new JourneyPoint(0, berth, new(0, 0, -1.3f)), new JourneyPoint(2, berth + new Vector3(0, .07f, 0), new(.5f, 0, 1.3f)), new JourneyPoint(4, berth, new(0, 0, -1.3f)));
        var go = new AnimationClip("Go", 17, loops: false)
            .Along(Hull, new(0, x, z), new(2, x, z + 9), new(5, new(x, 0, z + 36), new(-3.5f, 0, 0)), new(10, new(x, 0, z + 100), new(-3.5f, 0, 0)), new(17, x, AtSea))
            .Call(17, OnLaunchFinished);
        var away = new AnimationClip("At sea", 1).Keep(Hull, new(x, 0, AtSea)).Show(Hull, (0, false));
        var back = new AnimationClip("Return", 12, loops: false)
            .Along(Hull,
                new(0, x + wide, AtSea, -180), new(2.5f, x + wide, AtSea - 66, -180), new(5.5f, x + wide, turning + 8, -180), new(6.5f, x + wide, turning, -176),
                new(7.6f, x, turning - wide, -90), new(8.7f, x - wide, turning + .6f, -8), new(9.2f, x - wide, turning + 1, 0), new(12, x, z))
            .Call(12, OnTravelFinished);

        var boat = new AnimatorController("War boat").Trigger(Go, Return, Teleport);
        AnimatorState jetty = boat.State("Docked", docked), leaving = boat.State("Go", go), sea = boat.State("At sea", away), coming = boat.State("Return", back);
        boat.FromAny(sea, 0).When(Teleport);
        jetty.To(leaving, .4f).When(Go);
        leaving.To(sea, 0).AtEnd();
        sea.To(coming, 0).When(Return);
        coming.To(jetty, .4f).AtEnd();
        // Triggers without effect are used up here, not kept for later.
        sea.To(sea, 0).When(Teleport);
        sea.To(sea, 0).When(Go);
        jetty.To(jetty, 0).When(Return);
        return boat;
    }
}
