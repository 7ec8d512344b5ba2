using Halvik;

namespace Template;

/// <summary>A place for what a game on its own servers would ask there. This one has none.</summary>
public class SteamServerManager : Manager;
