using System.Numerics;
using Engine;

namespace Content;

/// <summary>Cells of another size, and in other numbers, in narrow windows.</summary>
public class GridForWindow : ForWindow
{
    [Needed] public GridGroup grid = null!;
    public Vector2 wide, tall;
    public int wideColumns, tallColumns;

    /// <summary>In wide windows the cells go down first.</summary>
    public bool columnsFirst;

    protected override void Fit(bool isWide)
    {
        grid.cellSize = isWide ? wide : tall;
        grid.columnsFirst = isWide && columnsFirst;
        grid.columns = isWide ? wideColumns : tallColumns;
    }
}
