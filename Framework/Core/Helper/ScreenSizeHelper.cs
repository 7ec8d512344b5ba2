using System.Numerics;
using Engine;

namespace Halvik.Helper;

/// <summary>How large the screen is, in pixels and to the eye.</summary>
public static class ScreenSizeHelper
{
    /// <summary>The diagonal in inches of a screen that does not know its density.</summary>
    public const float DefaultScreenSize = 5.5f;

    public enum AspectRatio
    {
        Unlisted = 0,
        FourByThree = 1,
        SixteenByNine = 2,
        SixteenByTen = 3,
    }

    public static Vector2 ScreenResolution => Host.Device.ScreenSize;

    public static float ScreenDpi => Host.Device.DotsPerInch is >= 1 and var known ? known : ScreenResolution.Length() / DefaultScreenSize;

    public static float PhysicalScreenSizeInInches => ScreenResolution.Length() / ScreenDpi;

    /// <summary>Landscape screens only; a portrait one is unlisted.</summary>
    public static AspectRatio CurrentAspectRatio => (ScreenResolution.Y / ScreenResolution.X) switch
    {
        > .74f and < .76f => AspectRatio.FourByThree,
        > .5525f and < .5725f => AspectRatio.SixteenByNine,
        > .615f and < .635f => AspectRatio.SixteenByTen,
        _ => AspectRatio.Unlisted,
    };

    public static float ConvertPixelsToInches(float pixels) => pixels / ScreenDpi;
    public static Vector2 ConvertPixelsToInches(Vector2 pixels) => pixels / ScreenDpi;
    public static float ConvertInchesToPixels(float inches) => inches * ScreenDpi;
    public static Vector2 ConvertInchesToPixels(Vector2 inches) => inches * ScreenDpi;
}
