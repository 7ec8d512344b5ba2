using System.Numerics;

namespace Engine;

/// <summary>A fading band behind something that flies or swims.</summary>
public sealed class Trail : Component, IEffect
{
    private const int Most = 24;

    public float seconds = .4f;
    public float width = .25f;
    public Colour colour = Colour.White.WithAlpha(.7f);
    public float glow;

    /// <summary>Who is slower leaves nothing, in units a second.</summary>
    public float slowest;

    /// <summary>How what was left moves on, in units a second along the axes that its object had then: two trails may part like waves.</summary>
    public Vector3 drift;

    private readonly (Vector3 Place, Vector3 Drift, double Time)[] points = new (Vector3, Vector3, double)[Most];
    private int count;
    private Vector3 before;
    private bool isMoving;

    public void Clear() => count = 0;

    protected override void EnableHook()
    {
        Clear();
        before = Transform.Position;
        Host.Drawing.Effects.Add(this);
    }

    protected override void DisableHook() => Host.Drawing.Effects.Remove(this);

    protected override void LateFrameHook()
    {
        var now = Host.Clock.Time;
        while (count > 0 && now - points[0].Time > seconds)
            Array.Copy(points, 1, points, 0, --count);
        var here = Transform.Position;
        isMoving = slowest <= 0 || Vector3.Distance(here, before) > slowest * Host.Clock.DeltaF;
        before = here;
        if (!isMoving || count > 0 && now - points[count - 1].Time < seconds / (Most - 2))
            return;
        if (count == Most)
            Array.Copy(points, 1, points, 0, --count);
        points[count++] = (here, drift == default ? default : Vector3.Transform(drift, Transform.Rotation), now);
    }

    void IEffect.Write(Effects into, Camera camera, in Sight sight)
    {
        if (count == 0 || !camera.Sees(Object) || !sight.Sees(Transform.Position, MathF.Max(12, Vector3.Distance(Transform.Position, points[0].Place) + 2)))
            return;
        var now = Host.Clock.Time;
        for (var i = 0; i < count; i++)
        {
            if (i + 1 == count && !isMoving)
                break;
            var (next, until) = i + 1 < count ? (PlaceOf(i + 1), points[i + 1].Time) : (Transform.Position, now);
            float from = Left(points[i].Time), to = Left(until);
            into.Band(PlaceOf(i), next, width * from, width * to, colour.WithAlpha(colour.A * from), colour.WithAlpha(colour.A * to), glow);
        }

        float Left(double time) => Math.Clamp(1 - (float)((now - time) / seconds), 0, 1);
        Vector3 PlaceOf(int i) => points[i].Place + points[i].Drift * (float)(now - points[i].Time);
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
