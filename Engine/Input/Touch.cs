using System.Numerics;

namespace Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}

/// <summary>One finger in one frame. The left mouse button is finger 0.</summary>
/// <param name="Position">Pixels from the lower left corner.</param>
/// <param name="Movement">Pixels since the last frame.</param>
/// <param name="SecondsSinceChange">Time since the finger last moved or changed its phase.</param>
/// <param name="IsMouse">A mouse stays on the screen when its button is let go, a finger leaves it.</param>
/// <param name="ForWorld">Made from the wheel or the right button. The interface never hears of it.</param>
public readonly record struct Touch(
    int Finger, TouchPhase Phase, Vector2 Position, Vector2 Movement, double SecondsSinceChange, bool IsMouse = false, bool ForWorld = false)
{
    public bool IsDown => Phase <= TouchPhase.Stationary;
}
