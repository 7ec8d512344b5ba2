using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>Counts down hours, minutes and seconds, two digits each. The first label is the last digit.</summary>
public class UiPrefabSaleTimer : UiPrefabInstance
{
    private const double Most = 360000;

    private static readonly string[] digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    [Needed] public TextGraphic timerNumberText1 = null!, timerNumberText2 = null!, timerNumberText3 = null!, timerNumberText4 = null!, timerNumberText5 = null!, timerNumberText6 = null!;

    /// <summary>In seconds since 1970.</summary>
    public double EndTime { get; set; }

    protected override void FrameHook()
    {
        var left = EndTime - RealEpochSeconds;
        var isShown = left < Most;
        // A sale that has just ended has nothing left, and not less.
        var seconds = isShown ? (int)Math.Max(left, 0) : 0;
        Show(timerNumberText1, seconds % 60 % 10);
        Show(timerNumberText2, seconds % 60 / 10);
        Show(timerNumberText3, seconds / 60 % 60 % 10);
        Show(timerNumberText4, seconds / 60 % 60 / 10);
        Show(timerNumberText5, seconds / 3600 % 10);
        Show(timerNumberText6, seconds / 36000);

        void Show(TextGraphic label, int digit) => label.text = isShown ? digits[digit] : "-";
    }
}
