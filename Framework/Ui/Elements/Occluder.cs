using Engine;

namespace Halvik.Ui;

/// <summary>Says which part of the screen a picture hides while it is fully opaque.</summary>
public class Occluder : Component
{
    [Needed] public Graphic? image;

    /// <summary>A number of the picture's material that must be 1, too, for it to hide anything.</summary>
    public string imageAlphaShaderProperty = "";

    private readonly List<CanvasGroup> canvasGroupList = [];

    public float Alpha
    {
        get
        {
            var alpha = 1f;
            foreach (var group in canvasGroupList)
                alpha *= group.alpha;
            return alpha;
        }
    }

    public bool GetOccludedArea(out RectArea rectangle)
    {
        rectangle = default;
        if (Alpha != 1 || image.Live is not { ActiveAndEnabled: true } shown || Canvas.Of(shown.Object).Live is not { } canvas)
            return false;
        if (imageAlphaShaderProperty.Length > 0 && shown.MaterialInUse?.Number(imageAlphaShaderProperty) != 1)
            return false;
        rectangle = ((BoxTransform)shown.Transform).GetScreenRectangle(canvas);
        return true;
    }

    protected override void EnableHook() => FindGroups();
    protected override void GroupHook() => FindGroups();

    private void FindGroups()
    {
        canvasGroupList.Clear();
        for (var at = Object; at != null; at = at.Parent)
            at.GetAll(canvasGroupList);
    }
}
