using System.Numerics;
using Engine;

namespace Halvik;

/// <summary>The same for a camera without perspective, such as one that draws a map.</summary>
public class HorizontalSize : KeepsWidth
{
    /// <summary>Half of what is seen from left to right, in units of the world.</summary>
    public float size = 5;

    protected override void Fit(Camera camera, Vector2 pixels) => camera.size = size * (pixels.Y / pixels.X);
}
