namespace Halvik.Helper;

/// <summary>The small maths helpers for doubles and long numbers. Max and Min answer the second number when one is not a number.</summary>
public static class MathfHelper
{
    public static float Max(float a, float b) => a > b ? a : b;
    public static double Max(double a, double b) => a > b ? a : b;
    public static long Max(long a, long b) => a > b ? a : b;
    public static float Min(float a, float b) => a < b ? a : b;
    public static double Min(double a, double b) => a < b ? a : b;
    public static long Min(long a, long b) => a < b ? a : b;
    public static double Abs(double d) => Math.Abs(d);
    public static double Clamp01(double value) => value < 0 ? 0 : value > 1 ? 1 : value;
    public static double Lerp(double a, double b, double t) => (b - a) * Clamp01(t) + a;

    /// <summary>Exact halves go to the even neighbour.</summary>
    public static int RoundToInt(double a) => (int)Math.Round(a, MidpointRounding.ToEven);
}
