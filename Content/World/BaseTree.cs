/*
 * Assembles the Base object from what the builders of the lots, entrance, bus stop, west side,
 * celebration and resting troops return. It adds the BuildingsController, whose people come from
 * Person and whose themes come from Themes. Once the tree stands, it lays a flat collider on each
 * avenue and on the gate yard.
 */
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Everything of a world that the buildings controller owns: lots, gates, bus stop and the houses in the west.</summary>
public static class BaseTree
{
    public static SceneObject Build(GroundPlan plan, Workshop workshop)
    {
        var looks = new LockedLook[TrainingLots.All.Count];
        var root = new SceneObject("Base")
        {
            new SceneObject("Lots")
            {
                // Select is lazy: a lot is built, and its entry in looks written, only when the
                // sequence is run through. NextLot is handed the same array, so the lots must
                // stand before it in this list. Each entry has the index of its lot.
                TrainingLots.All.Select((design, i) => LotTree.Build(design, plan, workshop, out looks[i])), NextLot.Build(looks, workshop),
                GroundEffects.Build(out var effects), effects, new Traffic(),
            },
            EntranceTree.Build(plan, workshop),
            EntranceTree.BusStop(plan, workshop),
            WestSideTree.Build(plan, workshop),
            new SceneObject("Classes") { new CharacterClasses() },
            Celebration.Build(out var celebration), celebration,
            RestingTroops.Build(),
            new BuildingsController
            {
                initialCharactersPrefab = [.. Enumerable.Range(1, PeopleBook.Soldiers).Select(number => Person($"Soldier {number}"))],
                specOpsPrefab = Person("Special forces 1"),
                buildingThemes = [.. Themes()],
                smallConstructionNotificationIcon = "construction_small", largeConstructionNotificationIcon = "construction_large",
            },
        };
        // The ground on which people may stand when a game begins.
        foreach (var field in plan.Fields.Where(field => field.Name.StartsWith("Avenue", StringComparison.Ordinal) || field.Name == "Gate yard"))
            root.Add(new BoxCollider { centre = field.Centre, size = new(field.Width, .1f, field.Depth) });
        return root;
    }

    /// <summary>
    /// The name is the last part of a resource path, for example People/Soldier 1.
    /// </summary>
    private static SceneObject Person(string name) => Host.Resources.Get<SceneObject>($"People/{name}")!;

    private static IEnumerable<BuildingsController.BuildingTheme> Themes()
    {
        // A lot's Name must be spelled exactly like a member of AreaId, or Enum.Parse throws while
        // the base is being built.
        foreach (var lot in TrainingLots.All)
            yield return Theme(lot.Title, lot.Icon, lot.Theme, Enum.Parse<AreaId>(lot.Name));
        yield return Theme("Gates", "gate", Colour.Hex("2D74C4"), AreaId.Entrance);
        yield return Theme("Bus stop", "bus", Colour.Hex("2D74C4"), AreaId.BusStop);
        yield return Theme("Special troops", "goggles", Colour.Hex("5257A6"), AreaId.Area_SpecOpsRecruitment);
    }

    private static BuildingsController.BuildingTheme Theme(string name, string icon, Colour colour, AreaId area) => new()
    {
        name = name, themeIcon = icon, buildingIDs = [area],
        primaryColour = colour, secondaryColour = Colour.Mix(colour, Colour.Hex("1C2733"), .1f),
        backgroundColor = Colour.Mix(colour, Colour.White, .45f), fillColor = Colour.Hex("FFBB14"),
    };
}
