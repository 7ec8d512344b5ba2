/*
 * Holds two text tables, one of the game and one of the template, and picks the language in which
 * both are read. Initialising loads them, works out which languages can be offered and applies the
 * current one; later, LanguageChanged applies the locale again. A lookup goes to the game's table,
 * then to the template's, and ends with the key itself.
 */
using Engine;
using Halvik;
using Halvik.DataManagement;
using Halvik.Localisation;
using Halvik.Ui;

namespace Template;

/// <summary>The game's texts in the player's language. The game's own table is asked first, then the template's.</summary>
public class TemplateDataManager : BaseDataManager, ILocalisationConverter
{
    /// <summary>In the order in which they are asked.</summary>
    internal static readonly string[] TextTables = ["data_game_localisation", "data_template_localisation"];

    private LocalisationDataStorage? templateLocalisationData, gameLocalisationData;

    public string Language { get; private set; } = Locale.DefaultLanguage;
    public string LanguageCode { get; private set; } = Locale.DefaultLanguageCode;

    public HashSet<string> SupportedLanguages { get; private set; } = [];

    /// <summary>What each language calls itself, by code.</summary>
    public Dictionary<string, string> LanguageNameMap { get; private set; } = [];

    /// <summary>The player has chosen another language.</summary>
    public void LanguageChanged() => UpdateLanguage();

    public string ConvertLocalisationText(string key)
    {
        // Getting the key back counts as not found, and the template's table is asked next. A text
        // that equals its own key is therefore passed over too.
        if (gameLocalisationData.Live is { } game && game.Translate(key) is var own && (own != key || templateLocalisationData == null))
            return own;
        return templateLocalisationData.Live?.Translate(key) ?? key;
    }

    public override void LoadRemoteData(Action onCompleteCallback) => throw new NotImplementedException("The texts come with the game.");

    protected override void OnInitialise()
    {
        base.OnInitialise();
        gameLocalisationData = Host.Resources.Get<LocalisationDataStorage>(TextTables[0]);
        templateLocalisationData = Host.Resources.Get<LocalisationDataStorage>(TextTables[1]);
        // Codes must be unique, for a second row with the same code would throw here.
        LanguageNameMap = templateLocalisationData.Live?.GetDataStorage<LocalisationDataStorageLanguage>().ToDictionary(one => one.code, one => one.languageName) ?? [];
        SupportedLanguages = [.. LanguageNameMap.Keys];
        // Only codes that both tables list remain. If A, B and C have names but the game's table
        // lists only A and B, C drops out. A table that did not load leaves none, and the default
        // language is used.
        foreach (var table in new[] { gameLocalisationData, templateLocalisationData })
            SupportedLanguages.IntersectWith(table.Live?.Localisations ?? []);
        UpdateLanguage();
    }

    private void UpdateLanguage()
    {
        var isSupported = SupportedLanguages.Contains(Locale.Language);
        Language = isSupported ? Locale.Language : Locale.DefaultLanguage;
        LanguageCode = isSupported ? Locale.LanguageCode : Locale.DefaultLanguageCode;
        gameLocalisationData.Live?.SetLanguage(LanguageCode);
        templateLocalisationData.Live?.SetLanguage(LanguageCode);
        // Comes after SetLanguage, since the units are read in the language chosen above.
        if (templateLocalisationData.Live is { } texts)
            TimeUnits.Choose(texts.Translate("loc_idle_time_units"), texts.Translate("loc_idle_season_time_units"));
    }
}
