/*
 * Checks how many lines the shapes of DebugHelper consist of, how long they stay, and where they
 * land on the screen. Look places a camera in the scene, and Lines arranges the effects for it and
 * returns their count. The tests move the host's clock by hand, time and frame together, to let
 * shapes run out.
 */
using System.Numerics;
using Halvik.Helper;
using Halvik.Maths;

namespace Tests.Framework.Core.Helper;

public class DebugHelperTests : HostTest
{
    [Test]
    public void ShapesAreMadeOfLinesThatLastAsLongAsAsked()
    {
        var camera = Look(orthographic: true);
        // A single point has nothing to be joined to, so no line may come of it.
        DebugHelper.DrawLineFan([Vector3.Zero]);
        Assert.That(Lines(camera), Is.Zero);

        // The arrow is given no duration and lasts for the current frame only, while the other two
        // are asked to stay for 5.
        DebugHelper.DrawArrow(new Vector3(1, 2, 9), Normal.up);
        DebugHelper.DrawCrosshair(new Vector3(3, 0, 9), 2, new(Colour.White, 5));
        DebugHelper.DrawSphere(new Vector3(0, 0, 9), 1, 8, new(Colour.White, 5));
        // Two of them run straight away from the camera. The next camera of the frame sees them, too.
        for (var look = 0; look < 2; look++)
            Assert.That(Lines(camera), Is.EqualTo(5 + 3 + 3 * 8).Within(2));
        (Host.Clock.Time, Host.Clock.Frame) = (Host.Clock.Time + 1, Host.Clock.Frame + 1);
        // One second on, the arrow's 5 lines are gone, and 3 of the crosshair and 24 of the sphere
        // remain.
        Assert.That(Lines(camera), Is.EqualTo(3 + 3 * 8).Within(1));
        (Host.Clock.Time, Host.Clock.Frame) = (Host.Clock.Time + 5, Host.Clock.Frame + 1);
        // Six seconds have passed in all, more than the 5 asked for.
        Assert.That(Lines(camera), Is.Zero);
    }

    [TestCase(true), TestCase(false)]
    public void ALineWithoutDepthTestLooksTheSameButLiesBeforeAll(bool orthographic)
    {
        var camera = Look(orthographic);
        DebugHelper.DrawLine(new Vector3(-2, 1, 20), new Vector3(3, 2, 30), new(Colour.White, 5, depthTest: true));
        DebugHelper.DrawLine(new Vector3(-2, 1, 20), new Vector3(3, 2, 30), new(Colour.White, 5, depthTest: false));
        Assert.That(Lines(camera), Is.EqualTo(2));

        // Each line has four vertices: 0 to 3 belong to the depth-tested one and 4 to 7 to the
        // open one, so corner and corner + 4 are a pair.
        var points = Host.Drawing.Effects.Vertices.ToArray().Select(vertex => camera.ToScreen(vertex.Position)).ToArray();
        for (var corner = 0; corner < 4; corner++)
        {
            var (covered, open) = (points[corner], points[corner + 4]);
            Assert.That(Vector2.Distance(new(covered.X, covered.Y), new(open.X, open.Y)), Is.LessThan(2));
            // The open line is pulled up to just behind the near plane, where little can cover it.
            // Its place on the screen must not shift by that.
            Assert.That(open.Z, Is.InRange(camera.near, camera.near * 1.1f));
        }
    }

    private static Camera Look(bool orthographic)
    {
        var camera = new Camera { orthographic = orthographic, size = 10 };
        Host.Scenes.Active.Place(new SceneObject("Camera") { camera });
        return camera;
    }

    private static int Lines(Camera camera)
    {
        // The count depends on the camera, so the effects must be arranged for it before Count is
        // read.
        Host.Drawing.Effects.Arrange(camera, new Sight(camera.View * camera.Projection));
        return Host.Drawing.Effects.Count;
    }
}
