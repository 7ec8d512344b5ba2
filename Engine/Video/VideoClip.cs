namespace Engine;

/// <summary>A film that comes with the game, kept as a resource.</summary>
public sealed record VideoClip(string Name, string File);
