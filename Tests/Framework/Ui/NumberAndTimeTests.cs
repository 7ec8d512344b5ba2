/*
 * Fixes the exact text that numbers, durations, ordinals and placeholders turn into, mostly as
 * tables of input and expected output. The static UiManager helpers are called directly, while the
 * text nodes are made as loose assets; only the counting test opens a panel, because its number
 * needs steps to move. Trailing spaces in the expected times are part of the result.
 */
using System.Text;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class NumberAndTimeTests : PanelTest
{
    [Test]
    public void ACountFindsItsWayBackFromEndlessAmounts()
    {
        var number = Open<CountData>("count", _ => new Box("Nothing")).GetPanelData<CountData>()!.number;
        // Each amount is the start of the next count, so the number has to leave infinity and NaN
        // again, from which no interpolation leads to a finite value.
        foreach (var amount in (double[])[double.PositiveInfinity, 12, double.NaN, -5])
        {
            number.SetTargetNumber(amount);
            // Sixty steps of .1 make 6, far more than the count duration of .5, so the target must
            // be reached exactly.
            Steps(60, .1);
            Assert.That(number.number, Is.EqualTo(amount));
        }
    }

    private sealed class CountData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeNumberText number = new() { countDuration = .5f };
    }

    /// <summary>
    /// Digits are cut and not rounded: 12399 gives 12.3K and 999999 stays 999K. Shortening starts
    /// at 10000, but a minus sign takes up room, so -1234 is already shortened, to -1.2K. For 1e93
    /// the unit is written as "??".
    /// </summary>
    [TestCase(0, "0")]
    [TestCase(-0.4, "0")]
    [TestCase(999, "999")]
    [TestCase(9999, "9999")]
    [TestCase(10000, "10.0K")]
    [TestCase(12399, "12.3K")]
    [TestCase(999999, "999K")]
    [TestCase(1000000, "1.00M")]
    [TestCase(1e16, "10.0AA")]
    [TestCase(-12345, "-12K")]
    [TestCase(-1234, "-1.2K")]
    [TestCase(1e93, "1.00??")]
    [TestCase(double.PositiveInfinity, "Infinity")]
    [TestCase(double.NaN, "NaN")]
    public void AmountsAreShortened(double value, string text) => Assert.That(UiManager.ShortValue(value), Is.EqualTo(text));

    /// <summary>
    /// Rounding -.001 to two places gives negative zero, which .NET would print as "-0".
    /// </summary>
    [Test]
    public void ZeroKeepsNoMinus() => Assert.That(UiManager.ShortValue(-.001, "0.##"), Is.EqualTo("0"));

    /// <summary>
    /// A larger unit appears only once its size is exceeded: 60 stays "60s" and 61 becomes "1m 1s".
    /// With a duration, zero units at the end are dropped but the space before them stays, so 120
    /// gives "2m ". A limit of two keeps the first two units, zero or not, so 86400 gives "24h 0m
    /// ".
    /// </summary>
    [TestCase(0, "0s", "0s", "0s")]
    [TestCase(60, "60s", "60s", "60s")]
    [TestCase(61, "1m 1s", "1m 1s", "1m 1s")]
    [TestCase(120, "2m 0s", "2m ", "2m 0s")]
    [TestCase(3600, "60m 0s", "60m ", "60m 0s")]
    [TestCase(3605, "60m 5s", "60m 5s", "60m 5s")]
    [TestCase(3660, "1h 1m 0s", "1h 1m ", "1h 1m ")]
    [TestCase(86400, "24h 0m 0s", "24h ", "24h 0m ")]
    [TestCase(86400 + 3600, "1d 1h 0m 0s", "1d 1h ", "1d 1h ")]
    [TestCase(2 * 86400, "2d 0h 0m 0s", "2d ", "2d 0h ")]
    public void TimersSpeakInUnits(int seconds, string relative, string duration, string limited)
    {
        var timer = DataAsset.Make<UiDataStorageNodeTimer>();
        timer.TimeRemaining = seconds;
        Assert.That(timer.AssignedText, Is.EqualTo(relative));
        timer.unitLimit = 2;
        Assert.That(timer.AssignedText, Is.EqualTo(limited));
        // The limit is lifted again, so that what is missing from the next text is due to the
        // duration alone.
        timer.unitLimit = 0;
        timer.Duration = seconds;
        Assert.That(timer.AssignedText, Is.EqualTo(duration));
    }

    /// <summary>
    /// One week exactly is still "7d". At 691200 the week is split off and 86400 remain, which do
    /// not exceed a day and so read "0d 24h".
    /// </summary>
    [TestCase(604800, 0, "7d 0h 0m 0s")]
    [TestCase(604800 + 86400, 0, "1w 0d 24h 0m 0s")]
    [TestCase(604800 + 86400 + 3661, 2, "1w 1d ")]
    [TestCase(0, 0, "0s")]
    [TestCase(60, 0, "60s")]
    public void SpansAreSplitIntoUnits(int seconds, int limit, string text) => Assert.That(UiManager.FormatTime(seconds, limit), Is.EqualTo(text));

    /// <summary>
    /// The threshold works in minutes: below it seconds are shown, from it on they are left out.
    /// 3599.5 is just under 60 minutes, so it reads "59m 59s" with 60 and "59m" with 30. Fractions
    /// are cut.
    /// </summary>
    [TestCase(3600, 60, "1h")]
    [TestCase(7500, 60, "2h 5m")]
    [TestCase(200, 10, "3m 20s")]
    [TestCase(720, 10, "12m")]
    [TestCase(3599.5f, 60, "59m 59s")]
    [TestCase(3599.5f, 30, "59m")]
    public void ShortCountdownsDropWhatNobodyCounts(float seconds, int threshold, string text)
    {
        // The old content must be gone afterwards, so the method replaces the builder's text and
        // does not append to it.
        var builder = new StringBuilder("old");
        UiManager.FormatTimeDynamic(builder, seconds, threshold);
        Assert.That(builder.ToString(), Is.EqualTo(text));
    }

    /// <summary>
    /// 11 and 111 take "th" despite ending in 1, and zero and negative numbers get no suffix.
    /// </summary>
    [TestCase(1, "1st")]
    [TestCase(11, "11th")]
    [TestCase(22, "22nd")]
    [TestCase(111, "111th")]
    [TestCase(0, "0")]
    [TestCase(-3, "-3")]
    public void Ordinals(long number, string text) => Assert.That(UiDataStorageNodeOrdinalNumber.ToOrdinalString(number), Is.EqualTo(text));

    [Test]
    public void PlaceholdersAreReplacedAndAnUnchangedTextIsTheSameString()
    {
        var price = DataAsset.Make<UiDataStorageNodeNumberText>(node => node.identifier = "price");
        // The null entry has to be skipped without hiding the price that follows it.
        var text = DataAsset.Make<UiDataStorageNodeRawText>(node => node.substitutionList = [null, price]);
        price.prefix.Value = "$";
        price.SetNumber(5);

        Assert.That(text.Format("{price} now, {price} later, {none}, {"), Is.EqualTo("$5 now, $5 later, {none}, {"));
        // Formatting again with unchanged values must return the very same instance; the new price
        // of 6 then has to replace that kept result.
        var first = text.Format("{price}!");
        Assert.That(text.Format("{price}!"), Is.SameAs(first));
        price.SetNumber(6);
        Assert.That(text.Format("{price}!"), Is.EqualTo("$6!"));
    }

    [Test]
    public void ATextThatFailsLeavesTheOthersTheirPlace()
    {
        var broken = DataAsset.Make<BrokenText>(node => node.identifier = "broken");
        var price = DataAsset.Make<UiDataStorageNodeRawText>(node => node.identifier = "price");
        price.text.Value = "$5";
        // The broken text stands first, so its exception comes up before the price is looked at.
        var text = DataAsset.Make<UiDataStorageNodeRawText>(node => node.substitutionList = [broken, price]);
        var badge = DataAsset.Make<UiDataStorageNodePrefab>(node => node.substitutionList = [broken, price]);

        Assert.That(text.Format("{broken} for {price}"), Is.EqualTo("{broken} for $5"));
        Assert.That(badge.ProcessSubstitutions("{broken} for {price}"), Is.EqualTo("{broken} for $5"));
    }

    private sealed class BrokenText : UiDataStorageNodeRawText
    {
        /// <summary>
        /// It claims to have a value, so that the formatter really asks for the text and meets the
        /// exception.
        /// </summary>
        public override bool Assigned => true;
        public override string AssignedText => throw new InvalidOperationException("Out of ink.");
    }

    [Test]
    public void TextsThatContainEachOtherKeepThePlaceholder()
    {
        var a = DataAsset.Make<UiDataStorageNodeRawText>(node => node.identifier = "a");
        var b = DataAsset.Make<UiDataStorageNodeRawText>(node => node.identifier = "b");
        (a.substitutionList, b.substitutionList) = ([b], [a]);
        (a.text.Value, b.text.Value) = ("<{b}>", "[{a}]");

        // "{b}" in "<{b}>" becomes "[{a}]"; the inner "{a}" would lead back to the text being
        // formatted, so it stays as written and the recursion ends.
        Assert.That(a.Format(a.AssignedText), Is.EqualTo("<[{a}]>"));
    }
}
