/*
 * Interpolates directions by turning from one sample towards the next; the share is not clamped,
 * so the turn can continue past the newest sample.
 */
namespace Halvik.Maths;

public class NormalLinearInterpolator<TTime>(TTime initialTime, Normal initialData)
    : BaseInterpolator<TTime, Normal>(initialTime, initialData) where TTime : IInterpolationTime
{
    protected override void Log(string message)
    {
    }

    protected override Normal Interpolate(TimeDataPair from, TimeDataPair to, TTime currentTime) =>
        Normal.SlerpUnclamped(from.data, to.data, CalculateNormalisedTimeValue(from, to, currentTime));
}
