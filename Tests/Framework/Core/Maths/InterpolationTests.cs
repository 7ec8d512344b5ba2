/*
 * Feeds timed samples to the interpolators and checks what they give between and beyond them. The
 * linear one keeps the two latest samples and follows the line through them. Interpolation wraps
 * an interpolator and adds an error correction, which leads the shown value over to a new course
 * when a late sample bends it. Seconds and Glide are the time and the correction used here:
 * Seconds turns a moment into a share of the way, and Glide wears the error off over one second.
 */
using System.Numerics;
using Halvik.Maths;
using PlaceAndVelocity = Halvik.Collections.Generic.Tuple<System.Numerics.Vector3, System.Numerics.Vector3>;

namespace Tests.Framework.Core.Maths;

public class InterpolationTests : HostTest
{
    [Test]
    public void TheLastTwoSamplesLeadTheWay()
    {
        var way = new Vector3LinearInterpolator<Seconds>(0, Vector3.Zero);
        Assert.That(way.Interpolate(7), Is.EqualTo(Vector3.Zero), "a single sample stays");
        // Out of order, and one too old to be kept.
        foreach (var (time, x) in new[] { (1f, 1f), (3f, 5f), (2f, 2f), (.5f, 99f) })
            way.AddDataPoint(time, new(x, 0, 0));

        // The samples at 2 and 3 remain, so the line rises by 3 a second: 2 + 3 * 0.5 = 3.5 at
        // 2.5. It goes on past both ends, to 8 at 4 and back to -1 at 1.
        foreach (var (time, x) in new[] { (2f, 2f), (2.5f, 3.5f), (3f, 5f), (4f, 8f), (1f, -1f) })
            Assert.That(way.Interpolate(time).X, Is.EqualTo(x).Within(1e-5f), $"at {time}");
    }

    [Test]
    public void DirectionsTurnAndVelocitiesAreKept()
    {
        var direction = new NormalLinearInterpolator<Seconds>(0, Normal.forward);
        direction.AddDataPoint(1, Normal.right);
        // Halfway between two directions at right angles lie 45 degrees, whose cosine is the root
        // of one half.
        Assert.That(Normal.Dot(direction.Interpolate(.5f), Normal.right), Is.EqualTo(MathF.Sqrt(.5f)).Within(1e-5f));

        var rotation = new QuaternionLinearInterpolator<Seconds>(0, Quaternion.Identity);
        rotation.AddDataPoint(1, Angles.Turn(new(0, 90, 0)));
        Assert.That(Angles.Of(rotation.Interpolate(.5f)).Y, Is.EqualTo(45).Within(1e-3f));

        // Each sample is a place with its velocity. One unit in one second at velocity 1 is an
        // even motion, so at .3 the place is .3 and the velocity still 1.
        var cubic = new Vector3CubicHermiteInterpolator<Seconds>(0, new(Vector3.Zero, Vector3.UnitX));
        cubic.AddDataPoint(1, new PlaceAndVelocity(Vector3.UnitX, Vector3.UnitX));
        Assert.That(cubic.Interpolate(.3f).item1.X, Is.EqualTo(.3f).Within(1e-5f));
        Assert.That(cubic.Interpolate(.3f).item2.X, Is.EqualTo(1).Within(1e-5f));
    }

    [Test]
    public void AnErrorIsLedBackInsteadOfJumping()
    {
        var shown = new List<float>();
        var buggy = Interpolation<Seconds, Vector3>.Create<Vector3LinearInterpolator<Seconds>>(0, Vector3.Zero, new Glide());
        buggy.onUpdate += (_, place) => shown.Add(place.X);
        buggy.AddDataPoint(1, Vector3.UnitX);
        buggy.CalculateInterpolatedData(2);

        // It had turned round, as the late sample says.
        buggy.AddDataPoint(2, Vector3.Zero);
        // The old course gave 2 at time 2 and the new one gives 0, so the error is 2. Half a
        // second later the course is at -.5 and half the error is left: -.5 + 1 = .5. The reset
        // itself shows nothing, hence five values for five calculations.
        buggy.ResetErrorCorrection(2);
        foreach (var time in new[] { 2f, 2.5f, 3f, 3.5f })
            buggy.CalculateInterpolatedData(time);

        // What was shown was 2; the truth is 0 and falls by one a second.
        Assert.That(shown, Is.EqualTo(new[] { 2, 2, .5f, -1, -1.5f }).Within(1e-5f));
    }

    private readonly record struct Seconds(float Value) : IInterpolationTime
    {
        public static implicit operator Seconds(float value) => new(value);

        public int CompareTo(object? other) => Value.CompareTo(((Seconds)other!).Value);

        /// <summary>
        /// This is the start time, and it must differ from the end, as their distance is the
        /// divisor. From 2 to 3, the moment 2.5 gives .5 and 3.5 gives 1.5, beyond the end.
        /// </summary>
        public INormalisedTime CreateNormalisedTime(IInterpolationTime endTime, IInterpolationTime currentTime) =>
            new ConstantNormalisedTime((((Seconds)currentTime).Value - Value) / (((Seconds)endTime).Value - Value));
    }

    private sealed class Glide : BaseInterpolatorErrorCorrection<Seconds, Vector3>
    {
        private Vector3 error;

        public override void Reset(Seconds startTime, Vector3 interpolatedData, Vector3 correctedData)
        {
            base.Reset(startTime, interpolatedData, correctedData);
            error = interpolatedData - correctedData;
        }

        protected override Seconds CalculateEndTime(Seconds startTime) => startTime.Value + 1;

        protected override bool Apply(Seconds currentTime, Vector3 currentData, out Vector3 correctedData)
        {
            // Capped at 1, since a greater share would turn the error round and push the value to
            // the other side. True tells the caller that nothing is left to correct.
            var part = Math.Min(1, CalculateNormalisedTime(currentTime).normalisedValue);
            correctedData = currentData + error * (1 - part);
            return part >= 1;
        }
    }
}
