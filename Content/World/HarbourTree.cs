using Engine;

namespace Content;

/// <summary>The quay with its jetties, and the ferry's landing.</summary>
public static class HarbourTree
{
    public static SceneObject Build(GroundPlan plan, Workshop workshop)
    {
        var house = plan["Harbour house"];
        return new("Harbour")
        {
            new SceneObject("Quay") { workshop.Still(Harbour.Quay), Harbour.Cargo.Select(LotTree.Blocker) },
            new SceneObject("Crane", At.Ground(60.9f, 57.5f))
            {
                workshop.Still((spot, _) => Harbour.Crane(spot)), new BoxCollider { size = new(2.2f, 1, 2.2f), blocksWay = true },
            },
            Enumerable.Range(1, GroundPlan.Jetties).Select(jetty => new SceneObject($"Jetty {jetty}", At.Point(plan[$"Jetty {jetty}"].Position))
            {
                workshop.Still("Jetty", (spot, _) => Harbour.Jetty(spot)),
            }),
            BoatTree.Build(plan, workshop),
            new SceneObject("BoatsUpgrade", At.Point(house.Position))
            {
                workshop.Still(Buildings.HarbourHouse),
                new BoxCollider { centre = new(0, 2.2f, 0), size = new(7.4f, 4.4f, 6.4f), blocksWay = true },
            }.On(Layers.Tappable),
            // In front of the house, where an arrow that points at it doesn't hang in the roof.
            new SceneObject("Harbour door", At.Ground(60.8f, 62.7f))
            {
                new SceneObject("BoatsUpgrade") { new BoxCollider { size = new(LessonsTree.RingsWidth, .6f, LessonsTree.RingsWidth) } }.On(Layers.Tappable),
            },
            // Whoever taps a boat, or the place of one that he doesn't have yet, wants to know more of them.
            Enumerable.Range(1, GroundPlan.Jetties).Select(jetty => new SceneObject("BoatsUpgrade", At.Point(plan[$"Jetty {jetty}"].Position))
            {
                new BoxCollider { centre = new(9, 0, 0), size = new(18, .6f, 10) },
            }.On(Layers.Tappable)),
            Signs.BaseName(At.Point(60.3f, 0, 14.6f, -90), workshop),
            new SceneObject("Ferry landing", At.Point(plan["Ferry/Landing"].Position)) { workshop.Still(Harbour.FerryLanding) },
            new SceneObject("Watch tower", At.Ground(49.4f, -26.2f)) { workshop.Still("Watch tower", (spot, _) => Buildings.WatchTower(spot)) },
            WorldScene.Flagpole(48.2f, 30.6f, 7, 4, workshop),
            WorldScene.Flagpole(48.2f, 19.4f, 7, 4, workshop),
        };
    }
}
