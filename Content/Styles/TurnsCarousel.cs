/*
 * Turns a carousel one card back or on when an arrow is pressed. The tick follows the change of
 * centre and not the press, so a card that is tapped at the side sounds the same.
 */
using Engine;

namespace Content;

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
        // Keeps the carousel silent when its centre changes while the wardrobe is hidden.
        if (Object.ActiveInHierarchy)
            Host.Audio.Play("ui-wheel-tick");
    }
}
