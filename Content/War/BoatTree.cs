using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The war boats. Each object stays on its jetty, where soldiers walk to; only the hull below it goes to sea.</summary>
public static class BoatTree
{
    private static readonly Colour[] colours = [Palette.Blue, Palette.Red, Palette.Teal, Palette.Orange];

    /// <summary>The view glides to the middle of the jetties, as far out as it may go.</summary>
    private static readonly Vector3 middle = new(66, 0, 39);

    /// <summary>Seen from the middle of a boat.</summary>
    private static readonly Vector3 stern = new(0, .3f, -6.3f);

    public static SceneObject Build(GroundPlan plan, Workshop workshop) => new("War boats", At.Point(middle))
    {
        new WarBoatsController(),
        Enumerable.Range(1, GroundPlan.Jetties).Select(number => Boat(number, plan, workshop)),
    };

    /// <summary>From the funnel, when the horn blows.</summary>
    private static SceneObject Steam(out ParticleSystem steam) => new("Steam", At.Point(0, 3.2f, -1.2f))
    {
        new ParticleSystem
        {
            playsAtOnce = false, burst = 7, rate = 9, duration = 5, limit = 60, shortestLife = 1.1f, longestLife = 2,
            slowest = 1.6f, fastest = 3, spreadDegrees = 16, drag = .8f,
            startSize = .5f, endSize = 1.9f, startColour = Colour.White.WithAlpha(.95f), endColour = Colour.White.WithAlpha(0),
        }.As(out steam),
    };

    private static SceneObject Boat(int number, GroundPlan plan, Workshop workshop)
    {
        Place boarding = plan[$"Jetty {number}/Boarding"], boat = plan[$"Jetty {number}/Boat"];
        // Seen from its object, which looks out to sea, the boat lies ahead and to the left.
        var berth = new Vector3(boarding.Z - boat.Z, 0, boat.X - boarding.X);
        var hull = workshop.Machine($"Boat {number}", Machines.Boat(colours[number - 1], Mascots.Of(number)), shadowHeight: Coast.SeaLevel);
        return new($"Boat {number}", At.Point(boarding.Position - middle, boarding.Yaw))
        {
            new BoxCollider { centre = new(0, 1, 0), size = new(2.4f, 2, 2), isTrigger = true },
            new Animator { controller = BoatAnimator.Build(berth, turnsFarOut: number % 2 == 0) },
            new SceneObject("Voyage", At.Point(berth))
            {
                new EngineSound { clip = "boat-loop", idleVolume = 0 }, hull, Wake.Build(4.2f, 12.6f),
                BoatCrew.Seats(out var seats), Steam(out var steam),
            }.As(out var voyage),
            BoatDisplay.Build(At.Point(berth + stern), -stern, colours[number - 1], out var hud),
            new WarBoat { id = $"dboat_{number:00}", hud = hud, hull = voyage }.As(out var warBoat),
            new BoatCrew { boat = warBoat, seats = seats, voyage = voyage, steam = steam },
            new BoatArrival { boat = warBoat, hull = hull },
        };
    }
}
