namespace Engine;

/// <summary>All canvases: lays them out and prepares them for drawing.</summary>
public sealed class UiCanvases
{
    internal void Arrange()
    {
    }

    /// <summary>An object was placed, moved or taken away.</summary>
    internal void TreeHasChanged(SceneObject changed)
    {
    }

    internal void OrderHasChanged(SceneObject changed)
    {
    }

    internal void ActivityHasChanged(SceneObject changed)
    {
    }
}
