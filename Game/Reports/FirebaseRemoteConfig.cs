using Halvik;

namespace Template;

/// <summary>Fetches settings that were changed after the game was shipped.</summary>
public class FirebaseRemoteConfig : Manager;
