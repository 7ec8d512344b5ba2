using Engine;

namespace Game;

/// <summary>Flies the view through the base for films.</summary>
public class DebugUACameraController : Component;
