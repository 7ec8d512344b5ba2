/*
 * Checks how a transform joins its local place, its parent and its world place, and how it treats
 * angles and numbers that aren't finite. The tests change a transform and read world values
 * straight back with no step between, so results must be current at once. AssertNear compares
 * points by distance, because turning leaves small rounding errors.
 */
using System.Numerics;

namespace Tests.Engine.Objects;

public class TransformTests : HostTest
{
    [Test]
    public void AChildFollowsItsParentAndKeepsItsWorldPlaceWhenMoved()
    {
        // At.Ground takes x and z. A yaw of 90 turns the child's local +Z into world +X, so its
        // offset of 2 lands at 10 + 2 = 12.
        var parent = Host.Scenes.Active.Place(new SceneObject("parent", At.Ground(10, 0, yaw: 90)) { new SceneObject("child", At.Ground(0, 2)) });
        var child = parent.ChildNamed("child")!;
        AssertNear(child.Transform.Position, new Vector3(12, 0, 0));

        parent.Transform.Position = new Vector3(0, 1, 0);
        AssertNear(child.Transform.Position, new Vector3(2, 1, 0));

        child.MoveTo(null);
        AssertNear(child.Transform.Position, new Vector3(2, 1, 0));
        Assert.That(child.Transform.EulerAngles.Y, Is.EqualTo(90).Within(1e-3));
        AssertNear(child.Transform.ToLocal(child.Transform.ToWorld(new Vector3(1, 2, 3))), new Vector3(1, 2, 3));
    }

    [TestCase(0, 0, 0)]
    [TestCase(30, 200, 0)]
    [TestCase(330, 45, 20)]
    [TestCase(10, 350, 300)]
    public void AnglesComeBackAsWritten(float pitch, float yaw, float roll)
    {
        // The comparison adds plain differences without wrapping at 360, so 330 must come back as
        // 330 and not as -30.
        var angles = Angles.Of(Angles.Turn(pitch, yaw, roll));
        Assert.That((angles.X, angles.Y, angles.Z), Is.EqualTo((pitch, yaw, roll)).Using<(float, float, float)>(
            (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) + MathF.Abs(a.Item3 - b.Item3) < .01f));
    }

    [Test]
    public void LookingAtAPointTurnsForwardTowardsIt()
    {
        var thing = Host.Scenes.Active.Place(new SceneObject("eye", At.Point(1, 5, 1)));
        thing.Transform.LookAt(new Vector3(4, 1, 1));
        // From (1, 5, 1) to (4, 1, 1) is (3, -4, 0) with length 5, hence (.6, -.8, 0).
        AssertNear(thing.Transform.Forward, new Vector3(.6f, -.8f, 0));
        Assert.That(thing.Transform.Up.Y, Is.GreaterThan(0));
    }

    [Test]
    public void WhatIsNotFiniteIsIgnored()
    {
        var thing = Host.Scenes.Active.Place(new SceneObject("a", At.Point(1, 2, 3)));
        thing.Transform.Position = new Vector3(float.NaN, 0, 0);
        thing.Copy(At.Point(0, float.PositiveInfinity, 0));
        // One bad number refuses the whole vector: the finite zeros beside it aren't taken either.
        Assert.That(Host.Scenes.Active.Roots.Select(one => one.Transform.Position), Is.All.EqualTo(new Vector3(1, 2, 3)));
    }

    private static void AssertNear(Vector3 place, Vector3 expected) =>
        Assert.That(Vector3.Distance(place, expected), Is.LessThan(1e-4), $"{place} instead of {expected}");
}
