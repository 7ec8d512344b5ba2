using Engine;

namespace Game;

/// <summary>Marks where people go who found no room at the gates.</summary>
public class FuckOffPoint : Component;
