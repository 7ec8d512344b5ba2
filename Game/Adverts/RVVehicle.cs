using Engine;

namespace Game;

/// <summary>Somebody who comes with an offer, and can be tapped.</summary>
public class RVVehicle : Component;
