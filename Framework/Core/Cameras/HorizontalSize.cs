using System.Numerics;
using Engine;

namespace Halvik;

/// <summary>Keeps the width that a camera without perspective sees, as for a map.</summary>
public class HorizontalSize : KeepsWidth
{
    /// <summary>Half of what is seen from left to right, in units of the world.</summary>
    public float size = 5;

    protected override void Fit(Camera camera, Vector2 pixels) => camera.size = size * (pixels.Y / pixels.X);
}
