namespace Engine;

/// <summary>Small values that survive a restart.</summary>
public sealed class Preferences
{
    public void Flush()
    {
    }
}
