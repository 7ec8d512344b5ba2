/*
 * Draws three vertices that carry no data, so the program in use must place them by their number
 * alone.
 */
using Raylib_cs;

namespace Window;

/// <summary>One triangle that covers the whole picture.</summary>
internal sealed class WholePicture : IDisposable
{
    /// <summary>
    /// Stays empty, yet the card draws nothing without an array bound.
    /// </summary>
    private readonly uint array = Rlgl.LoadVertexArray();

    public void Draw()
    {
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.DisableVertexArray();
        Rlgl.EnableBackfaceCulling();
        Pipeline.DrawCalls++;
    }

    public void Dispose() => Rlgl.UnloadVertexArray(array);
}
