using System.Collections;
using Engine;

namespace Game;

/// <summary>The strip at the top takes the colour of whatever is open, and gets its own back.</summary>
public class TopPanelColourChanger : Component
{
    private const float ThereSpeed = 2.5f, BackSpeed = 5;

    public Graphic[] images = [];
    public Colour defaultColour;

    private Routine? fading;

    /// <summary>What it wears, or is about to.</summary>
    public Colour Colour { get; private set; }

    protected override void StartHook() => ResetColour();

    public void ChangeColour(Colour newColour) => Change(newColour, ThereSpeed);

    public void ResetColour() => Change(defaultColour, BackSpeed);

    private void Change(Colour newColour, float speed)
    {
        Colour = newColour;
        fading?.Stop();
        fading = Run(Fade(newColour, speed));
    }

    private IEnumerator Fade(Colour target, float speed)
    {
        var start = images[0].colour;
        for (var part = 0f; part < 1;)
        {
            part += (float)Host.Clock.UnscaledDelta * speed;
            foreach (var image in images)
                image.colour = Colour.Mix(start, target, Math.Clamp(part, 0, 1));
            yield return null;
        }
        foreach (var image in images)
            image.colour = target;
    }
}
