/*
 * Buys upgrades in the exercise area and compares the texts of the rows before and after, to check
 * the promised figures and the way numbers are written. Figure strips a text down to its digits
 * and points for the comparison.
 */
using Game;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Menus;

/// <summary>What rows promise for the next level.</summary>
public class GainTests : LineTest
{
    [Test]
    public void EachRowPromisesWhatThePurchaseBrings()
    {
        StartGame();
        Base.Currency += 1e6;
        Base.HardCurrency += 1000;
        Base.OpenPanel(AreaId.Area_Excercise);
        PlayFor(1);
        var rows = Host.Scenes.FindAll<UpgradeCell>().FindAll(static row => row.Object.ActiveInHierarchy && row.badgeText.Live?.text.Length > 0);
        Assert.That(rows, Has.Count.EqualTo(5));
        foreach (var row in rows)
        {
            // Both are read before the purchase, as the row rewrites its texts afterwards.
            var (level, promised) = (Base.GetUpgradeLevel(row.idleUpgrade, row.id), Figure(row.nextText!.text));
            Assert.That(promised, Is.Not.EqualTo(Figure(row.badgeText!.text)));
            row.TriggerBuy();
            Assert.That((Base.GetUpgradeLevel(row.idleUpgrade, row.id), Figure(row.badgeText.text)), Is.EqualTo((level + 1, promised)), row.idleUpgrade.ToString());
        }
    }

    [Test]
    public void PricesHaveACommaAndNoDecimalsButValuesShowTheirs()
    {
        StartGame();
        Base.Currency += 1e12;
        Base.OpenPanel(AreaId.Area_Excercise);
        PlayFor(1);
        var value = Base.GameMenuController!.CurrentMenu!.Cells.First(static row => row.idleUpgrade == IdleUpgrade.Product);
        List<string> prices = [], values = [];
        // Ends at a value of 9000 or after 200 purchases, whichever comes first, so a value that
        // stops growing can't hang the test.
        while (values.Count < 200 && Base.GetProductValue(value.id) < 9000)
        {
            value.TriggerBuy();
            prices.Add(value.costText!.text);
            values.Add(value.badgeText!.text);
        }
        // Below the letters a price is whole: ">950" and ">1,250" pass, ">1250" and ">9.5" don't.
        Assert.That(prices, Has.Some.Contains(",").And.All.Matches(@">(\d{1,3}|\d,\d{3}|[\d.]{3,4}[A-Z]+)$"));
        // Here it is the other way round: ">12.5" and ">1250" pass, ">1,250" doesn't.
        Assert.That(values, Has.Some.Contains(".").And.All.Matches(@">(\d{1,4}(\.\d\d?)?|[\d.]{3,4}[A-Z]+)$"));
    }

    /// <summary>
    /// Starts after the first '&gt;'. Without one, IndexOf gives -1 and the whole text is used.
    /// "&lt;b&gt;1.5K" becomes "1.5", so the letter behind a figure is not compared.
    /// </summary>
    private static string Figure(string text) => string.Concat(text[(text.IndexOf('>') + 1)..].Where(static sign => char.IsDigit(sign) || sign == '.'));
}
