using Engine;
using Halvik.DataManagement;

namespace Template;

/// <summary>
/// The days of a sale: once, every year, or on the same weekdays every week. Days begin and end at the player's midnight;
/// times are seconds since 1970.
/// </summary>
[Sheet("Sale Entries")]
public class MetaDataStorageSaleEntry : MetaDataStorageNodeSale
{
    public const int SecondsPerDay = 86400;
    public static readonly DateTime Epoch = DateTime.UnixEpoch;

    /// <summary>The name of the promotion.</summary>
    public string code = "";
    public string iapId = "";

    /// <summary>Any time of the first day.</summary>
    public double startDate;

    /// <summary>Any time of the last day, which belongs to the sale.</summary>
    public double endDate;
    public Repeat repeat;
    public bool disabled;
    public bool appleReview;

    private HashSet<DayOfWeek>? weekdays;

    /// <summary>What comes later outranks what comes earlier.</summary>
    public enum Repeat { Weekly, Annually, None }

    public bool ForcedActive => false;
    public double StartDate => SecondsOf(GetDate(startDate));
    public double EndDate => SecondsOf(GetDate(endDate, 1));

    public HashSet<DayOfWeek> DayOfWeekSet
    {
        get
        {
            if (weekdays is not null)
                return weekdays;
            weekdays = [];
            for (var day = startDate; day <= endDate && weekdays.Count < 7; day += SecondsPerDay)
                weekdays.Add(Epoch.AddSeconds(day).DayOfWeek);
            return weekdays;
        }
    }

    public bool Active(double epochSeconds)
    {
        if (disabled)
            return false;
        if (StartDate <= epochSeconds && epochSeconds < EndDate)
            return true;
        return repeat switch
        {
            Repeat.Weekly => DayOfWeekSet.Contains(LocalWeekday(epochSeconds)),
            Repeat.Annually => AdjustAnnualDate(StartDate, epochSeconds) <= epochSeconds && epochSeconds < AdjustAnnualDate(EndDate, epochSeconds),
            _ => false,
        };
    }

    /// <summary>When the days that run now are over.</summary>
    public double RelativeEndDate(double epochSeconds)
    {
        switch (repeat)
        {
            case Repeat.Annually:
                return AdjustAnnualDate(EndDate, epochSeconds);
            case Repeat.Weekly:
                var days = (LocalWeekday(EndDate) - LocalWeekday(epochSeconds) + 7) % 7;
                var end = SecondsOf(LocalDay(epochSeconds, days));
                // A sale of seven days begins anew on the day it ends.
                return end > epochSeconds ? end : SecondsOf(LocalDay(epochSeconds, days + 7));
            default:
                return EndDate;
        }
    }

    /// <summary>A single event of this one day, which outranks all others. For whoever tests.</summary>
    public void RunToday()
    {
        startDate = endDate = (Host.Clock.Local - Epoch).TotalSeconds;
        (repeat, disabled) = (Repeat.None, false);
    }

    /// <summary>When that date begins for the player, as UTC.</summary>
    public static DateTime GetDate(double epochSeconds) => GetDate(epochSeconds, 0);

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => $"{iapId} ({code})";

    private static DateTime GetDate(double epochSeconds, int daysLater) => Begin(Epoch.AddSeconds(epochSeconds).Date.AddDays(daysLater));
    private static DateTime LocalDay(double epochSeconds, int daysLater) => Begin(Local(epochSeconds).Date.AddDays(daysLater));

    private static DateTime Begin(DateTime day)
    {
        var midnight = DateTime.SpecifyKind(day, DateTimeKind.Unspecified);
        // In some countries summer begins at midnight, so that day has none.
        while (Host.Clock.Zone.IsInvalidTime(midnight))
            midnight = midnight.AddMinutes(30);
        return TimeZoneInfo.ConvertTimeToUtc(midnight, Host.Clock.Zone);
    }

    private static DateTime Local(double epochSeconds) => TimeZoneInfo.ConvertTimeFromUtc(Epoch.AddSeconds(epochSeconds), Host.Clock.Zone);
    private static DayOfWeek LocalWeekday(double epochSeconds) => Local(epochSeconds).DayOfWeek;
    private static double SecondsOf(DateTime time) => (time - Epoch).TotalSeconds;

    private static double AdjustAnnualDate(double date, double now)
    {
        var first = Epoch.AddSeconds(date);
        return SecondsOf(first.AddYears(Math.Max(Epoch.AddSeconds(now).Year - first.Year, 0)));
    }
}
