/*
 * Tests the press events of a button that can be held to repeat, above all that a press once
 * started ends exactly once. The setup builds a fresh button over x from 0 to 100 and writes its
 * three events, with their valid flag, into one list. The tests steer raw finger input and step
 * the host in frames of a sixtieth of a second. They then compare the list or count starts against
 * ends.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class HalvikButtonTests : HostTest
{
    private const float Frame = 1 / 60f;

    private readonly List<string> told = [];
    private readonly List<double> repeats = [];
    private HalvikButton button = null!;
    private Box screen = null!;

    [SetUp]
    public void MakeButton()
    {
        // The lists belong to the class instance, which NUnit shares between tests by default, so
        // they are emptied here.
        told.Clear();
        repeats.Clear();
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        button = new HalvikButton();
        button.PressHasStarted += valid => told.Add($"start {valid}");
        button.PressHasRepeated += valid =>
        {
            told.Add($"repeat {valid}");
            repeats.Add(Host.Clock.UnscaledTime);
        };
        button.PressHasEnded += valid => told.Add($"end {valid}");
        screen = new Box("Screen") { new Canvas(), new CanvasRayCaster(), new Box("Button", Rect.BottomLeft(0, 0, 100, 100)) { new PointerArea(), button } };
        Host.Scenes.Active.Place(new SceneObject("Events") { new EventSystem() });
        Host.Scenes.Active.Place(screen);
    }

    [Test]
    public void HoldingBuysAtOnceAgainAfterHalfASecondThenFasterAlsoWhileTheGameStandsStill()
    {
        // With the game's clock stopped, the repeats can only come from unscaled time, which is
        // also what they are recorded in.
        Host.Clock.Scale = 0;
        Press(50);
        Frames(72);
        Release(50);
        Assert.That(told, Is.EqualTo(new[] { "start True", "repeat True", "repeat True", "repeat True", "repeat True", "end True" }));
        // The wait is .5 at first, then the gaps shrink: .25, .2 and .175. The 72 frames last 1.2
        // seconds, just long enough for the fourth repeat.
        Assert.That(repeats, Is.EqualTo(new[] { .5, .75, .95, 1.125 }).Within(.04));
    }

    [Test]
    public void SlidingOffFreezesTheRepeatAndReleasingThereBuysNothing()
    {
        Press(50);
        // Twelve frames are .2 seconds, so the finger leaves before the first repeat is due. The
        // two seconds outside would be enough for several if the count went on.
        Frames(12);
        Host.Input.Move(0, new Vector2(300, 50));
        Frames(120);
        Release(300);
        Assert.That(told, Is.EqualTo(new[] { "start True", "end False" }));
    }

    [Test]
    public void EachPressEndsExactlyOnceWhateverHappens()
    {
        // The fixed seed repeats the same run. Two fingers act without regard to each other, so
        // releases without a press and second presses occur too, and about half of the places miss
        // the button.
        var random = new Random(7);
        var presses = 0;
        for (var step = 0; step < 3000; step++)
        {
            var place = new Vector2(random.Next(0, 200), 50);
            switch (random.Next(8))
            {
                case 0: Host.Input.Press(random.Next(2), place); break;
                case 1: Host.Input.Release(random.Next(2), place); break;
                case 2: Host.Input.Cancel(random.Next(2)); break;
                // When the second draw fails, these cases fall through to the default move.
                // Pausing, switching off and locking are therefore rare enough for presses to
                // last.
                case 3 when random.Next(5) == 0: Host.Pause(true); Host.Pause(false); break;
                case 4 when random.Next(5) == 0: button.Object.Active = false; button.Object.Active = true; break;
                case 5 when random.Next(5) == 0: button.interactable = !button.interactable; break;
                default: Host.Input.Move(random.Next(2), place); break;
            }
            Frames(1);
            var open = told.Count(line => line.StartsWith("start")) - told.Count(line => line.StartsWith("end"));
            Assert.That(open, Is.InRange(0, 1), $"at step {step}");
            // This counts the steps at which a press is open, not the presses. The check for more
            // than 100 at the end proves that the run was not spent idle.
            presses += open;
        }
        // A press may still be open after the last step; switching the button off has to end it
        // before starts and ends are compared.
        button.Object.Active = false;
        Assert.That(told.Count(line => line.StartsWith("end")), Is.EqualTo(told.Count(line => line.StartsWith("start"))));
        Assert.That(presses, Is.GreaterThan(100));
    }

    [Test]
    public void APressThatTakesItsOwnButtonAwayEnds()
    {
        // The setup's handler was added first, so the start is written down before this one
        // switches the button off.
        button.PressHasStarted += _ => button.Object.Active = false;
        // The second round shows that the broken press left nothing behind: the button can be
        // pressed again, and the late release adds no second end.
        for (var i = 0; i < 2; i++)
        {
            told.Clear();
            button.Object.Active = true;
            Press(50);
            Release(50);
            Assert.That(told, Is.EqualTo(new[] { "start True", "end False" }));
        }
    }

    private static void Press(float x)
    {
        Host.Input.Press(0, new Vector2(x, 50));
        Frames(1);
    }

    private static void Release(float x)
    {
        Host.Input.Release(0, new Vector2(x, 50));
        Frames(1);
    }

    private static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Host.Step(Frame);
    }
}
