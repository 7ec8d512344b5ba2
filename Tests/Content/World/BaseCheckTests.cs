/*
 * Walks through the fully opened base and compares its buildings, stations, gates and instructors
 * with the rules and sheets. The tests mostly don't assert: Check adds a line to faults for each
 * thing that is wrong, and NameFaults fails the test at its end with the whole list.
 * OpenTheFullBase has to run first, since the tests read the live base.
 */
using System.Numerics;
using Content;
using Game;
using Tests.Game.Base;

namespace Tests.Content.World;

/// <summary>Whether the world has all that the game's rules and sheets ask of it. Each fault names its object.</summary>
public class BaseCheckTests : LineTest
{
    private readonly List<string> faults = [];

    [SetUp]
    public void OpenTheFullBase()
    {
        StartFullBase();
        PlayFor(2);
        // The list belongs to the fixture, so faults of one test must not be counted against the
        // next.
        faults.Clear();
    }

    [TearDown]
    public void NameFaults() => Assert.That(faults, Is.Empty);

    private void Check(bool holds, SceneObject thing, string what)
    {
        if (!holds)
            faults.Add($"{thing.Path}: {what}");
    }

    [Test]
    public void EachAreaOfTheSheetHasABuildingWithAllItNeeds()
    {
        foreach (var area in Base.areaModifyMap.Values)
        {
            if (Buildings.GetBuildingById(area.areaId).Live is not { } building)
            {
                faults.Add($"{area.areaId} has a row in the sheet, but no building: nothing after it could be unlocked.");
                // Without a building the checks below have nothing to look at; go on with the next
                // area.
                continue;
            }
            Check(building.Object.GetBelow<BuildingUIConstructionHud>(inactive: true).Live is not null, building.Object, "no construction display");
            Check(building.Queues.Count > 0, building.Object, "no queue");
            Check(building.HasExit, building.Object, "no exit");
            Check(building.levels.Length > 0, building.Object, "no levels");
        }
    }

    [Test]
    public void ThereAreAsManyStationsAndGatesAsCanBeBought()
    {
        foreach (var lot in GroundPlan.Lots)
        {
            var building = Lot(lot);
            var stations = building.Object.GetAllBelow<Activity>();
            // A solo station holds one person, a station with an animated set one for each child
            // of its characterPosition, any other a group of GroupSize. One solo station and a set
            // with four positions make 5 places.
            var places = stations.Sum(station => station.IsSolo ? 1 : (station as AnimatorActivity).Live?.characterPosition!.Object.Children.Count ?? Stations.GroupSize);
            Check(places >= building.ProcessingCapacity1, building.Object, $"{places} places, but {building.ProcessingCapacity1} can be bought");
        }
        Check(Buildings.Entrance.Queues.Count >= Base.GetGatesCap(), Buildings.Entrance.Object, $"{Buildings.Entrance.Queues.Count} lanes for {Base.GetGatesCap()} gates");
        // Booths and lanes are paired by index, so the animators below the entrance must come in
        // the order of the lanes. Inactive ones are included, or the indexes would shift.
        var booths = Buildings.Entrance.Object.GetAllBelow<Animator>(inactive: true);
        for (var i = 0; i < Buildings.Entrance.Queues.Count; i++)
        {
            var gate = Buildings.Entrance.Queues[i];
            Check(Vector3.Distance(booths[i].Transform.Position, gate.Transform.Position) < 4, gate.Object, "its booth stands elsewhere");
        }
    }

    [Test]
    public void EverythingThatStationsNameExists()
    {
        string[] known = [.. PersonAnimator.Controller.Parameters.Select(one => one.Name)];
        foreach (var station in Buildings.Object.GetAllBelow<Activity>(inactive: true))
        {
            string[] names = station.Live switch
            {
                ShootingActivity shooting => [shooting.animationTrigger, shooting.FireTrigger],
                AnimationTriggerActivity exercise => [exercise.animationTrigger],
                NavMeshActivity walk => [walk.animatorState, walk.stopTrigger],
                _ => [],
            };
            // An empty name asks for no move and passes.
            foreach (var name in names)
                Check(name.Length == 0 || known.Contains(name), station.Object, $"people don't know '{name}'");
            if (station.Live is AnimatorActivity set)
                Check(set.animator!.Parameters[0].Kind == ParameterKind.Trigger, station.Object, "its set doesn't begin with a trigger");
        }
        foreach (var instructor in Buildings.Object.GetAllBelow<ActivityInstructor>(inactive: true))
            Check(known.Contains(instructor.instructionAnimatorString) && instructor.Object.Get<Animator>()!.Parameters.Any(one => one.Name == instructor.instructionAnimatorString), instructor.Object, "unknown moves");
    }
}
