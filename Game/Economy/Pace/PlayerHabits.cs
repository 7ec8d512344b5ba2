namespace Template;

/// <summary>How somebody plays. Times are minutes; gifts stand for crates, wheel and daily rewards, as hours of offline pay a day.</summary>
public sealed record PlayerHabits(string Name, double FirstVisit, int VisitsADay, double Visit, double Carelessness, double DoubledPay, double GiftHours)
{
    public static readonly PlayerHabits Keen = new("Keen", 60, 8, 15, .15, 1, 8);
    public static readonly PlayerHabits Typical = new("Typical", 25, 5, 8, .5, .4, 3);
    public static readonly PlayerHabits Casual = new("Casual", 12, 3, 5, .9, .1, 1);

    public static IReadOnlyList<PlayerHabits> All { get; } = [Keen, Typical, Casual];
}
