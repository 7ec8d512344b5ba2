using System.Numerics;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>Passes on what hands did since the last look. The window counts y from the top, the game from below.</summary>
internal sealed class InputFeed : IDisposable
{
    private static readonly MouseButton[] buttons = [MouseButton.Left, MouseButton.Right, MouseButton.Middle];

    private readonly List<InputKey> held = [];
    private readonly bool[] pressed = new bool[3];
    private readonly QuickClicks quickClicks = new();
    private Vector2 last = new(float.NaN);
    private bool wantsOtherSize;

    /// <summary>F11 or Alt+Enter was pressed since the last question. They belong to the window, and the game doesn't hear them.</summary>
    public bool WantsOtherSize()
    {
        var wants = wantsOtherSize;
        wantsOtherSize = false;
        return wants;
    }

    /// <summary>A game that has just begun does not know where the pointer rests.</summary>
    public void TellPlaceAgain() => last = new Vector2(float.NaN);

    /// <summary>While nobody sees the window, all clicks are meant for others, and none may count later.</summary>
    public void LookAway() => quickClicks.Take(false);

    public void Read(IInputSink sink)
    {
        var position = Raylib.GetMousePosition();
        position.Y = Raylib.GetScreenHeight() - position.Y;
        if (position != last)
            sink.PointerMoved(last = position);
        for (var button = 0; button < buttons.Length; button++)
        {
            var down = (bool)Raylib.IsMouseButtonDown(buttons[button]);
            if (down != pressed[button])
                sink.PointerButton(button, pressed[button] = down);
        }
        // Elsewhere on the screen, clicks are meant for others.
        if (quickClicks.Take(pressed[0]) && Raylib.IsCursorOnScreen() && Raylib.IsWindowFocused())
        {
            sink.PointerButton(0, true);
            sink.PointerButton(0, false);
        }
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero)
            sink.Wheel(wheel);

        for (var i = held.Count - 1; i >= 0; i--)
        {
            var key = (KeyboardKey)(int)held[i];
            if (Raylib.IsKeyPressedRepeat(key))
                sink.Key(held[i], true);
            if (Raylib.IsKeyDown(key))
                continue;
            sink.Key(held[i], false);
            held.RemoveAt(i);
        }
        // In a long frame it may be up again already.
        var withAlt = Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt);
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            withAlt |= key is (int)KeyboardKey.LeftAlt or (int)KeyboardKey.RightAlt;
            if (key == (int)KeyboardKey.F11 || key is (int)KeyboardKey.Enter or (int)KeyboardKey.KpEnter && withAlt)
            {
                wantsOtherSize = true;
                continue;
            }
            var named = (InputKey)(key == (int)KeyboardKey.KpEnter ? (int)InputKey.Enter : key);
            sink.Key(named, true);
            if (!Raylib.IsKeyDown((KeyboardKey)(int)named))
                sink.Key(named, false);
            else if (!held.Contains(named))
                held.Add(named);
        }
        for (var character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
            sink.Typed(character);
    }

    public void Dispose() => quickClicks.Dispose();
}
