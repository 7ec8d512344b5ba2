/*
 * Checks the way between world and screen, which renderers count as seen, and whether drawing
 * buffers are used again. Place sets up a camera that looks at the origin from 50 units away, Box
 * adds a renderer together with a Witness that records changes of visibility, and Shape builds the
 * meshes. Visibility is read after steps, while batches are read after Drawing.Arrange.
 */
using System.Numerics;

namespace Tests.Engine.Drawing;

public class CameraTests : HostTest
{
    private static readonly TestCaseData[] cameras =
    [
        new TestCaseData(new Camera { size = 35, near = 1, far = 400 }).SetArgDisplayNames("flat"),
        new TestCaseData(new Camera { size = 8, near = 1, area = new(.5f, .25f, .5f, .5f) }).SetArgDisplayNames("flat, in a part of the window"),
        new TestCaseData(new Camera { orthographic = false, fieldOfView = 40, area = new(0, .5f, 1, .5f) }).SetArgDisplayNames("deep, in the upper half"),
    ];

    [TestCaseSource(nameof(cameras))]
    public void APixelLeadsBackToThePointItShows(Camera model)
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        var camera = Place(model);

        foreach (var point in (Vector3[])[new(0, 0, 0), new(3, 1.5f, -2), new(-4, 0, 5)])
        {
            // The pixel carries its depth in Z, which ToWorld needs to find the one point on the
            // line of sight.
            var pixel = camera.ToScreen(point);
            Assert.That(Vector3.Distance(camera.ToWorld(pixel), point), Is.LessThan(.01f), $"{point} was seen at {pixel}");

            var ray = camera.ToRay(new Vector2(pixel.X, pixel.Y));
            // For a direction of length 1, the length of this cross product is the distance from
            // the point to the ray's line.
            var missed = Vector3.Cross(point - ray.Origin, ray.Direction).Length();
            Assert.That(missed, Is.LessThan(.01f), $"The ray through {pixel} passes {point}.");
            Assert.That(Vector3.Dot(ray.Direction, camera.Transform.Forward), Is.Positive);
        }
    }

    [Test]
    public void TheFocusLiesInTheMiddleOfTheCamerasPartAndUpIsUp()
    {
        Host.Drawing.ScreenSize = new(1000, 800);
        var camera = Place(new Camera { size = 10, area = new(.5f, 0, .5f, 1) });
        var ahead = camera.Transform.Position + camera.Transform.Forward * 30;

        // The camera covers x from 500 to 1000, so its middle is 750; Z is the distance ahead in
        // units.
        Assert.That(Vector3.Distance(camera.ToScreen(ahead), new Vector3(750, 400, 30)), Is.LessThan(.05f));
        Assert.That(camera.ToScreen(ahead + Vector3.UnitY).Y, Is.GreaterThan(401));
        // Size 10 fills half the height of 800, so one unit is 40 pixels and 750 becomes 790.
        Assert.That(camera.ToScreen(ahead + camera.Transform.Right).X, Is.EqualTo(790).Within(.1f), "10 units are half the height.");
    }

    [Test]
    public void OnlyWhatSomeCameraSeesIsDrawnAndHearsOfIt()
    {
        var camera = Place(new Camera { size = 10, near = 1, far = 200 });
        var (inside, outside, hidden) = (Box(Vector3.Zero), Box(new Vector3(60, 0, 0)), Box(Vector3.Zero));
        // It stands in the same place as the first box, so the layer alone keeps it from being
        // seen.
        hidden.Object.Layer = 5;
        camera.layers = ~(1u << 5);

        Steps(2);
        Assert.That((inside.IsSeen, outside.IsSeen, hidden.IsSeen), Is.EqualTo((true, false, false)));
        Assert.That(inside.Object.Get<Witness>()!.News, Is.EqualTo(new[] { true }));
        // A thing that was out of sight from the start hears nothing, since news comes with a
        // change.
        Assert.That(outside.Object.Get<Witness>()!.News, Is.Empty);

        camera.Transform.Position += new Vector3(60, 0, 0);
        Steps(2);
        Assert.That((inside.IsSeen, outside.IsSeen), Is.EqualTo((false, true)));
        Assert.That(inside.Object.Get<Witness>()!.News, Is.EqualTo(new[] { true, false }));
    }

    /// <summary>
    /// The first round sets the size of the buffers, and the later ones must fit into the same
    /// room. If the places of destroyed things were not given back, the lengths would grow from
    /// round to round.
    /// </summary>
    [Test]
    public void ThingsThatComeAndGoUseTheSamePlacesAgain()
    {
        var camera = Place(new Camera { size = 20, near = 1, far = 200 });
        var (cube, ball) = (Shape(m => m.Box(1, 1, 1, Colour.White)), Shape(m => m.Ball(Vector3.Zero, 1, Colour.White)));
        var (vertices, matrices) = (0, 0);
        for (var round = 0; round < 20; round++)
        {
            MeshRenderer[] things = [Box(Vector3.Zero, cube), Box(Vector3.UnitX, cube), Box(Vector3.UnitZ, ball)];
            Steps(1);
            Host.Drawing.Arrange(camera);
            var batch = Host.Drawing.Pieces.Batches.Single();
            Assert.That(batch.SeenCount, Is.EqualTo(2 * cube.Triangles.Count + ball.Triangles.Count));
            if (round == 0)
                (vertices, matrices) = (batch.Vertices.Length, Host.Drawing.Pieces.Matrices.Length);
            Assert.That((batch.Vertices.Length, Host.Drawing.Pieces.Matrices.Length), Is.EqualTo((vertices, matrices)), $"round {round}");
            foreach (var thing in things)
                thing.Object.Destroy();
            // Lets the removal take effect before the next round asks for places.
            Steps(1);
        }
        Host.Drawing.Arrange(camera);
        Assert.That(Host.Drawing.Pieces.Batches.Single().SeenCount, Is.Zero);
    }

    [Test]
    public void TheRoomOfAWorldGoesWithItsScene()
    {
        var camera = Place(new Camera { size = 20, near = 1, far = 200 });
        var stays = Box(Vector3.Zero);
        // The function builds new meshes at each load, nine different ones, so the room can stay
        // equal only if unloading gives back that of the old meshes.
        Host.Scenes.Register("World", "", () => Enumerable.Range(0, 9).Select(static i => new SceneObject("Box") { new MeshRenderer { mesh = Shape(m => m.Box(1, 1, i + 1, Colour.White)), moves = true } }));
        var room = new HashSet<(int, int)>();
        for (var round = 0; round < 4; round++)
        {
            var world = Host.Scenes.Load("World");
            Steps(1);
            Host.Drawing.Arrange(camera);
            room.Add((Host.Drawing.Pieces.Batches.Single().Vertices.Length, Host.Drawing.Pieces.Matrices.Length));
            Host.Scenes.Unload(world);
            Host.Drawing.Arrange(camera);
            // Checked without a step in between: unloading must remove the world's boxes at once
            // and leave the one in the active scene.
            Assert.That(Host.Drawing.Pieces.Batches.Single().SeenCount, Is.EqualTo(stays.mesh!.Triangles.Count));
        }
        // A set keeps equal pairs once, so a count of 1 means that all four rounds needed the same
        // sizes.
        Assert.That(room, Has.Count.EqualTo(1));
    }

    private static Camera Place(Camera camera)
    {
        // The offset is turned by the same rotation as the camera, which keeps the origin in the
        // middle of its view.
        var rotation = Angles.Turn(42, 45);
        Host.Scenes.Active.Place(new SceneObject("Camera", new At(Vector3.Transform(new Vector3(0, 0, -50), rotation), rotation, Vector3.One)) { camera });
        return camera;
    }

    private static MeshRenderer Box(Vector3 at, Mesh? mesh = null)
    {
        var renderer = new MeshRenderer { mesh = mesh ?? Shape(m => m.Box(1, 1, 1, Colour.White)), moves = true };
        Host.Scenes.Active.Place(new SceneObject("Box", At.Point(at.X, at.Y, at.Z)) { renderer, new Witness() });
        return renderer;
    }

    private static Mesh Shape(Action<Modeller> make)
    {
        var modeller = new Modeller();
        make(modeller);
        return modeller.Finish();
    }

    private sealed class Witness : Component
    {
        public List<bool> News { get; } = [];
        protected override void VisibleHook(bool visible) => News.Add(visible);
    }
}
