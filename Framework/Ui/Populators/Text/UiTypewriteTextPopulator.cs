/*
 * Relies on SetText being called at each refresh: a new text starts a new AnimationTypewrite, and
 * each call moves it on until it is complete.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Types its text letter by letter, anew whenever it changes.</summary>
public class UiTypewriteTextPopulator : UiTextPopulator
{
    public float letterPause;

    private AnimationTypewrite? typewrite;
    private string? typed;

    protected override void SetText(string newText)
    {
        var next = ModeFormat(newText);
        // typed starts as null, so the first text creates the typewrite that is used below.
        if (next != typed)
        {
            typed = next;
            typewrite = new AnimationTypewrite(next, letterPause);
            typewrite.Play();
        }
        if (!typewrite!.Complete)
            typewrite.Update(Host.Clock.DeltaF);
        text!.text = typewrite.Text;
    }
}
