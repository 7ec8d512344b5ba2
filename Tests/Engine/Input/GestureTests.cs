/*
 * Checks how mouse input becomes touches: the wheel and a right drag over the world act as two
 * fingers, while the wheel over a list makes no touches. PlaceList builds a scrollable list in the
 * lower left corner before each test. The tests then move the pointer, turn or press, and step
 * frames, since Host.Input.Touches is read per frame.
 */
using System.Numerics;

namespace Tests.Engine.Input;

public class GestureTests : HostTest
{
    /// <summary>
    /// The list covers 0 to 300 on both axes, so (100, 100) lies on it and (900, 500) well outside.
    /// </summary>
    private static readonly Vector2 overList = new(100, 100), overWorld = new(900, 500);

    [SetUp]
    public void PlaceList()
    {
        // At 1000 high in a view of 300, the content leaves room to scroll.
        var content = new Box("Content", Rect.Top(1000));
        Screens.Place(Screens.Events(), new Box("List", Rect.BottomLeft(0, 0, 300, 300)) { new PointerArea(), new ScrollView { content = content }, content });
        Steps(1);
    }

    private static float Apart() => Vector2.Distance(Host.Input.Touches[0].Position, Host.Input.Touches[1].Position);

    [Test]
    public void TheWheelSpreadsTwoFingersOverTheWorldThatEndCancelled()
    {
        Host.Input.PointerMoved(overWorld);
        Host.Input.TurnWheel(2);
        Steps(1);
        var apart = Apart();
        Assert.That(Host.Input.Touches.Select(touch => (touch.Finger, touch.Phase)), Is.EqualTo(new[] { (1, TouchPhase.Began), (2, TouchPhase.Began) }));
        Steps(3);
        Assert.That(Apart(), Is.GreaterThan(apart));
        Assert.That(Host.Events.IsOverInterface(1), Is.False);

        // Phases are collected frame by frame because a finger's last phase is gone from Touches
        // once the finger is. The 30 frames outlast the gesture, which must finish without Ended
        // ever being seen.
        var phases = new HashSet<TouchPhase>();
        for (var i = 0; i < 30; i++)
        {
            Steps(1);
            phases.UnionWith(Host.Input.Touches.Select(touch => touch.Phase));
        }
        Assert.That(phases, Does.Contain(TouchPhase.Cancelled).And.Not.Contain(TouchPhase.Ended));
        Assert.That(Host.Input.Touches, Is.Empty);
    }

    [Test]
    public void OverAListTheWheelOnlyScrolls()
    {
        Host.Input.PointerMoved(overList);
        Host.Input.TurnWheel(-1);
        Steps(1);
        Assert.That(Host.Input.Touches, Is.Empty);
    }

    [Test]
    public void ARightDragMovesTwoFingersSideways()
    {
        Host.Input.PointerMoved(overWorld);
        Host.Input.PointerButton(1, true);
        Steps(1);
        Host.Input.PointerMoved(overWorld + new Vector2(40, 70));
        Steps(1);
        // The pointer moved by (40, 70), but the fingers take over the sideways part alone.
        Assert.That(Host.Input.Touches.Select(touch => touch.Movement), Is.All.EqualTo(new Vector2(40, 0)));
        Host.Input.PointerButton(1, false);
        Steps(1);
        Assert.That(Host.Input.Touches.Select(touch => touch.Phase), Is.All.EqualTo(TouchPhase.Cancelled));
    }

    [Test]
    public void AnIdleScreenUnderThePointerAllocatesNothing()
    {
        Host.Input.PointerMoved(overList);
        // Sixty frames go by first so that one-time allocations are over before the count starts.
        // The counter covers the current thread alone, which is the one stepping the frames.
        Steps(60);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Steps(100);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.EqualTo(0));
    }
}
