using System.Diagnostics.CodeAnalysis;
using PhoneNumbers;

namespace Template;

/// <summary>What telephone numbers look like, country by country.</summary>
internal static class PhoneBook
{
    private static PhoneNumberUtil Library => PhoneNumberUtil.GetInstance();

    public static IReadOnlyCollection<string> Regions => Library.GetSupportedRegions();

    /// <summary>The tables take a moment to read, and nobody should feel it when the form opens.</summary>
    public static void Prepare() => _ = Task.Run(static () => Library.GetCountryCodeForRegion(Halvik.Locale.DefaultRegion));

    public static int CallingCode(string region) => Library.GetCountryCodeForRegion(region);

    /// <summary>The United States and Canada, for example: nobody can tell from a number's first digits which one it is.</summary>
    public static bool ShareCode(string one, string other) => CallingCode(one) == CallingCode(other);

    /// <summary>Reads a number as people write it; one without a country's code belongs to the region given.</summary>
    public static bool TryRead(string typed, string region, [NotNullWhen(true)] out string? international, [NotNullWhen(true)] out string? numberRegion)
    {
        try
        {
            var number = Library.Parse(typed, region);
            international = Library.FormatOutOfCountryCallingNumber(number, null!);
            numberRegion = Library.GetRegionCodeForCountryCode(number.CountryCode);
            return true;
        }
        catch (NumberParseException)
        {
            international = numberRegion = null;
            return false;
        }
    }
}
