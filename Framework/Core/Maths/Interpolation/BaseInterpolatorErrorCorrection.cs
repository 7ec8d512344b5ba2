/*
 * Runs a correction over a span of time, from shown data to corrected data. Reset sets the span
 * and switches the correction on; Apply then hands each new value to the subclass and switches it
 * off once the subclass reports the end. Apply does not look at isEnabled itself, so the caller
 * checks it first. Before the first Reset both times hold only their defaults.
 */
using Engine;
using Halvik.Helper;

namespace Halvik.Maths;

/// <summary>Leads gently from what was shown to what turned out to be true.</summary>
public interface IInterpolatorErrorCorrection<TTime, TData> where TTime : IInterpolationTime
{
    bool isEnabled { get; }
    void Reset(TTime startTime, TData interpolatedData, TData correctedData);
    TData Apply(TTime currentTime, TData currentData);
}

public abstract class BaseInterpolatorErrorCorrection : IDebugLogType
{
    public static readonly DebugHelper.LineAttributes initialErrorDebugLineAttributes = new(new Colour(1, 0, 0), 10);
    public static readonly DebugHelper.LineAttributes currentErrorDebugLineAttributes = new(new Colour(0, 0, 1), 10);

    public static bool renderDebugLines { get => Host.Own<Switch>().IsOn; set => Host.Own<Switch>().IsOn = value; }

    private sealed class Switch
    {
        public bool IsOn { get; set; }
    }
}

public abstract class BaseInterpolatorErrorCorrection<TTime, TData> : BaseInterpolatorErrorCorrection, IInterpolatorErrorCorrection<TTime, TData>
    where TTime : IInterpolationTime
{
    protected TTime startTime = default!, endTime = default!;

    public virtual bool isEnabled { get; private set; }

    /// <summary>
    /// The two data values are not kept here. A subclass that needs them overrides this and still
    /// calls the base, without which the span is not set and the correction not switched on.
    /// </summary>
    public virtual void Reset(TTime startTime, TData interpolatedData, TData correctedData)
    {
        this.startTime = startTime;
        endTime = CalculateEndTime(startTime);
        isEnabled = true;
    }

    public TData Apply(TTime currentTime, TData currentData)
    {
        if (Apply(currentTime, currentData, out var correctedData))
            isEnabled = false;
        return correctedData;
    }

    /// <summary>True at the end of the correction. The value of that last time still counts.</summary>
    protected abstract bool Apply(TTime currentTime, TData currentData, out TData correctedData);

    protected abstract TTime CalculateEndTime(TTime startTime);

    /// <summary>
    /// Measured from the last Reset to its end time. Whether it passes 1 after the end is up to the
    /// time type.
    /// </summary>
    protected INormalisedTime CalculateNormalisedTime(TTime currentTime) => startTime.CreateNormalisedTime(endTime, currentTime);
}
