using Engine;

namespace Template;

/// <summary>Fills the rows of a list that has only as many as are seen.</summary>
public abstract class ReportFeed : Component
{
    [Needed] public RecyclingList list = null!;

    internal abstract void Fill(ReportEntry row, int index);
}

/// <summary>Beside each row: asks the feed what to show.</summary>
public sealed class ReportRow : Component, IListRow
{
    [Needed] public ReportEntry entry = null!;

    public void ScrollCellIndex(int index) => Object.GetAbove<ReportFeed>()!.Fill(entry, index);

    public void CellCleared()
    {
    }
}
