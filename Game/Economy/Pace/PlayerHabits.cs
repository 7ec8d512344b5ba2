namespace Template;

/// <summary>How somebody plays. Times are minutes, the other figures shares: of the absences that a film makes worth more, and of all other gifts.</summary>
public sealed record PlayerHabits(string Name, double FirstVisit, int VisitsADay, double Visit, double Carelessness, double LongerPay, double Gifts)
{
    public static readonly PlayerHabits Keen = new("Keen", 60, 8, 15, .15, 1, 1);
    public static readonly PlayerHabits Typical = new("Typical", 25, 5, 8, .5, .4, 1 / 2.0);
    public static readonly PlayerHabits Casual = new("Casual", 12, 3, 5, .9, .1, 1 / 7.0);

    public static IReadOnlyList<PlayerHabits> All { get; } = [Keen, Typical, Casual];
}
