using System.Globalization;
using Engine;
using Halvik;

namespace Game;

/// <summary>Numbers that saves hold as texts. What cannot be read counts as absent.</summary>
internal static class SavedNumber
{
    public static double Troops(SaveGameManager save, string key)
    {
        var text = save.GetString(key, "0");
        if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var troops) && double.IsFinite(troops) && troops >= 0)
            return troops;
        Host.Log.Warning($"The save says '{text}' for {key}. It is read as 0.");
        return 0;
    }
}
