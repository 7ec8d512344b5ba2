/*
 * Draws a panel of key hints and reads the keyboard each frame to steer the running shift.
 * StartHook fetches the shift from the live Roster, and the key methods rely on it. N and L both
 * go through Sail, which starts a load and a watcher that shows a notice if the load fails; Q
 * leaves the shift directly.
 */
using System.Collections;
using Engine;
using Halvik;

namespace Content.Managers;

/// <summary>The three keys: the next shift, a scene that does not exist, the way out.</summary>
public class HarbourKeys : Component
{
    /// <summary>
    /// Has to stay a name that no scene bears, or L would really travel.
    /// </summary>
    private const string lostIsland = "lost-island";
    private const double messageSeconds = 4;

    public Label message = null!;
    public SceneObject notice = null!;

    private HarbourShift? shift;

    /// <summary>
    /// The component sits on the outer box beside the notice, which starts inactive and is switched
    /// on and off from there.
    /// </summary>
    public static SceneObject Build() => new Box("Keys")
    {
        new Canvas { order = 10 },
        new WindowScaler(),
        new Box("Keys", Rect.Fill())
        {
            new VerticalGroup { spacing = 10 },
            new SeatForWindow { wide = Rect.BottomLeft(24, 24, 400, 230), tall = Rect.BottomCentre(508, 210, y: 12) },
            Key("N", "Next shift", "clock", Colour.Hex("#58C02E")).As(out var next),
            Key("L", "Sail to the lost island", "map", Colour.Hex("#2E9BF2")).As(out var lost),
            Key("Q", "Go home", "close", Colour.Hex("#EF4B3C")).As(out var home),
        },
        new Box("Notice", Rect.Fill(), active: false)
        {
            new SeatForWindow { wide = Rect.TopLeft(24, 280, 400, 110), tall = Rect.Centre(460, 120) },
            new Picture { sprite = "tag", colour = Colour.Hex("#FFBB14") },
            new Box("Words", Rect.Fill(20)) { new Label { size = 24, wraps = true, align = Align.Centre }.As(out var message) },
        }.As(out var notice),
        new HarbourKeys { message = message, notice = notice },
    };

    /// <summary>
    /// Stays null if no Roster is live at this moment; it is not looked up again.
    /// </summary>
    protected override void StartHook() => shift = Host.Scenes.Find<Roster>().Live?.Shift;

    protected override void FrameHook()
    {
        if (Host.Input.WentDown(InputKey.N))
            NextShift();
        if (Host.Input.WentDown(InputKey.L))
            LostIsland();
        if (Host.Input.WentDown(InputKey.Q))
            GoHome();
    }

    public void NextShift() => Sail(shift!.NextScene);

    public void LostIsland() => Sail(lostIsland);

    public void GoHome() => shift!.Exit();

    private void Sail(string scene)
    {
        // A shift that is just changing cannot change again.
        if (!shift!.SceneManager.Busy)
            Run(Watch(shift.SceneManager.LoadScene(scene)));
    }

    /// <summary>
    /// Runs beside the load, one look per frame. Only a failure ends the wait; then the notice
    /// stays for messageSeconds and is hidden again.
    /// </summary>
    private IEnumerator Watch(SceneManager.ISceneLoadHandle journey)
    {
        while (journey.Failure is null)
            yield return null;
        // Also shown when the next shift's scene fails to load, as both journeys are watched here.
        message.text = "There is no such place.\nThe shift goes on.";
        notice.Active = true;
        yield return messageSeconds;
        notice.Active = false;
    }

    /// <summary>
    /// Draws the hint only; the letter must agree by hand with the key tested in FrameHook.
    /// </summary>
    private static Box Key(string key, string text, string icon, Colour colour) => new(text, Rect.Top(64))
    {
        new Picture { sprite = "button", colour = colour },
        new Box("Icon", Rect.Left(14, 44, 44, y: 3)) { new Picture { sprite = icon } },
        new Box("Words", Rect.Fill(66, 0, 66, 8)) { new Label { text = text, size = 26, swollen = true, align = Align.Left } },
        new Box("Key", Rect.Right(12, 42, 42, y: 3))
        {
            new Picture { sprite = "small-button", colour = Colour.Hex("#FFF7E6") },
            new Box("Letter", Rect.Fill(0, 0, 0, 4)) { new Label { text = key, size = 24, align = Align.Centre } },
        },
    };
}
