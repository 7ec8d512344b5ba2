using System.Numerics;

namespace Engine;

/// <summary>
/// Fingers, mouse and keys as the game sees them, steady through one frame. The window feeds it, and so do tests:
/// both through the methods that tell what happened.
/// </summary>
public sealed class InputState : IInputSink
{
    /// <summary>The world listens to fingers 0 to 10.</summary>
    public const int FingerLimit = 11;

    private const int KeyLimit = 512;

    private readonly Finger mouse = new(0, isMouse: true);
    private readonly List<Finger> fingers = [];
    private readonly List<Touch> touches = [];
    private readonly WorldGestures gestures = new();
    private readonly bool[] held = new bool[KeyLimit], wentDown = new bool[KeyLimit], wentUp = new bool[KeyLimit];
    private readonly List<(int Key, bool Down)> keys = [];
    private readonly System.Text.StringBuilder letters = new();
    private Vector2 newMousePosition;
    private float newWheel;
    private bool rightWillBeHeld, mouseSeen;
    private double lastUsed = double.NegativeInfinity;
    private string clipboard = "";

    /// <summary>Valid for exactly this frame.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>The same without an interface in between, for code that runs each frame.</summary>
    public ReadOnlySpan<Touch> TouchSpan => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(touches);

    /// <summary>For how long nothing was touched, turned or pressed.</summary>
    public double IdleSeconds => Host.Clock.UnscaledTime - lastUsed;

    /// <summary>Pixels from the lower left corner, also while nothing is pressed.</summary>
    public Vector2 MousePosition { get; private set; }

    /// <summary>False until a mouse has been seen, and while it is outside the window.</summary>
    public bool MouseIsHere => mouseSeen && new RectArea(Vector2.Zero, Host.Drawing.ScreenSize).Contains(MousePosition);

    /// <summary>Steps of the wheel in this frame, away from the hand is positive.</summary>
    public float Wheel { get; private set; }

    /// <summary>How far one step of the wheel spreads the two fingers that it plays over the world, in widths of the screen.</summary>
    public float WheelSpread { get; set; } = .06f;

    public bool RightHeld { get; private set; }

    /// <summary>Text typed in this frame.</summary>
    public string TypedText { get; private set; } = "";

    /// <summary>The text field that letters belong to at the moment. All others don't hear them.</summary>
    public object? TypingIn { get; set; }

    public bool PrimaryDown => Primary(out var touch) && touch.Phase == TouchPhase.Began;
    public bool PrimaryHeld => Primary(out var touch) && touch.IsDown;
    public bool PrimaryUp => Primary(out var touch) && !touch.IsDown;

    /// <summary>Where finger 0 is, or else the mouse.</summary>
    public Vector2 PrimaryPosition => Primary(out var touch) ? touch.Position : MousePosition;

    public bool Shift => held[(int)InputKey.LeftShift] || held[(int)InputKey.RightShift];
    public bool Control => held[(int)InputKey.LeftControl] || held[(int)InputKey.RightControl];

    public string Clipboard
    {
        get => ReadClipboard?.Invoke() ?? clipboard;
        set
        {
            clipboard = value;
            WriteClipboard?.Invoke(value);
        }
    }

    /// <summary>The system's clipboard, where there is one.</summary>
    public Func<string?>? ReadClipboard { get; set; }
    public Action<string>? WriteClipboard { get; set; }

    public bool Held(InputKey key) => held[(int)key] && !IsLetterOfAField(key);
    public bool WentDown(InputKey key) => wentDown[(int)key] && !IsLetterOfAField(key);
    public bool WentUp(InputKey key) => wentUp[(int)key] && !IsLetterOfAField(key);

    /// <summary>For the text field itself, which hears all keys.</summary>
    internal bool WentDownInField(InputKey key) => wentDown[(int)key];

    // What happened, told by the window or by a test. Positions count from the lower left corner.

    public void PointerMoved(Vector2 position)
    {
        newMousePosition = position;
        mouseSeen = true;
        mouse.Move(position);
    }

    /// <summary>Buttons: 0 left, 1 right, 2 middle.</summary>
    public void PointerButton(int button, bool down)
    {
        if (button == 1)
            rightWillBeHeld = down;
        else if (button == 0 && down)
            mouse.Press(newMousePosition);
        else if (button == 0)
            mouse.Release(newMousePosition);
    }

