/*
 * Each late frame this checks whether the label holds another string, reads the number from it,
 * and if it grew while the badge could be seen, plays a sound and starts a half-second hop.
 */
using System.Globalization;
using Engine;

namespace Content;

/// <summary>More waits behind a tile than before: its badge hops, once.</summary>
public sealed class BadgeNotice : Component
{
    private const double Lasts = .5;
    private const float Hops = 18;

    [Needed] public Label label = null!;
    [Needed] public Box badge = null!;

    private string shown = "";
    private int number = -1;
    private double left;

    protected override void LateFrameHook()
    {
        if (!ReferenceEquals(shown, label.text))
            Read();
        if (left <= 0)
            return;
        left = Math.Max(left - Host.Clock.UnscaledDelta, 0);
        // The angle runs from a full turn down to zero, so the absolute sine makes two hops that
        // shrink with the time left: 13.5 above the resting height of 8, then 4.5.
        badge.BoxTransform.AnchoredPosition = badge.BoxTransform.AnchoredPosition with { Y = 8 + Hops * MathF.Abs(MathF.Sin((float)(left / Lasts) * MathF.Tau)) * (float)(left / Lasts) };
    }

    private void Read()
    {
        shown = label.text;
        var before = number;
        // Text that is no number leaves 0 here, so the next positive number counts as growth.
        _ = int.TryParse(shown, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
        // What waited when the game began is no news.
        if (before < 0 || number <= before || !Object.ActiveInHierarchy || CanvasGroup.AlphaOf(Object) == 0)
            return;
        left = Lasts;
        Host.Audio.Play("ui-notice");
    }
}
