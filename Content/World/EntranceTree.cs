using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Gates and bus stop. A gate that the player doesn't have yet is a chain between two tubs of flowers.</summary>
public static class EntranceTree
{
    /// <summary>The first in line stands before the barrier, not in it.</summary>
    private const float BeforeBarrier = 1.2f;

    public static SceneObject Build(GroundPlan plan, Workshop workshop)
    {
        var levels = new List<BuildingLevel>();
        var gates = new SceneObject("Entrance", At.Ground(0, GroundPlan.BoothZ))
        {
            new BoxCollider { centre = new(-19.5f, 1.3f, 0), size = new(37, 2.6f, 2.4f) },
            // The rings of a lesson reach beyond the gates. It is flat, since crates land close behind.
            new BoxCollider { centre = new(-19.5f, 0, 0), size = new(37, .6f, LessonsTree.RingsWidth) },
            Enumerable.Range(1, GroundPlan.Lanes).Select(lane => Lane(lane, plan, workshop, levels)),
            new SceneObject("For sale", At.Point(0, 0, 0, scale: 1.35f))
            {
                new FacesView(), workshop.Moving("Gate for sale", (spot, _) => Gates.ForSale(spot)),
            }.As(out var offer),
            GateTower(-40.1f, 0, workshop),
            GateTower(1, 1, workshop),
            Signs.BaseName(At.Point(-19.6f, 0, 3.2f), workshop),
            new SceneObject("Watch tower", At.Ground(-47, -1))
            {
                workshop.Still("Watch tower", (spot, _) => Buildings.WatchTower(spot)), new BoxCollider { centre = new(0, 4, 0), size = new(4, 8, 4) },
            }.On(Layers.Tappable),
        }.On(Layers.Tappable);
        // The third way off lies beyond the base: people would walk right through it.
        foreach (var way in plan.Row("Turning away").Take(2))
            gates.Add(new SceneObject(way.Name, At.Ground(way.X, way.Z - GroundPlan.BoothZ, way.Yaw)) { new FuckOffPoint() });
        // Last, for its animator must not be taken for that of a booth.
        gates.Add(ConstructionHud.Build(At.Point(0, 6, 0)));
        gates.Add(new Entrance { areaId = AreaId.Entrance, levels = [.. levels] });
        gates.Add(new GateLook());
        gates.Add(new NextGate { lanes = [.. levels.Select(level => level.disableList[0])], offer = offer });
        return gates;
    }

    private static SceneObject Lane(int lane, GroundPlan plan, Workshop workshop, List<BuildingLevel> levels)
    {
        var gate = plan[$"Gate {lane}"];
        var tree = new SceneObject($"Lane {lane}", At.Point(gate.X, 0, 0))
        {
            new SceneObject("Booth", At.Point(Gates.BoothOffset, 0, 0), active: false)
            {
                new BoxCollider { size = new(1.5f, 1, 1.9f), blocksWay = true },
                new Animator { controller = BoothAnimator.Controller }, new NewPlace(),
                new SceneObject("House") { workshop.Moving($"Booth {lane % 2}", (spot, _) => Gates.Booth(spot, lane)) },
                new SceneObject("Barrier", At.Point(-.7f, 1.05f, -.5f)) { workshop.Moving("Barrier", (spot, _) => Gates.Arm(spot)) },
            }.As(out var booth),
            new SceneObject("Queue", At.Point(0, 0, -BeforeBarrier, 180), active: false)
            {
                new SceneObject("Express", At.Point(0, 0, 3 - BeforeBarrier), active: false) { workshop.Still("Express", (spot, _) => Gates.Express(spot)) },
                new Queue { numSpaces = GroundPlan.LanePlaces },
            }.As(out var queue),
            new SceneObject("Closed")
            {
                workshop.Still($"Closed lane {lane % 2}", (spot, dress) => Gates.Closed(spot, dress, lane)),
                new BoxCollider { size = new(3.5f, 1, .8f), blocksWay = true },
            }.As(out var closed),
        };
        levels.Add(new() { enableList = [booth, queue], disableList = [closed] });
        return tree;
    }

    private static SceneObject GateTower(float x, int flag, Workshop workshop) => new SceneObject("Gate tower", At.Ground(x, 0))
    {
        workshop.Still("Gate tower", (spot, _) => Buildings.GateTower(spot)),
        // Up to the tip of its roof: whoever taps the tower opens the gates' menu.
        new BoxCollider { centre = new(0, 2.75f, 0), size = new(3.4f, 6.5f, 3.4f), blocksWay = true },
        WorldScene.Flagpole(0, 0, 4, flag, workshop, 5.6f),
    }.On(Layers.Tappable);

    public static SceneObject BusStop(GroundPlan plan, Workshop workshop) => new SceneObject("BusStop", At.Point(plan["Bus shelter"].Position))
    {
        workshop.Still((spot, _) => Buildings.BusShelter(spot)),
        new BoxCollider { centre = new(0, 1.6f, 0), size = new(8, 3.2f, LessonsTree.RingsWidth) },
        ConstructionHud.Build(At.Point(0, 6, 0)),
        new BusStop { areaId = AreaId.BusStop },
    }.On(Layers.Tappable);
}
