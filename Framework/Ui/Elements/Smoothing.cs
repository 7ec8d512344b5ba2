using Engine;

namespace Halvik.Ui;

internal static class Smoothing
{
    /// <summary>The part of a way to go in this frame. Smoothing is what is left after a second; without any, the whole way.</summary>
    public static float Share(float smoothing) => smoothing > 0 ? Math.Clamp(1 - MathF.Pow(smoothing, (float)Host.Clock.Delta), 0, 1) : 1;
}
