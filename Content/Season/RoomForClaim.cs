using Engine;

namespace Content;

/// <summary>What a reward is worth makes way for its button: beside it, or above it in narrow windows. Otherwise there is room for what it is.</summary>
public sealed class RoomForClaim : ForWindow
{
    private static readonly Padding beside = new(0, 0, 68, 0), above = new(-3, 0, -30, 38);

    /// <summary>In the middle of its place, or small beside the number.</summary>
    private static readonly Rect usual = Rect.Fill(), raised = Rect.Centre(34, 34, 2, 21);

    [Needed] public VerticalGroup lines = null!;
    [Needed] public Box art = null!, kind = null!, button = null!;

    private bool isWide;
    private (bool, bool)? shown;

    protected override void Fit(bool isWide) => this.isWide = isWide;

    protected override void LateFrameHook()
    {
        var now = (isWide, button.Active);
        if (shown == now)
            return;
        shown = now;
        lines.padding = !button.Active ? default : isWide ? beside : above;
        art.BoxTransform.Place(button.Active && !isWide ? raised : usual);
        kind.Active = !button.Active;
    }
}
