/*
 * FrameHook turns the running time into a frame number and marks the vertices only when that
 * number changes. GetUv then cuts this frame out of the sprite's inner area. With a grid side
 * below 1 or no frame rate, IsPlaying is false, the frame goes back to 0 and the whole sprite
 * shows.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Plays a sheet of frames that lie side by side in one sprite, row by row from the top.</summary>
public class HalvikImageSheet : HalvikImage
{
    public int gridWidth = 1, gridHeight = 1;

    /// <summary>Frames a second; 0 shows the whole sheet.</summary>
    public float frameRate = 10;
    public bool unscaledTime = true;

    private float timer;
    private int currentFrame;

    private bool IsPlaying => gridWidth >= 1 && gridHeight >= 1 && frameRate > Numbers.Epsilon;

    protected override float PartAcross => IsPlaying ? 1f / gridWidth : 1;

    public override Vector4 GetUv()
    {
        if (!IsPlaying)
            return base.GetUv();
        // Rows count from the top but v grows upwards, hence the flip below. In a grid of 4 by 2,
        // frame 5 is column 1, row 1: a quarter to a half across, and the lower half upright, less
        // the half pixels at inner edges.
        var (inner, column, row) = (GetInnerUv(), currentFrame % gridWidth, currentFrame / gridWidth);
        return new Vector4(
            float.Lerp(inner.X, inner.Z, Across(column) + Half(column > 0, 0)), float.Lerp(inner.Y, inner.W, Up(gridHeight - row - 1) + Half(row < gridHeight - 1, 1)),
            float.Lerp(inner.X, inner.Z, Across(column + 1) - Half(column < gridWidth - 1, 0)), float.Lerp(inner.Y, inner.W, Up(gridHeight - row) - Half(row > 0, 1)));

        float Across(int frame) => Math.Clamp((float)frame / gridWidth, 0, 1);
        float Up(int frame) => Math.Clamp((float)frame / gridHeight, 0, 1);
        // Pages are filtered, and half a pixel of the neighbour would shine through.
        float Half(bool hasNeighbour, int axis) => hasNeighbour && DrawnSprite is { } drawn ? .5f / Math.Max(1, drawn.Pixels.Size[axis]) : 0;
    }

    protected override void EnableHook()
    {
        base.EnableHook();
        type = Type.Simple;
    }

    protected override void FrameHook()
    {
        var frame = 0;
        if (IsPlaying)
        {
            var period = gridWidth * gridHeight / frameRate;
            timer += (float)(unscaledTime ? Host.Clock.UnscaledDelta : Host.Clock.Delta);
            // Wraps the time into one round: 8 frames at 10 a second take .8 seconds, so .85
            // becomes .05.
            timer = Math.Clamp(timer - MathF.Floor(timer / period) * period, 0, period);
            // The time may equal the whole period, which would give frame 8 of 8; the limit keeps
            // it at 7.
            frame = Math.Min((int)(frameRate * timer), gridWidth * gridHeight - 1);
        }
        if (frame == currentFrame)
            return;
        currentFrame = frame;
        MarkVertices();
    }
}
