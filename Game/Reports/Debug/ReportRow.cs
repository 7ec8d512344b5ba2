using Engine;

namespace Template;

/// <summary>Beside each row: asks the feed what to show.</summary>
public sealed class ReportRow : Component, IListRow
{
    [Needed] public ReportEntry entry = null!;

    public void ScrollCellIndex(int index) => Object.GetAbove<ReportFeed>()!.Fill(entry, index);

    public void CellCleared()
    {
    }
}
