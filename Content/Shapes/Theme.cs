using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>One colour for everything below: strip, page and panels follow it, and glide to the next one.</summary>
public class Theme : Component
{
    private const double GlideSeconds = .4;

    public Colour colour = Colours.Hud;

    /// <summary>Where the colour comes from, if the panel's data decides it.</summary>
    public UiDataStorageNodeColourValue? node;

    private Colour from, goal, shown;
    private double passed = GlideSeconds;

    /// <summary>Hands over the colour now shown.</summary>
    public event Action<Colour>? HasChanged;

    public Colour Shown => shown;

    protected override void CreateHook() => shown = from = goal = Wanted;

    protected override void FrameHook()
    {
        if (Wanted != goal)
            (goal, from, passed) = (Wanted, shown, 0);
        if (passed >= GlideSeconds)
            return;
        passed += Host.Clock.UnscaledDelta;
        shown = Colour.Mix(from, goal, Ease.CubicOut.At((float)(passed / GlideSeconds)));
        HasChanged?.Invoke(shown);
    }

    private Colour Wanted => node.Live is { Assigned: true } given ? given.AssignedValue : colour;
}
