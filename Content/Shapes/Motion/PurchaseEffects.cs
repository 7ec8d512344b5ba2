using System.Collections;
using Engine;

namespace Content;

/// <summary>What a row shows when it is held, when something was bought in it, or could not be.</summary>
public class PurchaseEffects : Component
{
    private const float SecondsApart = .05f, Arrives = .2f;
    private const double FlashSeconds = .25;

    [Needed] public SpriteBurst burst = null!;
    [Needed] public Box level = null!;
    [Needed] public PlateLook button = null!;
    [Needed] public TextGraphic price = null!;

    private Colour usual;
    private double flashEnds;

    public void Hold(bool held) => Tween.Scale(Transform, held ? .985f : 1, .08).InRealTime();

    public void Bought()
    {
        burst.Play();
        level.Transform.LocalScale = new(1.2f, 1.2f, 1);
        Tween.Scale(level.Transform, 1, .12).InRealTime();
    }

    public void Refused()
    {
        button.Refuse();
        if (flashEnds == 0)
            usual = price.colour;
        flashEnds = Host.Clock.Real + FlashSeconds;
    }

    /// <summary>The next building's rows come one after the other.</summary>
    public void Arrive() => Run(Come());

    /// <summary>After the frame hooks, so that a price bound to a node turns red as well.</summary>
    protected override void LateFrameHook()
    {
        if (flashEnds == 0)
            return;
        var isOver = Host.Clock.Real >= flashEnds;
        price.colour = isOver ? usual : Colours.Stop;
        if (isOver)
            flashEnds = 0;
    }

    private IEnumerator Come()
    {
        Transform.LocalScale = new(.94f, .8f, 1);
        yield return Wait.Real(SecondsApart * Object.SiblingIndex);
        Tween.Scale(Transform, 1, Arrives).With(Ease.BackOut).InRealTime();
    }
}
