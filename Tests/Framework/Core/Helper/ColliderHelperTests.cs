/*
 * Compares ColliderHelper.BoxCollidersIntersect with a slower calculation on random pairs of
 * turned boxes. Gap projects the corners of both boxes onto each direction that could part them,
 * and a negative result means that they overlap. The fixed seed brings the same pairs on each run,
 * so a reported pair number can be found again.
 */
using System.Numerics;
using Halvik.Helper;

namespace Tests.Framework.Core.Helper;

public class ColliderHelperTests : HostTest
{
    [Test]
    public void BoxesTouchExactlyWhenNoPlaneFitsBetweenThem()
    {
        var random = new Random(5);
        var touching = 0;
        for (var i = 0; i < 3000; i++)
        {
            BoxCollider one = Box(), other = Box();
            var gap = Gap(one, other);
            // So close to touching, rounding decides the answer, so the pair is left out.
            if (MathF.Abs(gap) < 1e-3f)
                continue;
            touching += gap < 0 ? 1 : 0;
            Assert.That(ColliderHelper.BoxCollidersIntersect(one, other), Is.EqualTo(gap < 0), $"pair {i}, {gap} apart");
        }
        Assert.That(touching, Is.InRange(500, 2500), "both answers are worth something");

        BoxCollider Box()
        {
            // Each side measures between .05 and 2.05, so no box is flat.
            Host.Scenes.Active.Place(new SceneObject("Box", new At(Some(1.5f), Angles.Turn(Some(180)), Vector3.One)) { new BoxCollider { size = Vector3.Abs(Some(2)) + new Vector3(.05f) }.As(out var box) });
            return box;
        }

        // Spreads each coordinate from -reach to reach: a draw of .25 with reach 2 gives .25 * 2 *
        // 2 - 2 = -1.
        Vector3 Some(float reach) => new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 * reach - new Vector3(reach);
    }

    /// <summary>The widest gap along all directions that can part two boxes: their faces' and those square to two edges.</summary>
    private static float Gap(BoxCollider one, BoxCollider other)
    {
        Vector3[] a = ColliderHelper.GetBoxColliderWorldCorners(one), b = ColliderHelper.GetBoxColliderWorldCorners(other);
        // Three face directions of each box and nine cross products make 15.
        Vector3[] sides = [.. Axes(one), .. Axes(other), .. Axes(one).SelectMany(x => Axes(other).Select(y => Vector3.Cross(x, y)))];
        // Parallel edges have a cross product near zero, which gives no direction and is dropped.
        // Spans of 0 to 2 and 3 to 5 give max(0 - 5, 3 - 2) = 1.
        return sides.Where(side => side.Length() > 1e-3f).Select(Vector3.Normalize)
            .Max(side => Math.Max(a.Min(p => Vector3.Dot(p, side)) - b.Max(p => Vector3.Dot(p, side)), b.Min(p => Vector3.Dot(p, side)) - a.Max(p => Vector3.Dot(p, side))));

        static Vector3[] Axes(BoxCollider box) => [box.Transform.Right, box.Transform.Up, box.Transform.Forward];
    }
}
