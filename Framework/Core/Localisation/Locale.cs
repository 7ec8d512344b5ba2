using System.Globalization;
using Engine;

namespace Halvik;

/// <summary>The player's language and country.</summary>
public static class Locale
{
    public const string DefaultLanguage = "en";
    public const string DefaultRegion = "US";
    public const string DefaultLanguageCode = DefaultLanguage + "-" + DefaultRegion;

    private const string LanguageKey = "Locale_Language";

    private static readonly HashSet<string> euRegions =
    [
        "AT", "BE", "BG", "CY", "CZ", "DE", "DK", "EE", "ES", "FI", "FR", "GR", "HR", "HU",
        "IE", "IT", "LT", "LU", "LV", "MT", "NL", "PL", "PT", "RO", "SE", "SI", "SK",
    ];

    public static string Region => Host.Device.Region.ToUpperInvariant();
    public static string DeviceLanguage => Host.Device.Language.ToLowerInvariant();

    public static string Language
    {
        get => Host.Preferences.GetText(LanguageKey, DeviceLanguage);
        set => Host.Preferences.SetText(LanguageKey, value);
    }

    public static string Identifier => Language + "_" + Region;
    public static string LanguageCode => Language + "-" + Region;

    // ---- Which privacy rules hold there ----

    /// <summary>Reports leave this machine, so everybody is asked first, wherever they live.</summary>
    public static bool AsksEverybody
    {
        get => Host.Own<Rules>().AskEverybody;
        set => Host.Own<Rules>().AskEverybody = value;
    }

    public static bool EuRegion => IsEuRegion(Region);
    public static bool GdprRegion => AsksEverybody || IsGdprRegion(Region);
    public static bool CcpaRegion => IsCcpaRegion(Region);

    public static bool IsEuRegion(string region) => euRegions.Contains(region.ToUpperInvariant());
    public static bool IsEeaRegion(string region) => IsEuRegion(region) || region.ToUpperInvariant() is "IS" or "LI" or "NO";

    /// <summary>The United Kingdom, whose rules are those of the European Union.</summary>
    public static bool IsDpa18Region(string region) => region.ToUpperInvariant() == "GB";

    public static bool IsGdprRegion(string region) => IsDpa18Region(region) || IsEeaRegion(region);

    /// <summary>The device knows no more than the country, so California's rules hold for all of it.</summary>
    public static bool IsCcpaRegion(string region) => region.ToUpperInvariant() == "US";

    /// <summary>How numbers are written. Made once, so a change of language alters it only from the next start on.</summary>
    public static CultureInfo CultureInfo => Host.Own<Numbers>().Culture;

    private static CultureInfo MakeCulture(string language, string region)
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        var (point, group) = Separators(language.ToLowerInvariant().Split('-')[0], region);
        culture.NumberFormat.NumberDecimalSeparator = culture.NumberFormat.PercentDecimalSeparator = point;
        culture.NumberFormat.NumberGroupSeparator = culture.NumberFormat.PercentGroupSeparator = group;
        return CultureInfo.ReadOnly(culture);
    }

    /// <summary>The game runs without the system's language data, so that it looks the same everywhere.</summary>
    private static (string Point, string Group) Separators(string language, string region) => (language, region) switch
    {
        ("es", "BZ" or "CU" or "DO" or "GT" or "HN" or "MX" or "NI" or "PA" or "PE" or "PR" or "SV" or "US") => (".", ","),
        ("de" or "en" or "it", "CH" or "LI") => (".", "’"),
        ("de" or "en", "AT") or ("en", "FI" or "SE") or ("pt", "PT") or ("fr" or "pl" or "ru" or "uk", _) => (",", "\u00A0"),
        ("en", "BE" or "DE" or "DK" or "NL" or "SI") or ("de" or "es" or "id" or "it" or "nl" or "pt" or "tr" or "vi", _) => (",", "."),
        _ => (".", ","),
    };

    private sealed class Numbers
    {
        public CultureInfo Culture { get; } = MakeCulture(Language, Region);
    }

    private sealed class Rules
    {
        public bool AskEverybody { get; set; }
    }
}
