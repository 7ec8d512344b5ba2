/*
 * Drives the dragging, zooming, turning and panning of the view in a small scene without the game.
 * The setup places a focus point, a ground, a camera and a view whose virtual camera follows the
 * focus. Tests feed touches and wheel turns through Finger and Host.Input, or call the controller
 * directly, step some frames, and then read the focus, the zoom width or the camera. Input is seen
 * only when a frame is stepped, so a press needs its own step before the move that follows it.
 */
using System.Numerics;
using Game;

namespace Tests.Game.Base.Camera;

using Camera = global::Engine.Camera;

public class DragCameraTests : HostTest
{
    private Transform focus = null!;
    /// <summary>
    /// The alias stands below the namespace line because this namespace itself ends in Camera, and
    /// that name would win over an import.
    /// </summary>
    private Camera camera = null!;
    private FollowZoom zoom = null!;
    private DragCameraController view = null!;

    [SetUp]
    public void BuildView()
    {
        // The expected zoom widths are worked out from these 1280 pixels.
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        // The yaw of 45 degrees is the starting point for the turning tests and the angle to which
        // a pan returns.
        var point = new SceneObject("Focus", At.Ground(0, 0, 45));
        focus = point.Transform;
        Host.Scenes.Active.Place(point);
        Host.Scenes.Active.Place(new SceneObject("Ground") { new GroundCollider() });
        Host.Scenes.Active.Place(new SceneObject("Camera") { new Camera { size = 20 }.As(out camera), new CameraRig() }.As(out var eye));
        eye.Tag = Camera.MainTag;
        Host.Scenes.Active.Place(new SceneObject("View")
        {
            new VirtualCamera { follow = focus, lookAt = focus, offset = new Vector3(0, 66.9f, -74.3f), size = 20 },
            new FollowZoom { damping = .1f, minimumFieldOfView = 4, maximumFieldOfView = 40 }.As(out zoom),
            new DragCameraController().As(out view),
        });
        // Lets the camera reach its place before a test turns pixels into points on the ground.
        Steps(3);
    }

    /// <summary>
    /// Follows the ray through a pixel down to the ground. A pixel whose ray misses the ground has
    /// no value and makes the test fail with an exception.
    /// </summary>
    private Vector3 GroundAt(Vector2 pixel) => camera.ToRay(pixel).Ground()!.Value;

    [Test]
    public void TheGroundStaysUnderTheFinger()
    {
        var from = new Vector2(600, 300);
        var to = new Vector2(760, 420);
        // Has to be taken before the drag, while the camera still stands where the finger goes
        // down.
        var held = GroundAt(from);

        Finger.Drag(from, to, 12);

        Assert.That(Vector3.Distance(GroundAt(to), held), Is.LessThan(.05f));
    }

    [Test]
    public void TheViewGlidesOnAndANewTouchStopsIt()
    {
        Finger.Drag(new(600, 300), new(700, 300), 5);
        // Also after it has rested a while.
        Steps(12);
        Finger.Lift(new(700, 300));
        var released = focus.Position;
        Steps(5);
        Assert.That(Vector3.Distance(released, focus.Position), Is.GreaterThan(.5f));

        // The new touch is far from where the last one ended; neither that leap nor the rest of
        // the glide may move the focus.
        Finger.Hold(new(500, 300));
        var touched = focus.Position;
        Steps(10);
        Assert.That(focus.Position, Is.EqualTo(touched));
    }

    [Test]
    public void TheGlideIsAsLongAtAnyFrameRate()
    {
        var ways = new List<float>();
        foreach (var rate in new[] { 30, 60, 144 })
        {
            // Each round starts from the same place with the same drag, so only the frame rate of
            // the glide differs.
            focus.Position = Vector3.Zero;
            Finger.Drag(new(600, 300), new(700, 300), 5);
            Finger.Lift(new(700, 300));
            var released = focus.Position;
            // Two seconds at each rate: 60, 120 or 288 frames.
            Steps(rate * 2, 1.0 / rate);
            ways.Add(Vector3.Distance(released, focus.Position));
        }

        Assert.That(ways, Is.All.EqualTo(ways[0]).Within(2).Percent);
    }

