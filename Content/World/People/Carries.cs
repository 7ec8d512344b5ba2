using Engine;

namespace Content;

/// <summary>
/// Puts a thing into the hand, or on the back, of whoever is in a state that needs it.
/// What is thrown away is gone until the clip begins again: that moment is given in parts of the clip.
/// </summary>
public sealed class Carries(HeldThing thing, float until = 1) : StateBehaviour
{
    public override void Entered(Animator animator) => Show(animator, true);

    // Each frame, since the state before may have put the same thing away at the end of its fade.
    public override void Updated(Animator animator) => Show(animator, until >= 1 || animator.Moment().Phase % 1 < until);

    public override void Left(Animator animator) => Show(animator, false);

    private void Show(Animator animator, bool isHeld)
    {
        if (animator.Object.Get<Figure>().Live is not { } figure)
            return;
        if (isHeld)
            thing.GiveTo(figure);
        else
            thing.TakeFrom(figure);
    }
}
