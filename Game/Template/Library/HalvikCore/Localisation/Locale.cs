/*
 * Joins the constant language and region with a hyphen, giving the code "en-US".
 */
namespace Halvik;

/// <summary>The player's language and country.</summary>
public static class Locale
{
    public const string DefaultLanguage = "en";
    public const string DefaultRegion = "US";

    public static string DefaultLanguageCode => DefaultLanguage + "-" + DefaultRegion;
}
