namespace Game;

/// <summary>The crate that floats down on a parachute.</summary>
public class RVCrate : RVVehicle;
