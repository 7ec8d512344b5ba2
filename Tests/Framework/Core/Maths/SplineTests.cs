/*
 * Checks curves through timed nodes, and the throwing of a body under gravity. HermiteSpline3
 * sorts its nodes by time but measures its length in the order they were given. NewtonianMotion
 * finds the velocity that reaches a target in a set time, and its stepwise prediction is compared
 * with the exact formula.
 */
using System.Numerics;
using Halvik.Maths;

namespace Tests.Framework.Core.Maths;

public class SplineTests : HostTest
{
    private static readonly HermiteSpline3.Node start = new(Vector3.Zero, Vector3.UnitX, 0), middle = new(new(1, 1, 0), Vector3.UnitX, .5f), end = new(new(2, 0, 0), Vector3.UnitY, 1);

    [Test]
    public void ASplineGoesThroughItsNodesWhateverTheirOrder()
    {
        var spline = new HermiteSpline3([end, start, middle]);

        foreach (var node in spline)
            Assert.That(Vector3.Distance(spline.CalculateValue(node.NormalisedTime), node.Value), Is.LessThan(1e-5f));
        Assert.That(spline.Select(node => node.NormalisedTime), Is.Ordered);
        // The nodes came as end, start, middle: 2 from end to start, then the root of 2 on to
        // middle. In order of time it would be twice that root.
        Assert.That(spline.Length, Is.EqualTo(2 + MathF.Sqrt(2)).Within(1e-5f), "the way as it was given");
        Assert.That(spline.CalculateGradient(2), Is.EqualTo(Vector3.UnitY), "directions stay at the ends");
        Assert.That(spline.CalculateValue(-.5f).X, Is.Not.Zero, "places go on beyond them");
    }

    [Test]
    public void OfTwoNodesAtOneTimeTheLaterCounts()
    {
        var spline = new HermiteSpline3([start, middle, new(new(5, 5, 5), Vector3.UnitX, .5f), end]);

        Assert.That(spline.CalculateValue(.5f), Is.EqualTo(new Vector3(5, 5, 5)));
        // The two nodes at .5 are no time apart, and that gap must not end up as a divisor.
        Assert.That(float.IsFinite(spline.CalculateValue(.7f).Length()));
    }

    [Test]
    public void AThrowLandsWhereItsVelocityWasMeantFor()
    {
        Vector3 from = new(1, 0, 2), to = new(9, 0, -3), gravity = new(0, -9.81f, 0);
        const float seconds = 2;

        var velocity = NewtonianMotion.CalculateInitialVelocity(to - from, gravity, seconds);

        // Solved for the velocity, this equation gives (4, 9.81, -2.5) for a way of (8, 0, -5) in
        // two seconds.
        Assert.That(Vector3.Distance(from + velocity * seconds + gravity * seconds * seconds / 2, to), Is.LessThan(1e-4f));
        // The prediction takes whole steps and turns the velocity after each of them.
        Assert.That(Vector3.Distance(NewtonianMotion.CalculateFinalPosition(from, velocity, gravity, seconds), to), Is.LessThan(2));
        // Steps of a tenth fit both results. A time of .25 takes three of them and ends at .3;
        // from rest, the first step moves nothing and the second .1 * .1 = .01.
        Assert.That(NewtonianMotion.CalculateFinalPosition(default, Vector3.UnitX, default, .25f).X, Is.EqualTo(.3f).Within(1e-5f));
        Assert.That(NewtonianMotion.CalculateFinalPosition(default, default, Vector3.UnitX, .2f).X, Is.EqualTo(.01f).Within(1e-5f));
        Assert.That(() => NewtonianMotion.CalculateTime(1, 1, 1), Throws.TypeOf<NotImplementedException>());
    }
}
