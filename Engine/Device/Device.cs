namespace Engine;

/// <summary>Everything the game asks about the device it runs on. Tests can set every value.</summary>
public sealed class Device;
