using Engine;

namespace Halvik.Timeline;

public sealed class FadeTypewritePlayableAsset : PlayableAsset<FadeTypewritePlayable>
{
    public TextGraphic? textUi;

    // For whoever writes the story; players see what SetLocalisedText gives.
    public string text = "", sampleText = "";
    public FadeTypewritePlayable.AnimationParameters parameters;

    private string localisedText = "";
    private FadeTypewritePlayable? made;

    /// <summary>Call it before the timeline reaches the clip. A title that has played before says the new text the next time.</summary>
    public void SetLocalisedText(string text)
    {
        localisedText = text;
        made?.Setup(textUi, text, parameters);
    }

    protected override FadeTypewritePlayable CreatePlayable(Engine.Timeline timeline)
    {
        made = new FadeTypewritePlayable();
        made.Setup(textUi, localisedText, parameters);
        return made;
    }
}

/// <summary>Types a title, leaves it long enough to be read and lets it fade.</summary>
public sealed class FadeTypewritePlayable : PlayableBehaviour
{
    /// <summary>Seconds, and how clearly the finished text shows, from 0 to 1.</summary>
    public struct AnimationParameters
    {
        public float letterPause, fadeInTime, readDelay, fadeOutTime, targetAlpha;
    }

    private TextGraphic? textUi;
    private string text = "";
    private AnimationParameters animParams;
    private AnimationTypewrite? typewrite;

    public void Setup(TextGraphic? textUi, string text, AnimationParameters animParams) =>
        (this.textUi, this.text, this.animParams) = (textUi, text, animParams);

    protected internal override void OnBehaviourPlay(Engine.Timeline timeline)
    {
        if (text.Length == 0)
            return;
        typewrite = new AnimationTypewrite(text, animParams.letterPause);
        typewrite.Play();
    }

    /// <summary>Nothing of it stays, also when the story is broken off.</summary>
    protected internal override void OnBehaviourPause()
    {
        typewrite = null;
        SetAlpha(0);
    }

    protected internal override void ProcessFrame(float time, float duration)
    {
        if (typewrite is null || textUi.Live is not { } shown)
            return;
        typewrite.Update((float)Host.Clock.Delta);
        shown.text = typewrite.Text;
        var readFor = time - Math.Max(animParams.fadeInTime, typewrite.TotalDuration);
        var visible = typewrite.Complete && readFor > animParams.readDelay
            ? 1 - Part(readFor - animParams.readDelay, animParams.fadeOutTime)
            : Part(time, animParams.fadeInTime);
        SetAlpha(visible * animParams.targetAlpha);
    }

    /// <summary>A fade without a length is over at once.</summary>
    private static float Part(float time, float length) => length > 0 ? Math.Clamp(time / length, 0, 1) : 1;

    private void SetAlpha(float alpha)
    {
        if (textUi.Live is { } shown)
            shown.colour = shown.colour.WithAlpha(alpha);
    }
}