    [Test]
    public void FingersApartZoomInAndSidewaysTurn()
    {
        var turned = 0;
        view.RefreshProgressTimers += () => turned++;
        Host.Input.Press(0, new(500, 300));
        Host.Input.Press(1, new(700, 300));
        // The fingers' starting places must be seen in a frame of their own, or there would be no
        // distance to compare with.
        Steps(1);
        Host.Input.Move(0, new(400, 300));
        Host.Input.Move(1, new(800, 300));
        Steps(1);
        // The fingers go from 200 to 400 pixels apart. Those 200 more take 200 * 40 / 1280 = 6.25
        // off the width, which leaves 13.75.
        Assert.That(zoom.width, Is.EqualTo(20 - 200 * 40 / 1280f).Within(.01f));
        Assert.That(turned, Is.Zero);

        // The fingers move 20 and 40 pixels the same way. The slower one counts: 20 * 0.5 = 10
        // degrees, from 45 to 55.
        Host.Input.Move(0, new(420, 300));
        Host.Input.Move(1, new(840, 300));
        Steps(1);
        Assert.That(focus.EulerAngles.Y, Is.EqualTo(55).Within(.01f), "half a degree for each pixel of the slower finger");
        Assert.That(turned, Is.EqualTo(1));
        Assert.That(camera.Transform.EulerAngles.Y, Is.EqualTo(55).Within(.1f));
    }

    /// <summary>Steps as large as those from afar would leap past the people when the view is close.</summary>
    [Test]
    public void AStepOfTheWheelChangesTheSamePartNearAndFar()
    {
        foreach (var width in new[] { 30f, 6f })
        {
            zoom.width = width;
            Steps(1);
            Host.Input.TurnWheel(1);
            Steps(30);
            // One step leaves nine tenths of the width: 30 becomes 27, and 6 becomes 5.4.
            Assert.That(zoom.width / width, Is.EqualTo(.9f).Within(.01f));
        }
    }

    /// <summary>Also while the pointer moves on during the turn of the wheel, which goes on gliding for a moment.</summary>
    [TestCase(20, 4)]
    [TestCase(6, -3)]
    public void WhatLiesUnderThePointerStaysThereWhileZooming(float width, float steps)
    {
        zoom.width = width;
        // The zoom is damped, so the new width needs time to settle before the ground point is
        // measured.
        Steps(60);
        var pointer = new Vector2(1010, 180);
        Host.Input.PointerMoved(pointer);
        Steps(1);
        var there = GroundAt(pointer);
        Host.Input.TurnWheel(steps);
        Steps(60);
        // Without a real change of size the check below would hold even if the wheel did nothing.
        Assert.That(camera.size, Is.Not.EqualTo(width).Within(1));
        Assert.That(Vector3.Distance(GroundAt(pointer), there), Is.LessThan(.05f));
    }

    [Test]
    public void AFlickInASlowFrameMovesTheViewAsFarAsItMay()
    {
        Finger.Hold(new(300, 300));
        Host.Input.Move(0, new(900, 300));
        // A single frame of 0.2 seconds carries the whole 600 pixels. The focus starts at zero, so
        // its length is the distance travelled, which must reach the limit and not pass it.
        Steps(1, .2);
        Assert.That(focus.Position.Length(), Is.EqualTo(view.maxDistance).Within(.01f));
    }

    [Test]
    public void LiftingOneOfThreeFingersNeitherZoomsNorTurns()
    {
        Host.Input.Press(0, new(200, 300));
        Host.Input.Press(1, new(700, 300));
        Host.Input.Press(2, new(800, 300));
        Steps(1);
        Host.Input.Move(1, new(710, 300));
        Host.Input.Move(2, new(820, 300));
        Steps(1);
        var (width, yaw) = (zoom.width, focus.EulerAngles.Y);

        // The first two fingers are 510 pixels apart, the two that remain only 110. Comparing the
        // new pair with the old distance would look like a pinch of 400 pixels.
        Finger.Lift(new(200, 300), 5);

        Assert.That(zoom.width, Is.EqualTo(width).Within(.001f));
        Assert.That(focus.EulerAngles.Y, Is.EqualTo(yaw).Within(.001f));
    }

    [Test]
    public void APanAskedForAtTheEndOfAJumpRunsAlone()
    {
        var house = new SceneObject("House", At.Ground(12, 7));
        Host.Scenes.Active.Place(house);
        // A pan of zero seconds is a jump, and its callback starts the next pan. If the jump
        // tidied up after calling back, it would end the pan that has just begun.
        view.PanToTarget(house.Transform, 0, () => view.PanToTarget(house.Transform, .5f));
        Steps(5);
        Assert.That(view.IsPanning);

        // Ignored, since the other pan is still running.
        view.PanToTarget(focus, .5f);
        Steps(40);
        Assert.That((view.IsPanning, view.InputEnabled), Is.EqualTo((false, true)));
    }

