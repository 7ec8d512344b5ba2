using Engine;

namespace Game;

/// <summary>Marks what shows only while soldiers have classes.</summary>
public class CharacterClasses : Component;
