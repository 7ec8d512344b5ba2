using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>
/// One small plate for each boat. Its tip points to the stern, and it shows how many are aboard and "Launch!". While the boat is at
/// sea, its time lies in the empty berth.
/// </summary>
public static class BoatDisplay
{
    /// <summary>With "Launch!", with a time, and with the number of those aboard alone.</summary>
    internal const float WideWidth = 156, TimeWidth = 108, NarrowWidth = 66;

    /// <summary>In the home view, neighbouring sterns are 49 apart.</summary>
    internal const float Height = 46;

    /// <summary>The tip in the colour of its boat.</summary>
    internal const float TipWidth = 32, TipHeight = 16;

    private static readonly AnimatorController controller = BuildController();

    /// <param name="berth">Where the boat's middle lies, seen from the display.</param>
    public static SceneObject Build(At at, Vector3 berth, Colour boat, out WarBoatHUD hud)
    {
        hud = new WarBoatHUD { activeColour = Colours.Ink, inactiveColour = Colours.Ink };
        return new SceneObject("Display", at)
        {
            new SceneObject("Face", active: false)
            {
                new Box("Canvas", Rect.Centre(WideWidth, Height))
                {
                    // What soldiers earn nearby rises behind it.
                    new Canvas { mode = CanvasMode.World, order = 1 }.As(out var canvas), new CanvasRayCaster(), new HiddenBy { night = true },
                    new Breath { enabled = false }.As(out var breath),
                    new Box("Tip", Rect.TopCentre(TipWidth, TipHeight + 4, -TipHeight))
                    {
                        new Polygon { colour = Colours.Ink, corners = [new(.5f, 0), new(1, 1), new(0, 1)] },
                        new Box("Paint") { new Polygon { colour = boat, corners = [new(.5f, .3f), new(.82f, 1), new(.18f, 1)] } },
                    }.As(out var tip),
                    new Box("Plate")
                    {
                        new PointerArea().As(out var touch), new HalvikButton().As(out hud.launchButton),
                        // Room for a finger, below other boats' plates.
                        new Box("Finger", Rect.Centre(WideWidth, Height)) { new Canvas { ownOrder = true }, new CanvasRayCaster(), new PointerArea() }.As(out var finger),
                        new Box("Face") { Plate("button", Colours.Slate).As(out var face) },
                        new Box("Words", Rect.Fill(7, 4, 8, 9))
                        {
                            Load(hud, boat).As(out var load), Voyage(hud, boat, out var outward, out var homeward).As(out var voyage),
                            Title("loc_domination_boat_launch", Rect.Fill(52, 0, 2, 0), 23).Shrinking().As(out var order),
                        }.As(out var words),
                        new PlateLook { control = hud.launchButton, face = face, words = words, colour = Colours.Slate }.As(out var plate),
                    },
                }.As(out var box),
            }.As(out var shown),
            new Animator { controller = controller, keepsState = true }.As(out var animator),
            hud,
            new BoatDisplayLook
            {
                animator = animator, hud = hud, canvas = canvas, box = box, face = shown, tip = tip, load = load, voyage = voyage,
                outward = outward, homeward = homeward, order = order, touch = touch, finger = finger, plate = plate, breath = breath, berth = berth,
            },
        };
    }

    /// <summary>Soldiers aboard, of all seats.</summary>
    private static Box Load(WarBoatHUD hud, Colour boat) => new("Load", Rect.Left(0, 49, 29))
    {
        Plate("bar", Colours.Ink).As(out hud.fillBacking),
        new Box("Way", Rect.Fill(3))
        {
            new Picture { sprite = "bar-fill", colour = boat, style = PictureStyle.Filled, takesPointers = false, fillAmount = 0 }.As(out hud.boardFill),
        },
        Title("", Rect.Fill(2, 0, 2, 0), 20).Shrinking(.5f).Into(out hud.board),
    };

    private static Box Voyage(WarBoatHUD hud, Colour boat, out Box outward, out Box homeward) => new("Voyage")
    {
        Ring(Rect.Left(-2, 36, 36), boat, out hud.timeFill,
            Icon("boat", Rect.Centre(21, 21, 0, 1)).As(out outward), Icon("check", Rect.Centre(21, 21, 0, 1)).As(out homeward)),
        Title("", Rect.Fill(36, 0, 0, 0), 22).Shrinking(.5f).Into(out hud.time),
    };

    private static AnimatorController BuildController()
    {
        var display = new AnimatorController("Boat display")
            .Bool(WarBoatHUD.BTraveling).Bool(WarBoatHUD.BReadyToLaunch).Bool(WarBoatHUD.BBoarding).Bool(WarBoatHUD.Spawn).Bool(WarBoatHUD.Halfway)
            .Trigger(WarBoatHUD.Teleport);
        display.State("Display", new AnimationClip("Display", 1));
        display.State(display.Layer("Listening"), WarBoatHUD.Listen, new AnimationClip(WarBoatHUD.Listen, 1));
        return display;
    }
}