    void IInputSink.Wheel(Vector2 steps) => newWheel += steps.Y;
    public void TurnWheel(float steps) => newWheel += steps;

    /// <summary>Keys that repeat while held are told again and again; <see cref="WentDown"/> is true each time.</summary>
    public void Key(InputKey key, bool down) => keys.Add(((int)key, down));

    /// <summary>A character typed, after the keyboard's layout and accents.</summary>
    public void Typed(int character)
    {
        if (System.Text.Rune.TryCreate(character, out var rune) && !System.Text.Rune.IsControl(rune))
            letters.Append(rune.ToString());
    }

    public void Type(string text) => letters.Append(text);

    // Fingers by number, for touch screens and scripts.

    public void Press(int finger, Vector2 position) => FingerOf(finger).Press(position);
    public void Move(int finger, Vector2 position) => FingerOf(finger).Move(position);
    public void Release(int finger, Vector2 position) => FingerOf(finger).Release(position);
    public void Cancel(int finger) => FingerOf(finger).Cancel();

    /// <summary>The window lost its focus or went to sleep: nothing that was held may go on.</summary>
    public void CancelAll()
    {
        mouse.Cancel();
        foreach (var finger in fingers)
            finger.Cancel();
        rightWillBeHeld = false;
        newWheel = 0;
        letters.Clear();
        keys.Clear();
        for (var key = 0; key < KeyLimit; key++)
        {
            if (held[key])
                keys.Add((key, false));
        }
    }

    /// <summary>Brings everything up to the new frame.</summary>
    internal void BeginFrame()
    {
        var now = Host.Clock.Real;
        MousePosition = newMousePosition;
        Wheel = newWheel;
        newWheel = 0;
        RightHeld = rightWillBeHeld;

        touches.Clear();
        var mousePresses = mouse.Advance(now, out var touch);
        if (mousePresses)
            touches.Add(touch);
        foreach (var finger in fingers)
        {
            if (finger.Advance(now, out touch) && !(mousePresses && touch.Finger == mouse.Id))
                touches.Add(touch);
        }

        // With another finger down, three would pull at the view.
        var overWorld = touches.Count == 0 && (Wheel != 0 || RightHeld) && !Host.Events.IsInterfaceAt(MousePosition);
        gestures.Advance(this, now, (float)Host.Clock.UnscaledDelta, overWorld, touches);
        if (touches.Count > 0 || keys.Count > 0)
            lastUsed = Host.Clock.UnscaledTime;

        AdvanceKeys();
        TypedText = letters.Length == 0 ? "" : letters.ToString();
        letters.Clear();
    }

    private void AdvanceKeys()
    {
        Array.Clear(wentDown);
        Array.Clear(wentUp);
        var left = 0;
        for (var i = 0; i < keys.Count; i++)
        {
            var (key, down) = keys[i];
            if (key is <= 0 or >= KeyLimit)
                continue;
            // Pressed and let go between two frames: held now, up in the next, and a second press after that.
            if (!down && wentDown[key] || Waits(key, left))
            {
                keys[left++] = (key, down);
                continue;
            }
            if (down)
                wentDown[key] = true;
            else if (held[key])
                wentUp[key] = true;
            held[key] = down;
        }
        keys.RemoveRange(left, keys.Count - left);
    }

    private bool Waits(int key, int waiting)
    {
        for (var i = 0; i < waiting; i++)
        {
            if (keys[i].Key == key)
                return true;
        }
        return false;
    }

    private bool Primary(out Touch primary)
    {
        foreach (var touch in TouchSpan)
        {
            primary = touch;
            if (touch.Finger == 0)
                return true;
        }
        primary = default;
        return false;
    }

    private bool IsLetterOfAField(InputKey key) => TypingIn is not null && key is >= InputKey.Space and <= InputKey.Z;

    private Finger FingerOf(int id)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(id);
        foreach (var finger in fingers)
        {
            if (finger.Id == id)
                return finger;
        }
        var added = new Finger(id, isMouse: false);
        fingers.Add(added);
        return added;
    }
}
