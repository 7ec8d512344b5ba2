/*
 * Edits a text with a caret, a selection and rules for what may be typed. Being selected makes the
 * field active and registers it in Host.Input.TypingIn; from the next frame on, FrameHook passes
 * typed letters and keys on until End. What is typed or pasted goes through Insert, which asks
 * Accepts letter by letter, and then through the setter of text, which cuts with Fitting, draws
 * with Show and raises Changed. Text set by code meets only the setter, so it is held to the
 * limits but not to content.
 */
using System.Text;

namespace Engine;

/// <summary>
/// Chooses the rule in Accepts. Standard and Password share the last one there; Code takes digits
/// like WholeNumber, but no minus.
/// </summary>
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

/// <summary>A line, or several, that the player types. Keys belong to it alone while it is selected.</summary>
public class TextField : Control, IPointerClick, IPointerDrag
{
    private const double BlinkSeconds = 1;

    /// <summary>
    /// Places between the chars of text, from 0 to its length. What lies between the two is
    /// selected, whichever comes first; if they are equal, nothing is.
    /// </summary>
    private int caret, anchor;
    private double caretMovedAt;
    private int activeSince;
    private string textBefore = "";

    /// <summary>Shows the text. Formatting is off, so that players see what they typed.</summary>
    [Needed] public Label label = null!;

    /// <summary>Shown while the field is empty.</summary>
    public SceneObject? placeholder;

    /// <summary>A thin box in the label's box that blinks where typing goes on, and a box behind the selected letters.</summary>
    public Box? caretBox, selectionBox;

    public TextContent content;

    // What stands in the field already is cut as well.
    [field: Stored] public bool severalLines { get; set { field = value; text = text; } }

    /// <summary>0 means no limit.</summary>
    [field: Stored] public int characterLimit { get; set { field = value; text = text; } }

    /// <summary>With several lines: no more than that, 0 for no limit.</summary>
    [field: Stored] public int lineLimit { get; set { field = value; text = text; } }

    /// <summary>Where Tab leads.</summary>
    public TextField? next;

    public event Action? Selected;
    public event Action<string>? Changed;

    /// <summary>The player is done with it: Enter, Escape, or a press elsewhere.</summary>
    public event Action<string>? Ended;

    [field: Stored]
    public string text
    {
        get;
        set
        {
            // Compared after cutting, so a text that is cut back to the present one raises no
            // Changed.
            var fitting = Fitting(value ?? "");
            if (field == fitting)
                return;
            field = fitting;
            caret = Math.Min(caret, fitting.Length);
            anchor = Math.Min(anchor, fitting.Length);
            Show();
            Changed?.Invoke(fitting);
        }
    } = "";

    public bool IsActive { get; private set; }

    public int Caret
    {
        get => caret;
        set => MoveCaret(value, keepAnchor: false);
    }

