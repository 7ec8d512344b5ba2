using Engine;
using Halvik;
using Halvik.DataManagement;
using Halvik.Localisation;

namespace Template;

/// <summary>The game's text tables in the player's language. A key stands in one of them; the game's own is asked first.</summary>
public sealed class TextTables : ILocalisationConverter
{
    private readonly LocalisationDataStorage[] tables;

    public TextTables(params string[] assets)
    {
        tables = [.. assets.Select(name => Host.Resources.Get<LocalisationDataStorage>(name).Live
            ?? throw new InvalidOperationException($"There is no text table '{name}'."))];
        SetLanguage(Locale.Language);
    }

    public string Language { get; private set; } = "";
    public string LanguageCode { get; private set; } = "";

    /// <summary>Also takes codes that have no column: their texts come from the nearest language that has them.</summary>
    public void SetLanguage(string language)
    {
        Language = language.ToLowerInvariant();
        LanguageCode = Language.Contains('-') ? Language : $"{Language}-{Locale.Region.ToLowerInvariant()}";
        foreach (var table in tables)
            table.SetLanguage(LanguageCode);
    }

    public string ConvertLocalisationText(string key)
    {
        foreach (var table in tables)
        {
            if (table.Map.ContainsKey(key))
                return table.Translate(key);
        }
        return key;
    }
}
