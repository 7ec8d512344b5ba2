using System.Collections;
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>What a row does when it is held, when something was bought in it, or could not be.</summary>
public class PurchaseEffects : Component
{
    private const float apart = .05f, arrives = .2f;

    [Needed] public SpriteBurst burst = null!;
    [Needed] public Box level = null!;
    [Needed] public Box button = null!;

    public void Hold(bool held) => Tween.Scale(Transform, held ? .985f : 1, .08).InRealTime();

    public void Bought()
    {
        var middle = button.BoxTransform.GetScreenRectangle(Canvas.Of(button)).Centre;
        if (((BoxTransform)burst.Transform).TryScreenToLocal(middle, null, out var place))
            burst.Play(beside: place);
        level.Transform.LocalScale = new(1.2f, 1.2f, 1);
        Tween.Scale(level.Transform, 1, .12).InRealTime();
    }

    public void Refused() => button.Get<PlateLook>()!.Refuse();

    /// <summary>The next building's rows come one after the other.</summary>
    public void Arrive() => Run(Come());

    private IEnumerator Come()
    {
        Transform.LocalScale = new(.94f, .8f, 1);
        yield return Wait.Real(apart * Object.SiblingIndex);
        Tween.Scale(Transform, 1, arrives).With(Ease.BackOut).InRealTime();
    }
}
