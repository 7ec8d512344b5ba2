using Halvik.Helper;

namespace Halvik.Maths;

public interface IInterpolation<TTime, TData> where TTime : IInterpolationTime
{
    event Action<TTime, TData> onUpdate;
    TData currentData { get; }
    void Reset(TTime time, TData data);
    void AddDataPoint(TTime time, TData data);
    void ResetErrorCorrection(TTime errorCorrectionTime);
    void CalculateInterpolatedData(TTime time);
}

/// <summary>
/// An interpolator with a memory of what it showed last. When a sample proves that wrong, its error correction, if there is one,
/// glides over instead of jumping.
/// </summary>
public sealed class Interpolation<TTime, TData> : IInterpolation<TTime, TData> where TTime : IInterpolationTime
{
    private readonly IInterpolator<TTime, TData> interpolator;
    private readonly IInterpolatorErrorCorrection<TTime, TData>? errorCorrection;
    private TTime lastCalculatedTime = default!;

    private Interpolation(IInterpolator<TTime, TData> interpolator, IInterpolatorErrorCorrection<TTime, TData>? errorCorrection, TTime time, TData data)
    {
        this.interpolator = interpolator;
        this.errorCorrection = errorCorrection;
        currentData = data;
        Reset(time, data);
    }

    public event Action<TTime, TData>? onUpdate;

    public TData currentData { get; private set; }

    public static Interpolation<TTime, TData> Create<TInterpolator>(
        TTime initialTime, TData initialData, IInterpolatorErrorCorrection<TTime, TData>? errorCorrection = null)
        where TInterpolator : IInterpolator<TTime, TData> =>
        new(TypeHelper.InvokeConstructor<TInterpolator>([initialTime, initialData]), errorCorrection, initialTime, initialData);

    public void Reset(TTime time, TData data)
    {
        (lastCalculatedTime, currentData) = (time, data);
        interpolator.Reset(time, data);
    }

    public void AddDataPoint(TTime time, TData data) => interpolator.AddDataPoint(time, data);

    /// <summary>Call it after a new sample: from now on the correction leads from what was shown to what would be shown now.</summary>
    public void ResetErrorCorrection(TTime errorCorrectionTime) =>
        errorCorrection?.Reset(errorCorrectionTime, currentData, interpolator.Interpolate(lastCalculatedTime));

    public void CalculateInterpolatedData(TTime time)
    {
        var data = interpolator.Interpolate(time);
        if (errorCorrection is { isEnabled: true })
            data = errorCorrection.Apply(time, data);
        (lastCalculatedTime, currentData) = (time, data);
        onUpdate?.Invoke(time, data);
    }
}
