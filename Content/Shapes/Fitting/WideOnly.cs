/*
 * Hides its object through the alpha and pointer blocking of an added CanvasGroup, so the object
 * itself stays active; a subclass need only change the test in Shows.
 */
using Engine;

namespace Content;

/// <summary>Shown and felt in wide windows only.</summary>
public class WideOnly : ForWindow
{
    private CanvasGroup group = null!;

    protected virtual bool Shows(bool isWide) => isWide;

    protected override void CreateHook() => Object.Add(group = new CanvasGroup());

    protected override void Fit(bool isWide)
    {
        group.alpha = Shows(isWide) ? 1 : 0;
        group.blocksPointers = Shows(isWide);
    }
}
