using Engine;

namespace Content;

/// <summary>Rows of a recycling list are lower in narrow windows.</summary>
public class ListStep : ForWindow
{
    [Needed] public RecyclingList list = null!;

    protected override void Fit(bool isWide)
    {
        list.step = (isWide ? MenuRow.Height : MenuRow.LowHeight) + 10;
        list.RefreshRows();
    }
}
