/*
 * Interpolates rotations along the shorter arc between the last two samples. Quaternion.Slerp does
 * not clamp the share, so a later moment can turn further.
 */
using System.Numerics;

namespace Halvik.Maths;

public class QuaternionLinearInterpolator<TTime>(TTime initialTime, Quaternion initialData)
    : BaseInterpolator<TTime, Quaternion>(initialTime, initialData) where TTime : IInterpolationTime
{
    protected override void Log(string message)
    {
    }

    protected override Quaternion Interpolate(TimeDataPair from, TimeDataPair to, TTime currentTime) =>
        Quaternion.Slerp(from.data, to.data, CalculateNormalisedTimeValue(from, to, currentTime));
}
