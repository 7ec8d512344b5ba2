namespace Halvik.Maths;

/// <summary>A moment within a span: 0 at its start, 1 at its end, and beyond these outside it.</summary>
public interface INormalisedTime
{
    float normalisedValue { get; }
}

public readonly struct ConstantNormalisedTime(float normalisedValue) : INormalisedTime
{
    public float normalisedValue { get; } = normalisedValue;
}

/// <summary>Whatever a game counts its time in. Equal times make a span of no length, and the type itself says where a moment lies in it.</summary>
public interface IInterpolationTime : IComparable
{
    /// <summary>Where the current time lies between this one and the end.</summary>
    INormalisedTime CreateNormalisedTime(IInterpolationTime endTime, IInterpolationTime currentTime);
}
