/*
 * Checks the small value types and number helpers at their edges: directions, rounding,
 * rectangles, boxes, bit fields and version numbers. The tests share no state, and each builds its
 * values on the spot. Many expected results are choices that callers can come to rely on, such as
 * halves rounding to even or missing version parts counting as zero, so a changed result here
 * means a changed contract.
 */
using System.Numerics;
using Halvik;
using Halvik.Helper;
using Halvik.Maths;

namespace Tests.Framework.Core.Maths;

public class ValueTests
{
    [Test]
    public void EqualDirectionsHaveNoAngleBetweenThem()
    {
        // The dot product of a direction with itself can round to slightly more than 1, where the
        // arc cosine is not a number; the angle must still come out as 0.
        var direction = Normal.FromNonNormalisedVector(0.3f, 0.7f, 0.11f);

        Assert.That(Normal.AngleBetween(direction, direction).ToDegrees(), Is.EqualTo(0).Within(0.1));
        Assert.That(Normal.AngleBetween(direction, Normal.FromNonNormalisedVector(-direction.ToVector3())).ToDegrees(), Is.EqualTo(180).Within(0.1));
    }

    [Test]
    public void NormalsAreOfLengthOneOrZero()
    {
        Assert.That(new Normal(new Vector3(3, 0, 4)).ToVector3(), Is.EqualTo(new Vector3(0.6f, 0, 0.8f)));
        // A vector this short has no usable direction. It becomes zero instead of being blown up
        // to length one.
        Assert.That(new Normal(new Vector3(0, 0, 0.000005f)).ToVector3(), Is.EqualTo(Vector3.Zero));
        Assert.That(Normal.Cross(Normal.up, Normal.up).ToVector3(), Is.EqualTo(Vector3.Zero));
        // The constructor scales what it gets, but this method takes the length on trust and
        // refuses one that is off by a hundredth.
        Assert.Throws<ArgumentOutOfRangeException>(() => Normal.FromNormalisedVector(1.01f, 0, 0));
    }

    /// <summary>
    /// The even neighbour wins on both sides of zero: 1.5 goes up to 2, -2.5 goes up to -2, and .5
    /// goes down to 0.
    /// </summary>
    [TestCase(0.5, 0), TestCase(1.5, 2), TestCase(-0.5, 0), TestCase(2.6, 3), TestCase(-2.5, -2)]
    public void HalvesRoundToTheEvenNumber(double value, int rounded) => Assert.That(MathfHelper.RoundToInt(value), Is.EqualTo(rounded));

    /// <summary>
    /// Math.Max and Math.Min would hand back the NaN; these helpers give the other number.
    /// </summary>
    [Test]
    public void NotANumberGivesWayToTheSecondNumber()
    {
        Assert.That(MathfHelper.Max(double.NaN, 3), Is.EqualTo(3));
        Assert.That(MathfHelper.Min(float.NaN, 3f), Is.EqualTo(3));
    }

    [Test]
    public void RectanglesJoinAndMeet()
    {
        var square = new RectArea(0, 0, 1, 1);

        // The union spans both squares and the gap between them: up to 2 + 1 = 3 across and 3 + 1
        // = 4 upwards.
        Assert.That(square.Union(new RectArea(2, 3, 1, 1)), Is.EqualTo(new RectArea(0, 0, 3, 4)));
        Assert.That(square.AddPoint(new Vector2(-1, 2)), Is.EqualTo(new RectArea(-1, 0, 2, 2)));
        // Squares that touch do meet, in a strip of width 0; a gap of half a unit is needed for a
        // false.
        Assert.That(square.Intersect(new RectArea(1, 0, 1, 1), out var edge), Is.True);
        Assert.That(edge, Is.EqualTo(new RectArea(1, 0, 0, 1)));
        Assert.That(square.Intersect(new RectArea(1.5f, 0, 1, 1), out _), Is.False);
        // A share above 1 stops at the second rectangle and does not overshoot.
        Assert.That(RectHelper.Lerp(square, edge, 1.5f), Is.EqualTo(edge));
    }

    [Test]
    public void RandomPointsFillTheirBox()
    {
        // The box has no depth, so each point lies on its border in Z and Contains must count the
        // border as inside. The spreads below show that the points do not huddle round the centre.
        var box = new Bounds(new Vector3(10, -5, 0), new Vector3(4, 2, 0));
        var points = Enumerable.Range(0, 500).Select(_ => box.insideBounds()).ToList();

        Assert.That(points, Has.All.Matches<Vector3>(box.Contains));
        Assert.That(points.Max(point => point.X) - points.Min(point => point.X), Is.GreaterThan(3.5f));
        Assert.That(points.Min(point => point.Y), Is.LessThan(-5.5f));
    }

    [Test]
    public void BitFieldsKeepEveryBit()
    {
        var field = new BitField(12) { [0] = true, [9] = true };

        // Bit 0 is the last digit and bit 9 the tenth from the right. Twelve bits are printed as
        // sixteen digits, yet index 12 is refused below.
        Assert.That(field.ToString(), Is.EqualTo("0000001000000001"));
        Assert.That(field, Is.EqualTo(field.Clone()));
        Assert.That(BitField.FromInt(-1).ToInt(), Is.EqualTo(-1));
        Assert.Throws<ArgumentOutOfRangeException>(() => _ = field[12]);
    }

    [TestCase("1.2", "1.2.0.0", 0), TestCase("1.10", "1.9", 1), TestCase("2", "1.99.99", 1), TestCase("1.2", "1.2.1", -1)]
    public void VersionsCompareFromTheFirstPart(string a, string b, int order)
    {
        Assert.That(Math.Sign(new VersionNumber(a).CompareTo(new VersionNumber(b))), Is.EqualTo(order));
        Assert.That(new VersionNumber(a).GetHashCode() == new VersionNumber(b).GetHashCode(), Is.EqualTo(order == 0));
    }

    [TestCase("1..2"), TestCase("1.2a"), TestCase(""), TestCase(null)]
    public void WhatIsNoVersionReadsAsZero(string? text)
    {
        // On failure the result is Zero and not null, for a null text too.
        Assert.That(VersionNumber.TryParse(text, out var version), Is.False);
        Assert.That(version, Is.EqualTo(VersionNumber.Zero));
    }

    [Test]
    public void VersionsCountUpAndMoveToAnotherBranch()
    {
        // Adding counts up the last part. Rounded drops the last part and raises the one before
        // it, and ReplaceOuter swaps the leading 1.2 for 4 and keeps the 3.
        Assert.That((new VersionNumber("1.2.3") + 2).ToString(), Is.EqualTo("1.2.5"));
        Assert.That(new VersionNumber("1.2.9").Rounded().ToString(), Is.EqualTo("1.3"));
        Assert.That(new VersionNumber("1.2.3").ReplaceOuter(new VersionNumber("1.2"), new VersionNumber("4")).ToString(), Is.EqualTo("4.3"));
        Assert.That(new VersionNumber("1.2").ToString(4), Is.EqualTo("1.2.0.0"));
    }
}
