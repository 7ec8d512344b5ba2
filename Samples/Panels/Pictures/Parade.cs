/*
 * Moves soldiers, sky, plates and a panel by one clock, time, which grows by unscaled seconds.
 * FrameHook works out each place, colour, angle and size anew from it. Part turns time into a
 * share from 0 to 1 of a given period, so each movement repeats at its own pace.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Soldiers march through day and night, plates lean with them, and a panel breathes.</summary>
public sealed class Parade : Component
{
    private const float Steps = 10, Stride = 36, Gap = 74, DaySeconds = 24, SwaySeconds = 2.4f, BreathSeconds = 3.2f, Lean = 22;

    private static readonly (Colour High, Colour Low)[] skies =
    [
        (Colour.Hex("#1B8AEE"), Colour.Hex("#BFE6FF")), (Colour.Hex("#3B7BDD"), Colour.Hex("#FFE3A3")), (Colour.Hex("#7A49D8"), Colour.Hex("#FF9A62")), (Colour.Hex("#26336B"), Colour.Hex("#6B5FD0")),
    ];

    private static readonly Vector2 smallPanel = new(30, 26), largePanel = new(84, 76);

    [Needed] public HalvikImageSheet[] soldiers = null!;
    [Needed] public GradientImage sky = null!;
    [Needed] public SkewImage[] plates = null!;
    [Needed] public BoxTransform panel = null!;

    private double time;

    protected override void CreateHook()
    {
        var sheet = PictureFiles.Sheet(PictureFiles.March);
        foreach (var soldier in soldiers)
            (soldier.sprite, soldier.frameRate) = (sheet, Steps);
    }

    protected override void FrameHook()
    {
        time += Host.Clock.UnscaledDelta;
        March();
        var day = Part(DaySeconds) * skies.Length;
        // At 9 of 24 seconds day is 1.5, half way from sky 1 to sky 2. The remainder leads the
        // last sky back to the first and catches a day of 4, which rounding to float can give.
        var (now, next, part) = (skies[(int)day % skies.Length], skies[((int)day + 1) % skies.Length], day % 1);
        (sky.primaryTint, sky.secondaryTint) = (Colour.Mix(now.High, next.High, part), Colour.Mix(now.Low, next.Low, part));
        sky.UpdateProperties();
        for (var i = 0; i < plates.Length; i++)
            plates[i].skewAngle = Lean * MathF.Sin((Part(SwaySeconds) - i * .12f) * MathF.Tau);
        var size = Vector2.Lerp(smallPanel, largePanel, (1 - MathF.Cos(Part(BreathSeconds) * MathF.Tau)) / 2);
        panel.SetSize(size);

        float Part(float seconds) => (float)(time / seconds % 1);
    }

    /// <summary>As fast as the feet go, and in from the left again.</summary>
    private void March()
    {
        var width = ((BoxTransform)soldiers[0].Object.Parent!.Transform).Size.X;
        // The lap is at least the box plus a gap, so a soldier is past the right edge before it
        // wraps, and at least a gap for each soldier, so no two share a place. Nine need 666.
        var way = Math.Max(width + Gap, Gap * soldiers.Length);
        for (var i = 0; i < soldiers.Length; i++)
        {
            var box = (BoxTransform)soldiers[i].Transform;
            // 36 * 10 / 8 gives 45 units a second.
            box.AnchoredPosition = box.AnchoredPosition with { X = (float)((time * Stride * Steps / (PictureFiles.Columns * PictureFiles.Rows) + (soldiers.Length - i) * Gap) % way) - Gap };
        }
    }
}
