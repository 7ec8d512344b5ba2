using Content;

namespace Tests.Content.World;

public class SpeechBoardTests : HostTest
{
    /// <summary>The mission and the coins take the upper part of the window. From close by, there is no room left over his head.</summary>
    [TestCase(35, 0, true)]
    [TestCase(35, 12, false)]
    [TestCase(10, 0, false)]
    public void NobodyIsHiddenBehindHisOwnWords(float view, float feet, bool isAbove)
    {
        const float height = 5;
        Host.Drawing.ScreenSize = new(1280, 720);
        var eye = new SceneObject("Camera", At.Point(0, -feet, -50)) { new Camera { orthographic = true, size = view } };
        eye.Tag = Camera.MainTag;
        Host.Scenes.Active.Place(eye);
        var speech = Host.Scenes.Active.Place(SpeechBoard.Build(out var board));

        board.Show(new(0, height, 0), "At ease!");
        Steps(1);

        var corners = ((BoxTransform)speech.FindNamed("Canvas")!.Transform).GetWorldCorners();
        var (low, high) = (corners[0].Y, corners[1].Y);
        Assert.That(isAbove ? low - height : -high, Is.GreaterThan(-.01f));
        Assert.That((high + feet) / view, Is.LessThan(.56f), "clear of the mission");
    }
}
