/*
 * Builds the row of four keys and a hidden notice, and turns presses into actions. FrameHook polls
 * the keyboard and a clicked plate calls in by itself; both end in Press, which changes scene
 * through Sail, orders a parcel or leaves. StartHook has to run first, because Press uses what it
 * looks up without checking for null.
 */
using System.Collections;
using Engine;
using Halvik.AudioManagement;

namespace Content.Managers;

/// <summary>The four keys: the next shift, a scene that does not exist, the next parcel, the way out.</summary>
public class HarbourKeys : Component
{
    private const string LostIsland = "lost-island";
    private const double MessageSeconds = 4;

    [Needed] public SceneObject notice = null!;
    [Needed] public KeyPlate[] plates = [];

    private HarbourShift? shift;
    private HarbourFog? fog;
    private MailOffice? office;

    /// <summary>
    /// The cells fill their seats exactly: 4 × 300.5 + 3 gaps of 10 = 1232 in a row when wide, 2 ×
    /// 253 + 10 = 516 by 2 × 64 + 10 = 138 when tall. Change a cell and the seat must follow.
    /// </summary>
    public static SceneObject Build() => new Box("Keys")
    {
        new Canvas { order = 10 }, new WindowScaler(), new CanvasRayCaster(), new EventSystem(),
        new Seat("Keys", Rect.Bottom(64, 20, 24), Rect.BottomCentre(516, 138, 12))
        {
            new GridGroup { spacing = new(10, 10) }.As(out var grid), new GridForWindow { grid = grid, wide = new(300.5f, 64), tall = new(253, 64), wideColumns = 4, tallColumns = 2 },
            KeyPlate.Build(InputKey.N, "Next shift", "clock", Colours.Buy, out var next),
            KeyPlate.Build(InputKey.P, "Next parcel", "crate", Colours.Reward, out var parcel),
            KeyPlate.Build(InputKey.L, "Lost island", "map", Colours.Neutral, out var lost),
            KeyPlate.Build(InputKey.Q, "Go home", "close", Colours.Stop, out var home),
        },
        new Box("Notice", Rect.Fill(), active: false)
        {
            new SeatForWindow { wide = Rect.BottomLeft(24, 100, 400, 110), tall = Rect.BottomCentre(460, 110, 160) },
            new Picture { sprite = "card", colour = Colours.Reward },
            new Box("Map", Rect.Left(18, 64, 64, y: 2)) { new Picture { sprite = "map" } },
            new Box("Words", Rect.Fill(90, 12, 18, 16)) { new Label { text = "There is no such place.\nThe shift goes on.", size = 24, wraps = true, align = Align.Left } },
        }.As(out var notice),
        new HarbourKeys { notice = notice, plates = [next, parcel, lost, home] },
    };

    protected override void StartHook()
    {
        shift = Host.Scenes.Find<Roster>().Live?.Shift;
        fog = Host.Scenes.Find<HarbourFog>();
        office = Host.Scenes.Find<MailOffice>();
    }

    protected override void FrameHook()
    {
        foreach (var plate in plates)
        {
            if (!Host.Input.WentDown(plate.key))
                continue;
            // A click moves the plate through its pointer events; a keyboard press has none, so it
            // is shown here.
            plate.Sink();
            Press(plate.key);
        }
    }

    /// <summary>What a key does, however it was pressed.</summary>
    public void Press(InputKey key)
    {
        // Clicks for whichever key it is. Below, whatever is not N, P or L ends in Exit, so a new
        // plate needs its own branch before the else.
        shift!.NotificationManager.Trigger(new NotificationPlayAudioClip(new AudioClipProperties("ui-click", spatialBlend: 0)));
        if (key == InputKey.N)
            Sail(shift.NextScene, "Time for the next shift");
        else if (key == InputKey.P)
            office!.Order();
        else if (key == InputKey.L)
            Sail(LostIsland, "Looking for the lost island");
        else
            shift.Exit();
    }

    /// <summary>
    /// The callback may come when these keys have already gone with their scene, so the notice runs
    /// only if they are still live.
    /// </summary>
    private void Sail(string scene, string tip) => fog!.Travel(scene, tip, _ =>
    {
        if (this.Live is { } here)
            here.Run(here.TellOfFailure());
    });

    private IEnumerator TellOfFailure()
    {
        notice.Active = true;
        yield return MessageSeconds;
        notice.Active = false;
    }
}
