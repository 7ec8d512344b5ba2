using System.Globalization;
using Engine;
using Halvik;

namespace Game;

/// <summary>
/// When something began that goes on while the game is closed. Saves hold it by the player's calendar and, beside that, the
/// calendar's distance from UTC: neither a journey nor the end of summer time changes how long ago it was.
/// </summary>
internal readonly record struct SavedMoment(long LocalTicks, int SecondsFromUtc)
{
    private const int LargestDistance = 14 * 3600;

    public static SavedMoment Now => OfToday(Host.Clock.Local.Ticks);

    public bool Exists => LocalTicks > 0;

    /// <summary>Below 0 when it lies ahead, as after a wrong date was put right.</summary>
    public double SecondsAgo => TimeSpan.FromTicks(Host.Clock.Wall.Ticks - LocalTicks).TotalSeconds + SecondsFromUtc;

    private static int DistanceToday => (int)(Host.Clock.Local - Host.Clock.Wall).TotalSeconds;

    /// <summary>A moment as the calendar counts that hangs on the wall now.</summary>
    public static SavedMoment OfToday(long localTicks) => new(localTicks, DistanceToday);

    /// <summary>What cannot be read counts as absent. Older saves have no distance and keep today's from now on.</summary>
    public static SavedMoment Read(SaveGameManager save, string key)
    {
        var text = save.GetString(key, "0");
        if (!long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var ticks) || ticks < 0 || ticks > DateTime.MaxValue.Ticks)
        {
            Host.Log.Warning($"The save says '{text}' for {key}. It is read as 0.");
            return default;
        }
        if (ticks == 0)
            return default;
        if (!save.HasKey(DistanceKey(key)))
            save.SetInt(DistanceKey(key), DistanceToday);
        return new SavedMoment(ticks, Math.Clamp(save.GetInt(DistanceKey(key)), -LargestDistance, LargestDistance));
    }

    public void Write(SaveGameManager save, string key)
    {
        if (!Exists)
        {
            Delete(save, key);
            return;
        }
        save.SetString(key, LocalTicks.ToString(CultureInfo.InvariantCulture));
        save.SetInt(DistanceKey(key), SecondsFromUtc);
    }

    public static void Delete(SaveGameManager save, string key)
    {
        save.DeleteKey(key);
        save.DeleteKey(DistanceKey(key));
    }

    private static string DistanceKey(string key) => key + "_utc";
}
