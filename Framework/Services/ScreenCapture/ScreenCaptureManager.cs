namespace Halvik;

/// <summary>Writes pictures of the screen, one after the other.</summary>
public sealed class ScreenCaptureManager : Manager;
