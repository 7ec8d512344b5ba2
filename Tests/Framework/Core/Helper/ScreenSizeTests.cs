/*
 * Checks how ScreenSizeHelper names the shape of a screen and converts pixels to inches, from the
 * size and density set on Host.Device.
 */
using System.Numerics;
using static Halvik.Helper.ScreenSizeHelper;

namespace Tests.Framework.Core.Helper;

public class ScreenSizeTests : HostTest
{
    /// <summary>
    /// The last case is 16 by 9 turned upright, which counts as Unlisted: width and height are not
    /// swapped.
    /// </summary>
    [TestCase(1920, 1080, AspectRatio.SixteenByNine), TestCase(1024, 768, AspectRatio.FourByThree)]
    [TestCase(1280, 800, AspectRatio.SixteenByTen), TestCase(1080, 1920, AspectRatio.Unlisted)]
    public void ScreensHaveAShape(int width, int height, AspectRatio shape)
    {
        Host.Device.ScreenSize = new Vector2(width, height);
        Assert.That(CurrentAspectRatio, Is.EqualTo(shape));
    }

    [Test]
    public void AScreenWithoutADensityCountsAsAPhone()
    {
        Host.Device.ScreenSize = new Vector2(1920, 1080);
        Host.Device.DotsPerInch = .5f;
        // A density of .5 is not believed, and a diagonal of 5.5 inches is assumed: about 2203
        // pixels / 5.5 = 400.5.
        Assert.That(ScreenDpi, Is.EqualTo(400.5f).Within(.1));
        Assert.That(PhysicalScreenSizeInInches, Is.EqualTo(5.5f).Within(.001));

        Host.Device.DotsPerInch = 100;
        Assert.That(ConvertPixelsToInches(new Vector2(200, 50)), Is.EqualTo(new Vector2(2, .5f)));
    }
}
