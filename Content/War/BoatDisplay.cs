using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>How a boat's display looks: while boarding its load and the button, at sea a ring with the time.</summary>
public static class BoatDisplay
{
    /// <summary>Of the interface, for one unit of the world. The button is easy to press from the home view.</summary>
    internal const float PointsPerUnit = 14, Width = 150;

    private static readonly AnimatorController controller = BuildController();

    public static SceneObject Build(At at, out WarBoatHUD hud)
    {
        var launch = new HalvikButton();
        var display = new SceneObject("Display", at)
        {
            new SceneObject("Face", At.Point(0, 0, 0, scale: 1 / PointsPerUnit), active: false)
            {
                new Box("Canvas", Rect.Centre(Width, 98))
                {
                    // What soldiers earn nearby rises behind it.
                    new Canvas { mode = CanvasMode.World, order = 1 }.As(out var canvas), new CanvasRayCaster(), new ByDay(),
                    new Box("Boarding")
                    {
                        new Box("Load", Rect.Top(34, margin: 12))
                        {
                            Plate("bar", Colours.Ink).As(out var backing),
                            new Box("Way", Rect.Fill(4)) { new Picture { sprite = "bar-fill", colour = Colours.Buy, style = PictureStyle.Filled, takesPointers = false, fillAmount = 0 }.As(out var boardFill) },
                            Title("", Rect.Fill(), out var board, 25),
                        },
                        new Box("Invitation", Rect.Bottom(56)) { Title("loc_domination_boat_boarding", Rect.Fill(), 25, Colours.Gold).Shrinking() }.As(out var invitation),
                        Breath.Of(Button("loc_domination_boat_launch", Colours.Buy, Rect.Fill(), launch, size: 27)).As(out var best),
                    }.As(out var boarding),
                    new Box("At sea", Rect.BottomCentre(92, 92))
                    {
                        Ring(Rect.Fill(), Colours.Neutral, out var timeFill, Icon("boat", Rect.Centre(50, 50, 0, 6)).As(out var boatSign), Icon("check", Rect.Centre(50, 50, 0, 6)).As(out var landed)),
                        new Box("Pill", Rect.BottomCentre(96, 30, -8)) { Plate("timer", Colours.Ink), Title("", Rect.Fill(), out var time, 21) },
                    }.As(out var atSea),
                },
            }.As(out var face),
            new Animator { controller = controller, keepsState = true }.As(out var animator),
        };
        best.BoxTransform.Place(Rect.Bottom(60));
        best.Add(new Box("Missing", Rect.Bottom(22, -20)) { Title("", Rect.Fill(), out var missing, 18, Colours.Gold).Shrinking() });
        hud = new WarBoatHUD { time = time, timeFill = timeFill, board = board, boardFill = boardFill, fillBacking = backing, activeColour = Colours.Ink, inactiveColour = Colours.Slate };
        display.Add(hud);
        display.Add(new BoatDisplayLook
        {
            animator = animator, face = face, canvas = canvas, boarding = boarding, atSea = atSea, invitation = invitation, launch = best, boatSign = boatSign, landed = landed, breath = best.Get<Breath>()!, missing = missing, hud = hud, button = launch, plate = best.GetBelow<PlateLook>()!,
        });
        return display;
    }

    private static AnimatorController BuildController()
    {
        var display = new AnimatorController("Boat display").Bool(WarBoatHUD.BTraveling).Bool(WarBoatHUD.BReadyToLaunch).Bool(WarBoatHUD.BBoarding).Bool(WarBoatHUD.Spawn).Bool(WarBoatHUD.Halfway).Trigger(WarBoatHUD.Teleport);
        display.State("Display", new AnimationClip("Display", 1));
        display.State(display.Layer("Listening"), WarBoatHUD.Listen, new AnimationClip(WarBoatHUD.Listen, 1));
        return display;
    }
}
