/*
 * Turns an animation clip into a Hermite spline and samples the same clip directly, to see that
 * both give the same positions.
 */
using System.Numerics;
using Halvik;

namespace Tests.Framework.Core.Cutscenes;

public class AnimationHelperTests : HostTest
{
    [Test]
    public void AClipBecomesAWay()
    {
        var loop = new AnimationClip("Loop", 2, loops: false).Move("", (0, Vector3.Zero), (2, new(10, 0, 0)));
        Host.Scenes.Active.Place(new SceneObject("Plane") { new ClipPlayer { clips = [loop], playsAutomatically = false }.As(out var plane) });

        var way = AnimationHelper.ConvertAnimationToHermiteSpline(plane, "Loop", 8);

        // Eight sections need nine points.
        Assert.That(way.Count(), Is.EqualTo(9));
        Assert.That(way.CalculateValue(1).X, Is.EqualTo(10).Within(1e-3f));
        Assert.That(way.CalculateValue(.5f).X, Is.EqualTo(5).Within(1e-3f));
        // Half of the 2 second clip is second 1, where x is 5. Sampling moves the plane but must
        // not start the player.
        AnimationHelper.SampleAnimationNormalizedTime(plane, plane["Loop"]!, .5f);
        Assert.That((plane.Transform.Position.X, plane.IsPlaying), Is.EqualTo((5f, false)));
    }
}
