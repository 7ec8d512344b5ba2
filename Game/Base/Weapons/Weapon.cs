using Engine;

namespace Game;

/// <summary>Something that a trainee holds and fires.</summary>
public abstract class Weapon : Component
{
    /// <summary>The template object it was made from.</summary>
    protected SceneObject? parentPrefab;

    public void SetParentPrefab(SceneObject? template) => parentPrefab = template;

    public abstract void Fire();
}
