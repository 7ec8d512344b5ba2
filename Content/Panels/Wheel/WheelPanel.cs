/*
 * Lays out the lucky wheel's popup and animates the lamps on its rim. Register hands Build to
 * PanelTour.Page, and Build binds the nodes of WheelNodes to what is seen. Drawing assembles the
 * wheel from a still rim and a disc that follows wheel.disc, which WheelPage turns. RimLights
 * makes its own lamps and colours them from the real-time clock, independent of the spin.
 */
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

/// <summary>The lucky wheel over a purple dusk.</summary>
public static class WheelPanel
{
    /// <summary>
    /// The rim takes 34 from either side, which leaves a disc 516 wide. The distances of icons and
    /// texts in Drawing are plain numbers and do not follow a change here.
    /// </summary>
    private const float Diameter = 584, Rim = 34;
    private const int Lights = 16;

    private static readonly Colour dusk = Colour.Hex("#2A1159").WithAlpha(.86f);

    /// <summary>
    /// The name makes the scene "panels-wheel" and is also what Tour.Open expects.
    /// </summary>
    public static void Register() => PanelTour.Page<WheelPage, WheelNodes>("wheel", "The lucky wheel", Build);

    private static SceneObject Build(WheelNodes wheel)
    {
        var place = Rect.Centre(Diameter, Diameter, -200, -32);
        return PopupScreen(wheel, "Wheel", dusk,
            new Box("Sky")
            {
                new BoxMask(),
                new Seat("Rays", Rect.Centre(3000, 3000, -200, -32), Rect.Centre(3000, 3000, 0, 60)) { new Rays { count = 16, takesPointers = false, colour = Colour.Hex("#C9A6FF").WithAlpha(.22f) }.As(out var rays), new TurningRays { rays = rays } },
            },
            new Seat("Glow", Rect.Centre(1300, 1300, -200, -32), Rect.Centre(1100, 1100, 0, 60)) { Plate("glow", Colour.Hex("#A973F5").WithAlpha(.9f)) },
            new Seat("Wheel", place, Rect.Centre(500, 500, 0, 60))
            {
                Drawing(wheel).As(out var drawing),
                new Fitted { drawing = drawing },
            },
            new Seat("Title", Rect.Centre(520, 84, 340, 148), Rect.Centre(440, 64, -34, 378)) { Title("loc_idle_spin_title", Rect.Fill(), 60, Colours.Prize).Shrinking() },
            new Seat("Spins", Rect.Centre(356, 108, 340, 32), Rect.Centre(356, 88, 0, -252))
            {
                Plate("card", Colours.Cream),
                Slot(wheel.first, 0), Slot(wheel.second, 1), Slot(wheel.third, 2),
                Text(wheel.left, Rect.Right(24, 110, 50, 3), 34, align: Align.Right),
            },
            new Seat("Spin", Rect.Centre(356, 126, 340, -124), Rect.Centre(400, 112, 0, -362)) { Breath.Of(Button(wheel.spin, "loc_idle_spin_button", Colours.Buy, Rect.Fill(), "video", 56)) },
            new Seat("New spins", Rect.Centre(370, 38, 340, -232), Rect.Centre(370, 34, 0, -444))
            {
                new Picture { sprite = "timer", borderScale = 2, colour = Colours.Slate, takesPointers = false },
                Sign("clock", 28, Text("loc_idle_spin_new_in", Rect.Centre(100, 30), 20, Colour.White), Text(wheel.nextSpins, Rect.Centre(100, 30), 20, Colour.White)),
            },
            CloseButton(wheel.close));
    }

