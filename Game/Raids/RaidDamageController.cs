using Engine;

namespace Game;

/// <summary>What a raid leaves behind.</summary>
public class RaidDamageController : Component;
