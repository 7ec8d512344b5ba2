/*
 * Checks how PopupMotion fades a popup in and out, read from the alpha of the CanvasGroup on the
 * motion's own object. PlaceAPopup builds a new popup before each test and keeps its motion.
 */
using Content;

namespace Tests.Content.Shapes.Motion;

public class ScreenMotionTests : HostTest
{
    private PopupMotion motion = null!;

    private float Alpha => motion.Object.Get<CanvasGroup>()!.alpha;

    [SetUp]
    public void PlaceAPopup() => Host.Scenes.Active.Place(new Box("Screen")
    {
        new Canvas(), new WindowScaler(),
        new Box("Popup") { new PopupMotion().As(out motion) },
    });

    [Test]
    public void APopupFadesInAndOutAndSwitchesItselfOff()
    {
        Steps(1);
        Assert.That(Alpha, Is.LessThan(1));
        Steps(20);
        Assert.That(Alpha, Is.EqualTo(1));

        motion.Leave();
        Steps(20);
        Assert.That(motion.Object.Active, Is.False);
        // Switching the object on is enough to bring it back; nobody calls Come.
        motion.Object.Active = true;
        Steps(20);
        Assert.That((Alpha, motion.Object.Get<CanvasGroup>()!.interactable), Is.EqualTo((1f, true)));
    }

    [Test]
    public void HurryLeavesNoPopupHangingBetweenOpenAndClosed()
    {
        var told = 0;
        // No step has run yet, so the popup is still to come. Both callbacks must be called all
        // the same, or a caller would wait forever.
        motion.Leave(() => told++);
        motion.Leave(() => told++);
        Steps(20);
        Assert.That(told, Is.EqualTo(2), "It left before it had come.");

        motion.Leave();
        Steps(2);
        motion.Come();
        Steps(20);
        Assert.That((motion.Object.Active, Alpha), Is.EqualTo((true, 1f)));
    }
}
