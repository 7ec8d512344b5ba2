/*
 * Shows one country in a list row that can be given another index at any time.
 */
using Engine;

namespace Template;

/// <summary>One country of the list.</summary>
public class PhoneRegionRow : Component, IListRow
{
    [Needed] public PhoneRegionDropdown regions = null!;
    [Needed] public Label label = null!;
    [Needed] public PressButton button = null!;

    private int index;

    public void ScrollCellIndex(int index)
    {
        this.index = index;
        label.text = regions.RowText(index);
    }

    public void CellCleared()
    {
    }

    /// <summary>
    /// The lambda reads the field when pressed, so the row chooses its current country.
    /// </summary>
    protected override void CreateHook() => button.Clicked += () => regions.Choose(index);
}
