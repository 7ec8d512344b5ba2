using Engine;
using Game;

namespace Content;

/// <summary>
/// Special forces off duty: twenty figures, hidden until the base has so many, and the places between which they stroll.
/// "walk" sets them going; on arrival, the trigger named like the place says what they do there.
/// </summary>
public static class Strollers
{
    public const string Walk = "walk";
    public const int Number = 20;

    /// <summary>What they do at each place, and where it lies, seen from the middle of the house.</summary>
    private static readonly (Place Place, AnimationClip Clip)[] places =
    [
        (new("Lookout", 7.6f, -5.5f, 130), Clips.Look), (new("Push-up corner", 8.2f, 2.2f, 100), Clips.PushUp), (new("Briefing", 7.8f, 6.6f, 200), Clips.Talk),
        (new("Stretching lawn", 2.5f, -10.2f, 160), Clips.Stretch), (new("Guard post", -3.6f, -10, 180), Clips.HandsBehind), (new("Sparring ring", 7.2f, -9.6f, 60), Clips.Guard),
    ];

    public static readonly AnimatorController Controller = BuildController();

    public static SceneObject[] Build(out SceneObject offDuty)
    {
        SceneObject[] goals = [.. places.Select(one => new SceneObject(one.Place.Name, At.Ground(one.Place.X, one.Place.Z, one.Place.Yaw)))];
        offDuty = new("Off duty") { Enumerable.Range(0, Number).Select(number => Figure(number, [.. goals.Select(goal => goal.Transform)])) };
        return [new("Places") { goals }, offDuty];
    }

    private static SceneObject Figure(int number, Transform[] goals)
    {
        var place = places[number % places.Length].Place;
        var figure = new SceneObject($"Off duty {number + 1}", At.Ground(place.X + number / places.Length * .7f - 1, place.Z + number % 3 * .5f - .5f, place.Yaw + number * 31), active: false)
        {
            new NavAgent { speed = 1.9f }.As(out var agent), new Animator { controller = Controller }.As(out var animator),
            new MoveToMultipleSpecOp { distanceThing = .6f, goals = goals, agent = agent, animator = animator },
            new Figure { kind = Outfits.SpecialForces, dress = Outfits.Dark, skin = Engine.Figure.Skins[number % Engine.Figure.Skins.Length], scale = 1.06f },
        };
        return figure.On(Layers.People);
    }

    private static AnimatorController BuildController()
    {
        var stroller = new AnimatorController("Off duty").Trigger(Walk).Trigger([.. places.Select(one => one.Place.Name)]);
        stroller.State("Stand", Clips.Stand);
        var walk = stroller.State("Walk", Clips.Walk).Stride(Clips.WalkStride);
        stroller.FromAny(walk, .2f).When(Walk);
        walk.To(walk, .1f).When(Walk);
        foreach (var (place, clip) in places)
            stroller.FromAny(stroller.State(place.Name, clip), .35f).When(place.Name);
        return stroller;
    }
}
