/*
 * Feeds system locale names to Device.Locale: a script or suffix is skipped, a missing or numeric
 * region becomes US, and C and POSIX give no locale.
 */
namespace Tests.Engine.Device;

public class DeviceTests
{
    [TestCase("de_DE.UTF-8", "de", "DE"), TestCase("sr_RS@latin", "sr", "RS"), TestCase("pt", "pt", "US")]
    [TestCase("zh-Hans-CN", "zh", "CN"), TestCase("es-ES_tradnl", "es", "ES"), TestCase("es-419", "es", "US")]
    [TestCase("ast_ES.UTF-8", "ast", "ES"), TestCase("fil-PH", "fil", "PH"), TestCase("C.UTF-8", null, null), TestCase("POSIX", null, null)]
    public void LanguageAndCountryAreReadAsEachSystemWritesThem(string name, string? language, string? region)
    {
        // Without global::, Engine would mean Tests.Engine here.
        var locale = global::Engine.Device.Locale(name);

        Assert.That((locale?.Language, locale?.Region), Is.EqualTo((language, region)));
    }
}
