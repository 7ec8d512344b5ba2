using System.Numerics;
using Content;

namespace Tests.Content.Shapes.Motion;

public class ScreenMotionTests : HostTest
{
    private Box screen = null!;
    private Curtain curtain = null!;
    private SlideMotion motion = null!;

    [SetUp]
    public void PlaceAScreen()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        screen = new Box("Screen")
        {
            new Canvas(), new WindowScaler(), new CanvasGroup { alpha = 0 }.As(out var group), new Curtain { group = group }.As(out curtain),
            new Box("Menu") { new SlideMotion().As(out motion) },
        };
        Host.Scenes.Active.Place(screen);
    }

    [Test]
    public void AMenuSlidesInOnceItShowsItsOwnValuesAndOutAgain()
    {
        Steps(20);
        Assert.That(Height, Is.Zero, "Nobody sees it yet.");
        curtain.Lift();
        Steps(2, 0);
        Assert.That((screen.Get<CanvasGroup>()!.alpha, Height), Is.EqualTo((1f, -720f)));
        Steps(5);
        Assert.That(Height, Is.GreaterThan(-200).And.LessThan(0));
        Steps(10);
        Assert.That(Height, Is.Zero);

        motion.Leave();
        Steps(5);
        Assert.That(Height, Is.LessThan(0).And.GreaterThan(-720));
        Steps(5);
        Assert.That(motion.Object.Active, Is.False);
        motion.Object.Active = true;
        Steps(15);
        Assert.That((Height, motion.Object.Get<CanvasGroup>()!.interactable), Is.EqualTo((0f, true)));
    }

    [Test]
    public void HurryLeavesNoScreenHangingBetweenOpenAndClosed()
    {
        var told = 0;
        curtain.Lift();
        motion.Leave(() => told++);
        motion.Leave(() => told++);
        Steps(20);
        Assert.That(told, Is.EqualTo(2), "It left before it was ever seen.");

        motion.Leave();
        Steps(2);
        motion.Come();
        Steps(20);
        Assert.That((motion.Object.Active, Height), Is.EqualTo((true, 0f)));
    }

    private float Height => ((BoxTransform)motion.Transform).AnchoredPosition.Y;
}
