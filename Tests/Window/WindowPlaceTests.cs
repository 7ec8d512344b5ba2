using Window;

namespace Tests.Window;

public class WindowPlaceTests
{
    /// <summary>It looks as large on every screen, and the task bar hides none of it.</summary>
    [TestCase(1920, 1080, 1, 1280, 720)]
    [TestCase(3840, 2160, 2, 2560, 1440)]
    [TestCase(3840, 2160, 3, 3302, 1858)]
    [TestCase(1366, 768, 1, 1174, 660)]
    public void TheFirstWindowSuitsItsScreen(int screenWidth, int screenHeight, float pixelsPerPoint, int width, int height)
    {
        var place = WindowPlace.InMiddleOf(new(1920, 0, screenWidth, screenHeight), 1280, 720, pixelsPerPoint);
        Assert.That(place, Is.EqualTo(new WindowPlace(1920 + (screenWidth - width) / 2, (screenHeight - height) / 2, width, height)));
    }
}
