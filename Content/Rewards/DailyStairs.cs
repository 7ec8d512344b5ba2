using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Each step stands a little higher than the one before it. The next one is wide and comes into sight by itself.</summary>
public class DailyStairs : ForWindow
{
    private const float Gap = 8, Glides = .18f;

    /// <summary>Also the first step has room for the button.</summary>
    private const float Lowest = 196;

    [Needed] public DailyRVMenu menu = null!;
    [Needed] public Box steps = null!;
    [Needed] public ScrollView scroll = null!;

    private readonly List<Vector2> speeds = [];
    private float begins, rises, narrow, wide;
    private bool moves, isNew = true;

    protected override void CreateHook() => menu.LadderHasChanged += Begin;

    protected override void DestroyHook() => menu.LadderHasChanged -= Begin;

    protected override void Fit(bool isWide)
    {
        // Narrow windows have room for the next step and its neighbours, and for the arms of whoever cheers.
        (begins, rises, narrow, wide) = isWide ? (0, 19, 96, 184) : (8, 25, 88, 174);
        isNew = moves = true;
    }

    protected override void DisableHook() => isNew = moves = true;

    private void Begin() => moves = true;

    protected override void LateFrameHook()
    {
        if (!moves || scroll.View.Live is not { Width: > 0 } window)
            return;
        moves = false;
        var x = begins;
        // The last one is the goal and stands apart.
        for (var i = 0; i < menu.Steps.Count - 1; i++)
        {
            if (speeds.Count <= i)
                speeds.Add(default);
            var box = (BoxTransform)menu.Steps[i].Transform;
            var size = new Vector2(menu.Steps[i].IsNext ? wide : narrow, Lowest + i * rises);
            box.AnchoredPosition = new(x, 0);
            box.SizeDelta = isNew ? size : Glide(box.SizeDelta, size, i);
            x += box.SizeDelta.X + Gap;
        }
        steps.BoxTransform.SizeDelta = new(Math.Max(x, window.Width), 0);
        if (isNew || moves)
            ShowNext(x, window.Width);
        isNew = false;
    }

    private Vector2 Glide(Vector2 from, Vector2 to, int step)
    {
        var speed = speeds[step];
        var now = Gliding.Step(from, to, ref speed, Glides, (float)Host.Clock.UnscaledDelta);
        speeds[step] = speed;
        moves |= now != to;
        return now;
    }

    /// <summary>After the whole of the step before it, where somebody cheers.</summary>
    private void ShowNext(float length, float window)
    {
        if (length <= window || menu.NextStep.Live is not { } next)
            return;
        var box = (BoxTransform)next.Transform;
        var start = next == menu.endCell ? length : box.AnchoredPosition.X - narrow - Gap - begins;
        steps.BoxTransform.AnchoredPosition = new(-Math.Clamp(start, 0, length - window), 0);
    }
}
