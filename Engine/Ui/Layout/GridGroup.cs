/*
 * Lays children out in equal cells: it counts the cells along an axis, then sets each child's edge
 * and size there. Width is measured and placed before height, so the row count can rest on the
 * width the box has by then. Measuring and placing both read Arranged, which must be collected
 * first, and share the arithmetic in Share, Fitting and Length.
 */
using System.Numerics;

namespace Engine;

/// <summary>Arranges its children in cells of one size.</summary>
public class GridGroup : LayoutGroup
{
    [field: Stored] public Vector2 cellSize { get; set => Set(ref field, value); } = new(100);
    [field: Stored] public Vector2 spacing { get; set => Set(ref field, value); }

    /// <summary>As many columns as that; 0 takes what fits.</summary>
    [field: Stored] public int columns { get; set => Set(ref field, value); }

    /// <summary>As many rows as that, when the columns are free; 0 takes what is needed.</summary>
    [field: Stored] public int rows { get; set => Set(ref field, value); }

    /// <summary>Fills one column after another instead of row after row.</summary>
    [field: Stored] public bool columnsFirst { get; set => Set(ref field, value); }

    /// <summary>The corner that the first child stands in.</summary>
    [field: Stored] public Align start { get; set => Set(ref field, value); } = Align.TopLeft;

    protected override void MeasureAlong(int axis)
    {
        var count = Arranged.Length;
        int least, best;
        if (axis == 0)
        {
            // With neither count fixed, one column is the least and a near square is preferred: 10
            // children wish for 4 columns, the root 3.16 rounded up.
            if (columns > 0)
                least = best = Math.Min(columns, Math.Max(count, 1));
            else if (rows > 0)
                least = best = Share(count, rows);
            else
                (least, best) = (1, (int)MathF.Ceiling(MathF.Sqrt(count)));
        }
        else
        {
            least = best = columns > 0 ? Share(count, columns) : rows > 0 ? Math.Min(rows, Math.Max(count, 1)) : Share(count, FittingAcross());
        }
        SetSizes(axis, new LayoutSizes(Length(least, axis), Length(best, axis), 0));
    }

    protected override void PlaceAlong(int axis)
    {
        var count = Arranged.Length;
        if (count == 0)
            return;
        var across = columns > 0 ? columns : rows > 0 ? Share(count, rows) : FittingAcross();
        var upright = rows > 0 && columns == 0 ? rows : Share(count, across);
        if (columnsFirst && columns == 0 && rows == 0)
            upright = Math.Max(1, Fitting(1));
        // Filling by columns can use fewer columns than asked: 5 children with columns = 4 give 2
        // rows, hence 3 columns. The limit of count keeps lines that no child can reach out of the
        // alignment.
        across = Math.Clamp(columnsFirst ? Share(count, upright) : across, 1, count);
        upright = Math.Clamp(columnsFirst ? upright : Share(count, across), 1, count);

        var cells = axis == 0 ? across : upright;
        var box = (BoxTransform)Transform;
        var part = axis == 0 ? align.Part().X : 1 - align.Part().Y;
        // The room left over is split by the alignment; it is negative when the cells need more
        // than the box has.
        var first = padding.Before(axis) + (box.Size[axis] - Length(cells, axis)) * part;
        // Starting at the right or the bottom mirrors the cell number: of 3 columns, 0 becomes 2.
        var backwards = axis == 0 ? start.Part().X == 1 : start.Part().Y == 0;
        for (var i = 0; i < count; i++)
        {
            var cell = axis == 0 ? columnsFirst ? i / upright : i % across : columnsFirst ? i % upright : i / across;
            if (backwards)
                cell = cells - 1 - cell;
            Arranged[i].SetFromEdge(axis == 0 ? Edge.Left : Edge.Top, first + cell * (cellSize[axis] + spacing[axis]), cellSize[axis]);
        }
    }

    private int FittingAcross() => Math.Max(1, Fitting(0));

    private int Fitting(int axis)
    {
        var step = cellSize[axis] + spacing[axis];
        // One spacing is added because the last cell needs none after it: 320 wide with cells of
        // 100 and spacing 10 gives 330 / 110 = 3. The .001 absorbs rounding errors that would lose
        // a cell.
        var room = ((BoxTransform)Transform).Size[axis] - padding.Both(axis) + spacing[axis];
        return step > 0 ? (int)Math.Clamp((room + .001f) / step, 1, 100000) : int.MaxValue;
    }

    private float Length(int cells, int axis) => padding.Both(axis) + Math.Max(0, cells * (cellSize[axis] + spacing[axis]) - spacing[axis]);

    /// <summary>
    /// Division rounded up, at least 1: 10 children in lines of 3 make 4. The long keeps the sum
    /// from overflowing when lines is int.MaxValue.
    /// </summary>
    private static int Share(int count, int lines) => Math.Max(1, (int)(((long)count + lines - 1) / lines));
}
