/*
 * Shows a rising sign and plays a sound whenever a progress meter reports collected money. The
 * event leads to ShowEarned and on to Show, which takes a finished sign from the list, or makes
 * one, and starts its time at 0. LateFrameHook then moves and fades it until its seconds are over
 * and switches it off for the next use. Signs are not removed from the list, which grows to twelve
 * at most. A sum that finds no room is not drawn, but its sound still plays.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>A coin and a sum that pop up over whoever has earned them, rise and fade. From afar only a few show, and larger.</summary>
public sealed class Earnings : Component
{
    private const int Most = 12, MostFromAfar = 4;
    private const float Seconds = 1.5f, Rise = 1.9f, FarView = 22, NearSize = 1.15f, LargestScale = 1.6f;

    private sealed class Sum(SceneObject sign, Label label, CanvasGroup look)
    {
        public SceneObject Sign => sign;
        public Label Label => label;
        public CanvasGroup Look => look;
        public Vector3 Place { get; set; }
        /// <summary>
        /// Starts as already over, so a new sign counts as free until Show sets the time to 0.
        /// </summary>
        public float Time { get; set; } = Seconds;
    }

    /// <summary>A group is paid at once. So near to one another, rising sums would only hide each other.</summary>
    private const float Width = 5, Height = 2.6f;

    private readonly List<Sum> sums = [];

    private ProgressMeterParent? source;
    private Sound? jingle;

    protected override void StartHook()
    {
        source = ProgressMeter.progressRoot;
        source.MoneyHasBeenCollected += ShowEarned;
    }

    protected override void DestroyHook()
    {
        // The meters may be gone before this component is, and then there is nothing to leave.
        if (source.Live is { } meters)
            meters.MoneyHasBeenCollected -= ShowEarned;
    }

    private void ShowEarned(ProgressMeter meter, string amount)
    {
        Show(Meters.PlaceOf(meter, meter.parentTransform.Object.Get<Figure>()), "+" + amount);
        // Keeps the earlier sound when no new one is returned, so that the next call still has it
        // to pass on.
        jingle = Host.Audio.PlayOneOf("graduate", SoundGroups.Effects, .2, meter.Place, 0, jingle) ?? jingle;
    }

    /// <param name="amount">As it is to be read, such as "+12".</param>
    public void Show(Vector3 place, string amount)
    {
        if (Host.Drawing.Main.Live is not { } camera)
            return;
        var showing = 0;
        Sum? free = null;
        foreach (var sum in sums)
        {
            // One sign still showing too near ends the search before anything has been changed.
            if (sum.Time >= Seconds)
                free = sum;
            else if (Hide(sum.Place - place, camera))
                return;
            else
                showing++;
        }
        if (showing >= (camera.size > FarView ? MostFromAfar : Most))
            return;
        free ??= Make();
        (free.Place, free.Time) = (place, 0);
        free.Label.text = amount;
        free.Sign.Active = true;
        Place(free, camera);
    }

    /// <summary>
    /// Measures along the camera's own axes, since signs cover each other on the screen and not in
    /// the world. At a camera size of 33 the scale is 1.5, so they must be 7.5 apart sideways or
    /// 3.9 upwards.
    /// </summary>
    private static bool Hide(Vector3 way, Camera camera)
    {
        var far = Math.Clamp(camera.size / FarView, 1, LargestScale);
        return MathF.Abs(Vector3.Dot(way, camera.Transform.Right)) < Width * far && MathF.Abs(Vector3.Dot(way, camera.Transform.Up)) < Height * far;
    }

    protected override void LateFrameHook()
    {
        if (Host.Drawing.Main.Live is not { } camera)
            return;
        foreach (var sum in sums)
        {
            if (sum.Time >= Seconds)
                continue;
            sum.Time += Host.Clock.DeltaF;
            if (sum.Time < Seconds)
                Place(sum, camera);
            else
                sum.Sign.Active = false;
        }
    }

    private static void Place(Sum sum, Camera camera)
    {
        var part = sum.Time / Seconds;
        // Quickly up to a little more than its size, and back.
        var pop = part < .1f ? part * 11 : MathF.Max(1, 1.1f - (part - .1f));
        var far = Math.Clamp(camera.size / FarView, 1, LargestScale);
        var at = sum.Sign.Transform;
        at.Position = sum.Place + new Vector3(0, .6f + Rise * far * (1 - (1 - part) * (1 - part)), 0);
        at.Rotation = camera.Transform.Rotation;
        at.LocalScale = new(pop * far);
        // Fully visible for the first two thirds, one second, then fading evenly to nothing.
        sum.Look.alpha = Math.Clamp((1 - part) * 3, 0, 1) * Nightfall.Light;
    }

    private Sum Make()
    {
        var sign = new SceneObject("Earned", active: false)
        {
            new Box("Sum", Rect.Centre(6, 2))
            {
                new Canvas { mode = CanvasMode.World }, new CanvasGroup { blocksPointers = false }.As(out var look),
                Shapes.Icon("coin", Rect.Centre(NearSize, NearSize, -NearSize * .9f)),
                new Box("Amount", Rect.Centre(4, 2, 1.6f)) { new Label { size = NearSize, swollen = true, colour = Palette.Cream, align = Align.Left }.As(out var label) },
            },
        };
        Object.Add(sign);
        sums.Add(new Sum(sign, label, look));
        return sums[^1];
    }
}
