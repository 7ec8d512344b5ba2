namespace Engine;

/// <summary>Advances all animators, clip players and tweens.</summary>
public sealed class Animations
{
    internal void Advance(double delta, double unscaledDelta)
    {
    }
}
