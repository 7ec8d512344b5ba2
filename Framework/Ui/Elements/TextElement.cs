/*
 * Chooses a font and the largest whole size at which the text's letters fit the box. Fit runs when
 * the text or the box changes and on enabling, and overwrites weight and size, so the designed
 * pair is kept apart for layout to measure with. Without a live font group nothing is fitted.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>A text that takes the largest size at which all of it shows.</summary>
public class TextElement : PlainLabel
{
    public FontGroup? bestFitFontGroup;
    public int resizeMinimumSize = 10;
    public int resizeMaximumSize = 40;

    private (Weight Font, float Size)? initial;

    public override string text
    {
        get => base.text;
        set
        {
            if (value == base.text)
                return;
            base.text = value;
            Fit();
        }
    }

    /// <summary>Layout always sees the designer's font and size, never the fitted ones.</summary>
    protected override TextSettings MeasuredSettings => initial is { } designed ? Settings with { Size = designed.Size, Weight = designed.Font } : Settings;

    protected override void EnableHook()
    {
        base.EnableHook();
        // Only the first enabling stores these; later the fields may already hold fitted values.
        initial ??= (weight, size);
        Fit();
    }

    protected override void BoxHook()
    {
        base.BoxHook();
        Fit();
    }

    private void Fit()
    {
        if (initial is null || bestFitFontGroup.Live is not { } group || !ActiveAndEnabled)
            return;
        var room = Area.Size;
        var before = (int)size;
        if (room.X <= 0 || room.Y <= 0)
        {
            weight = group.GetBestFontForSize(before).font;
            return;
        }
        // Stops at the first font that does not fit at its native size and takes that one, to be
        // shown smaller. Of 12, 20 and 32, if 12 fits and 20 does not, it is the font for 20. If
        // all fit, it is the last.
        var font = group.largestFont;
        foreach (var candidate in group.fontsBySize)
        {
            font = candidate;
            if (!Fits(candidate.font, candidate.nativeSize, room))
                break;
        }
        var fitted = LargestSize(font.font, room);
        weight = fitted > 0 ? font.font : group.GetBestFontForSize(before).font;
        size = fitted > 0 ? fitted : before;
    }

    /// <summary>
    /// A binary search, which relies on smaller sizes fitting wherever a larger one does. From 10
    /// to 40 with 23 as the largest fit it tries 25, 17, 21, 23 and 24, and returns 23.
    /// </summary>
    private int LargestSize(Weight font, Vector2 room)
    {
        var (minimum, maximum) = (resizeMinimumSize, resizeMaximumSize);
        while (minimum <= maximum)
        {
            var middle = (minimum + maximum) / 2;
            if (Fits(font, middle, room))
                minimum = middle + 1;
            else
                maximum = middle - 1;
        }
        return maximum;
    }

    private bool Fits(Weight font, int fontSize, Vector2 room) =>
        LettersWithin(text, Settings with { Size = fontSize, Weight = font }, room) >= LetterCount;
}
