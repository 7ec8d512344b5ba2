using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// A station that moves by itself: a lane, a cannon, a tower, a pad. Its object is called "Set" and stands below the station.
/// Game logic sets the trigger that is the animator's first parameter, then "characters" and "speed_multiplier". The hidden
/// trainee follows "Spot" below the set, or the children of "Spot" when several train at once, and listens for "OnSpawn",
/// "OnDisableTracking" and "OnGotoExit". This component answers the clip's calls for flashes, splashes and sounds.
/// </summary>
public sealed class SetPiece : Component
{
    public const string Characters = "characters", Speed = "speed_multiplier", Spot = "Spot";

    /// <summary>Seconds of a run at the speed 1. The actor has given its place back a little earlier.</summary>
    public const float RunSeconds = 10, SpawnSeconds = 9.5f;

    private readonly Dictionary<string, Transform> places = [];
    private readonly List<StandIn> actors = [];
    private GroundEffects? effects;

    /// <summary>A controller with one run of a set, and something for the time between if it wants.</summary>
    public static AnimatorController Controller(string name, string trigger, AnimationClip run, AnimationClip? rest = null)
    {
        var controller = new AnimatorController(name).Trigger(trigger).Integer(Characters).Float(Speed, 1);
        var waiting = controller.State("Rest", rest ?? new AnimationClip("Rest", 1));
        var running = controller.State("Run", run).SpeedBy(Speed);
        waiting.To(running, 0).When(trigger);
        running.To(waiting, 0).AtEnd();
        return controller;
    }

    /// <summary>A run in which one actor follows a course and then gives its place back to the trainee.</summary>
    public static AnimationClip Run(string name, Course course, string path = Spot)
    {
        var run = new AnimationClip(name, RunSeconds, loops: false);
        Enter(run, path, course.Until(SpawnSeconds));
        return Leave(run);
    }

    public static void Enter(AnimationClip run, string path, Course course, float until = SpawnSeconds)
    {
        course.WriteTo(run, path);
        run.Drive(path, StandIn.OnStage, Curve.Through(Joint.Step, (0, 1), (until, 0)));
    }

    /// <summary>The trainees appear where their spots are, and walk off.</summary>
    public static AnimationClip Leave(AnimationClip run) =>
        run.Call(SpawnSeconds, "OnSpawn").Call(SpawnSeconds, "OnDisableTracking").Call(SpawnSeconds, "OnGotoExit");

    /// <summary>The tree of a set with one actor.</summary>
    public static SceneObject Build(AnimatorController controller, int number, params Mesh[] things) => new("Set")
    {
        new Animator { controller = controller, keepsState = true }.As(out var animator), new SetPiece(),
        Actor(Spot, animator, 0, $"Soldier {number % 4 + 1}", things),
    };

    /// <summary>Wears what the template person of that name wears.</summary>
    public static SceneObject Actor(string name, Animator set, int number, string person, params Mesh[] things)
    {
        var look = Host.Resources.Get<SceneObject>($"People/{person}")!.Get<Figure>()!;
        return new(name)
        {
            new Figure { kind = look.kind, dress = look.dress, skin = look.skin, scale = look.scale, visible = false }.As(out var figure),
            new Actor(), new StandIn { set = set, figure = figure, number = number, things = things },
        };
    }

    /// <summary>Lets the actor look like the trainee whose place it takes. Without one there is nobody to see.</summary>
    public Figure? Cast(int number, Figure trainee)
    {
        if (actors.Count == 0)
            actors.AddRange(Object.GetAllBelow<StandIn>());
        Figure? cast = null;
        foreach (var actor in actors)
        {
            if (actor.number != number)
                continue;
            actor.LookLike(trainee);
            cast = actor.figure;
        }
        return cast;
    }

    protected override void StartHook() => effects = Object.GetAbove<GroundEffects>();

    // Called by clips, with the path of a place below the set.

    private void Puff(string place) => effects.Live?.Puff(PlaceOf(place).Position, 5);

    private void Splash(string place)
    {
        var at = PlaceOf(place).Position with { Y = .2f };
        effects.Live?.Splash(at, 14);
        effects.Live?.Play("splash", at, .3);
    }

    private void Ripple(string place) => effects.Live?.Splash(PlaceOf(place).Position with { Y = .2f }, 3);

    private void Bang(string place)
    {
        var muzzle = PlaceOf(place);
        effects.Live?.Bang(muzzle.Position, muzzle.Forward);
        effects.Live?.Play("cannon", muzzle.Position, .55);
    }

    private void Shot(string place)
    {
        var muzzle = PlaceOf(place);
        effects.Live?.Shot(muzzle.Position, muzzle.Forward);
        effects.Live?.Play("rifle", muzzle.Position, .3);
    }

    private void Say(string sound) => effects.Live?.Play(sound, Transform.Position, .35);

    private Transform PlaceOf(string path)
    {
        if (places.TryGetValue(path, out var known))
            return known;
        return places[path] = (Object.ChildNamed(path).Live ?? Object).Transform;
    }
}
