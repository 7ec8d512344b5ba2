namespace Template;

/// <summary>What a simulated player went through. All times are seconds since the first start.</summary>
public sealed class PlayerDiary(PlayerHabits habits)
{
    private const double SecondsAnHour = 3600;

    public PlayerHabits Habits => habits;
    public double FirstVisitEnds => habits.FirstVisit * 60;

    /// <summary>How far the player came in time.</summary>
    public double End { get; set; }

    /// <summary>When levels and areas were bought, until the next world.</summary>
    public List<double> Purchases { get; } = [];

    /// <summary>When each area was bought. The free one does not count.</summary>
    public List<AreaBought> Areas { get; } = [];

    /// <summary>The same in the next world, counted from its beginning.</summary>
    public List<AreaBought> NextAreas { get; } = [];

    /// <summary>Coins that were not earned, in both worlds.</summary>
    public List<Gift> Gifts { get; } = [];

    public IEnumerable<Gift> EarlyGifts => Gifts.Where(static gift => gift.Time < SecondsAnHour);

    /// <summary>The first day of the same player without gifts.</summary>
    public PlayerDiary? WithoutGifts { get; set; }

    public double? NextWorld { get; set; }
    public double CoinsOfNextWorld { get; set; }

    /// <summary>An hour away against an hour of play: the most at the end of a visit, and the most ever.</summary>
    public double AwayAtEndOfVisit { get; set; }
    public double MostAway { get; set; }

    /// <summary>What the base earned itself, also in absence, by the hour.</summary>
    private readonly List<double> earned = [];
    private double owned;

    public void Earn(double time, double coins)
    {
        while (earned.Count <= time / SecondsAnHour)
            earned.Add(0);
        earned[(int)(time / SecondsAnHour)] += coins;
        owned += coins;
    }

    internal void Add(GiftKind kind, double time, double coins, double income)
    {
        Gifts.Add(new Gift(kind, time, coins, income, owned));
        owned += coins;
    }

    /// <summary>Gifts against what the base earned, in the first hours.</summary>
    public double ShareOfGifts(int hours = int.MaxValue) => Gifts.Where(gift => gift.Time < hours * SecondsAnHour).Sum(static gift => gift.Coins) / earned.Take(hours).Sum();

    public int PurchasesWithin(double seconds) => Purchases.Count(time => time <= seconds);

    /// <summary>The longest time between two purchases of the first visit, up to a moment in it.</summary>
    public double LongestWait(double until = double.MaxValue)
    {
        until = Math.Min(until, FirstVisitEnds);
        var (last, longest) = (0.0, 0.0);
        foreach (var time in Purchases.TakeWhile(time => time <= until).Append(until))
            (last, longest) = (time, Math.Max(longest, time - last));
        return longest;
    }

    /// <summary>The longest way from one area to the next after the first visit.</summary>
    public double LongestWay()
    {
        var (last, longest) = (FirstVisitEnds, 0.0);
        foreach (var (_, time, _) in Areas)
        {
            longest = Math.Max(longest, time - last);
            last = Math.Max(last, time);
        }
        return longest;
    }
}

/// <summary>The time since the world's beginning, and how much of it was played.</summary>
public readonly record struct AreaBought(AreaId Area, double Time, double Played);
