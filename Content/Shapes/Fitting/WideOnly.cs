using Engine;

namespace Content;

/// <summary>Shown and felt in wide windows only.</summary>
public class WideOnly : Component
{
    private CanvasGroup group = null!;

    protected virtual bool Shows(bool isWide) => isWide;

    protected override void CreateHook()
    {
        group = new CanvasGroup();
        Object.Add(group);
        Show();
    }

    protected override void LateFrameHook() => Show();

    private void Show()
    {
        var shows = Shows(WindowScaler.IsWide(Host.Drawing.ScreenSize));
        group.alpha = shows ? 1 : 0;
        group.blocksPointers = shows;
    }
}

public class TallOnly : WideOnly
{
    protected override bool Shows(bool isWide) => !isWide;
}
