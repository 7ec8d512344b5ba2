using Halvik;

namespace Tests;

public class FreshGameTests : HostTest
{
    [Test]
    public void NothingOfTheLastGameIsLeftInTheNext()
    {
        Locale.Language = "de";
        Assert.That(Locale.CultureInfo.NumberFormat.NumberDecimalSeparator, Is.EqualTo(","));
        HapticFeedback.enabled = false;
        EntrySheet.Ask(new EntryQuestion());
        TextSprites.Register("Badges", [Sprite.Find("gem")!]);

        Host.End();
        Host.Begin(new HostOptions { DataFolder = Directory.CreateDirectory(Path.Combine(DataFolder, "next")).FullName });
        Locale.Language = "en";

        Assert.That(Locale.CultureInfo.NumberFormat.NumberDecimalSeparator, Is.EqualTo("."));
        Assert.That(HapticFeedback.enabled);
        Assert.That(EntrySheet.Open, Is.Null);
        Assert.That(TextSprites.Find("Badges", null, 0), Is.Null);
    }
}
