using Halvik;

namespace Template;

/// <summary>How much of one kind the player has done today and in this season.</summary>
internal sealed class SeasonActivity(string dailyKey, string seasonKey, bool isSum = false)
{
    public double Today { get; private set; }
    public double Season { get; private set; }

    public void Load(SaveGameManager save) => (Today, Season) = isSum
        ? (save.GetDouble(dailyKey), save.GetDouble(seasonKey))
        : (save.GetInt(dailyKey), save.GetInt(seasonKey));

    public void Add(SaveGameManager save, double amount)
    {
        (Today, Season) = (Today + amount, Season + amount);
        if (isSum)
        {
            save.SetDouble(dailyKey, Today);
            save.SetDouble(seasonKey, Season);
        }
        else
        {
            save.SetInt(dailyKey, (int)Today);
            save.SetInt(seasonKey, (int)Season);
        }
    }

    public void ClearDay(SaveGameManager save)
    {
        Today = 0;
        save.DeleteKey(dailyKey);
    }

    public void ClearSeason(SaveGameManager save)
    {
        Season = 0;
        save.DeleteKey(seasonKey);
    }
}
