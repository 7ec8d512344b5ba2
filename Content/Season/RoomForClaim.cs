using Engine;
using Game;
using Template;

namespace Content;

/// <summary>What a reward is worth makes way for its button: beside it, or above it in narrow windows. There its kind stands beside the number.</summary>
public sealed class RoomForClaim : ForWindow
{
    private const float Gap = 6, Large = 28, Small = 24;

    private static readonly Padding beside = new(0, 0, 68, 0), above = new(-12, 0, -30, 38);

    /// <summary>In the middle of its place, or small beside the number.</summary>
    private static readonly Rect usual = Rect.Fill(), raised = Rect.Centre(30, 30, -5, 21);

    [Needed] public SeasonalPassCell cell = null!;
    [Needed] public VerticalGroup lines = null!;
    [Needed] public Box art = null!, kind = null!, button = null!;

    private readonly LayoutElement kindsPlace = new();

    private bool isWide;
    private (bool IsWide, bool CanClaim, string Number)? shown;

    protected override void Fit(bool isWide) => this.isWide = isWide;

    protected override void CreateHook()
    {
        base.CreateHook();
        kind.Add(kindsPlace);
    }

    protected override void LateFrameHook()
    {
        var now = (isWide, button.Active, cell.rewardTitle!.text);
        if (shown == now)
            return;
        shown = now;
        var isAbove = button.Active && !isWide;
        cell.rewardTitle.size = isAbove ? Small : Large;
        // Long numbers keep away from the tick and the lock.
        cell.rewardTitle.margin = isAbove || isWide ? default : new(0, 0, Gap, 0);
        lines.padding = !button.Active ? default : isWide ? beside : above;
        art.BoxTransform.Place(isAbove ? raised : usual);
        kindsPlace.ignoresLayout = isAbove;
        // Coins and gems are told by their picture.
        kind.Active = !isAbove || cell.Kind is not (SeasonPassRewardType.SoftCurrency or SeasonPassRewardType.HardCurrency);
        if (isAbove)
            kind.BoxTransform.Place(Rect.Fill(above.Left + cell.rewardTitle.SizeFor().X + Gap, -3, above.Right, above.Bottom + 3));
    }
}
