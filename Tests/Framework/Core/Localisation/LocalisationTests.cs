/*
 * Writes two small tables, registers them as one set of texts and checks which text a key and a
 * language lead to. File name and row key make up the full key, so Gate in Buildings.csv becomes
 * loc_buildings_gate, while all.csv spells its keys out. A language must be set before anything is
 * translated. The remaining tests cover supported languages and number formats.
 */
using Halvik.DataManagement;
using Halvik.Localisation;

namespace Tests.Framework.Core.Localisation;

public class LocalisationTests : HostTest
{
    private LocalisationDataStorage table = null!;

    [SetUp]
    public void ReadTable()
    {
        File.WriteAllText(Path.Combine(DataFolder, "Buildings.csv"), "Key,en-US,fr,zh-Hant\nGate,Gate,Porte,門\n");
        File.WriteAllText(Path.Combine(DataFolder, "all.csv"), "key,en-us,de\nloc_Worlds_Bay,The Bay,Die Bucht\n");
        DesignSheets.Register<LocalisationDataStorage>("texts", DataFolder);
        table = Host.Resources.Get<LocalisationDataStorage>("texts")!;
    }

    /// <summary>
    /// FR-CA drops its last part and finds fr. The German column is in the other table and has no
    /// Gate, so English steps in, as it does for the unknown xx.
    /// </summary>
    [TestCase("fr", "Porte"), TestCase("FR-CA", "Porte"), TestCase("zh-hant-tw", "門"), TestCase("de", "Gate"), TestCase("xx", "Gate"), TestCase("en-us", "Gate")]
    public void TextsFallBackToMoreGeneralLanguages(string language, string text)
    {
        table.SetLanguage(language);

        Assert.That(table.Translate("loc_buildings_gate"), Is.EqualTo(text));
    }

    [Test]
    public void KeysAreLowerCaseAndUnknownOnesComeBack()
    {
        table.SetLanguage("de-AT");

        Assert.That(table.Translate(LocalisationHelper.FormatLocalisationKey("worlds", "Bay")), Is.EqualTo("Die Bucht"));
        Assert.That(table.Translate("loc_worlds_moon"), Is.EqualTo("loc_worlds_moon"));
    }

    [Test]
    public void TranslatingNeedsALanguage() => Assert.Throws<InvalidOperationException>(() => table.Translate("loc_buildings_gate"));

    /// <summary>
    /// fil must not match fi merely because it begins with the same letters.
    /// </summary>
    [TestCase("zh-Hans-CN", "zh-hans"), TestCase("pt-br", "pt"), TestCase("fil", null), TestCase("fi-FI", "fi"), TestCase("no", null)]
    public void SupportedLanguagesMatchWholeParts(string id, string? code)
    {
        Assert.That(LocalisationDataStorage.GetValidLocalisationCode(id, out var found), Is.EqualTo(code != null));
        Assert.That(found, Is.EqualTo(code));
    }

    /// <summary>
    /// Language and region decide together: es takes a comma with ES but a point with MX.
    /// </summary>
    [TestCase("de-AT", "AT", ","), TestCase("en-gb", "GB", "."), TestCase("es", "ES", ","), TestCase("es", "MX", "."), TestCase("xx", "DE", ".")]
    public void NumbersFollowLanguageAndRegion(string language, string region, string separator)
    {
        Halvik.Locale.Language = language;
        Host.Device.Region = region;

        Assert.That(Halvik.Locale.CultureInfo.NumberFormat.NumberDecimalSeparator, Is.EqualTo(separator));
    }

    /// <summary>
    /// en-US and en-us from the two tables count as one language, en.
    /// </summary>
    [Test]
    public void TheTableKnowsItsLanguages() => Assert.That(table.Localisations, Is.EquivalentTo(new[] { "en", "fr", "zh-hant", "de" }));
}
