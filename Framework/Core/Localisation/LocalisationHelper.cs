/*
 * Builds the keys under which texts are looked up and hands them to a converter. A key is the
 * prefix, an optional sheet name with an underscore, and the raw name in lower case. Both
 * LocaliseKey forms format the name first and then ask the converter, so callers pass the raw name
 * and not a finished key.
 */
namespace Halvik.Localisation;

/// <summary>Turns keys into texts of the current language.</summary>
public interface ILocalisationConverter
{
    string Language { get; }
    string LanguageCode { get; }
    string ConvertLocalisationText(string key);
}

public static class LocalisationHelper
{
    public const string Prefix = "loc_";

    /// <summary>
    /// Each read builds a new set, so changes to a returned set do not last. The look-up minds
    /// case: "zh-Hans" is not found.
    /// </summary>
    public static HashSet<string> SupportedLocalisationKeys =>
    [
        "en", "fr", "es", "pt", "it", "de", "zh", "zh-hans", "zh-hant", "nl", "ja", "ko", "vi", "ru", "sv", "da", "fi",
        "nb", "tr", "el", "id", "ms", "th", "hi", "hu", "pl", "cs", "sk", "uk", "hr", "ca", "ro", "he", "ar",
    ];

    /// <summary>Whether a text is a key of the text tables and not to be shown as it is.</summary>
    public static bool IsKey(string text) => text.StartsWith(Prefix, StringComparison.Ordinal);

    public static string FormatLocalisationKey(string unformattedKey) => Prefix + unformattedKey.ToLowerInvariant();
    /// <summary>
    /// Only the name is lowered, the sheet keeps its case: "Menu" and "Start" give
    /// "loc_Menu_start".
    /// </summary>
    public static string FormatLocalisationKey(string sheet, string unformattedKey) => Prefix + sheet + "_" + unformattedKey.ToLowerInvariant();

    public static string LocaliseKey(ILocalisationConverter converter, string unformattedKey) =>
        converter.ConvertLocalisationText(FormatLocalisationKey(unformattedKey));

    public static string LocaliseKey(ILocalisationConverter converter, string sheet, string unformattedKey) =>
        converter.ConvertLocalisationText(FormatLocalisationKey(sheet, unformattedKey));
}
