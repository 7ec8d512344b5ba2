namespace Template;

/// <summary>Coins that nobody trained a soldier for.</summary>
/// <param name="Time">Seconds since the first start.</param>
/// <param name="Income">What the base earned each second at that moment.</param>
/// <param name="OwnedBefore">All coins that had ever come in by then.</param>
public readonly record struct Gift(GiftKind Kind, double Time, double Coins, double Income, double OwnedBefore)
{
    public double MinutesOfPlay => Coins / Income / 60;
}

public enum GiftKind
{
    Video,
    Wheel,
    Ladder,
    Season,
    Mission,
}
