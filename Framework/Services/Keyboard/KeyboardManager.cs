namespace Halvik;

/// <summary>Asks the player for a line of text, one question at a time.</summary>
public class KeyboardManager : Manager;
