/*
 * Adds up unscaled time and turns it into a part that runs from 0 to 1 every six seconds. Show
 * puts that part into bar and text. A change of the slider goes to Take, which ends the frame work
 * and shows the slider's value.
 */
using Engine;

namespace Content.Panels;

/// <summary>Fills the bars of the shape book again and again, until somebody takes the slider.</summary>
public sealed class FillsBars : Component
{
    private const int Steps = 30;
    private const float Seconds = 6;

    private static readonly string[] shares = [.. Enumerable.Range(0, Steps + 1).Select(done => $"{done} / {Steps}")];

    [Needed] public ShapeBookNodes nodes = null!;

    private float passed;

    protected override void CreateHook() => nodes.slider.valueChangedAction += Take;

    protected override void DestroyHook() => nodes.slider.valueChangedAction -= Take;

    protected override void FrameHook()
    {
        passed += (float)Host.Clock.UnscaledDelta;
        Show(passed / Seconds % 1);
    }

    private void Take(float part)
    {
        enabled = false;
        Show(part);
    }

    private void Show(float part)
    {
        nodes.part.Progress = part;
        // A part of .5 gives entry 15, "15 / 30"; the clamp keeps the index within 0 to 30.
        nodes.share.text.Value = shares[(int)(Math.Clamp(part, 0, 1) * Steps)];
    }
}
