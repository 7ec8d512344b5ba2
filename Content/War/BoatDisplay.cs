using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>A plate below a boat's stern, to which its tip points: who is aboard and the word to leave, or how long it stays at sea.</summary>
public static class BoatDisplay
{
    /// <summary>From the home view the sterns are 49 apart in height.</summary>
    internal const float Width = 156, Height = 46, Word = 23, SmallWord = 14;

    /// <summary>The tip in the colour of its boat.</summary>
    internal const float TipWidth = 32, TipHeight = 16;

    private static readonly AnimatorController controller = BuildController();

    public static SceneObject Build(At at, Colour boat, out WarBoatHUD hud)
    {
        hud = new WarBoatHUD { activeColour = Colours.Ink, inactiveColour = Colours.Ink };
        return new SceneObject("Display", at)
        {
            new SceneObject("Face", active: false)
            {
                new Box("Canvas", Rect.Centre(Width, Height))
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
                        new PointerArea().As(out var touch), new HalvikButton().As(out var launch),
                        new Box("Face") { Plate("button", Colours.Slate).As(out var face) },
                        new Box("Words", Rect.Fill(7, 4, 8, 9))
                        {
                            Load(hud).As(out var load), Voyage(hud, out var outward, out var homeward).As(out var voyage),
                            Title("loc_domination_boat_boarding", Rect.Fill(52, 0, 2, 0), 22, Colours.Gold).Shrinking(.5f).As(out var invitation),
                            new Box("Launch", Rect.Fill(52, 0, 2, 0))
                            {
                                Title("loc_domination_boat_launch", Rect.Fill(), out var word, Word).Shrinking(),
                                Title("", Rect.Fill(0, -3, 0, 13), out var missing, 19, Colours.Gold).Shrinking(),
                            }.As(out var order),
                        }.As(out var words),
                        new PlateLook { control = launch, face = face, words = words, colour = Colours.Slate }.As(out var plate),
                    },
                },
            }.As(out var shown),
            new Animator { controller = controller, keepsState = true }.As(out var animator),
            hud,
            new BoatDisplayLook
            {
                animator = animator, hud = hud, canvas = canvas, face = shown, tip = tip, load = load, voyage = voyage, outward = outward, homeward = homeward,
                invitation = invitation, order = order, word = word, missing = missing, touch = touch, button = launch, plate = plate, breath = breath,
            },
        };
    }

    /// <summary>So many are aboard, of so many seats.</summary>
    private static Box Load(WarBoatHUD hud) => new("Load", Rect.Left(0, 48, 27))
    {
        Plate("bar", Colours.Ink).As(out hud.fillBacking),
        new Box("Way", Rect.Fill(3))
        {
            new Picture { sprite = "bar-fill", colour = Colours.Buy, style = PictureStyle.Filled, takesPointers = false, fillAmount = 0 }.As(out hud.boardFill),
        },
        Title("", Rect.Fill(2, 0, 2, 0), 19).Shrinking(.5f).Into(out hud.board),
    };

    private static Box Voyage(WarBoatHUD hud, out Box outward, out Box homeward) => new("Voyage")
    {
        Ring(Rect.Left(0, 36, 36), Colours.Neutral, out hud.timeFill,
            Icon("boat", Rect.Centre(21, 21, 0, 1)).As(out outward), Icon("check", Rect.Centre(21, 21, 0, 1)).As(out homeward)),
        Title("", Rect.Fill(40, 0, 0, 0), 23).Shrinking().Into(out hud.time),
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
