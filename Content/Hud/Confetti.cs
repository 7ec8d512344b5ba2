using Engine;

namespace Content;

/// <summary>Paper of all colours that flies over a popup as it comes.</summary>
public static class Confetti
{
    private static readonly Colour[] papers = [Colours.Stop, Colours.Reward, Colours.Neutral, Colours.Buy, Colours.Gems, Colour.White];

    /// <summary>Whoever places them lets them fly.</summary>
    public static IEnumerable<Box> Papers => papers.Select(Paper);

    /// <summary>Flies by itself whenever it is shown.</summary>
    public static Box Build() => new("Confetti") { Papers, new FliesAtOnce() };

    /// <summary>Of one colour, from below the upper edge.</summary>
    public static Box Paper(Colour colour) => new("Confetti", Rect.TopCentre(100, 100, 160))
    {
        new SpriteBurst { sprites = ["white"], colour = colour, size = 15, speed = 330, gravity = 260, seconds = 4.5f, startsAt = .1f },
    };

    private sealed class FliesAtOnce : Component
    {
        private bool hasFlown;

        protected override void DisableHook() => hasFlown = false;

        protected override void FrameHook()
        {
            if (hasFlown)
                return;
            hasFlown = true;
            foreach (var papers in Object.GetAllBelow<SpriteBurst>())
                papers.Play(14);
        }
    }
}