    /// <summary>The disc turns inside a rim that stands still.</summary>
    private static Box Drawing(WheelNodes wheel)
    {
        // The layers go from back to front. The rim colour begins 4 inside the edge and the inner
        // ink circle at 29, so 5 units of ink show before the disc begins at 34. Lights, hub and
        // pointer are siblings of the disc and therefore stand still.
        var drawing = new Box("Drawing", Rect.Centre(Diameter, Diameter))
        {
            Round("Shadow", -6, Colours.Ink.WithAlpha(.3f), down: 10), Round("Edge", 0, Colours.Ink), Round("Rim", 4, Colours.Stop), Round("Inner edge", Rim - 5, Colours.Ink),
            new Box("Disc", Rect.Fill(Rim)) { new Pie { pieces = [.. WheelPrizes.All.Select(prize => Colour.Hex(prize.Colour))] }, new UiTransformPopulator { transformData = wheel.disc, ignoreMovement = true } }.As(out var disc),
            new Box("Lights") { new RimLights { count = Lights, distance = Diameter / 2 - Rim / 2 + 2 } },
            new Box("Hub", Rect.Centre(112, 112, y: -2)) { Plate("disc", Colours.Reward), Icon("star", Rect.Centre(66, 66)) },
            new Box("Pointer", Rect.TopCentre(76, 80, -30)) { Plate("pointer", Colours.Cream) },
        };
        for (var i = 0; i < WheelPrizes.All.Length; i++)
        {
            var prize = WheelPrizes.All[i];
            // A small box at the centre whose contents sit 186 and 124 above it, so turning the
            // box carries them round the disc. WheelPage.Win finds it by this name and lets the
            // reward fly from its first child, so the icon must stay first.
            var spoke = new Box($"Prize {i}", Rect.Centre(10, 10))
            {
                Icon(prize.Icon, Rect.Centre(84, 84, 0, 186)), Title(prize.Text, Rect.Centre(100, 48, 0, 124), 34),
            };
            // Negative angles run clockwise: prize 2 is turned by -90 degrees and stands at the
            // right.
            spoke.Transform.LocalRotation = Angles.Turn(0, 0, -360f / WheelPrizes.All.Length * i);
            // Added to the disc and not to the drawing, so that the prizes turn with their slices.
            disc.Add(spoke);
        }
        return drawing;
    }

    /// <summary>
    /// The shift is added to one inset and taken from the opposite one, so the circle moves without
    /// changing size. The shadow's -6 with a shift of 10 gives 4 and -16.
    /// </summary>
    private static Box Round(string name, float inset, Colour colour, float down = 0) =>
        new(name, Rect.Fill(inset, inset + down, inset, inset - down)) { Plate("circle", colour) };

    /// <summary>
    /// Steps of 66 with a width of 58 leave gaps of 8: the slots start at 22, 88 and 154. The full
    /// circle covers the empty one while its node is enabled.
    /// </summary>
    private static Box Slot(UiDataStorageNodeEnable node, int number) => new("Slot", Rect.Left(22 + number * 66, 58, 58, 3))
    {
        Round("Empty", 0, Colours.Off),
        Shown(node, Rect.Fill(), Round("Full", 0, Colours.Buy), Icon("wheel", Rect.Fill(6))),
    };
}

/// <summary>Lamps around the wheel; every other one is lit, in turn.</summary>
public class RimLights : Component
{
    private const double Blinks = .5;

    /// <summary>
    /// Both values must be set before CreateHook runs, since the lamps are placed once and not
    /// moved later.
    /// </summary>
    public int count;
    public float distance;

    private static readonly Colour lit = Colour.Hex("#FFF3C4"), dark = Colour.Hex("#FFBB14");
    private readonly List<Picture> lamps = [];

    protected override void CreateHook()
    {
        for (var i = 0; i < count; i++)
        {
            // SinCos returns the sine first, so x is the sine and y the cosine, and the lamps run
            // clockwise from the top. The half step puts the first of 16 at 11.25 degrees, which
            // leaves the top itself free for the pointer.
            var (x, y) = MathF.SinCos((i + .5f) * MathF.Tau / count);
            Object.Add(new Box("Lamp", Rect.Centre(18, 18, x * distance, y * distance))
            {
                Plate("circle", Colours.Ink),
                new Box("Glass", Rect.Fill(3)) { new Picture { sprite = "circle", takesPointers = false }.As(out var lamp) },
            });
            lamps.Add(lamp);
        }
    }

    protected override void FrameHook()
    {
        // Goes up by one every half second: at 1.2 s it is 2 and even lamps are lit, at 1.6 s it
        // is 3 and odd ones are. With an odd count the first and last lamp would be neighbours of
        // the same colour.
        var turn = (int)(Host.Clock.Real / Blinks);
        for (var i = 0; i < lamps.Count; i++)
            lamps[i].colour = (i + turn) % 2 == 0 ? lit : dark;
    }
}
