using Engine;
using Game;

namespace Content;

/// <summary>The bus with its places on the road. Its object stands still; only the model below it drives.</summary>
public static class BusTree
{
    /// <summary>How many get off at once. The pace of the whole base was tuned to it.</summary>
    private const int Door = 4;

    public static SceneObject Build(GroundPlan plan, Workshop workshop) => new("Bus")
    {
        new SceneObject("Start", At.Point(plan["Road/Start"].Position)).As(out var start),
        new SceneObject("Stop", At.Point(plan["Road/Stop"].Position)).As(out var stop),
        new SceneObject("End", At.Point(plan["Road/End"].Position)).As(out var end),
        new SceneObject("Model", At.Point(plan["Road/Stop"].Position, 90))
        {
            new Wheels(),
            new SoundSource { clip = "bus-engine-loop", loop = true, playAtStart = true, volume = .35, group = SoundGroups.Effects }.As(out var engine),
            workshop.Machine("Bus", Machines.Bus()).As(out var body),
        }.As(out var model),
        // Above the shelter, where people would look for it.
        new SceneObject("Timetable", At.Point(plan["Bus shelter"].Position))
        {
            new SceneObject("Meter", At.Point(0, 5.2f, 0)) { new ProgressMeter().As(out var meter) },
        },
        // The nearest to the gates comes first: the very first recruit leads the lesson, and waits behind nobody.
        new SceneObject("Doors")
        {
            plan.Row("Getting off").TakeLast(Door).Select(place => new SceneObject(place.Name, At.Point(place.Position, place.Yaw))),
        }.As(out var doors),
        new CharacterSpawner
        {
            spawnTransforms = [.. doors.Children.Select(door => door.Transform)],
            characterPrefabs = [.. Enumerable.Range(1, PeopleBook.Civilians).Select(number => Host.Resources.Get<SceneObject>($"People/Civilian {number}")!)],
        }.As(out var spawner),
        new Bus
        {
            busModel = model.Transform, progressMeter = meter,
            startPosition = start.Transform, stopPosition = stop.Transform, endPosition = end.Transform,
            accelerationCurve = new Curve(new CurveKey(0, 0, 2, 2), new CurveKey(1, 1)), busEngineAudio = engine,
        }.As(out var bus),
        new BusLook { bus = bus, spawner = spawner, body = body.Transform },
        new Lorry { bus = bus },
    };
}
