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

/// <summary>The arrows below a carousel.</summary>
public sealed class TurnsCarousel : Component
{
    [Needed] public Carousel carousel = null!;
    [Needed] public PressButton back = null!, on = null!;

    protected override void CreateHook()
    {
        back.Clicked += Back;
        on.Clicked += On;
        carousel.CentreHasChanged += Tick;
    }

    protected override void DestroyHook()
    {
        back.Clicked -= Back;
        on.Clicked -= On;
        carousel.CentreHasChanged -= Tick;
    }

    private void Back() => carousel.Turn(-1);
    private void On() => carousel.Turn(1);

    private void Tick(int centre)
    {
        if (Object.ActiveInHierarchy)
            Host.Audio.Play("ui-wheel-tick");
    }
}

/// <summary>Smaller cards in narrow windows, where both carousels lie below each other.</summary>
public sealed class RingForWindow : ForWindow
{
    private const float Narrow = .62f;

    [Needed] public Box ring = null!;

    protected override void Fit(bool isWide) => ring.Transform.LocalScale = new Vector3(isWide ? 1 : Narrow);
}

/// <summary>A name that is refused shakes its board.</summary>
public sealed class RefusedName : Component
{
    private const double Lasts = .4;

    [Needed] public CustomizationMenu menu = null!;

    private double left;

    protected override void CreateHook() => menu.NameIsRefused += Shake;
    protected override void DestroyHook() => menu.NameIsRefused -= Shake;

    private void Shake()
    {
        left = Lasts;
        Host.Audio.Play("ui-cannot-buy");
    }

    protected override void FrameHook()
    {
        if (left <= 0)
            return;
        left = Math.Max(left - Host.Clock.UnscaledDelta, 0);
        ((BoxTransform)Transform).AnchoredPosition = new((float)(Math.Sin(left / Lasts * Math.PI * 6) * left / Lasts * 14), 0);
    }
}

/// <summary>The whole base stands there in its new clothes, and likes them.</summary>
public sealed class WardrobeMoments : Component
{
    [Needed] public CustomizationMenu menu = null!;

    protected override void CreateHook() => menu.HasBeenDressed += Cheer;
    protected override void DestroyHook() => menu.HasBeenDressed -= Cheer;

    private static void Cheer()
    {
        Host.Audio.Play("ui-reward");
        Host.Audio.Play("cheer-1");
    }
}
