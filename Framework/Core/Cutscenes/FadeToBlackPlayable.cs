/*
 * Blends a picture between two colours while a clip runs. The asset picks a curve by fade type and
 * hands it over with the picture and colours when the playable is first created. Starting the clip
 * activates the picture's parent, each frame sets the mixed colour, and the end applies the reset
 * colour and deactivates the parent.
 */
using Engine;

namespace Halvik.Timeline;

public sealed class FadeToBlackPlayableAsset : PlayableAsset<FadeToBlackPlayable>
{
    public enum FadeType
    {
        FadeToBlack = 0,
        FadeFromBlack = 1,
        FadeToFrom = 2,
        FadeFromTo = 3,
        Custom = 4,
    }

    public Picture? fadeUi;
    public Colour sourceColor = Colour.Black, destinationColor = Colour.Black, resetColor = Colour.Black;
    public FadeType fadeType = FadeType.FadeToBlack;

    /// <summary>How much of the second colour shows, over the clip from 0 to 1. Only a custom fade keeps its own.</summary>
    public Curve fadeCurve = new();

    protected override FadeToBlackPlayable CreatePlayable(Engine.Timeline timeline)
    {
        // Writes the chosen curve back to the public field, so a hand-made curve survives only
        // with Custom.
        fadeCurve = GetAnimationCurve();
        var playable = new FadeToBlackPlayable();
        playable.Setup(fadeCurve, fadeUi, sourceColor, destinationColor, resetColor);
        return playable;
    }

    /// <summary>
    /// FadeToFrom peaks halfway: in a 4 second clip the destination colour shows fully at 2 seconds
    /// and the source colour again at 4.
    /// </summary>
    private Curve GetAnimationCurve() => fadeType switch
    {
        FadeType.FadeToBlack => Curve.Linear(0, 0, 1, 1),
        FadeType.FadeFromBlack => Curve.Linear(0, 1, 1, 0),
        FadeType.FadeToFrom => new Curve(new(0, 0), new(.5f, 1), new(1, 0)),
        FadeType.FadeFromTo => new Curve(new(0, 1), new(.5f, 0), new(1, 1)),
        FadeType.Custom => fadeCurve,
        _ => new Curve(),
    };
}

/// <summary>Blends a picture over the whole screen from one colour to another.</summary>
public sealed class FadeToBlackPlayable : PlayableBehaviour
{
    private Curve fadeCurve = new();
    private Picture? fadeUi;
    private Colour sourceColor, destinationColor, resetColor;

    public void Setup(Curve fadeCurve, Picture? fadeUi, Colour sourceColor, Colour destinationColor, Colour resetColor)
    {
        (this.fadeCurve, this.fadeUi) = (fadeCurve, fadeUi);
        (this.sourceColor, this.destinationColor, this.resetColor) = (sourceColor, destinationColor, resetColor);
    }

    protected internal override void OnBehaviourPlay(Engine.Timeline timeline) => fadeUi.Live?.Object.Parent.Live?.Active = true;

    protected internal override void OnBehaviourPause()
    {
        if (fadeUi.Live is not { } picture)
            return;
        picture.colour = resetColor;
        picture.Object.Parent.Live?.Active = false;
    }

    /// <summary>
    /// A clip without length takes the curve's value at 1 instead of dividing by zero. The clamp
    /// holds a custom curve that overshoots, say to 1.2, at 1.
    /// </summary>
    protected internal override void ProcessFrame(float time, float duration) =>
        fadeUi.Live?.colour = Colour.Mix(sourceColor, destinationColor, Math.Clamp(fadeCurve.At(duration > 0 ? time / duration : 1), 0, 1));
}
