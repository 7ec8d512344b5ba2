using System.Collections;
using Engine;
using Halvik;

namespace Content.Managers;

/// <summary>The three keys: the next shift, a scene that does not exist, the way out.</summary>
public class HarbourKeys : Component
{
    private const string LostIsland = "lost-island";
    private const double MessageSeconds = 4;

    public Label message = null!;
    public SceneObject notice = null!;
    public KeyPlate[] plates = [];

    private HarbourShift? shift;

    public static SceneObject Build() => new Box("Keys")
    {
        new Canvas { order = 10 },
        new WindowScaler(),
        new CanvasRayCaster(),
        new EventSystem(),
        new Seat("Keys", Rect.BottomLeft(24, 24, 400, 230), Rect.BottomCentre(508, 210, y: 12))
        {
            new VerticalGroup { spacing = 10 },
            KeyPlate.Build(InputKey.N, "Next shift", "clock", Colours.Buy, out var next),
            KeyPlate.Build(InputKey.L, "Sail to the lost island", "map", Colours.Neutral, out var lost),
            KeyPlate.Build(InputKey.Q, "Go home", "close", Colours.Stop, out var home),
        },
        new Box("Notice", Rect.Fill(), active: false)
        {
            new SeatForWindow { wide = Rect.TopLeft(24, 280, 400, 110), tall = Rect.Centre(460, 120) },
            new Picture { sprite = "card", colour = Colours.Reward },
            new Box("Map", Rect.Left(18, 64, 64, y: 2)) { new Picture { sprite = "map" } },
            new Box("Words", Rect.Fill(90, 12, 18, 16)) { new Label { size = 24, wraps = true, align = Align.Left }.As(out var message) },
        }.As(out var notice),
        new HarbourKeys { message = message, notice = notice, plates = [next, lost, home] },
    };

    protected override void StartHook() => shift = Host.Scenes.Find<Roster>().Live?.Shift;

    protected override void FrameHook()
    {
        foreach (var plate in plates)
        {
            if (!Host.Input.WentDown(plate.key))
                continue;
            plate.Sink();
            Press(plate.key);
        }
    }

    /// <summary>What a key does, however it was pressed.</summary>
    public void Press(InputKey key)
    {
        if (key == InputKey.N)
            Sail(shift!.NextScene);
        else if (key == InputKey.L)
            Sail(LostIsland);
        else
            shift!.Exit();
    }

    private void Sail(string scene)
    {
        // A shift that is just changing cannot change again.
        if (!shift!.SceneManager.Busy)
            Run(Watch(shift.SceneManager.LoadScene(scene)));
    }

    private IEnumerator Watch(SceneManager.ISceneLoadHandle journey)
    {
        while (journey.Failure is null)
            yield return null;
        message.text = "There is no such place.\nThe shift goes on.";
        notice.Active = true;
        yield return MessageSeconds;
        notice.Active = false;
    }
}
