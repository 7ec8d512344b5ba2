using System.Numerics;
using Engine;

namespace Content;

/// <summary>The quay with its jetties, and the ferry's landing.</summary>
public static class HarbourTree
{
    public static SceneObject Build(GroundPlan plan, Workshop workshop)
    {
        Colour[] colours = [Palette.Blue, Palette.Red, Palette.Teal, Palette.Orange];
        var house = plan["Harbour house"];
        return new("Harbour")
        {
            new SceneObject("Quay") { workshop.Still(Harbour.Quay), Harbour.Cargo.Select(LotTree.Blocker) },
            new SceneObject("Crane", At.Ground(60.9f, 57.5f))
            {
                workshop.Still((spot, _) => Harbour.Crane(spot)), new BoxCollider { size = new(2.2f, 1, 2.2f), blocksWay = true },
            },
            Enumerable.Range(1, GroundPlan.Jetties).Select(jetty => Jetty(jetty, colours[jetty - 1], plan, workshop)),
            new SceneObject("BoatsUpgrade", At.Point(house.Position))
            {
                workshop.Still(Buildings.HarbourHouse),
                new BoxCollider { centre = new(0, 2.2f, 0), size = new(7.4f, 4.4f, 6.4f), blocksWay = true },
            }.On(Layers.Tappable),
            Signs.BaseName(At.Point(60.3f, 0, 14.6f, -90), workshop),
            new SceneObject("Ferry landing", At.Point(plan["Ferry/Landing"].Position)) { workshop.Still(Harbour.FerryLanding) },
            new SceneObject("Watch tower", At.Ground(49.4f, -26.2f)) { workshop.Still("Watch tower", (spot, _) => Buildings.WatchTower(spot)) },
            WorldScene.Flagpole(48.2f, 30.6f, 7, 4, workshop),
            WorldScene.Flagpole(48.2f, 19.4f, 7, 4, workshop),
        };
    }

    private static SceneObject Jetty(int number, Colour colour, GroundPlan plan, Workshop workshop)
    {
        Place boarding = plan[$"Jetty {number}/Boarding"], boat = plan[$"Jetty {number}/Boat"];
        // Seen from its object, which looks out to sea, the boat lies ahead and to the left.
        var berth = new Vector3(boarding.Z - boat.Z, 0, boat.X - boarding.X);
        // The boat's object stays on the jetty, where soldiers walk to it; only the hull below it goes to sea.
        return new($"Jetty {number}", At.Point(plan[$"Jetty {number}"].Position))
        {
            workshop.Still("Jetty", (spot, _) => Harbour.Jetty(spot)),
            new SceneObject($"Boat {number}", At.Ground(boarding.X - GroundPlan.QuayEdge, 0, boarding.Yaw))
            {
                new BoxCollider { centre = new(0, 1, 0), size = new(2.4f, 2, 2), isTrigger = true },
                new Animator { controller = BoatAnimator.Build(berth, turnsFarOut: number % 2 == 0) },
                new SceneObject("Voyage", At.Point(berth)) { new EngineSound { clip = "boat-loop", idleVolume = 0 }, workshop.Machine($"Boat {number}", Machines.Boat(colour), shadowHeight: Coast.SeaLevel), Wake.Build(4.2f, 12.6f) },
            },
        };
    }
}
