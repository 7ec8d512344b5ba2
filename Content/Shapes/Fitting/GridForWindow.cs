using System.Numerics;
using Engine;

namespace Content;

/// <summary>Cells of another size, and in other numbers, in narrow windows.</summary>
public class GridForWindow : Component
{
    [Needed] public GridGroup grid = null!;
    public Vector2 wide, tall;
    public int wideColumns, tallColumns;

    /// <summary>In wide windows the cells go down first.</summary>
    public bool columnsFirst;

    protected override void CreateHook() => Arrange();

    protected override void LateFrameHook() => Arrange();

    private void Arrange()
    {
        var isWide = WindowScaler.IsWide(Host.Drawing.ScreenSize);
        grid.cellSize = isWide ? wide : tall;
        grid.columnsFirst = isWide && columnsFirst;
        grid.columns = isWide ? wideColumns : tallColumns;
    }
}
