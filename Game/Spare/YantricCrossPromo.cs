using Engine;
using Halvik.Ui;

namespace Template.YantricHelper;

/// <summary>Keeps another publisher's widget, which brings a canvas of its own, over its place in the game's interface.</summary>
public class YantricCrossPromo : Component
{
    public Canvas? canvas;
    public BoxTransform? rectTransform;
    public SceneObject? canvasCrossPromoPrefab;

    private SceneObject? canvasCrossPromo;
    private BoxTransform? yantricCrossPromo;

    public void Show(bool show)
    {
        // The widget decides by itself.
    }

    protected override void StartHook()
    {
        if (canvasCrossPromoPrefab.Live is not { } template)
            return;
        canvasCrossPromo = template.Copy();
        yantricCrossPromo = canvasCrossPromo.Children.Count > 0 ? canvasCrossPromo.Children[0].Transform as BoxTransform : null;
    }

    protected override void FrameHook()
    {
        if (yantricCrossPromo.Live is not { } widget || rectTransform.Live is not { } place || canvas.Live is not { } shown || canvasCrossPromo.Live?.Get<Canvas>().Live is not { } own)
            return;
        widget.Pivot = place.Pivot;
        widget.SetScreenPosition(own, place.GetScreenPosition(shown));
    }
}
