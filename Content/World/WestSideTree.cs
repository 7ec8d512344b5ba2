/*
 * Builds the west of a world as one tree: three houses and a clothes line placed by the ground
 * plan, and a truck at a fixed spot. Each house method first makes its extras, passes them to
 * House for the common box, flag and layer, and then adds the component that runs the house. The
 * workshop comes from the caller, and nothing here finishes it.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The houses in the west: the office, the war office and the special forces.</summary>
public static class WestSideTree
{
    public static SceneObject Build(GroundPlan plan, Workshop workshop) => new("West side")
    {
        // Objects are named after the menu that a tap on them opens.
        Office(plan["Management"], workshop),
        ClothesLine.Build(plan["Clothes line"], workshop),
        WarOffice(plan["War office"], workshop),
        SpecialForces(plan["Special forces"], workshop),
        new SceneObject("Truck", At.Ground(-44.5f, -17.6f, 82))
        {
            workshop.Machine("Truck", Machines.Truck()), new BoxCollider { size = new(2.4f, 1, 6.6f), blocksWay = true },
        },
    };

    private static SceneObject Office(Place place, Workshop workshop)
    {
        // Made before the house, because the same arrow becomes a child of the house and a
        // reference in its component.
        var arrow = Arrow(11.5f, 2.4f, PointerRank.Office, workshop);
        var office = House("ManagementAcademy", place, new(9.8f, 8, 11.8f), workshop.Still(Buildings.Management), flag: 0, workshop, arrow);
        office.Add(new Management { arrow = arrow });
        return office;
    }

    private static SceneObject WarOffice(Place place, Workshop workshop)
    {
        var arrow = Arrow(10.5f, 1.5f, PointerRank.Invitation, workshop);
        var office = House("WorldMap", place, new(10, 6, 12), workshop.Still(Buildings.WarOffice), flag: 1, workshop, arrow);
        office.Add(new WarBuilding { arrow = arrow });
        return office;
    }

    /// <summary>The house opens its menu. The mark above it has a box of its own, for the quick way to one more recruit.</summary>
    private static SceneObject SpecialForces(Place place, Workshop workshop)
    {
        // The box reaches from 6.8 to 11.8 above the ground and the house's box ends at 6, so a
        // tap meets one or the other.
        var mark = new SceneObject("SpecOpsRecruitDialog", At.Point(0, 8.5f, 0), active: false)
        {
            workshop.Moving("Exclamation mark", (spot, _) => Signs.ExclamationMark(spot)),
            new BoxCollider { centre = new(0, .8f, 0), size = new(5, 5, 5) },
        }.On(Layers.Tappable);
        // The house's box ends at z -5.8 and this one spans -8.1 to -6.5, so it lies just outside
        // the front wall.
        var doorway = new SceneObject("Doorway", At.Ground(0, -7.3f))
        {
            new BoxCollider { centre = new(0, 1, 0), size = new(2.4f, 2, 1.6f), isTrigger = true },
        };
        var house = House("SpecOps", place, new(10, 6, 12), workshop.Still(Buildings.SpecialForces), flag: 3, workshop, mark, doorway);
        house.Add(Strollers.Build(out var offDuty));
        house.Add(new SpecOpsRecruitment { entrance = doorway.Transform, exclamationMark = mark, levels = offDuty.Transform });
        return house;
    }

    private static SceneObject Arrow(float height, float size, PointerRank rank, Workshop workshop) =>
        new("Arrow", active: false) { PointingArrow.Build(height, size, rank, workshop) };

    /// <summary>
    /// Half the height as centre puts the box on the ground: a size of 6 spans 0 to 6. Only X and Z
    /// of the place are used.
    /// </summary>
    private static SceneObject House(string name, Place place, Vector3 size, MeshRenderer shape, int flag, Workshop workshop, params SceneObject[] more) =>
        new SceneObject(name, At.Ground(place.X, place.Z))
        {
            shape,
            new BoxCollider { centre = new(0, size.Y / 2, .2f), size = size, blocksWay = true },
            WorldScene.Flagpole(-5.2f, -7.3f, 7.5f, flag, workshop),
            more,
        }.On(Layers.Tappable);
}
