/*
 * Turns a LotDesign and its entries in the ground plan into one tree of scene objects. Build sets
 * the building site, the finished lot and the locked look side by side under one root, and ties
 * the three together in a LockedLook that sits on the root and also goes back to the caller.
 * Station makes the subtree of a single station, and Blocker the boxes that close solid things and
 * the rim. The order matters: the stations must exist before Built, and the look comes after all
 * three states because it points at them.
 */
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Puts up a lot as the rest of the game expects it: "Site" and "Built" to switch, one object for each station.</summary>
public static class LotTree
{
    public const float TimerHeight = 9;

    public static SceneObject Build(LotDesign design, GroundPlan plan, Workshop workshop, out LockedLook look)
    {
        var place = plan[design.Name];
        // The position in GroundPlan.Lots, counted from 0, picks one of three locked looks further
        // down: the lot at position 4 gets 4 % 3 = 1.
        var number = GroundPlan.Lots.ToList().IndexOf(design.Name);
        // The plan gives exit and queue in the same coordinates as the lot itself, so the lot's
        // place is subtracted below. That is enough because the root is moved but not turned.
        var exit = plan[$"{design.Name}/Exit"];
        var front = plan[$"{design.Name}/Queue 1"];

        // The same objects go into the tree under Site and into GrowingSite, so it works on what
        // is really standing there, not on copies.
        SceneObject[] builders = [.. LotStates.Builders.Select(builder => new SceneObject(builder.Name, At.Ground(builder.X, builder.Z, builder.Yaw)))];
        SceneObject[] house = [.. LotStates.HouseParts().Select(part => new SceneObject(part.Name, At.Point(part.Foot, part.Yaw))
        {
            workshop.Moving($"Site {part.Name}", (spot, _) => part.Shape(spot)),
        })];
        var site = new SceneObject("Site", active: false)
        {
            workshop.Still("Site", (spot, _) => LotStates.Site(spot)),
            builders, house,
            new GrowingSite { parts = house, places = builders },
        };
        SceneObject[] stations = [.. design.Stations.Select((station, i) => Station(design, station, i + 1, workshop))];
        var built = new SceneObject("Built")
        {
            workshop.Still((spot, dress) =>
            {
                LotDesign.Island(spot, dress, design.Surface);
                design.Scenery(spot, dress);
            }),
            new SceneObject("Exit", At.Ground(exit.X - place.X, exit.Z - place.Z, exit.Yaw)) { new BuildingExit() },
            new SceneObject("Queue", At.Ground(front.X - place.X, front.Z - place.Z, 90))
            {
                new Queue { waitTime = .5f },
            },
            stations,
            new SceneObject("Solid") { design.Solid.Select(Blocker) },
            LotAir.Over(design),
        };
        // Staff hangs under Built and so shows only with the finished lot. A design without staff
        // adds nobody.
        if (design.Staff?.Invoke().Live is { } staff)
            built.Add(staff);
        var locked = new SceneObject("Locked")
        {
            workshop.Still($"Locked {number % 3}", (spot, dress) => LotStates.Locked(spot, dress, number % 3)),
            new SceneObject("Board", At.Point(0, .1f, .4f, scale: 1.2f))
            {
                new FacesView(),
                workshop.Moving("Padlock board", static (spot, _) => LotStates.PadlockBoard(spot)), LotStates.Promise(design),
            },
        };
        look = new LockedLook { site = site, built = built, locked = locked };
        // Has to wait until here: the look needs Built, and Built already holds the stations.
        foreach (var station in stations)
            station.Add(new NewPlace { lot = look });
        // The design's name must also be the name of an AreaId, or Enum.Parse throws. Levels
        // follow the order of design.Stations, one station to a level, so reordering a design's
        // stations changes what a level switches on.
        return new SceneObject(design.Name, At.Ground(place.X, place.Z))
        {
            new BoxCollider { centre = new(0, 1, 0), size = new(GroundPlan.LotWidth, 2, GroundPlan.LotDepth) },
            new Animator { controller = LotAir.Controller, keepsState = true },
            Signs.NameBoard(design, At.Point(-8, 0, -6.1f), workshop),
            site,
            built,
            locked,
            ConstructionHud.Build(At.Point(0, TimerHeight, 0)),
            // Nobody takes a short cut through a lot: its back and sides are closed. People come and go in front, or round the name board.
            new SceneObject("Rim")
            {
                Blocker(new("Left", -10.3f, -4.2f, -10, 6.3f)), Blocker(new("Right", 10, -6.1f, 10.3f, 6.3f)), Blocker(new("Back", -10.3f, 6, 10.3f, 6.3f)),
            },
            look,
            new Building
            {
                areaId = Enum.Parse<AreaId>(design.Name), builtParent = built, constructionParent = site,
                levels = [.. stations.Select(station => new BuildingLevel { enableList = [station] })],
            },
        }.On(Layers.Tappable);
    }

    /// <summary>An invisible box that people walk round.</summary>
    public static SceneObject Blocker(Field field) => new(field.Name, At.Point(field.Centre))
    {
        new BoxCollider { centre = new(0, .5f, 0), size = new(field.Width, 1, field.Depth), blocksWay = true },
    };

    private static SceneObject Station(LotDesign lot, StationDesign station, int number, Workshop workshop)
    {
        var tree = new SceneObject($"Station {number}", At.Ground(station.X, station.Z, station.Yaw));
        if (station.Props is { } props)
            tree.Add(new SceneObject("Props") { workshop.Still(props) });
        if (station.Set is { } set)
            tree.Add(set(workshop, number));
        // Places are written in lot coordinates but become children of the station, so its
        // position is taken off: z -.8 in a station at z -4.9 becomes 4.1.
        foreach (var place in station.Places.Concat(station.Targets))
            tree.Add(new SceneObject(place.Name, At.Ground(place.X - station.X, place.Z - station.Z, place.Yaw)));
        if (station.Walk is { } walk)
        {
            tree.Add(new SceneObject("Walk", At.Point(walk.Centre - new System.Numerics.Vector3(station.X, 0, station.Z)))
            {
                new BoxCollider { centre = new(0, 1, 0), size = new(walk.Width, 2, walk.Depth), isTrigger = true },
            });
        }
        // Comes after props, set and places, so the tree handed over already holds them.
        tree.Add(Stations.Activity(lot, station, tree, number));
        if (lot.Voice?.Build().Live is { } voice)
            tree.Add(voice);
        return tree;
    }
}
