namespace Engine;

/// <summary>Finds ways over the ground and moves the agents along them.</summary>
public sealed class Navigation
{
    internal void Advance(double delta)
    {
    }
}
