/*
 * Shows a title page with a boat that crosses again and again, and takes it away on request.
 * HarbourShift has it drawn before the managers are set up, and calls Leave when loading is
 * complete; SlideAway then moves the page out and destroys the whole splash. It all runs on
 * unscaled time, so the game's time scale does not touch it.
 */
using System.Collections;
using Engine;

namespace Content.Managers;

/// <summary>A boat sails below the name of the game until everything has loaded.</summary>
public class HarbourSplash : Component
{
    private const float CrossingSeconds = 2.4f;
    private const float LeavingSeconds = .3f;

    public BoxTransform boat = null!;
    public BoxTransform page = null!;

    public static SceneObject Build() => new Box("Splash")
    {
        new Canvas { order = 100 },
        new WindowScaler(),
        new Box("Page")
        {
            new Picture { colour = Colour.Hex("#2D74C4") },
            new Box("Glow", Rect.Centre(900, 620, y: 40)) { new Picture { sprite = "glow", colour = Colour.Hex("#6FB4F0") } },
            new Box("Ribbon", Rect.Centre(500, 124, y: 60))
            {
                new Picture { sprite = "popup", colour = Colours.Stop },
                new Box("Name", Rect.Fill(16, 10, 16, 22)) { new Label { text = SceneBook.GameName, size = 60, swollen = true, align = Align.Centre } },
            },
            new Box("Way", Rect.Centre(360, 14, y: -90)) { new Picture { sprite = "bar-fill", colour = Colour.Hex("#1E5896") } },
            new Box("Boat", Rect.Centre(96, 96, y: -50)) { new Picture { sprite = "boat" } }.As(out var boat),
        }.As(out var page),
        new HarbourSplash { boat = boat.BoxTransform, page = page.BoxTransform },
    };

    public void Leave() => Run(SlideAway());

    protected override void FrameHook()
    {
        // Runs from 0 to 1 and starts over: 3 seconds / 2.4 = 1.25, so .25, which puts the boat at
        // -85.
        var way = (float)(Host.Clock.UnscaledTime / CrossingSeconds % 1);
        // Three whole bobs to a crossing, so the height does not jump when the boat starts over.
        boat.AnchoredPosition = new(-170 + 340 * way, -50 + 5 * MathF.Sin(way * MathF.Tau * 3));
    }

    private IEnumerator SlideAway()
    {
        for (var time = 0f; time < LeavingSeconds; time += (float)Host.Clock.UnscaledDelta)
        {
            // Cubed below, so the page starts slowly: halfway through the time it has moved an
            // eighth of its height.
            var part = time / LeavingSeconds;
            page.AnchoredPosition = new(0, page.Height * part * part * part);
            yield return null;
        }
        Object.Destroy();
    }
}
