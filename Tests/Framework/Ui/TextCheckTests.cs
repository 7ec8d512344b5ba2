/*
 * Checks that TextCheck reports a label whose text contains a localisation key, even behind other
 * characters as in "+5% loc_idle_sergeant", and leaves an ordinary word alone.
 */
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class TextCheckTests : HostTest
{
    [TestCase("Sergeant", false)]
    [TestCase("loc_idle_sergeant", true)]
    [TestCase("+5% loc_idle_sergeant", true)]
    public void AKeyThatStandsInPlaceOfItsTextIsNamed(string text, bool isNamed)
    {
        var page = new Box("Page") { new Canvas(), new Box("Word") { new Label { text = text, size = 20 } } };
        Host.Scenes.Active.Place(page);
        Steps(2);

        Assert.That(TextCheck.Problems("Menu", page), isNamed ? Has.One.Contains($"shows a key in place of its text: \"{text}\"") : Is.Empty);
    }
}
