using System.Numerics;

namespace Tests;

/// <summary>Screens for tests: one pixel a unit, with everything that takes pointers.</summary>
internal static class Screens
{
    public static Box Place(params SceneObject[] children) => Place(new Vector2(1280, 720), children);

    public static Box Place(Vector2 size, params SceneObject[] children)
    {
        Host.Drawing.ScreenSize = size;
        var canvas = new Box("Canvas") { new Canvas(), new CanvasRayCaster(), children };
        Host.Scenes.Active.Place(canvas);
        return canvas;
    }

    public static SceneObject Events() => new("Events") { new EventSystem() };
}
