using System.Numerics;

namespace Engine;

/// <summary>Takes what hands do to the window, raw and in order. Positions are pixels from the lower left corner.</summary>
public interface IInputSink
{
    void PointerMoved(Vector2 position);
    /// <summary>Buttons: 0 left, 1 right, 2 middle.</summary>
    void PointerButton(int button, bool down);
    void Wheel(Vector2 steps);
    void Key(InputKey key, bool down);
    /// <summary>A character typed, after the keyboard's layout and accents.</summary>
    void Typed(int character);
}

/// <summary>Keys that the game or its text fields ask for. Letters and digits carry their own character as value.</summary>
public enum InputKey
{
    None = 0,
    Space = ' ', Digit0 = '0', Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    A = 'A', B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Escape = 256, Enter, Tab, Backspace, Insert, Delete, Right, Left, Down, Up, PageUp, PageDown, Home, End,
    F1 = 290, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    LeftShift = 340, LeftControl, LeftAlt, LeftSuper, RightShift, RightControl, RightAlt, RightSuper,
}
