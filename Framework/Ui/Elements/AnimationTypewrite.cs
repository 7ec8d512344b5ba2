/*
 * Each Update adds its dT to a clock and, once that holds more than one pause, takes a pause off
 * and appends one letter. Play and Stop switch this on and off, while Rewind and Restart begin the
 * text anew. Once the whole text shows, as it does from the start with a negative pause, Update
 * returns at once.
 */
using System.Text;

namespace Halvik;

/// <summary>Types a text letter by letter, at most one letter an update. A negative pause shows the whole text at once.</summary>
public class AnimationTypewrite
{
    public enum State
    {
        Stop = 0,
        Play = 1,
    }

    private readonly float characterPause;
    private StringBuilder currentText;
    private string fullText;
    private State state;
    private int characterIndex;
    private float animationTime;
    private float totalAnimationTime;

    public AnimationTypewrite(string text, float letterPause)
    {
        characterPause = letterPause;
        fullText = text;
        currentText = StartText();
    }

    public string Text => currentText.ToString();
    public string FullText => fullText;
    public bool Complete => currentText.Length == fullText.Length;
    public float TotalDuration => totalAnimationTime;

    public void Play() => state = State.Play;
    public void Stop() => state = State.Stop;

    /// <summary>
    /// The clock starts at one full pause, not above it, so the first update types nothing. With a
    /// pause of .5 and updates of .25, letters come in updates 2, 4 and 6.
    /// </summary>
    public void Rewind()
    {
        state = State.Stop;
        animationTime = characterPause;
        characterIndex = 0;
        currentText = StartText();
    }

    public void Restart(string? text = null)
    {
        // The text must change before Rewind, which builds the start text from it, and Play must
        // follow, since Rewind stops.
        fullText = text ?? fullText;
        Rewind();
        state = State.Play;
    }

    public void Update(float dT)
    {
        if (Complete || state != State.Play)
            return;
        if (animationTime > characterPause)
        {
            animationTime -= characterPause;
            if (characterIndex < fullText.Length)
                currentText.Append(fullText[characterIndex++]);
            else
                state = State.Stop;
        }
        animationTime += dT;
        totalAnimationTime += dT;
    }

    private StringBuilder StartText()
    {
        var text = new StringBuilder(fullText.Length);
        return characterPause < 0 ? text.Append(fullText) : text;
    }
}
