/*
 * Checks paths through waypoints, the carts that ride them and the choice among virtual cameras.
 * Paths are placed in the scene first, because their points are local to their object while
 * PlaceAt and TurnAt answer in world space.
 */
using System.Numerics;

namespace Tests.Engine.Cameras;

public class WaypointPathTests : HostTest
{
    private static WaypointPath Place(WaypointPath path, At at)
    {
        Host.Scenes.Active.Place(new SceneObject("Path", at) { path });
        return path;
    }

    [Test]
    public void AStraightPathIsMeasuredInUnitsAndTurnsWithItsObject()
    {
        // The turn of 90 degrees lays local Z along world X, so 1.5 units along the path is 10 +
        // 1.5 = 11.5.
        var path = Place(new WaypointPath { points = [new(default, Vector3.UnitZ), new(new Vector3(0, 0, 2.5f), Vector3.UnitZ)] }, At.Ground(10, 0, 90));

        Assert.That(path.Length, Is.EqualTo(2.5f).Within(.001f));
        Assert.That(Vector3.Distance(path.PlaceAt(1.5f), new(11.5f, 0, 0)), Is.LessThan(.01f));
        Assert.That(Vector3.Distance(path.PlaceAt(99), new(12.5f, 0, 0)), Is.LessThan(.001f), "held at its end");
        Assert.That(Vector3.Distance(Vector3.Transform(Vector3.UnitZ, path.TurnAt(1)), Vector3.UnitX), Is.LessThan(.001f));
    }

    [Test]
    public void CartsGoRoundALoopAtAnEvenSpeed()
    {
        var path = Place(new WaypointPath { looped = true, points = WaypointPath.Through(true, new(-5, 0, -5), new(5, 0, -5), new(5, 0, 5), new(-5, 0, 5)) }, At.Origin);
        var cart = new SceneObject("Cart") { new PathCart { path = path, speed = 6 } };
        Host.Scenes.Active.Place(cart);
        // The corners lie √50 from the centre, which gives a circle of about 44.4 units.
        Assert.That(path.Length, Is.EqualTo(MathF.Tau * MathF.Sqrt(50)).Within(3).Percent, "nearly a circle");

        var last = cart.Transform.Position;
        // At speed 6 a frame covers 6 / 30 = .2 units. 300 frames make 60 units, more than one
        // lap, so the seam where the loop closes is crossed too.
        for (var frame = 0; frame < 300; frame++)
        {
            Host.Step(1 / 30.0);
            var step = Vector3.Distance(last, cart.Transform.Position);
            last = cart.Transform.Position;
            Assert.That(step, Is.EqualTo(.2f).Within(.01f));
        }
    }

    [Test]
    public void TheEnabledVirtualCameraOfTheHighestPriorityIsActive()
    {
        var home = new SceneObject("Home") { new VirtualCamera().As(out var usual) };
        var ride = new SceneObject("Ride", active: false) { new VirtualCamera { priority = 20 }.As(out var special) };
        Host.Scenes.Active.Place(home);
        Host.Scenes.Active.Place(ride);

        Assert.That(usual.IsActive);
        ride.Active = true;
        Assert.That(special.IsActive);
        // The change is expected at once, without a step in between.
        ride.DestroyNow();
        Assert.That(usual.IsActive);
    }
}
