namespace Baker;

/// <summary>Finds places on a page, side by side on shelves.</summary>
public static class Shelves
{
    /// <summary>
    /// Tallest first, which takes the least room, or one after another, so that what is added later moves nothing. Places come back in the order of the
    /// sizes; the height is a multiple of 64.
    /// </summary>
    public static ((int X, int Y)[] Places, int Height) Arrange(IReadOnlyList<(int Width, int Height)> sizes, int pageWidth, int gap, int step = 1, bool tallestFirst = true)
    {
        var places = new (int, int)[sizes.Count];
        int x = gap, y = gap, shelf = 0;
        var order = Enumerable.Range(0, sizes.Count);
        foreach (var index in tallestFirst ? order.OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width) : order)
        {
            var (width, height) = sizes[index];
            if (x + width + gap > pageWidth)
            {
                x = gap;
                y = Up(y + shelf + gap, step);
                shelf = 0;
            }
            places[index] = (x, y);
            x = Up(x + width + gap, step);
            shelf = Math.Max(shelf, height);
        }
        return (places, Up(y + shelf + gap, 64));
    }

    private static int Up(int value, int step) => (value + step - 1) / step * step;
}
