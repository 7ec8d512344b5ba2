using System.Numerics;
using Engine;

namespace Content;

/// <summary>The part of the window between the columns of tiles. Boats' plates and speech boards stay in it, clear of the tiles.</summary>
public static class FreeMiddle
{
    /// <summary>Points of the interface that tiles take at the sides, and some air.</summary>
    private static readonly (float Left, float Right) wide = (96, 108), tall = (92, 96);

    /// <summary>How wide it is, in units of the world.</summary>
    public static float Width(Camera camera)
    {
        var (left, right) = Ends(camera);
        return right - left;
    }

    /// <summary>Where something of that width has to stand to be clear of all tiles. What the view doesn't show stays where it is.</summary>
    /// <param name="owner">Whom it belongs to, if that stands elsewhere.</param>
    public static Vector3 Place(Camera camera, Vector3 place, float width, Vector3? owner = null)
    {
        if (MathF.Abs(Across(camera, owner ?? place)) > Half(camera))
            return place;
        var across = Across(camera, place);
        var (left, right) = Ends(camera);
        var middle = width < right - left ? Math.Clamp(across, left + width / 2, right - width / 2) : (left + right) / 2;
        return place + camera.Transform.Right * (middle - across);
    }

    private static float Across(Camera camera, Vector3 place) => Vector3.Dot(place - camera.Transform.Position, camera.Transform.Right);

    private static float Half(Camera camera) => camera.size * Host.Drawing.ScreenSize.X / Host.Drawing.ScreenSize.Y;

    private static (float Left, float Right) Ends(Camera camera)
    {
        var screen = Host.Drawing.ScreenSize;
        var point = 2 * camera.size * WindowScaler.PixelsPerUnit(screen) / screen.Y;
        var (left, right) = WindowScaler.IsWide(screen) ? wide : tall;
        return (left * point - Half(camera), Half(camera) - right * point);
    }
}
