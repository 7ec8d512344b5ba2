/*
 * Builds one key with icon, text and letter, and animates it. Pointer presses sink and raise the
 * plate here, and a click goes up to the HarbourKeys above it; for the keyboard, HarbourKeys calls
 * Sink and then does the action itself.
 */
using Engine;

namespace Content.Managers;

/// <summary>A key to press on the screen or on the keyboard.</summary>
public class KeyPlate : Component, IPointerDown, IPointerUp, IPointerClick
{
    private const double SinkSeconds = .06;
    private const double RiseSeconds = .18;

    public InputKey key;

    public static Box Build(InputKey key, string text, string icon, Colour colour, out KeyPlate plate) => new(text, Rect.Top(64).Around(.5f, .5f))
    {
        new Picture { sprite = "button", colour = colour },
        new Box("Icon", Rect.Left(14, 44, 44, y: 3)) { new Picture { sprite = icon } },
        new Box("Words", Rect.Fill(62, 0, 64, 8)) { new Label { text = text, size = 26, swollen = true, align = Align.Left } },
        new Box("Key", Rect.Right(12, 42, 42, y: 3))
        {
            new Picture { sprite = "small-button", colour = Colours.Cream },
            new Box("Letter", Rect.Fill(0, 0, 0, 4)) { new Label { text = key.ToString(), size = 24, align = Align.Centre } },
        },
        new KeyPlate { key = key }.As(out plate),
    };

    /// <summary>Shows a press that came from the keyboard.</summary>
    public void Sink()
    {
        // Sunk at once and without a tween, because Rise follows immediately and needs somewhere
        // to rise from.
        Transform.LocalScale = new(.95f, .95f, 1);
        Rise();
    }

    public void OnPointerDown(Pointer pointer) => Tween.Scale(Transform, .95f, SinkSeconds).InRealTime();

    public void OnPointerUp(Pointer pointer) => Rise();

    /// <summary>
    /// Needs a HarbourKeys further up the tree; without a live one the click does nothing.
    /// </summary>
    public void OnPointerClick(Pointer pointer) => Object.GetAbove<HarbourKeys>().Live?.Press(key);

    /// <summary>
    /// BackOut swings slightly past full size before it settles.
    /// </summary>
    private void Rise() => Tween.Scale(Transform, 1, RiseSeconds).With(Ease.BackOut).InRealTime();
}
