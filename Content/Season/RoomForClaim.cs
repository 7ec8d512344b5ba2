using Engine;

namespace Content;

/// <summary>The sum makes way for its button: beside it, or above it in narrow windows. Otherwise there is room for what it is.</summary>
public sealed class RoomForClaim : ForWindow
{
    private static readonly Padding beside = new(0, 0, 68, 0), above = new(0, 0, -34, 42);

    [Needed] public VerticalGroup lines = null!;
    [Needed] public Box value = null!, button = null!;

    private bool isWide;

    protected override void Fit(bool isWide) => this.isWide = isWide;

    protected override void LateFrameHook()
    {
        lines.padding = !button.Active ? default : isWide ? beside : above;
        value.Active = !button.Active;
    }
}
