/*
 * Checks the country list of the phone form: its order, its texts, its answer to an unknown code
 * and the choice of a row. Language and region are set before the panel opens.
 */
using Halvik;
using Template;

namespace Tests.Content.Accounts;

public class PhoneRegionDropdownTests : LoginTest
{
    [Test]
    public void TheOwnCountryComesFirstAndTheOthersByNameInThePlayersLanguage()
    {
        Begin();
        Locale.Language = "de";
        Host.Scenes.Find<TemplateDataManager>()!.LanguageChanged();
        // Begin sets DE, so another home country has to be set after it.
        Host.Device.Region = "GB";
        OpenPanel();
        Open(Panel.phoneButton, Panel.phoneDialog);
        var regions = Panel.phoneDialog!.regionCodeDropdown!;

        Assert.That((regions.options.Count, regions.options[0], regions.caption.text, regions.FormatText("GB", false)), Is.EqualTo((245, "GB", "GB +44", "Vereinigtes Königreich +44")));
        // In German these are Ägypten and Albanien. EG comes first only if Ä is sorted like A; by
        // country code or by bare character value it would come later.
        Assert.That(regions.options.IndexOf("EG"), Is.LessThan(regions.options.IndexOf("AL")).And.GreaterThan(0));
        regions.SelectedCode = "FR";
        regions.SelectedCode = "nowhere";
        Assert.That(regions.SelectedCode, Is.EqualTo("FR"));

        regions.Open();
        Steps(3, Frame);
        Assert.That(regions.rows.Shown, Has.Count.InRange(3, 12));
        // Only a few of the 245 rows exist at once, so the last one shown is pressed and its own
        // index is expected as the value.
        var (index, row) = regions.rows.Shown[^1];
        row.GetBelow<PressButton>()!.Click();
        Assert.That((regions.value, regions.IsOpen), Is.EqualTo((index, false)));
    }
}
