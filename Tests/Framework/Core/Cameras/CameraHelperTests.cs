/*
 * Checks the camera helpers on a host whose time moves only by explicit steps. The first tests
 * place components in the active scene, step, and read the camera's or the component's state back.
 * The last one drives a SphericalCameraControl by direct calls and needs no step.
 */
using System.Numerics;
using Halvik;
using Halvik.CameraManagement;
using Halvik.Maths;

namespace Tests.Framework.Core.Cameras;

public class CameraHelperTests : HostTest
{
    /// <summary>
    /// The width in view is kept and the height follows from it. A square screen shows 45 degrees
    /// and size 5; at 1080 by 1920 the size becomes 5 * 1920 / 1080 = 8.89 and the angle 2 *
    /// atan(tan(22.5°) * 1920 / 1080) = 72.7.
    /// </summary>
    [TestCase(1080, 1920, 72.7f, 8.89f)]
    [TestCase(1000, 1000, 45, 5)]
    public void WhatIsSeenFromSideToSideStays(int width, int height, float angle, float size)
    {
        Host.Drawing.ScreenSize = new(width, height);
        Host.Scenes.Active.Place(new SceneObject("Deep") { new Camera { orthographic = false }.As(out var deep), new HorizontalFov() });
        Host.Scenes.Active.Place(new SceneObject("Flat") { new Camera().As(out var flat), new HorizontalSize() });
        Steps(1);

        Assert.That((deep.fieldOfView, flat.size), Is.EqualTo((angle, size)).Using<(float, float)>((a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < .1f));
    }

    [Test]
    public void WithoutACameraTheyStayOff()
    {
        Host.Scenes.Active.Place(new SceneObject("Blind") { new HorizontalFov().As(out var fov), new HorizontalSize().As(out var size) });
        (fov.enabled, size.enabled) = (true, true);
        Steps(2);

        // Both were switched on by hand above, so being off now is the work of the steps.
        Assert.That(fov.enabled || size.enabled, Is.False);
    }

    [Test]
    public void ACameraCirclesWhatItLooksAt()
    {
        Host.Scenes.Active.Place(new SceneObject("Control") { new SphericalCameraControl().As(out var control) });

        control.UpdateCamera(new(1, 2, 3), Normal.forward, 10, Angle.FromDegrees(30));

        Assert.That(control.Object.Children.Single().Name, Is.EqualTo("main_camera"));
        // Ten units back from the target along forward: 3 - 10 = -7.
        Assert.That(control.cameraPosition, Is.EqualTo(new Vector3(1, 2, -7)));
        Assert.That(control.cameraComponent.fieldOfView, Is.EqualTo(30).Within(1e-3f));
        control.cameraComponent.orthographic = false;
        // The target lies in the middle of the view, and the third number is its distance from the
        // camera.
        var seen = control.WorldToViewportPoint(new(1, 2, 3));
        Assert.That(Vector3.Distance(seen, new(.5f, .5f, 10)), Is.LessThan(1e-3f));
        Assert.That(Vector3.Distance(control.ViewportToWorldPoint(seen), new(1, 2, 3)), Is.LessThan(1e-2f));
        control.SetHDREnabled(false);
        control.SetMSAAEnabled(true);
        Assert.That((control.cameraComponent.allowsHdr, control.cameraComponent.allowsSmoothing), Is.EqualTo((false, true)));
        // A trigger is refused until MarkAsAnimatable has been called; the same call at the end
        // must pass.
        Assert.That(() => control.SetAnimationTrigger("shake"), Throws.InvalidOperationException);
        control.MarkAsAnimatable();
        control.SetAnimationTrigger("shake");
    }
}
