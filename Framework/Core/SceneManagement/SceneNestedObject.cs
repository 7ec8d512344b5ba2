using Engine;

namespace Halvik;

/// <summary>Marks an object that was instantiated inside another one when that one was created.</summary>
public class SceneNestedObject : Component;
