/*
 * Keeps two running amounts for one kind of order, one for the day and one for the season, and
 * writes both to the save on every Add, so that each can be cleared without touching the other.
 */
using Halvik;

namespace Template;

/// <summary>How much of one kind the player has done today and in this season.</summary>
internal sealed class SeasonActivity(SeasonalPassManager.OrderKind kind)
{
    public SeasonalPassManager.OrderKind Kind => kind;
    public double Today { get; private set; }
    public double Season { get; private set; }

    /// <summary>
    /// IsSum must choose the same number type here as in Add, since the two read and write the same
    /// keys.
    /// </summary>
    public void Load(SaveGameManager save) => (Today, Season) = kind.IsSum
        ? (save.GetDouble(kind.DailyKey), save.GetDouble(kind.SeasonKey))
        : (save.GetInt(kind.DailyKey), save.GetInt(kind.SeasonKey));

    public void Add(SaveGameManager save, double amount)
    {
        (Today, Season) = (Today + amount, Season + amount);
        if (kind.IsSum)
        {
            save.SetDouble(kind.DailyKey, Today);
            save.SetDouble(kind.SeasonKey, Season);
        }
        else
        {
            // Counts are doubles in memory but whole numbers in the save.
            save.SetInt(kind.DailyKey, (int)Today);
            save.SetInt(kind.SeasonKey, (int)Season);
        }
    }

    public void ClearDay(SaveGameManager save)
    {
        Today = 0;
        save.DeleteKey(kind.DailyKey);
    }

    public void ClearSeason(SaveGameManager save)
    {
        Season = 0;
        save.DeleteKey(kind.SeasonKey);
    }
}
