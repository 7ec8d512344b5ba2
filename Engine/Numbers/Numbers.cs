using System.Globalization;

namespace Engine;

/// <summary>Where today's number rules differ from the ones the game was tuned with.</summary>
public static class Numbers
{
    /// <summary>The smallest positive float: what "differs at all" means for stored numbers.</summary>
    public const float Epsilon = float.Epsilon;

    /// <summary>A whole number towards zero; what is not finite or out of range gives the smallest one.</summary>
    public static int ToInt(double value) => value is > int.MinValue - 1.0 and < int.MaxValue + 1.0 ? (int)value : int.MinValue;

    public static long ToLong(double value) => value is >= long.MinValue and < 9223372036854775808.0 ? (long)value : long.MinValue;

    /// <summary>A whole number towards zero, held within the range of whole numbers.</summary>
    public static int Clamped(double value) => double.IsNaN(value) ? 0 : (int)Math.Clamp(value, int.MinValue, int.MaxValue);

    /// <summary>The usual text of a number: 15 digits, no tails such as 0.30000000000000004 and no "-0".</summary>
    public static string Text(double value) => value == 0 ? "0" : value.ToString("G15", CultureInfo.InvariantCulture);

    public static string Text(float value) => value == 0 ? "0" : value.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>Formats a number, without a minus in front of nothing but zeros.</summary>
    public static string Format(double value, string format, IFormatProvider? culture = null)
    {
        var text = value.ToString(format, culture ?? CultureInfo.InvariantCulture);
        return text.StartsWith('-') && text.AsSpan().IndexOfAnyInRange('1', '9') < 0 && double.IsFinite(value) ? text[1..] : text;
    }

    /// <summary>The same number in every run, unlike the language's own hash. For ids that are stored.</summary>
    public static int StableHash(string text)
    {
        var hash = 2166136261;
        foreach (var character in text)
            hash = (hash ^ character) * 16777619;
        return (int)hash;
    }

    /// <summary>Moves softly towards a target and keeps its speed from call to call: it starts and stops without a jerk.</summary>
    public static float Follow(float value, float target, ref float speed, float smoothSeconds, float seconds)
    {
        if (seconds <= 0)
            return value;
        if (smoothSeconds <= 0)
        {
            speed = 0;
            return target;
        }
        // A critically damped spring, solved exactly, so that any frame rate gives the same way.
        var rate = 2 / smoothSeconds;
        var way = value - target;
        var pull = speed + rate * way;
        var fade = MathF.Exp(-rate * seconds);
        speed = (speed - rate * pull * seconds) * fade;
        return target + (way + pull * seconds) * fade;
    }
}
