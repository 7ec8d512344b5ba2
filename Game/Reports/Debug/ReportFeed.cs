using Engine;

namespace Template;

/// <summary>Fills the rows of a list that has only as many as are seen.</summary>
public abstract class ReportFeed : Component
{
    [Needed] public RecyclingList list = null!;

    internal abstract void Fill(ReportEntry row, int index);
}
