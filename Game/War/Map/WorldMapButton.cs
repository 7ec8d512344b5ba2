using System.Numerics;
using Engine;

namespace Game;

/// <summary>A button in the shape of all regions. A picture that nobody sees holds the number of each as its red.</summary>
public class WorldMapButton : PressButton, IPointerTarget
{
    private int regionCode;

    [Needed] public Picture? codes;

    public bool TakesPointers => true;

    public int GetRegionIndex() => regionCode;

    public bool IsAt(Vector2 screenPoint, Camera? camera) => IsRaycastLocationValid(screenPoint, camera);

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? eventCamera)
    {
        // The button fills a layer of the map, and its number counts by the map's own measures.
        var map = (BoxTransform)Object.Parent!.Parent!.Transform;
        if (!map.TryScreenToLocal(screenPoint, eventCamera, out var local) || codes!.texture is not { } texture)
            return false;
        regionCode = CodeAt(texture, local / map.Size);
        return regionCode > 0;
    }

    /// <param name="part">Of the map, from its upper left corner; the second counts down below zero.</param>
    private static int CodeAt(Texture texture, Vector2 part)
    {
        if (part.X is < 0 or > 1 || part.Y is < -1 or > 0)
            return 0;
        // The last row and column also answer for the edge itself.
        var x = Math.Min((int)MathF.Round(part.X * texture.Width, MidpointRounding.ToEven), texture.Width - 1);
        var y = Math.Min((int)MathF.Round(-part.Y * texture.Height, MidpointRounding.ToEven), texture.Height - 1);
        return (int)MathF.Round(texture.Pixel(x, y).R * 255);
    }
}
