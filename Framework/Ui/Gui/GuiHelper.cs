using System.Numerics;
using Engine;
using Halvik.Gui;

namespace Halvik.Helper;

/// <summary>Messages for whoever looks for a fault. Call them within a pass of the skin.</summary>
public static class GuiHelper
{
    /// <summary>The pad's own room, which follows the window.</summary>
    public static RectArea screenRect => new(Vector2.Zero, ((BoxTransform)GuiSkin.current.Pad.Transform).Size);

    public static void RenderGuiFullscreenMessage(string message, int fontSize = 36)
    {
        var skin = GuiSkin.current;
        skin.Pad.Label(GuiSkin.Place(screenRect), message, skin.box with { TextSize = fontSize, Align = Align.Centre, Letters = Colour.White });
    }

    /// <summary>The box stands on the point, in the middle.</summary>
    public static void RenderGuiMessageAboveObject(string text, Vector3 objectWorldPosition)
    {
        if (Host.Drawing.Main.Live is not { } camera)
            return;
        var skin = GuiSkin.current;
        var look = skin.box with { Align = Align.TopLeft, Letters = Colour.White };
        var (screen, size) = (screenRect, look.Measure(text));
        var point = camera.ToScreen(objectWorldPosition);
        var place = new Vector2(point.X, point.Y) / Host.Drawing.ScreenSize * screen.Size;
        skin.Pad.Label(GuiSkin.Place(new(place.X - size.X / 2, screen.Height - place.Y - size.Y, size.X, size.Y)), text, look);
    }
}
