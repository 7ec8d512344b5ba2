using Engine;

namespace Content;

/// <summary>
/// Something that differs between wide and narrow windows. It is told when it appears and when the shape changes, so a
/// thousand of them cost a steady frame nothing. It stands below a <see cref="WindowScaler"/>, from which it hears.
/// </summary>
public abstract class ForWindow : Component
{
    private bool? fitted;

    protected abstract void Fit(bool isWide);

    protected override void EnableHook() => FitAgain();

    internal void FitAgain()
    {
        var isWide = WindowScaler.IsWide(Host.Drawing.ScreenSize);
        if (fitted == isWide)
            return;
        fitted = isWide;
        Fit(isWide);
    }
}
