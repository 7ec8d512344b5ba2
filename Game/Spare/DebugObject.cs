using Engine;

namespace Game;

/// <summary>Helps whoever builds a scene. In play, the object is gone at once.</summary>
public class DebugObject : Component
{
    protected override void CreateHook() => Object.Destroy();
}
