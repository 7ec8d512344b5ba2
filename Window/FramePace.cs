namespace Window;

/// <summary>Keeps a game from drawing more frames than its screen shows, where the driver doesn't: that would only heat the machine.</summary>
internal sealed class FramePace
{
    private const int UsualRate = 60;

    private double began = double.NegativeInfinity;

    /// <summary>Seconds to wait before the next frame begins.</summary>
    /// <param name="now">In seconds, after a frame has been shown.</param>
    /// <param name="screenRate">Pictures a second; 0 where the screen doesn't say.</param>
    public double Rest(double now, int screenRate)
    {
        // Screens tell their rate in whole numbers. Who waited a little too long would miss their beat now and then.
        var shortest = 1.0 / ((screenRate > 0 ? screenRate : UsualRate) + 1);
        var rest = Math.Max(0, began + shortest - now);
        began = now + rest;
        return rest;
    }
}
