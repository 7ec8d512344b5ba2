namespace Halvik.Maths;

public interface IFixedPoint
{
    float ToFloat();
    double ToDouble();
}

public interface ILiteralNumeric<TType>
{
    TType value { get; }
}

/// <summary>A type that stands for one whole number, so that it can be given as a type argument.</summary>
public interface ILiteralInteger : ILiteralNumeric<int>;

/// <summary>A number in 16 bits, of which TNumBitsFraction tells how many are behind the point.</summary>
public struct FixedPoint16<TNumBitsFraction> : IFixedPoint where TNumBitsFraction : ILiteralInteger, new()
{
    private static readonly TNumBitsFraction numBitsFraction = new();
    private static readonly float fractionScale = 1 << numBitsFraction.value;
    private static readonly float oneOverFractionScale = 1 / fractionScale;

    [SerialiseInclude] public short value;

    public FixedPoint16(float newValue) => value = (short)(fractionScale * newValue);
    public FixedPoint16(double newValue) => value = (short)(fractionScale * newValue);
    public FixedPoint16(FixedPoint16<TNumBitsFraction> other) => value = other.value;

    public override readonly string ToString() => ToFloat().ToString("N3");
    public readonly float ToFloat() => oneOverFractionScale * value;
    public readonly double ToDouble() => (double)value * oneOverFractionScale;
}

/// <summary>A number in 32 bits, of which TNumBitsFraction tells how many are behind the point.</summary>
public struct FixedPoint32<TNumBitsFraction> : IFixedPoint where TNumBitsFraction : ILiteralInteger, new()
{
    private static readonly TNumBitsFraction numBitsFraction = new();
    private static readonly float fractionScale = 1 << numBitsFraction.value;
    private static readonly float oneOverFractionScale = 1 / fractionScale;

    [SerialiseInclude] public int value;

    public FixedPoint32(float newValue) => value = (int)(fractionScale * newValue);
    public FixedPoint32(double newValue) => value = (int)(fractionScale * newValue);
    public FixedPoint32(FixedPoint32<TNumBitsFraction> other) => value = other.value;

    public override readonly string ToString() => ToFloat().ToString("N3");
    public readonly float ToFloat() => oneOverFractionScale * value;
    public readonly double ToDouble() => (double)value * oneOverFractionScale;
}
