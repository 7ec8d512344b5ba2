using System.Text;
using Engine;
using Halvik.Ui;

namespace Game;

/// <summary>A time that runs. It is written only when it reads differently.</summary>
public sealed class TimeLabel
{
    private const int MinutesThreshold = 10;

    private readonly StringBuilder stringBuilder = new();
    private int shown = int.MinValue;
    private TimeUnits? units;

    public void Show(TextGraphic label, double seconds)
    {
        var whole = (int)Math.Clamp(seconds, 0, int.MaxValue);
        // From an hour on, only minutes are shown.
        if (whole >= 3600)
            whole -= whole % 60;
        if (whole == shown && units == TimeUnits.Usual)
            return;
        (shown, units) = (whole, TimeUnits.Usual);
        UiManager.FormatTimeDynamic(stringBuilder, whole, MinutesThreshold);
        label.text = stringBuilder.ToString();
    }

    public void Forget() => shown = int.MinValue;
}
