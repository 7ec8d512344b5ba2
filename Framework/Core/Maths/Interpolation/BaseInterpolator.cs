/*
 * Keeps a short list of timed samples and works out a value for any asked time from the newest
 * two. The base class stores, orders and picks the samples, while a subclass supplies the blend
 * between two of them. The constructor and Reset leave one sample, which is returned as it is
 * until AddDataPoint brings a second, unless ExtrapolateFromSinglePoint is overridden. The time
 * type decides where a moment lies between two samples, and its answer is not clamped here.
 */
using Engine;
using Halvik.Helper;

namespace Halvik.Maths;

/// <summary>Makes a value for any moment out of samples that come now and then.</summary>
public interface IInterpolator<TTime, TData> where TTime : IInterpolationTime
{
    void Reset(TTime initialTime, TData initialData);
    void AddDataPoint(TTime time, TData data);
    TData Interpolate(TTime time);
}

/// <summary>
/// Not generic, so that one set of line attributes serves all interpolators; a static field in the
/// generic class would exist once for each pair of type arguments.
/// </summary>
public abstract class BaseInterpolator : IDebugLogType
{
    public static readonly DebugHelper.LineAttributes resultDebugLineAttributes = new(new Colour(1, 0, 1), 10);

    /// <summary>Marks each result in the world.</summary>
    public static bool renderDebugLines { get => Host.Own<Switch>().IsOn; set => Host.Own<Switch>().IsOn = value; }

    private sealed class Switch
    {
        public bool IsOn { get; set; }
    }
}

/// <summary>Keeps the latest samples in the order of their times, and goes by the last two of them, also beyond them.</summary>
public abstract class BaseInterpolator<TTime, TData> : BaseInterpolator, IInterpolator<TTime, TData> where TTime : IInterpolationTime
{
    private const int MaxDataPoints = 3;

    private readonly List<TimeDataPair> dataToInterpolate;

    protected BaseInterpolator(TTime initialTime, TData initialData) => dataToInterpolate = [new(initialTime, initialData)];

    public void Reset(TTime initialTime, TData initialData)
    {
        dataToInterpolate.Clear();
        dataToInterpolate.Add(new(initialTime, initialData));
    }

    public void AddDataPoint(TTime time, TData data)
    {
        var pair = new TimeDataPair(time, data);
        // A missing time gives the complement of its place: adding 15 to 10 and 20 returns ~1, so
        // it goes in at 1. A sample with a time already present goes in before the one found.
        // Trimming comes after the insertion, so a sample older than three kept ones is dropped at
        // once.
        var index = dataToInterpolate.BinarySearch(pair);
        dataToInterpolate.Insert(index < 0 ? ~index : index, pair);
        while (dataToInterpolate.Count > MaxDataPoints)
            RemoveFirst();
    }

    public TData Interpolate(TTime time) => dataToInterpolate switch
    {
        [.., var from, var to] => Interpolate(from, to, time),
        [var single] => ExtrapolateFromSinglePoint(single, time),
        _ => throw new ArgumentOutOfRangeException(null, "Unexpected numer of data-points for interpolation."),
    };

    /// <summary>
    /// Throws on an empty list. Once the only sample is removed, Interpolate throws too, until a
    /// new one is added.
    /// </summary>
    public void RemoveFirst() => dataToInterpolate.RemoveAt(0);

    protected abstract void Log(string message);

    protected virtual TData ExtrapolateFromSinglePoint(TimeDataPair singlePoint, TTime currentTime) => singlePoint.data;

    protected abstract TData Interpolate(TimeDataPair from, TimeDataPair to, TTime currentTime);

    protected static INormalisedTime CalculateNormalisedTime(TimeDataPair from, TimeDataPair to, TTime currentTime) =>
        from.time.CreateNormalisedTime(to.time, currentTime);

    protected static float CalculateNormalisedTimeValue(TimeDataPair from, TimeDataPair to, TTime currentTime) =>
        CalculateNormalisedTime(from, to, currentTime).normalisedValue;

    /// <summary>
    /// Stays silent while both samples hold equal data, so a resting value does not fill the log.
    /// </summary>
    protected void LogIfDifferent(TimeDataPair from, TimeDataPair to, TTime time)
    {
        if (!EqualityComparer<TData>.Default.Equals(from.data, to.data))
            Log($"{from.data} to {to.data} at {time}");
    }

    protected void LogIfDifferent(TimeDataPair from, TimeDataPair to, TTime time, TData result, float actualT)
    {
        if (!EqualityComparer<TData>.Default.Equals(from.data, to.data))
            Log($"{from.data} to {to.data} at {time}, which is {actualT}: {result}");
    }

    public sealed class TimeDataPair(TTime time, TData data) : IComparable
    {
        public readonly TTime time = time;
        public readonly TData data = data;

        /// <summary>
        /// Orders by time alone, as the binary search in AddDataPoint needs. The other object must
        /// be a pair of the same type.
        /// </summary>
        public int CompareTo(object? other) => time.CompareTo(((TimeDataPair)other!).time);
    }
}
