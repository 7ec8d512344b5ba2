using System.Numerics;
using Engine;

namespace Content.Reports;

/// <summary>Leaves the game the upper part of the window, with its world and everything on its screen, and the rest to a board.</summary>
public sealed class GamePart : Component
{
    /// <summary>Part of the window's height that the board takes.</summary>
    public float boardPart = .4f;

    [Needed] public Canvas board = null!;

    // Late, so that a popup made in this frame is already in its place when it is drawn.
    protected override void LateFrameHook() => Place(new Vector4(0, boardPart, 1, 1 - boardPart));

    protected override void DisableHook() => Place(new Vector4(0, 0, 1, 1));

    private void Place(Vector4 area)
    {
        var canvases = Host.Ui.Canvases;
        for (var i = 0; i < canvases.Count; i++)
        {
            if (canvases[i] != board && canvases[i].IsRoot && canvases[i].mode != CanvasMode.World)
                canvases[i].area = area;
        }
        var cameras = Host.Drawing.Cameras;
        for (var i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].target is null)
                cameras[i].area = area;
        }
    }
}
