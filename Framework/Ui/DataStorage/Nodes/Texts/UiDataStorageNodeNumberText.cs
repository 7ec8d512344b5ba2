/*
 * Shows a number as text and can let it run to a new value over time. SetNumber jumps, while
 * SetTargetNumber stores both ends and registers for updates, and OnUpdate moves number until the
 * timer is used up. FormatText takes its text from AssignedText, which is built again only when
 * the number or its display settings change. A derived node replaces that text with English
 * ordinals.
 */
using Engine;
using Halvik.Helper;

namespace Halvik.Ui;

/// <summary>Shows a number: rounded, shortened, and counting to a new one if wanted.</summary>
public class UiDataStorageNodeNumberText : UiDataStorageNodeRawText
{
    /// <summary>Seconds of a count to a new number; 0 jumps.</summary>
    public float countDuration;
    public ValueRoundingOption valueRoundingOption = ValueRoundingOption.Floor;
    public string? stringFormat;
    public double number;
    public bool displayShortText;
    public bool emptyWhenZero;

    /// <summary>
    /// These fields hold the last text and the inputs it was made from; a new setting that affects
    /// the text must join them, or the old text would stay.
    /// </summary>
    private string? assignedText, assignedFormat;
    private double assignedNumber;
    private bool assignedDisplayShortText;
    private float countTimer;
    private double targetNumber, startingNumber;

    public enum ValueRoundingOption
    {
        None = 0,
        Floor = 1,
        Ceiling = 2,
        Round = 3,
        RoundToNearest10 = 4,
    }

    public override bool Assigned => true;

    public override string AssignedText
    {
        get
        {
            if (bypassFormatting)
                return text.Value;
            // Equals is used because NaN equals itself that way, while == would build the text
            // again on each read.
            if (assignedText is not null && assignedNumber.Equals(number) && assignedDisplayShortText == displayShortText && assignedFormat == stringFormat)
                return assignedText;
            (assignedNumber, assignedDisplayShortText, assignedFormat) = (number, displayShortText, stringFormat);
            // The short form wins over stringFormat when both are set.
            return assignedText = displayShortText ? UiManager.ShortValue(number)
                : string.IsNullOrEmpty(stringFormat) ? Numbers.Text(number)
                : Numbers.Format(number, stringFormat, Locale.CultureInfo);
        }
    }

    /// <summary>
    /// Ignores the given text. A hidden zero returns before the base call, so its prefix and suffix
    /// vanish too.
    /// </summary>
    public override string FormatText(string originalText) =>
        emptyWhenZero && Math.Abs(number) < Numbers.Epsilon ? "" : base.FormatText(AssignedText);

    public void SetNumber(double value) => number = Round(value);

    /// <summary>Counts from the number shown now to a new one.</summary>
    public void SetTargetNumber(double value)
    {
        var rounded = Round(value);
        if (countDuration < Numbers.Epsilon)
        {
            number = rounded;
            return;
        }
        var isCounting = IsRegisteredForUpdate(UpdateType.Update);
        // During a count the new value is compared with the target, not with the number shown.
        // Asking for the same target in each frame would otherwise restart the timer, and the
        // count would never arrive.
        if (SameNumber(rounded, isCounting ? targetNumber : number))
            return;
        // A new target in the middle of a count starts from the number shown and gets the full
        // duration again.
        targetNumber = rounded;
        startingNumber = number;
        countTimer = countDuration;
        if (!isCounting)
            RegisterForUpdate(UpdateType.Update);
    }

    protected override UpdateState OnUpdate()
    {
        countTimer -= Manager!.DeltaTime;
        // There is no way to count to or from what is endless.
        var countsOn = countTimer > 0 && double.IsFinite(targetNumber - startingNumber);
        // The fraction falls from 1 to 0, which is why the target comes first: from 0 to 10 with a
        // quarter of the time left gives 7.5, shown as 7 with Floor. The last step takes the
        // target itself, so no rounding error remains.
        number = countsOn ? Round(MathfHelper.Lerp(targetNumber, startingNumber, countTimer / countDuration)) : targetNumber;
        return countTimer <= 0 ? UpdateState.Finished : UpdateState.Updating;
    }

    public override void OnShutdown()
    {
        if (IsRegisteredForUpdate(UpdateType.Update))
            UnregisterForUpdate(UpdateType.Update);
        base.OnShutdown();
    }

    /// <summary>
    /// Halves go to the even neighbour: Round turns 2.5 into 2 and 3.5 into 4, and RoundToNearest10
    /// turns 25 into 20 and 35 into 40.
    /// </summary>
    protected double Round(double value) => valueRoundingOption switch
    {
        ValueRoundingOption.None => value,
        ValueRoundingOption.Floor => Math.Floor(value),
        ValueRoundingOption.Ceiling => Math.Ceiling(value),
        ValueRoundingOption.Round => Math.Round(value, MidpointRounding.ToEven),
        ValueRoundingOption.RoundToNearest10 => Math.Round(value / 10, MidpointRounding.ToEven) * 10,
        _ => throw new InvalidOperationException("Unsupported rounding option: " + valueRoundingOption),
    };

    /// <summary>
    /// Equals comes first for endless numbers and NaN, whose difference is NaN and would fail the
    /// comparison with Epsilon.
    /// </summary>
    private static bool SameNumber(double left, double right) => left.Equals(right) || Math.Abs(left - right) <= Numbers.Epsilon;
}

/// <summary>1st, 2nd, 3rd …</summary>
public class UiDataStorageNodeOrdinalNumber : UiDataStorageNodeNumberText
{
    private (long Number, string Text)? last;

    /// <summary>
    /// Replaces the base text altogether, so stringFormat and displayShortText have no effect here.
    /// </summary>
    public override string AssignedText
    {
        get
        {
            var whole = Numbers.ToLong(number);
            if (last is not { } made || made.Number != whole)
                last = made = (whole, ToOrdinalString(whole));
            return made.Text;
        }
    }

    /// <summary>
    /// Zero and negative numbers stay without an ending.
    /// </summary>
    public static string ToOrdinalString(long number)
    {
        var text = Numbers.Text((double)number);
        if (number <= 0)
            return text;
        // The last two digits are tested before the last one, so 11 and 111 get th while 21 gets
        // st.
        return text + (number % 100 is 11 or 12 or 13 ? "th" : (number % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" });
    }
}
