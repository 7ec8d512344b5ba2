using System.Numerics;

namespace Engine;

/// <summary>A fading band behind something that flies.</summary>
public sealed class Trail : Component, IEffect
{
    private const int Most = 24;

    public float seconds = .4f;
    public float width = .25f;
    public Colour colour = Colour.White.WithAlpha(.7f);
    public float glow;

    private readonly (Vector3 Place, double Time)[] points = new (Vector3, double)[Most];
    private int count;

    public void Clear() => count = 0;

    protected override void EnableHook()
    {
        Clear();
        Host.Drawing.Effects.Add(this);
    }

    protected override void DisableHook() => Host.Drawing.Effects.Remove(this);

    protected override void LateFrameHook()
    {
        var now = Host.Clock.Time;
        while (count > 0 && now - points[0].Time > seconds)
            Array.Copy(points, 1, points, 0, --count);
        var here = Transform.Position;
        if (count > 0 && now - points[count - 1].Time < seconds / (Most - 2))
            return;
        if (count == Most)
            Array.Copy(points, 1, points, 0, --count);
        points[count++] = (here, now);
    }

    void IEffect.Write(Effects into, Camera camera, in Sight sight)
    {
        if (count == 0 || !camera.Sees(Object) || !sight.Sees(Transform.Position, 12))
            return;
        var now = Host.Clock.Time;
        for (var i = 0; i < count; i++)
        {
            var next = i + 1 < count ? points[i + 1] : (Transform.Position, now);
            float from = Left(points[i].Time), to = Left(next.Item2);
            into.Band(points[i].Place, next.Item1, width * from, width * to, colour.WithAlpha(colour.A * from), colour.WithAlpha(colour.A * to), glow);
        }

        float Left(double time) => Math.Clamp(1 - (float)((now - time) / seconds), 0, 1);
    }
}

/// <summary>A line through points of its object, with a width in units of the world. Towards its end it may widen and fade.</summary>
public sealed class Line : Component, IEffect
{
    public Vector3[] points = [];
    public float width = .1f;
    public Colour colour = Colour.White;
    /// <summary>At the last point; none is as at the first.</summary>
    public float? endWidth;
    public Colour? endColour;
    /// <summary>1 for light, 0 for paint.</summary>
    public float glow;
    public bool closed;

    protected override void EnableHook() => Host.Drawing.Effects.Add(this);
    protected override void DisableHook() => Host.Drawing.Effects.Remove(this);

    void IEffect.Write(Effects into, Camera camera, in Sight sight)
    {
        if (!camera.Sees(Object))
            return;
        var pieces = closed ? points.Length : points.Length - 1;
        for (var i = 0; i < pieces; i++)
        {
            float from = i / (float)pieces, to = (i + 1) / (float)pieces;
            into.Band(Transform.ToWorld(points[i]), Transform.ToWorld(points[(i + 1) % points.Length]), WidthAt(from), WidthAt(to), ColourAt(from), ColourAt(to), glow);
        }
    }

    private float WidthAt(float part) => endWidth is { } end ? width + (end - width) * part : width;

    private Colour ColourAt(float part) => endColour is { } end ? Colour.Mix(colour, end, part) : colour;
}
