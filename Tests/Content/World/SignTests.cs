/*
 * Checks signs against a main camera that the set-up places with a turn of 45 degrees. One test
 * turns a board to that camera, the other changes the camera's size to switch a lot's sign between
 * words and emblem.
 */
using Content;

namespace Tests.Content.World;

public class SignTests : HostTest
{
    private Camera camera = null!;

    [SetUp]
    public void Look()
    {
        var eye = new SceneObject("Camera", At.Point(0, 50, 0, 45)) { new Camera().As(out camera) };
        eye.Tag = Camera.MainTag;
        Host.Scenes.Active.Place(eye);
    }

    /// <summary>Whoever shows it late in a frame would otherwise show it askew.</summary>
    [Test]
    public void ABoardFacesTheViewAsSoonAsItAppears()
    {
        var board = new SceneObject("Board", active: false) { new FacesView() };
        Host.Scenes.Active.Place(board);
        Steps(1);
        // No step follows, so the board has to turn during the activation itself.
        board.Active = true;
        Assert.That(board.Transform.EulerAngles.Y, Is.EqualTo(45).Within(.1f));
    }

    [TestCase(12, true)]
    [TestCase(35, false)]
    public void ALotHasWordsFromNearbyAndAnEmblemFromAfar(float size, bool words)
    {
        camera.size = size;
        var workshop = new Workshop(new Dress());
        var sign = Signs.NameBoard(TrainingLots.Of("Area_Gas"), At.Ground(0, 0), workshop);
        workshop.Finish();
        Host.Scenes.Active.Place(sign);
        Steps(1);
        // Compares both halves at once: exactly one of them may show.
        Assert.That((sign.ChildNamed("Board")!.Active, sign.ChildNamed("Emblem")!.Active), Is.EqualTo((words, !words)));
    }
}
