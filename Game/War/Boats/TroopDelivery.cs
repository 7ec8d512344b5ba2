namespace Game;

/// <summary>Troops at sea, and the time until they land. Time away counts; the speed-up makes it pass twice as fast.</summary>
internal sealed class TroopDelivery(IdleGameManager game, string boatId, double troops, double delay)
{
    private double lastLook = game.RealEpochSeconds, remaining = delay;

    public string BoatId => boatId;
    public double Troops => troops;

    /// <summary>Seconds since they landed.</summary>
    public double Late => Math.Max(-remaining, 0);

    public bool HasLanded()
    {
        var now = game.RealEpochSeconds;
        remaining -= Math.Max(now - lastLook, 0) * (WarBoatsController.BoatBoostActive ? 2 : 1);
        lastLook = now;
        return remaining <= 0;
    }
}
