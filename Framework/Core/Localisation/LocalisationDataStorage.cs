using Halvik.Localisation;

namespace Halvik.DataManagement;

/// <summary>A table of texts in all their languages.</summary>
public class LocalisationDataStorage : DataStorage
{
    public static readonly string DefaultLanguage = Locale.DefaultLanguageCode.ToLowerInvariant();

    [ReadOnlyInInspector] public string assetHash = "";

    private Dictionary<string, Dictionary<string, string>>? cachedMap;
    private string? language;

    public override Type AssetType => typeof(LocalisationDataStorageAsset);

    /// <summary>Each key with its translations by language code.</summary>
    public Dictionary<string, Dictionary<string, string>> Map =>
        cachedMap ??= GetDataStorage<LocalisationDataStorageNode>().ToDictionary(node => node.key, node => node.Map);

    /// <summary>The supported languages that the table holds texts in.</summary>
    public HashSet<string> Localisations
    {
        get
        {
            var found = new HashSet<string>();
            foreach (var code in Map.Values.SelectMany(translations => translations.Keys).Distinct())
            {
                if (GetValidLocalisationCode(code, out var supported))
                    found.Add(supported);
            }
            return found;
        }
    }

    public void SetLanguage(string languageCode) => language = languageCode.ToLowerInvariant();

    /// <summary>Looks in the language, then in ever more general ones, then in the default. An unknown key comes back as it is.</summary>
    public string Translate(string key)
    {
        if (string.IsNullOrEmpty(language))
            throw new InvalidOperationException("The language has not been set");
        if (key == null! || !Map.TryGetValue(key, out var translations))
            return key!;
        for (var code = language; ; TryGetFallbackLanguageCode(code, out code))
        {
            if (translations.TryGetValue(code, out var text))
                return text;
            if (code == DefaultLanguage)
                return "Missing: " + language + ": " + key;
        }
    }

    public static bool TryGetFallbackLanguageCode(string languageCode, out string fallbackLanguageCode)
    {
        if (languageCode == DefaultLanguage)
            throw new InvalidOperationException("Trying to get the fallback language for the default language");
        var dash = languageCode.LastIndexOf('-');
        fallbackLanguageCode = dash >= 0 ? languageCode[..dash] : DefaultLanguage;
        return true;
    }

    /// <summary>The longest supported code that the identifier begins with, as a whole part: "fil" is not Finnish.</summary>
    public static bool GetValidLocalisationCode(string languageId, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out string? code)
    {
        code = null;
        var id = languageId.ToLowerInvariant();
        foreach (var key in LocalisationHelper.SupportedLocalisationKeys)
        {
            if (id.StartsWith(key, StringComparison.Ordinal) && (id.Length == key.Length || id[key.Length] == '-') && (code == null || key.Length > code.Length))
                code = key;
        }
        return code != null;
    }
}

public class LocalisationDataStorageAsset : DataStorageAsset
{
    public override Type BaseNodeType => typeof(LocalisationDataStorageBaseNode);
    public override string[] NamePrefixList => ["DataStorage", "LocalisationDataStorage"];
    internal override Type AnySheetType => typeof(LocalisationDataStorageText);
}
