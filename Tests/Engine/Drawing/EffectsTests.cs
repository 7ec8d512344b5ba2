/*
 * Places one line before an orthographic camera, arranges the drawing and judges by the winding of
 * the line's corners whether its front is turned to the camera.
 */
using System.Numerics;

namespace Tests.Engine.Drawing;

public class EffectsTests : HostTest
{
    [TestCase(1, 0, 0)]
    [TestCase(-1, 0, 0)]
    [TestCase(0, 1, 0)]
    [TestCase(1, -2, 3)]
    public void ALineShowsItsFrontToTheCameraWhereverItRuns(float x, float y, float z)
    {
        var camera = new Camera { orthographic = true, size = 10 };
        Host.Scenes.Active.Place(new SceneObject("Camera", At.Point(0, 0, -20)) { camera });
        Host.Scenes.Active.Place(new SceneObject("Line") { new Line { points = [default, new(x, y, z)], width = 1 } });

        Host.Drawing.Arrange(camera);

        var corners = Host.Drawing.Effects.Vertices;
        Assert.That(corners.Length, Is.EqualTo(4));
        // The cross product of two edges from the first corner is the normal of that triangle. A
        // negative product with the camera's forward means the normal points back at the camera.
        var front = Vector3.Cross(corners[1].Position - corners[0].Position, corners[2].Position - corners[0].Position);
        // What runs clockwise for the camera is drawn, the rest is taken for a back.
        Assert.That(Vector3.Dot(front, camera.Transform.Forward), Is.Negative);
    }
}
