using System.Numerics;

namespace Game;

/// <summary>Brings something to its place without ever passing it, however often the place changes.</summary>
public static class Gliding
{
    private const float Arrived = .01f;

    /// <param name="time">About so many seconds the way takes.</param>
    public static Vector2 Step(Vector2 from, Vector2 to, ref Vector2 velocity, float time, float seconds)
    {
        // A critically damped spring, solved exactly: long frames don't make it swing.
        var stiffness = 2 / time;
        var way = from - to;
        var pull = (velocity + stiffness * way) * seconds;
        var left = MathF.Exp(-stiffness * seconds);
        velocity = (velocity - stiffness * pull) * left;
        var place = to + (way + pull) * left;
        if ((place - to).LengthSquared() > Arrived * Arrived)
            return place;
        velocity = default;
        return to;
    }
}
