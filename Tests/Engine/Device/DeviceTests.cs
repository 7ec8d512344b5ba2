namespace Tests.Engine.Device;

public class DeviceTests
{
    [TestCase("de_DE.UTF-8", "de", "DE"), TestCase("sr_RS@latin", "sr", "RS"), TestCase("pt", "pt", "US")]
    [TestCase("zh-Hans-CN", "zh", "CN"), TestCase("es-ES_tradnl", "es", "ES"), TestCase("es-419", "es", "US")]
    public void LanguageAndCountryAreReadAsEachSystemWritesThem(string name, string language, string region) =>
        Assert.That(global::Engine.Device.Locale(name), Is.EqualTo((language, region)));
}
