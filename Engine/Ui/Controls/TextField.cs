using System.Text;

namespace Engine;

public enum TextContent
{
    Standard,
    WholeNumber,
    DecimalNumber,
    LettersAndDigits,
    Name,
    Email,
    Password,
    Code,
}

/// <summary>Takes a text from the keyboard. What is typed or pasted is cut to its limits.</summary>
public class TextField : Pressable, IPointerClick, IPointerDrag
{
    [Stored] private string storedText = "";

    [Needed] public TextGraphic? label;
    public Graphic? placeholder;

    /// <summary>A thin box that blinks, and one that lies behind the selected letters.</summary>
    public BoxTransform? caret;
    public BoxTransform? selection;
    public TextContent type;
    public int characterLimit;
    public bool multiline;

    private int caretPlace, anchor;
    private double blinkStart;
    private bool editing;

    public event Action? Selected;
    public event Action<string>? Changed;
    public event Action<string>? Ended;

    public string text
    {
        get => storedText;
        set
        {
            var clean = Clean(value ?? "");
            if (clean == storedText)
                return;
            storedText = clean;
            caretPlace = anchor = Math.Min(caretPlace, clean.Length);
            Show();
            Changed?.Invoke(clean);
        }
    }

    public bool IsEditing => editing;

    private (int From, int To) Marked => (Math.Min(caretPlace, anchor), Math.Max(caretPlace, anchor));

    /// <summary>Takes the keyboard.</summary>
    public void Edit()
    {
        if (IsInteractable && EventSystem.Current.Live is { } system)
            system.Selected = Object;
    }

