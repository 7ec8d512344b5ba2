using Engine;

namespace Game;

/// <summary>A boost that a video brings.</summary>
public abstract class AdPowerUp : Component;