    public string SelectedText => text[Math.Min(caret, anchor)..Math.Max(caret, anchor)];

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable)
            return;
        // OnSelect sends the caret to the end, so the pressed place has to be set after selecting.
        Select();
        MoveCaret(CharacterAt(pointer), keepAnchor: false);
    }

    public virtual void OnPointerClick(Pointer pointer) { }
    bool IPointerDrag.TakesDrag(Pointer pointer) => IsActive;
    public virtual void OnBeginDrag(Pointer pointer) { }
    public virtual void OnDrag(Pointer pointer) => MoveCaret(CharacterAt(pointer), keepAnchor: true);
    public virtual void OnEndDrag(Pointer pointer) { }

    public override void OnSelect()
    {
        base.OnSelect();
        // Selecting an active field again must not renew textBefore, or Escape would bring back a
        // half-typed text.
        if (!IsInteractable || IsActive)
            return;
        IsActive = true;
        activeSince = Host.Clock.Frame;
        textBefore = text;
        Host.Input.TypingIn = this;
        MoveCaret(text.Length, keepAnchor: false);
        Selected?.Invoke();
    }

    public override void OnDeselect()
    {
        base.OnDeselect();
        End();
    }

    public void SelectAll()
    {
        anchor = 0;
        MoveCaret(text.Length, keepAnchor: true);
    }

    /// <summary>Writes over the selected letters, or where the caret stands.</summary>
    public void Insert(string letters)
    {
        var (start, end) = (Math.Min(caret, anchor), Math.Max(caret, anchor));
        var kept = text[..start] + text[end..];
        var added = new StringBuilder();
        // Counted along: looking through the whole text for each letter would hold up a long paste for seconds.
        var (points, breaks) = (kept.Count('.'), kept.Count('\n'));
        foreach (var letter in letters)
        {
            // A letter of two halves needs two places. With a limit of 5 and 4 taken, a plain
            // letter still fits, but a high half counts one more and ends the loop.
            if (characterLimit > 0 && kept.Length + added.Length + (char.IsHighSurrogate(letter) ? 1 : 0) >= characterLimit)
                break;
            // A refused letter is left out and the rest still tried: "1a2" pasted as a whole
            // number becomes 12.
            if (!Accepts(letter, start + added.Length, kept.StartsWith('-'), points, breaks))
                continue;
            added.Append(letter);
            points += letter == '.' ? 1 : 0;
            breaks += letter == '\n' ? 1 : 0;
        }
        // Done before the text is set, because its setter already draws and raises Changed, and
        // the old selection no longer fits the new text.
        caret = anchor = start;
        text = kept.Insert(start, added.ToString());
        MoveCaret(start + added.Length, keepAnchor: false);
    }

    protected override void EnableHook()
    {
        base.EnableHook();
        if (label != null)
            label.rich = false;
        Show();
    }

    protected override void DisableHook()
    {
        if (EventSystem.Current is { Live: { } system } && system.Selected == Object)
            system.Selected = null;
        End();
        base.DisableHook();
    }

    protected override void FrameHook()
    {
        // The key that led here is not for this field.
        if (!IsActive || activeSince == Host.Clock.Frame)
            return;
        if (!IsInteractable)
        {
            Leave();
            return;
        }
        if (Host.Input.TypedText.Length > 0 && !Host.Input.Control)
            Insert(Host.Input.TypedText);
        ReadKeys(Host.Input);
        // Needed in each active frame, as the blinking depends on the time.
        Show();
    }

    private void ReadKeys(InputState input)
    {
        if (input.WentDownInField(InputKey.Backspace))
            Erase(-1);
        if (input.WentDownInField(InputKey.Delete))
            Erase(1);
        if (input.WentDownInField(InputKey.Left))
            MoveCaret(caret - 1, input.Shift);
        if (input.WentDownInField(InputKey.Right))
            MoveCaret(caret + 1, input.Shift);
        if (input.WentDownInField(InputKey.Home))
            MoveCaret(0, input.Shift);
        if (input.WentDownInField(InputKey.End))
            MoveCaret(text.Length, input.Shift);
        if (input.Control)
            ReadShortcuts(input);
        if (input.WentDownInField(InputKey.Tab) && next != null && next.IsInteractable)
        {
            next.Select();
        }
        else if (input.WentDownInField(InputKey.Escape))
        {
            // Restored before leaving, so Ended tells the old text. Changed is raised too if it
            // differed.
            text = textBefore;
            Leave();
        }
        else if (input.WentDownInField(InputKey.Enter))
        {
            if (severalLines)
                Insert("\n");
            else
                Leave();
        }
    }

    private void ReadShortcuts(InputState input)
    {
        if (input.WentDownInField(InputKey.A))
            SelectAll();
        // Passwords stay in their field.
        if (content != TextContent.Password && SelectedText.Length > 0 && (input.WentDownInField(InputKey.C) || input.WentDownInField(InputKey.X)))
        {
            input.Clipboard = SelectedText;
            if (input.WentDownInField(InputKey.X))
                Insert("");
        }
        if (input.WentDownInField(InputKey.V))
            Insert(input.Clipboard);
    }

    private void Erase(int direction)
    {
        // Without a selection, the neighbouring letter is selected and then written over with
        // nothing. With 😀 at 0 and 1 and the caret at 2, Backspace asks for 1 and gets 0, so both
        // halves go. At the start of the text the anchor stays at the caret and nothing happens.
        if (caret == anchor)
            anchor = BesideLetters(caret + direction);
        if (caret != anchor)
            Insert("");
    }

    private void Leave()
    {
        // Clearing the selection can already end the typing through OnDeselect. End does nothing
        // the second time, so Ended is raised once.
        if (EventSystem.Current is { Live: { } system } && system.Selected == Object)
            system.Selected = null;
        End();
    }

    private void End()
    {
        if (!IsActive)
            return;
        // Cleared before Ended is raised, so a listener that leads back here doesn't end it again.
        IsActive = false;
        // Another field may have taken the keys by now; it keeps them.
        if (ReferenceEquals(Host.Input.TypingIn, (object)this))
            Host.Input.TypingIn = null;
        Show();
        Ended?.Invoke(text);
    }

    private void MoveCaret(int place, bool keepAnchor)
    {
        caret = BesideLetters(place);
        if (!keepAnchor)
            anchor = caret;
        // Starts the blinking anew, so a caret that has just moved is visible for half a second.
        caretMovedAt = Host.Clock.UnscaledTime;
        Show();
    }

    /// <summary>Some letters, such as 😀, are stored as two halves. The caret never stands between them.</summary>
    private int BesideLetters(int place)
    {
        place = Math.Clamp(place, 0, text.Length);
        var isInside = place > 0 && place < text.Length && char.IsSurrogatePair(text[place - 1], text[place]);
        // Steps out of a pair in the direction of travel. With 😀 at 0 and 1, going from 2 to 1
        // ends at 0, and going from 0 to 1 ends at 2.
        return !isInside ? place : place < caret ? place - 1 : place + 1;
    }

    /// <summary>
    /// A pointer that can't be placed in the label's box counts as being behind the last letter.
    /// </summary>
    private int CharacterAt(Pointer pointer) =>
        label.Transform.Live is BoxTransform box && box.TryScreenToLocal(pointer.Position, Canvas.Of(Object).Live?.ViewCamera, out var place)
            ? label.CharacterAt(place) : text.Length;

    private void Show()
    {
        if (label == null || !HasObject)
            return;
        // One dot for each char keeps the caret's places the same in text and label. Only the
        // length shows, so a new string is made only when that changes.
        if (content != TextContent.Password)
            label.text = text;
        else if (label.text.Length != text.Length)
            label.text = new string('•', text.Length);
        if (placeholder != null)
            placeholder.Active = text.Length == 0;
        if (caretBox != null)
        {
            // Example: 1.3 seconds after the last move the rest is .3 and the caret is seen; after
            // 1.7 it is .7 and hidden.
            caretBox.Active = IsActive && (Host.Clock.UnscaledTime - caretMovedAt) % BlinkSeconds < BlinkSeconds / 2;
            Cover(caretBox, caret, caret, 3);
        }
        if (selectionBox != null)
        {
            selectionBox.Active = IsActive && caret != anchor;
            Cover(selectionBox, Math.Min(caret, anchor), Math.Max(caret, anchor), 0);
        }
    }

    /// <summary>Both boxes stand in the label's box, so their places count from its centre.</summary>
    private void Cover(Box box, int from, int to, float least)
    {
        if (!box.Active)
            return;
        // Example: a caret 3 wide at 40, in a label whose centre is at 100, gets its middle at 40
        // + 1.5 - 100 = -58.5.
        var start = label.CaretAt(from);
        var width = Math.Max(to == from ? 0 : label.CaretAt(to).X - start.X, least);
        var middle = label.Area.Centre;
        box.BoxTransform.Place(Rect.Centre(width, start.Height, start.X + width / 2 - middle.X, start.Y + start.Height / 2 - middle.Y));
    }

    private string Fitting(string wanted)
    {
        // Comes first, so that the limits count a line ending of two chars as one. On a single
        // line it turns into a space here, while Accepts refuses a typed or pasted break.
        wanted = wanted.ReplaceLineEndings(severalLines ? "\n" : " ");
        if (wanted.Any(IsUnfit))
            wanted = string.Concat(wanted.Where(letter => !IsUnfit(letter)));
        if (severalLines && lineLimit > 0)
            wanted = string.Join('\n', wanted.Split('\n').Take(lineLimit));
        if (characterLimit <= 0 || wanted.Length <= characterLimit)
            return wanted;
        // Doesn't cut a pair in two: a limit of 3 on "ab😀" finds a high half at index 2 and keeps
        // "ab".
        return wanted[..(char.IsHighSurrogate(wanted[characterLimit - 1]) ? characterLimit - 1 : characterLimit)];
    }

    private static bool IsUnfit(char letter) => char.IsControl(letter) && letter != '\n';

    /// <summary>
    /// place is where the letter would stand, and minusFollows says that the text kept around it
    /// begins with a minus. points and breaks include letters added earlier in the same Insert. A
    /// lineLimit of 3 allows two breaks, so the third is refused.
    /// </summary>
    private bool Accepts(char letter, int place, bool minusFollows, int points, int breaks) => content switch
    {
        // Nothing stands before a minus.
        TextContent.WholeNumber or TextContent.DecimalNumber when place == 0 && minusFollows => false,
        TextContent.WholeNumber => char.IsAsciiDigit(letter) || letter == '-' && place == 0,
        TextContent.DecimalNumber => char.IsAsciiDigit(letter) || letter == '-' && place == 0 || letter == '.' && points == 0,
        TextContent.LettersAndDigits => char.IsLetterOrDigit(letter),
        TextContent.Name => char.IsLetter(letter) || letter is ' ' or '\'' or '-',
        TextContent.Email => letter is > ' ' and < (char)127,
        TextContent.Code => char.IsAsciiDigit(letter),
        _ => letter == '\n' ? severalLines && (lineLimit <= 0 || breaks < lineLimit - 1) : !char.IsControl(letter),
    };
}
