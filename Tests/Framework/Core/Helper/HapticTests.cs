/*
 * Checks the vibration patterns sent for a selection, a heavy impact and a warning, and that
 * nothing is sent while feedback is switched off or the device has none.
 */
using Halvik;

namespace Tests.Framework.Core.Helper;

public class HapticTests : HostTest
{
    [Test]
    public void EachKindHasItsPatternAndNothingShakesWhereNobodyWantsIt()
    {
        Host.Device.Haptics.Available = true;
        Assert.That(After(() => HapticFeedback.SelectionVibrate()), Is.EqualTo("10"));
        Assert.That(After(() => HapticFeedback.ImpactVibrate(HapticFeedback.ImpactStyle.Heavy)), Is.EqualTo("25"));
        Assert.That(After(() => HapticFeedback.NotificationVibrate(HapticFeedback.NotificationType.Warning)), Is.EqualTo("0 25 175 25"));
        // No style has the value 3, which is an error as long as the device can shake.
        Assert.That(() => HapticFeedback.ImpactVibrate((HapticFeedback.ImpactStyle)3), Throws.TypeOf<NotImplementedException>());

        var count = Host.Device.Haptics.Count;
        HapticFeedback.enabled = false;
        HapticFeedback.SelectionVibrate();
        (HapticFeedback.enabled, Host.Device.Haptics.Available) = (true, false);
        // The same unknown style must pass silently now, so availability has to be checked before
        // the pattern is looked up.
        HapticFeedback.ImpactVibrate((HapticFeedback.ImpactStyle)3);
        Assert.That(Host.Device.Haptics.Count, Is.EqualTo(count));

        static string After(Action shake)
        {
            shake();
            return Host.Device.Haptics.LastPattern;
        }
    }
}