    [Test]
    public void TheFocusStaysWithinItsLimits()
    {
        Host.Scenes.Active.Place(new SceneObject("Limits", At.Ground(0, 0, 45)) { new BoxCollider { size = new Vector3(10, 1, 4) }.As(out var limits) });
        view.limitCollider = limits;

        // Lies straight ahead of the turned box, whose depth of 4 lets the focus go 2 forward, to
        // about (1.41, 0, 1.41). The height ends at 0 and not at the upper side of the box.
        focus.Position = new Vector3(50, 3, 50);
        Steps(1);

        Assert.That(Vector3.Distance(focus.Position, limits.Transform.Forward * 2), Is.LessThan(.001f));
    }

    [TestCase(.5f)]
    [TestCase(0f)]
    public void APanEndsOnItsTargetAndCallsBackOnce(float seconds)
    {
        var house = new SceneObject("House", At.Ground(12, 7));
        Host.Scenes.Active.Place(house);
        focus.EulerAngles = new Vector3(0, 120, 0);
        var calls = 0;
        view.PanToTarget(house.Transform, seconds, () => calls++);
        // With time to run, the first pan is still busy, so this one is dropped and calls stays at
        // 1. With zero seconds the first is already over, so both call back: 1 + 100 = 101. The
        // target is the focus itself, so the place does not change.
        view.PanToTarget(focus, seconds, () => calls += 100);
        // Input is off while a timed pan runs and back on when it ends.
        Assert.That(view.InputEnabled, Is.EqualTo(seconds <= 0));
        Steps(30);

        Assert.That(focus.Position, Is.EqualTo(house.Transform.Position));
        Assert.That(focus.EulerAngles.Y, Is.EqualTo(45).Within(.01f));
        Assert.That(calls, Is.EqualTo(seconds > 0 ? 1 : 101), "a second pan is ignored while the first one runs");
        Assert.That(view.InputEnabled);
    }

    [Test]
    public void WhoIsFollowedAndVanishesLeavesTheViewThere()
    {
        var soldier = new SceneObject("Soldier", At.Ground(5, 5));
        Host.Scenes.Active.Place(soldier);
        view.FollowTransform(soldier.Transform, .2f);
        Steps(10);
        // Once the pan has arrived, the focus sticks to its target and makes up any move within
        // one frame.
        soldier.Transform.Position = new Vector3(8, 0, 5);
        Steps(1);
        Assert.That(focus.Position, Is.EqualTo(soldier.Transform.Position));

        soldier.DestroyNow();
        Steps(3);
        Assert.That(focus.Position, Is.EqualTo(new Vector3(8, 0, 5)));

        var gone = new SceneObject("Gone", At.Ground(-5, 5));
        Host.Scenes.Active.Place(gone);
        var calls = 0;
        view.PanToTarget(gone.Transform, 1, () => calls++);
        Steps(5);
        // The target vanishes in the middle of the pan. The callback must still come and input
        // must return, or whoever waits for the pan would wait for ever.
        gone.DestroyNow();
        Steps(5);
        Assert.That((calls, view.InputEnabled), Is.EqualTo((1, true)));
    }

    [Test]
    public void WhatIsAskedForDuringAPanHoldsAfterIt()
    {
        var house = new SceneObject("House", At.Ground(12, 7));
        Host.Scenes.Active.Place(house);
        view.FollowTransform(house.Transform, .5f);
        Steps(5);
        // Both wishes come while the view is still on its way. The end of the pan may neither take
        // up the following again nor switch input back on.
        view.StopFollowing();
        view.InputEnabled = false;
        Steps(20);

        Assert.That((view.IsPanning, view.followOverride, view.InputEnabled), Is.EqualTo((false, (Transform?)null, false)));
    }

    [Test]
    public void SwitchingInputOffForgetsAMovingFinger()
    {
        Finger.Drag(new(600, 300), new(700, 300), 5);
        view.InputEnabled = false;
        // The finger lifts while input is off, so the speed of the drag must not turn into a
        // glide.
        Finger.Lift(new(700, 300), 60);
        var place = focus.Position;
        Steps(10);

        Assert.That(focus.Position, Is.EqualTo(place));
    }
}
