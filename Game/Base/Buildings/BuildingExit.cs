using Engine;

namespace Game;

/// <summary>Marks where soldiers leave a building.</summary>
public class BuildingExit : Component;
