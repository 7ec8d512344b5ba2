using Engine;

namespace Game;

/// <summary>One of the game's own menus.</summary>
public abstract class GameMenu : Component;
