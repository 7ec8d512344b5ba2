using Engine;

namespace Template;

/// <summary>Something that is handed out again instead of being made anew.</summary>
public interface IPooledObject
{
    /// <summary>Tells which template object it was made from.</summary>
    int PrefabKey { get; set; }

    /// <summary>It has just been handed out.</summary>
    void Reuse(SceneObject template);

    /// <summary>It has just been given back.</summary>
    void Recycle();

    Transform GetTransform();
}
