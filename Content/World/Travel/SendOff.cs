/*
 * Makes the parade-ground farewell as one tree of objects, moved by a single animation controller.
 * Build names the poles, guards and paper cannons, and the clips from BuildController reach them
 * by those names as paths, so a renamed object must be renamed in the clips too. Setting the Go
 * trigger plays the farewell once, and the controller then falls back to rest.
 */
using System.Numerics;
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>How the base says goodbye to a block that marches off: pennants rise, two guards salute, paper rains.</summary>
public static class SendOff
{
    public const string Go = "go";

    private const int Pennants = 6;

    private static readonly AnimatorController controller = BuildController();

    /// <summary>Its object stands in the middle of the parade ground and looks along the marching road.</summary>
    public static SceneObject Build(At at, Workshop workshop) => new("Send-off", at)
    {
        new Animator { controller = controller },
        Enumerable.Range(1, Pennants).Select(i => Pole(i, workshop)),
        Guard("Guard left", -5.4f, 90), Guard("Guard right", 5.4f, -90),
        Cannon("Paper left", -5.6f, Yellow), Cannon("Paper right", 5.6f, Red),
    };

    private static SceneObject Pole(int number, Workshop workshop)
    {
        // Poles stand in facing pairs, odd numbers on one side and even on the other; the
        // whole-number division (number - 1) / 2 gives the pair. Poles 3 and 4 are both pair 1, so
        // they stand 11.4 along the road and fly Yellow. A fourth pair would need a fourth colour.
        var side = number % 2 == 0 ? 1 : -1;
        Colour[] colours = [Red, Yellow, Blue];
        return new($"Pole {number}", At.Ground(side * 5.6f, 6.4f + (number - 1) / 2 * 5, 0))
        {
            workshop.Still("Pennant pole", (spot, _) =>
            {
                spot.Cylinder(.26f, .18f, Stone, 8);
                spot.Cylinder(.07f, 4.2f, Cream, 6);
                spot.At(0, 4.2f, 0).Ball(.14f, Yellow, 6, 4);
            }),
            workshop.Core(.09f, 4.2f, Cream),
            new SceneObject("Pennant", At.Point(0, 1.1f, 0, scale: .02f)) { workshop.Moving($"Pennant {(number - 1) / 2}", (spot, _) => Pennant(spot, colours[(number - 1) / 2])), new FacesView() },
        };
    }

    private static void Pennant(Spot spot, Colour colour)
    {
        // The same triangle is laid twice with its corners in opposite order, so the cloth has a
        // face to either side.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3 top = new(.06f, 0, 0), bottom = new(.06f, -1.1f, 0), tip = new(1.9f, -.55f, 0);
            if (side < 0)
                spot.Triangle(top, tip, bottom, colour);
            else
                spot.Triangle(bottom, tip, top, colour);
        }
    }

    private static SceneObject Guard(string name, float x, float yaw) => new(name, At.Ground(x, 3.6f, yaw))
    {
        new Actor(), new Figure { kind = FigureKind.Instructor, dress = FigureDress.Instructor, scale = 1.06f },
    };

    /// <summary>
    /// Stays inactive until the farewell clip shows it. The later paper starts at 1.5, bursts for
    /// .1 and lives 2.6 at the longest, so it is gone by 4.2, before the clip hides the object at
    /// 5.
    /// </summary>
    private static SceneObject Cannon(string name, float x, Colour colour) => new(name, At.Point(x, 1.2f, 9), active: false)
    {
        new ParticleSystem
        {
            limit = 46, burst = 44, duration = .1f, shortestLife = 1.4f, longestLife = 2.6f, slowest = 5, fastest = 9.5f, spreadDegrees = 24, gravity = 5.5f, drag = .9f,
            startSize = .17f, endSize = .13f, startColour = colour, endColour = Cream,
        },
    };

    private static AnimatorController BuildController()
    {
        var rests = new AnimationClip("Rests", 1).Show("Paper left", (0, false)).Show("Paper right", (0, false));
        var farewell = new AnimationClip("Farewell", 16, loops: false)
            .Act("Guard left", .4f, 5.2f, Clips.Salute).Act("Guard right", .4f, 5.2f, Clips.Salute)
            .Show("Paper left", (0, false), (1.1f, true), (5, false)).Show("Paper right", (0, false), (1.5f, true), (5, false));
        for (var i = 1; i <= Pennants; i++)
        {
            // Pairs rise one after another, at .2, .65 and 1.1; both poles of a pair share a
            // start.
            var start = .2f + (i - 1) / 2 * .45f;
            var path = $"Pole {i}/Pennant";
            rests.Move(path, (0, new(0, 1.1f, 0))).Scale(path, (0, new(.02f)));
            farewell.Move(path, (0, new(0, 1.1f, 0)), (start, new(0, 1.1f, 0)), (start + 1.1f, new(0, 4.1f, 0)), (14, new(0, 4.1f, 0)), (15.5f, new(0, 1.1f, 0)))
                .Scale(path, (0, new(.02f)), (start, new(.02f)), (start + .35f, Vector3.One), (15, Vector3.One), (15.6f, new(.02f)));
        }
        var sendOff = new AnimatorController("Send-off").Trigger(Go);
        AnimatorState still = sendOff.State("Rests", rests), going = sendOff.State("Farewell", farewell);
        still.To(going, 0).When(Go);
        going.To(still, 0).AtEnd();
        // A second Go restarts the farewell, whose keys at time 0 lower the pennants and hide the
        // paper again.
        going.To(going, 0).When(Go);
        return sendOff;
    }
}
