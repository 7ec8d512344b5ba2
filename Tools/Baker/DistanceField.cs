/*
 * Measures how far each pixel of a drawing lies from the edge of the shape in it. Measure marks
 * inside and outside pixels in two grids, Spread turns each mark into the squared distance to the
 * nearest zero cell, and the roots of both join into one signed field. Columns go first and rows
 * work on their results, so distances stay squared until the end.
 */
namespace Baker;

/// <summary>Turns a drawn shape into distances from its edge (exact, one row and one column at a time).</summary>
public static class DistanceField
{
    private const float Far = 1e20f;

    /// <summary>Distances in pixels of the drawing, positive inside.</summary>
    public static float[] Measure(ReadOnlySpan<byte> coverage, int width, int height)
    {
        var toInside = new float[width * height];
        var toOutside = new float[width * height];
        for (var i = 0; i < toInside.Length; i++)
        {
            var inside = coverage[i] >= 128;
            toInside[i] = inside ? 0 : Far;
            toOutside[i] = inside ? Far : 0;
        }
        Spread(toInside, width, height);
        Spread(toOutside, width, height);
        for (var i = 0; i < toInside.Length; i++)
        {
            // The edge runs half way between the two nearest pixels.
            toInside[i] = toOutside[i] > 0 ? MathF.Sqrt(toOutside[i]) - .5f : .5f - MathF.Sqrt(toInside[i]);
        }
        return toInside;
    }

    private static void Spread(float[] grid, int width, int height)
    {
        // The buffers serve columns and rows alike; borders has one entry more for the Far that
        // stands behind the last parabola.
        var longest = Math.Max(width, height);
        var line = new float[longest];
        var result = new float[longest];
        var lowest = new int[longest];
        var borders = new float[longest + 1];
        for (var x = 0; x < width; x++)
        {
            for (var y = 0; y < height; y++)
                line[y] = grid[y * width + x];
            SpreadLine(line, height, result, lowest, borders);
            for (var y = 0; y < height; y++)
                grid[y * width + x] = result[y];
        }
        for (var y = 0; y < height; y++)
        {
            Array.Copy(grid, y * width, line, 0, width);
            SpreadLine(line, width, result, lowest, borders);
            Array.Copy(result, 0, grid, y * width, width);
        }
    }

    /// <summary>The lower envelope of parabolas, one standing on each cell.</summary>
    private static void SpreadLine(float[] line, int length, float[] result, int[] lowest, float[] borders)
    {
        var last = 0;
        lowest[0] = 0;
        borders[0] = -Far;
        borders[1] = Far;
        for (var cell = 1; cell < length; cell++)
        {
            float crossing;
            while (true)
            {
                var other = lowest[last];
                // Where the two parabolas meet: zeros at cells 0 and 3 give (0 + 9 - 0 - 0) / (2 *
                // 3) = 1.5, so cells 0 and 1 take their distance from the first, 2 and 3 from the
                // second.
                crossing = (line[cell] + (float)cell * cell - line[other] - (float)other * other) / (2f * (cell - other));
                if (crossing > borders[last] || last == 0)
                    break;
                // The new parabola is already the lower one where this one would begin, so this
                // one shows nowhere.
                last--;
            }
            if (crossing <= borders[last])
                crossing = borders[last];
            last++;
            lowest[last] = cell;
            borders[last] = crossing;
            borders[last + 1] = Far;
        }
        last = 0;
        for (var cell = 0; cell < length; cell++)
        {
            // Borders do not fall from left to right, so the search only moves forward, and the
            // closing Far stops it.
            while (borders[last + 1] < cell)
                last++;
            var distance = cell - lowest[last];
            result[cell] = distance * distance + line[lowest[last]];
        }
    }
}
