namespace Engine;

/// <summary>Finds what lies under a pointer. A disabled one sees nothing: that is how input gets blocked.</summary>
public abstract class RayCaster : Component
{
    /// <summary>Adds what lies at the pointer's position, in any order.</summary>
    public abstract void Cast(Pointer pointer, List<PointerHit> hits);

    protected override void EnableHook() => Host.Events.Casters.Add(this);
    protected override void DisableHook() => Host.Events.Casters.Remove(this);
}

/// <summary>Takes pointers and draws nothing.</summary>
public class PointerArea : Component, IPointerTarget
{
    public bool TakesPointers => true;

    public virtual bool IsAt(System.Numerics.Vector2 screenPoint, Camera? camera) =>
        Transform is BoxTransform box && box.Contains(screenPoint, camera);
}
