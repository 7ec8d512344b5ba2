/*
 * On being enabled, the two automatic modes set scaling, match and reference size, while Default
 * leaves them as they are.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Takes its reference size from the orientation that the screen has when the scaler is switched on.</summary>
public class HalvikCanvasScaler : CanvasScaler
{
    public Mode mode;
    public Orienation orientation;

    public enum Mode
    {
        Default = 0,
        Auto1080p = 1,
        Auto1440p = 2,
    }

    public enum Orienation
    {
        Automatic = 0,
        Portrait = 1,
        Landscape = 2,
    }

    public bool Landscape => orientation == Orienation.Automatic ? ScreenFitting.IsLandscape : orientation == Orienation.Landscape;

    public void SetupAuto(float width, float height)
    {
        scaling = CanvasScaling.WithScreen;
        match = ScreenMatch.Expand;
        // The long side is passed first, so portrait swaps the two: 1920 by 1080 becomes 1080 by
        // 1920.
        referenceSize = Landscape ? new Vector2(width, height) : new Vector2(height, width);
    }

    protected override void EnableHook()
    {
        if (mode == Mode.Auto1080p)
            SetupAuto(1920, 1080);
        else if (mode == Mode.Auto1440p)
            SetupAuto(2560, 1440);
        // The base class comes last, so that it starts with the size chosen above.
        base.EnableHook();
    }
}
