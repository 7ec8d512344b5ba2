using Window;

namespace Tests.Window;

public class FramePaceTests
{
    /// <summary>A screen that keeps its own beat is never waited for twice; without one, quick frames are held back.</summary>
    [TestCase(1 / 60.0, 60, 60)]
    [TestCase(1 / 59.94, 60, 60)]
    [TestCase(.002, 60, 61)]
    [TestCase(.002, 144, 145)]
    [TestCase(.002, 0, 61)]
    [TestCase(.05, 60, 20)]
    public void NoMoreFramesThanTheScreenShows(double frameSeconds, int screenRate, int framesInASecond)
    {
        var pace = new FramePace();
        var (now, frames) = (0.0, 0);
        for (; now < 1 - 1e-9; frames++)
            now += frameSeconds + pace.Rest(now + frameSeconds, screenRate);
        Assert.That(frames, Is.EqualTo(framesInASecond).Within(1));
    }
}
