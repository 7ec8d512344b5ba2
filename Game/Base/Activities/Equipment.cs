using Engine;

namespace Game;

/// <summary>Something that trainees carry during a run.</summary>
public class Equipment : IRecord
{
    public SceneObject? itemPrefab;
    public FigurePart parentTransform;

    /// <summary>A place below that part, if the thing belongs there.</summary>
    public string childTransformName = "";
}
