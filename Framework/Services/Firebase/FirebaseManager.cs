namespace Halvik;

/// <summary>Finds out once whether Firebase can be used, and tells all who wait for it.</summary>
public sealed class FirebaseManager : Manager;
