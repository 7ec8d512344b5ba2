using Template;

namespace Tests.Game.Spare;

public class PlatformSplashSelectorTests : HostTest
{
    [TestCase("Android", true, false)]
    [TestCase("Windows", false, true)]
    public void OnlyTheArtworkOfThisPlatformStays(string platform, bool ours, bool others)
    {
        Host.Device.Platform = platform;
        var (phone, any) = (new Box("Phone"), new Box("Any"));
        Host.Scenes.Active.Place(new Box("Splash")
        {
            phone, any, new PlatformSplashSelector { platformSplashObjectLinks = [new() { runtimePlatform = "Android", splashObject = phone }], defaultSplashObject = any },
        });
        Assert.That((phone.Active, any.Active), Is.EqualTo((ours, others)));
    }
}
