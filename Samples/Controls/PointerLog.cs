/*
 * Listens to the pointer events that the host sends and lists the latest nine on a sheet in the
 * corner. The component sits on the outer box and only the inner sheet is switched, so FrameHook
 * still hears F2 while the sheet is hidden.
 */
using Engine;

namespace Content;

/// <summary>Shows the pointer events as they are sent. F2 switches it on and off.</summary>
public class PointerLog : Component
{
    private const int Lines = 9;

    [Needed] public Box sheet = null!;
    [Needed] public Label words = null!;

    private readonly Queue<string> heard = new();

    public static Box Build() => new("Pointer log")
    {
        new Box("Sheet", Rect.BottomRight(44, 24, 330, 250), active: false)
        {
            // Lets pointers through to the controls below, so that watching the events does not
            // change them.
            new CanvasGroup { blocksPointers = false },
            new Picture { sprite = "round-16", colour = Colours.Ink.WithAlpha(.85f) },
            new Box("Words", Rect.Fill(16, 12, 16, 12)) { new Label { size = 18, colour = Colour.White, weight = Weight.Medium, align = Align.TopLeft, rich = false }.As(out var words) },
        }.As(out var sheet),
        new PointerLog { sheet = sheet, words = words },
    };

    /// <summary>
    /// Joined and parted along with enabling, so a disabled log is not called.
    /// </summary>
    protected override void EnableHook() => Host.Events.HasSent += Note;
    protected override void DisableHook() => Host.Events.HasSent -= Note;

    protected override void FrameHook()
    {
        if (Host.Input.WentDown(InputKey.F2))
            sheet.Active = !sheet.Active;
    }

    private void Note(SceneObject thing, PointerNews news, Pointer? pointer)
    {
        // Nothing is gathered while hidden; older lines stay and show again with the next event.
        if (!sheet.Active)
            return;
        heard.Enqueue($"{Host.Clock.Frame}  {news}  {thing.Name}{(pointer is { Id: > 0 } ? $" (finger {pointer.Id})" : "")}");
        // One line comes in at a time, so taking one out is enough to keep the limit.
        if (heard.Count > Lines)
            heard.Dequeue();
        words.text = string.Join('\n', heard);
    }
}
