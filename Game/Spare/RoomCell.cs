using Engine;

namespace Game;

/// <summary>Marks a row of a list of rooms.</summary>
public class RoomCell : Component;
