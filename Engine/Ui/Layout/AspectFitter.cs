/*
 * Holds a box to one ratio of width to height. Hooks and changed settings all lead to Fit, which
 * derives one side from the other or sizes the box from its parent.
 */
using System.Numerics;

namespace Engine;

public enum AspectMode
{
    None,
    WidthFromHeight,
    HeightFromWidth,
    FitInParent,
    CoverParent,
}

/// <summary>Keeps the sides of its box in one proportion.</summary>
public class AspectFitter : Component
{
    /// <summary>
    /// True while Fit resizes the box, so a hook raised by that change returns at once instead of
    /// recursing.
    /// </summary>
    private bool fitting;

    [field: Stored] public AspectMode mode { get; set => Set(ref field, value); }

    /// <summary>Width over height.</summary>
    [field: Stored] public float aspect { get; set => Set(ref field, value); } = 1;

    protected override void EnableHook() => Fit();
    protected override void BoxHook() => Fit();
    protected override void ParentHook() => Fit();
    protected override void AnimatedHook() => Fit();

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        // Otherwise the value is only stored, and EnableHook applies it later.
        if (HasObject && ActiveAndEnabled)
            Fit();
    }

    private void Fit()
    {
        // The negated comparison also turns away NaN.
        if (fitting || !enabled || Transform is not BoxTransform box || !(aspect > 0) || !float.IsFinite(aspect))
            return;
        fitting = true;
        switch (mode)
        {
            case AspectMode.WidthFromHeight:
                box.SetSize(0, box.Height * aspect);
                break;
            case AspectMode.HeightFromWidth:
                box.SetSize(1, box.Width / aspect);
                break;
            case AspectMode.FitInParent or AspectMode.CoverParent when box.ParentBox is { } parent:
                var size = parent.Size;
                // Fitted to the width if that leaves the height inside, or for covering, outside.
                var followsWidth = size.X / aspect <= size.Y == (mode == AspectMode.FitInParent);
                // With a 200 by 100 parent and aspect 1, fitting gives 100 by 100 and covering 200
                // by 200.
                var fitted = followsWidth ? new Vector2(size.X, size.X / aspect) : new Vector2(size.Y * aspect, size.Y);
                // The offset cancels the pivot's share of the size difference, which keeps the box
                // centred.
                box.Place(new Rect(Vector2.Zero, Vector2.One, box.Pivot, (box.Pivot - new Vector2(.5f)) * (fitted - size), fitted - size));
                break;
        }
        fitting = false;
    }
}
