/*
 * Fills one float texture from its first row at each Send, and replaces it by a taller one once
 * the cells no longer fit.
 */
using System.Numerics;
using Raylib_cs;

namespace Window;

/// <summary>A texture of floats that vertex shaders read as a table. Only the rows in use are sent.</summary>
internal sealed unsafe class DataTable(int width) : IDisposable
{
    private int rows;

    public uint Texture { get; private set; }

    public void Send(ReadOnlySpan<Vector4> cells)
    {
        // Rounds up: 9 cells at a width of 4 take 3 rows.
        var wanted = (cells.Length + width - 1) / width;
        if (wanted > rows || Texture == 0)
        {
            if (Texture != 0)
                Rlgl.UnloadTexture(Texture);
            // Nothing is copied over, as each call sends its cells anew. The id changes, though,
            // so read Texture after Send.
            rows = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(wanted, 64));
            Texture = Rlgl.LoadTexture(null, width, rows, PixelFormat.UncompressedR32G32B32A32, 1);
            Surface.Filter(Texture, smooth: false);
        }
        fixed (Vector4* first = cells)
        {
            var whole = cells.Length / width;
            if (whole > 0)
                Rlgl.UpdateTexture(Texture, 0, 0, width, whole, PixelFormat.UncompressedR32G32B32A32, first);
            // A full row would read past the end of the cells: of those 9, two rows go above and
            // one cell here.
            if (cells.Length % width is > 0 and var rest)
                Rlgl.UpdateTexture(Texture, 0, whole, rest, 1, PixelFormat.UncompressedR32G32B32A32, first + whole * width);
        }
    }

    public void Dispose()
    {
        if (Texture != 0)
            Rlgl.UnloadTexture(Texture);
    }
}
