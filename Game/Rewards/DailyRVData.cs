/*
 * Holds the boost pictures and picks one by the words found in a reward's id.
 */
using Engine;

namespace Halvik.ScriptableObjects;

/// <summary>The pictures of what crates can boost.</summary>
public class DailyRVData : DataAsset
{
    public const string ResourcePath = "DailyRVData";

    public Sprite? WarEarnings, RaidEarnings, WarBoatSpeed, WarBoatCapacity, Earnings, AreaSpeedUp, BoatSeats, WalkSpeedUp;

    /// <summary>The id of a reward says what it is about.</summary>
    public Sprite? GetRewardSprite(string id)
    {
        // Tested first because "earnings" also occurs in the general list below: with "dom" it
        // gives WarEarnings, alone Earnings. A "dom" id without a match here falls through; null
        // means no word fitted.
        if (Has("dom"))
        {
            if (Has("earnings"))
                return WarEarnings;
            if (Has("speed"))
                return WarBoatSpeed;
            if (Has("cap"))
                return WarBoatCapacity;
        }
        return Has("raid") ? RaidEarnings : Has("earnings") ? Earnings : Has("areaspeed") ? AreaSpeedUp : Has("walkspeed") ? WalkSpeedUp : Has("busseats") ? BoatSeats : null;

        bool Has(string word) => id.Contains(word, StringComparison.Ordinal);
    }
}