    public void OnPointerClick(Pointer pointer) => Edit();

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        Edit();
        if (editing)
            caretPlace = anchor = PlaceAt(pointer);
        Show();
    }

    public bool TakesDrag(Pointer pointer) => editing;

    public void OnBeginDrag(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer)
    {
        caretPlace = PlaceAt(pointer);
        Show();
    }

    public void OnEndDrag(Pointer pointer)
    {
    }

    public override void OnSelect()
    {
        base.OnSelect();
        if (!IsInteractable)
            return;
        editing = true;
        Host.Input.TypingIn = this;
        caretPlace = anchor = storedText.Length;
        blinkStart = Host.Clock.UnscaledTime;
        Show();
        Selected?.Invoke();
    }

    public override void OnDeselect()
    {
        base.OnDeselect();
        End();
    }

    protected override void EnableHook()
    {
        base.EnableHook();
        Show();
    }

    protected override void DisableHook()
    {
        End();
        base.DisableHook();
    }

    protected override void FrameHook()
    {
        if (!editing)
            return;
        if (!IsInteractable)
        {
            End();
            return;
        }
        var input = Host.Input;
        if (input.TypedText.Length > 0)
            Insert(input.TypedText);
        if (input.WentDownInField(InputKey.Enter))
        {
            if (!multiline)
            {
                EventSystem.Current!.Selected = null;
                return;
            }
            Insert("\n");
        }
        if (input.WentDownInField(InputKey.Backspace))
            Remove(-1);
        if (input.WentDownInField(InputKey.Delete))
            Remove(1);
        if (input.WentDownInField(InputKey.Left))
            MoveCaret(Beside(caretPlace, -1));
        if (input.WentDownInField(InputKey.Right))
            MoveCaret(Beside(caretPlace, 1));
        if (input.WentDownInField(InputKey.Home))
            MoveCaret(0);
        if (input.WentDownInField(InputKey.End))
            MoveCaret(storedText.Length);
        if (input.Control)
            Command(input);
        if (caret.Live is { } bar)
            bar.Object.Active = (Host.Clock.UnscaledTime - blinkStart) % 1.06 < .53;
    }

    private void Command(InputState input)
    {
        if (input.WentDownInField(InputKey.A))
        {
            (anchor, caretPlace) = (0, storedText.Length);
            Show();
        }
        var (from, to) = Marked;
        var secret = type is TextContent.Password or TextContent.Code;
        if ((input.WentDownInField(InputKey.C) || input.WentDownInField(InputKey.X)) && to > from && !secret)
            input.Clipboard = storedText[from..to];
        if (input.WentDownInField(InputKey.X) && !secret)
            Insert("");
        if (input.WentDownInField(InputKey.V))
            Insert(input.Clipboard);
    }

    private void Insert(string added)
    {
        var (from, to) = Marked;
        var tail = storedText[to..];
        var next = Clean(storedText[..from] + added + tail);
        if (characterLimit > 0 && storedText.Length - (to - from) + added.Length > characterLimit)
        {
            // Too much was pasted: what stood there stays, the new part is cut.
            var room = Math.Max(characterLimit - from - tail.Length, 0);
            next = Clean(storedText[..from] + added[..Math.Min(room, added.Length)] + tail);
        }
        var place = Math.Clamp(next.Length - tail.Length, 0, next.Length);
        Replace(next, place);
    }

    private void Remove(int side)
    {
        var (from, to) = Marked;
        if (from == to)
            (from, to) = side < 0 ? (Beside(caretPlace, -1), caretPlace) : (caretPlace, Beside(caretPlace, 1));
        Replace(storedText.Remove(from, to - from), from);
    }

    private void Replace(string next, int place)
    {
        caretPlace = anchor = place;
        blinkStart = Host.Clock.UnscaledTime;
        var changed = next != storedText;
        storedText = next;
        Show();
        if (changed)
            Changed?.Invoke(next);
    }

    private void MoveCaret(int place)
    {
        caretPlace = place;
        if (!Host.Input.Shift)
            anchor = place;
        blinkStart = Host.Clock.UnscaledTime;
        Show();
    }

    private void End()
    {
        if (!editing)
            return;
        editing = false;
        if (ReferenceEquals(Host.Input.TypingIn, this))
            Host.Input.TypingIn = null;
        Show();
        Ended?.Invoke(storedText);
    }

    /// <summary>A letter may take two places: the caret never stands between them.</summary>
    private int Beside(int place, int side)
    {
        var next = Math.Clamp(place + side, 0, storedText.Length);
        return next > 0 && next < storedText.Length && char.IsLowSurrogate(storedText[next]) ? next + side : next;
    }

    private string Clean(string raw)
    {
        var clean = new StringBuilder(raw.Length);
        foreach (var letter in raw)
        {
            if (letter == '\n' ? multiline : !char.IsControl(letter) && Allows(letter, clean))
                clean.Append(letter);
        }
        if (characterLimit > 0 && clean.Length > characterLimit)
            clean.Length = char.IsHighSurrogate(clean[characterLimit - 1]) ? characterLimit - 1 : characterLimit;
        return clean.ToString();
    }

    private bool Allows(char letter, StringBuilder before) => type switch
    {
        TextContent.WholeNumber => char.IsAsciiDigit(letter) || letter == '-' && before.Length == 0,
        TextContent.DecimalNumber => char.IsAsciiDigit(letter) || letter == '-' && before.Length == 0 || letter == '.' && !before.ToString().Contains('.'),
        TextContent.LettersAndDigits => char.IsLetterOrDigit(letter),
        TextContent.Name => char.IsLetter(letter) || char.IsSurrogate(letter) || letter is ' ' or '\'' or '-' && before.Length > 0,
        TextContent.Email => !char.IsWhiteSpace(letter) && (letter != '@' || !before.ToString().Contains('@')),
        TextContent.Code => char.IsAsciiDigit(letter),
        _ => true,
    };

    private int PlaceAt(Pointer pointer) =>
        label.Live is { } shown && ((BoxTransform)shown.Transform).TryScreenToLocal(pointer.Position, Canvas.Of(Object).Live?.ViewCamera, out var local)
            ? Math.Clamp(shown.CharacterAt(local), 0, storedText.Length)
            : storedText.Length;

    private void Show()
    {
        if (label.Live is not { } shown)
            return;
        shown.text = type == TextContent.Password ? new string('•', storedText.Length) : storedText;
        if (placeholder.Live is { } hint)
            hint.enabled = storedText.Length == 0;
        var (from, to) = Marked;
        Place(caret, shown, caretPlace, caretPlace, editing);
        Place(selection, shown, from, to, editing && to > from);
    }

    private static void Place(BoxTransform? mark, TextGraphic shown, int from, int to, bool visible)
    {
        if (mark.Live is not { } box)
            return;
        box.Object.Active = visible;
        if (!visible)
            return;
        var (start, end) = (shown.CaretAt(from), shown.CaretAt(to));
        var area = shown.Area;
        box.AnchorMinimum = box.AnchorMaximum = System.Numerics.Vector2.Zero;
        box.Pivot = System.Numerics.Vector2.Zero;
        box.AnchoredPosition = new(start.X - area.X, start.Y - area.Y);
        box.SizeDelta = new(from == to ? box.SizeDelta.X : Math.Max(end.X - start.X, 2), start.Height);
    }
}
