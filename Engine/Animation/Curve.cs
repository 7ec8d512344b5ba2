namespace Engine;

/// <summary>A point of a curve. Slopes are in units a second, before and after the key; an infinite one makes a step.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeBefore = 0, float SlopeAfter = 0);

/// <summary>How a curve goes from key to key.</summary>
public enum Joint
{
    /// <summary>Rounded, at rest at both ends and at every highest and lowest key; it never shoots over a key.</summary>
    Soft,
    Straight,
    /// <summary>Holds each value until the next key.</summary>
    Step,
}

/// <summary>A number over time: cubic between its keys, held before the first and after the last. Never changes, so everybody may share it.</summary>
public sealed class Curve
{
    private readonly CurveKey[] keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        this.keys = keys.ToArray();
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public IReadOnlyList<CurveKey> Keys => keys;

    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    public static Curve Constant(float value) => new(new CurveKey(0, value));

    public static Curve Linear(float fromTime, float from, float toTime, float to) => Through(Joint.Straight, (fromTime, from), (toTime, to));

    /// <summary>Starts and ends gently.</summary>
    public static Curve Eased(float fromTime, float from, float toTime, float to) => Through(Joint.Soft, (fromTime, from), (toTime, to));

    public static Curve Through(Joint joint, params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var before = i > 0 ? Slope(points[i - 1], points[i]) : 0;
            var after = i < points.Length - 1 ? Slope(points[i], points[i + 1]) : 0;
            if (joint == Joint.Soft)
                // The harmonic mean keeps the curve between its keys.
                before = after = before * after <= 0 ? 0 : 2 * before * after / (before + after);
            else if (joint == Joint.Step)
                before = after = float.PositiveInfinity;
            keys[i] = new CurveKey(points[i].Time, points[i].Value, before, after);
        }
        return new Curve(keys);
    }

    private static float Slope((float Time, float Value) a, (float Time, float Value) b) => b.Time > a.Time ? (b.Value - a.Value) / (b.Time - a.Time) : 0;

    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        // Written so that a time that is no number gives the first value.
        if (!(time > keys[0].Time))
            return keys[0].Value;
        if (time >= keys[^1].Time)
            return keys[^1].Value;
        int low = 0, high = keys.Length - 1;
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (keys[middle].Time <= time)
                low = middle;
            else
                high = middle;
        }
        ref readonly var a = ref keys[low];
        ref readonly var b = ref keys[high];
        if (!float.IsFinite(a.SlopeAfter) || !float.IsFinite(b.SlopeBefore))
            return a.Value;
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.SlopeAfter + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.SlopeBefore;
    }
}
