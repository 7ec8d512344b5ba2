using System.Numerics;
using Halvik.Helper;

namespace Halvik.Maths;

/// <summary>How things move that are pushed evenly, as by gravity.</summary>
public static class NewtonianMotion
{
    /// <summary>Seconds of one step of the prediction.</summary>
    public const float PredictionStep = .1f;

    /// <summary>Only for things that keep their speed.</summary>
    public static float CalculateTime(float initialVelocity, float distance, float acceleration) =>
        acceleration == 0 ? distance / initialVelocity : throw new NotImplementedException();

    public static float CalculateInitialVelocity(float distance, float acceleration, float time) => distance / time + acceleration * -.5f * time;

    public static Vector3 CalculateInitialVelocity(Vector3 distance, Vector3 acceleration, float time) => distance / time - acceleration * .5f * time;

    /// <summary>A rough prediction in steps. It covers the time rounded up to whole steps, and one at least.</summary>
    public static Vector3 CalculateFinalPosition(Vector3 initialPosition, Vector3 initialVelocity, Vector3 acceleration, float time)
    {
        var (position, velocity) = (initialPosition, initialVelocity);
        for (; time > PredictionStep; time -= PredictionStep)
        {
            position += velocity * PredictionStep;
            velocity += acceleration * PredictionStep;
        }
        return position + velocity * PredictionStep;
    }

    public static void DebugRender(Vector3 initialPosition, Vector3 initialVelocity, Vector3 acceleration, float time) =>
        DebugHelper.DrawLine(initialPosition, CalculateFinalPosition(initialPosition, initialVelocity, acceleration, time));
}
