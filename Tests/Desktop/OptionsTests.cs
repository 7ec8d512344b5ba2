/*
 * Checks how the words of a command line become options, and what a person is told after a slip.
 * Options.Read gets the words as an array and either returns the options or throws a TypingError,
 * so no test needs a window or a host.
 */
using Desktop;

namespace Tests.Desktop;

public class OptionsTests
{
    [Test]
    public void UnderstandsWhatAPersonTypes()
    {
        // Mixes both ways of giving a value, as the next word and after an equals sign, with a
        // switch that takes none.
        var options = Options.Read(["--scene", "parade", "--size=540x960", "--plain", "--after", "2.5", "--picture", "a.png"]);

        Assert.That((options.Scene, options.Width, options.Height, options.Plain, options.AfterSeconds, options.Picture),
            Is.EqualTo(("parade", 540, 960, true, 2.5, "a.png")));
    }

    /// <summary>
    /// A link comes without an option's name, and the equals signs inside it must not split it.
    /// </summary>
    [Test]
    public void ALinkStartsTheGame() =>
        Assert.That(Options.Read(["--plain", "bootcampbay://survey/complete?token=a=b"]).Link, Is.EqualTo("bootcampbay://survey/complete?token=a=b"));

    /// <summary>Nobody who says "no" wants a yes. Who says nothing leaves it to the machine.</summary>
    [TestCase(null)]
    [TestCase(true, "--plain")]
    [TestCase(false, "--plain=no")]
    public void PlainDrawingIsAYesOrANo(bool? expected, params string[] words) => Assert.That(Options.Read(words).Plain, Is.EqualTo(expected));

    /// <summary>Only a nought asks for the splash.</summary>
    [TestCase(2.0)]
    [TestCase(0.0, "--after", "play")]
    [TestCase(null, "--after", "0")]
    public void APictureWaitsForPlay(double? seconds, params string[] words) => Assert.That(Options.Read(words).AfterSeconds, Is.EqualTo(seconds));

    /// <summary>
    /// Covers a value that is missing, also when another option follows in its place, numbers too
    /// large for an int, NaN, which would parse as a double, and both sides of the range of 1 to
    /// 60. The expected text is only a part of the message, which has to stay on one line.
    /// </summary>
    [TestCase("--plain takes yes or no, not 'maybe'", "--plain=maybe")]
    [TestCase("Did you mean --scene", "--scen", "parade")]
    [TestCase("There is no option 'parade'", "parade")]
    [TestCase("--scene needs the name", "--scene")]
    [TestCase("--scene needs the name", "--scene", "--list")]
    [TestCase("such as 1280x720, not '540'", "--size", "540")]
    [TestCase("such as 1280x720, not '540x-1'", "--size", "540x-1")]
    [TestCase("not '99999999999x2'", "--size", "99999999999x2")]
    [TestCase("not '-1'", "--after", "-1")]
    [TestCase("not 'NaN'", "--after", "NaN")]
    [TestCase("There is no group of players 'raid'. --group takes Tutorial2, CrossPromotion", "--group", "raid")]
    [TestCase("--pace takes 1 to 60 days, such as 14, not '0'", "--pace", "0")]
    [TestCase("not '61'", "--pace=61")]
    public void ASlipGetsOneClearLine(string expected, params string[] words) =>
        Assert.That(() => Options.Read(words), Throws.TypeOf<TypingError>().With.Message.Contains(expected).And.Message.Not.Contains("\n"));
}
