using Window;

namespace Tests.Window;

public class UiPageTests
{
    [Test]
    public void EachSmallerLevelMixesFourPixelsToTheLastOne()
    {
        // Three wide and two high: the third column has no partner and is left out.
        byte[] first = [0, 255, 10, 255, 4, 255, 20, 255, 99, 99, 99, 99, 8, 255, 30, 255, 13, 255, 41, 1, 99, 99, 99, 99];

        var all = new byte[UiPage.SizeWithLevels(3, 2)];
        first.CopyTo(all, 0);

        UiPage.AddSmallerLevels(all, 3, 2);

        Assert.That(all[..24], Is.EqualTo(first));
        Assert.That(all[24..], Is.EqualTo(new byte[] { 6, 255, 25, 192 }));
        Assert.That(UiPage.SizeWithLevels(1, 64), Is.EqualTo(127 * 4));
    }
}
