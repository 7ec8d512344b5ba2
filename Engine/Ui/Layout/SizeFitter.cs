/*
 * Sets its box to the minimum or preferred size that the parts on it wish. LayoutNode calls Fit
 * before the group places its children, so they are placed within the fitted size.
 */
namespace Engine;

public enum FitSize
{
    Free,
    Minimum,
    Preferred,
}

/// <summary>Gives its own box the size that its content wishes.</summary>
public class SizeFitter : Component
{
    public FitSize width;
    public FitSize height;

    protected override void EnableHook() => LayoutNode.Join(this);
    protected override void DisableHook() => LayoutNode.Leave(this);

    internal void Fit(BoxTransform box, int axis)
    {
        var fit = axis == 0 ? width : height;
        if (fit == FitSize.Free)
            return;
        // Wishes that no part sets come back as 0, so such a box is set to 0.
        var wishes = LayoutSizes.Of(box, axis);
        box.SetSize(axis, fit == FitSize.Minimum ? wishes.Minimum : wishes.Preferred);
    }
}
