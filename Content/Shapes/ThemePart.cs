using Engine;

namespace Content;

/// <summary>A graphic that takes its colour from the theme above, lighter or darker by a part.</summary>
public class ThemePart : Component
{
    public float lighter, inkier;

    /// <summary>For a ground that runs from one lightness to another.</summary>
    public float lighterBelow;

    private Theme? theme;
    private Graphic graphic = null!;

    protected override void StartHook()
    {
        graphic = Object.Get<Graphic>()!;
        theme = Object.GetAbove<Theme>();
        if (theme.Live is not { } above)
            return;
        above.HasChanged += Show;
        Show(above.Shown);
    }

    protected override void DestroyHook()
    {
        if (theme.Live is { } above)
            above.HasChanged -= Show;
    }

    private void Show(Colour colour)
    {
        if (lighterBelow > 0)
            graphic.material = ElementMaterials.Gradient(colour.Lighter(lighter), colour.Lighter(lighterBelow));
        else
            graphic.colour = inkier > 0 ? colour.Inkier(inkier) : colour.Lighter(lighter);
    }
}
