/*
 * Checks what the helpers derive from the device: its size in inches, the privacy rules of its
 * region, and the links it opens for mail. Each test sets the values on Host.Device first and
 * reads the static helpers afterwards.
 */
using System.Numerics;
using Halvik;
using Halvik.Helper;

namespace Tests.Framework.Core.Helper;

public class DeviceTests : HostTest
{
    /// <summary>
    /// The diagonal in pixels over the density: 1080 by 2340 gives about 2577, and 2577 / 440 =
    /// 5.86. A density of 0 must yield 0 inches instead of a division by zero.
    /// </summary>
    [TestCase(1080, 2340, 440, 5.86f, false), TestCase(1600, 2560, 300, 10.06f, true), TestCase(1080, 2340, 0, 0, false)]
    public void ALargeScreenMakesATablet(float width, float height, float dotsPerInch, float inches, bool isTablet)
    {
        (Host.Device.PhoneSize, Host.Device.PhoneDotsPerInch) = (new Vector2(width, height), dotsPerInch);

        Assert.That(DeviceHelper.PhysicalScreenSize, Is.EqualTo(inches).Within(.01));
        Assert.That((DeviceHelper.IsTablet, DeviceHelper.Data["Tablet"]), Is.EqualTo((isTablet, isTablet)));
    }

    /// <summary>
    /// Small letters count as well. GB is under GDPR though in neither union, and NO is in the EEA
    /// but not in the EU.
    /// </summary>
    [TestCase("gb", false, false, true, false), TestCase("NO", false, true, true, false), TestCase("DE", true, true, true, false)]
    [TestCase("CH", false, false, false, false), TestCase("US", false, false, false, true), TestCase("", false, false, false, false)]
    public void EachCountryHasItsPrivacyRules(string region, bool isEu, bool isEea, bool isGdpr, bool isCcpa)
    {
        Host.Device.Region = region;

        Assert.That((Locale.EuRegion, Locale.IsEeaRegion(region), Locale.GdprRegion, Locale.CcpaRegion), Is.EqualTo((isEu, isEea, isGdpr, isCcpa)));
    }

    [TestCase(" ann@bay.example ", true), TestCase("ann@bay.", false), TestCase("@bay", false), TestCase("ann", false), TestCase("", false)]
    public void OnlyRealAddressesGetMail(string address, bool isReal)
    {
        Uri? opened = null;
        // Catches the link instead of opening it. It stays null if the address is refused.
        Host.Device.Links.Opener = link => opened = link;

        Assert.That(EmailHelper.SendEmail(address, "Hi & bye", "a+b\nc"), Is.EqualTo(isReal));
        // The blanks around the address are gone, and "&", "+" and the line break are escaped,
        // since a bare "&" would start a new field.
        Assert.That(opened?.AbsoluteUri, Is.EqualTo(isReal ? "mailto:ann@bay.example?subject=Hi%20%26%20bye&body=a%2Bb%0Ac" : null));
    }
}
