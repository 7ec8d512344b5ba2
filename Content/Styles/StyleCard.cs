using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>A card of the wardrobe: large and bright in the middle, small and grey beside it. A press brings it to the middle.</summary>
public sealed class StyleCard : Component, IPointerClick
{
    private const float Small = .68f, Inwards = 34;

    private static readonly Colour aside = Colour.Hex("#BCC6CF");

    [Needed] public Carousel carousel = null!;
    [Needed] public CustomizationMenu menu = null!;
    [Needed] public CustomizationBox box = null!;
    [Needed] public Box inner = null!, rays = null!, frame = null!, worn = null!;
    [Needed] public Picture card = null!;
    public CustomisationLocked.Section section;

    public void OnPointerClick(Pointer pointer)
    {
        var place = Object.SiblingIndex;
        if (place != carousel.Centre)
            carousel.TurnTo(place);
        else if (menu.Locked(section, box))
            menu.Unlock(section, box);
    }

    protected override void LateFrameHook()
    {
        var x = ((BoxTransform)Transform).AnchoredPosition.X / carousel.step;
        var away = MathF.Abs(x);
        inner.Active = away < 2.6f;
        if (!inner.Active)
            return;
        var near = 1 - MathF.Min(away, 1);
        near = near * near * (3 - 2 * near);
        inner.Transform.LocalScale = new Vector3(Small + (1 - Small) * near);
        // The second one on each side looks in, too.
        inner.BoxTransform.AnchoredPosition = new(-MathF.Sign(x) * Math.Clamp(away - 1, 0, 1) * Inwards, 0);
        card.colour = Colour.Mix(aside, Colours.Cream, near);
        rays.Active = frame.Active = near > .5f;
        worn.Active = near > .95f && !menu.Locked(section, box);
    }
}
