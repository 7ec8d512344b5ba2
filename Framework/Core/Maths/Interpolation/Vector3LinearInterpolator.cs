/*
 * Interpolates places on the straight line through the last two samples, and can draw each result
 * as a crosshair.
 */
using System.Numerics;
using Halvik.Helper;

namespace Halvik.Maths;

public class Vector3LinearInterpolator<TTime>(TTime initialTime, Vector3 initialData)
    : BaseInterpolator<TTime, Vector3>(initialTime, initialData) where TTime : IInterpolationTime
{
    private const float CrosshairSize = .05f;

    protected override void Log(string message)
    {
    }

    protected override Vector3 Interpolate(TimeDataPair from, TimeDataPair to, TTime currentTime)
    {
        // The share is not clamped: from x = 0 to x = 4, 1.5 gives 6.
        var result = from.data + (to.data - from.data) * CalculateNormalisedTimeValue(from, to, currentTime);
        if (renderDebugLines)
            DebugHelper.DrawCrosshair(result, CrosshairSize, resultDebugLineAttributes);
        return result;
    }
}
