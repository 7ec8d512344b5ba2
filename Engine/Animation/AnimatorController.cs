namespace Engine;

public enum ParameterKind
{
    Float,
    Integer,
    Bool,
    /// <summary>A bool that the transition which it starts switches off again.</summary>
    Trigger,
}

public sealed record AnimatorParameter(string Name, ParameterKind Kind, float Start);

/// <summary>
/// What an animator can do: its parameters, and states with the ways between them. One controller serves any number of animators.
/// <code>
/// var soldier = new AnimatorController("Soldier").Float("Speed").Bool("Walk").Trigger("Salute");
/// var stand = soldier.State("Stand", Clips.Stand);
/// var walk = soldier.State("Walk", Clips.Walk).SpeedBy("Speed");
/// var salute = soldier.State("Salute", Clips.Salute);
/// stand.To(walk).When("Walk");
/// walk.To(stand).Unless("Walk");
/// soldier.FromAny(salute).When("Salute");
/// salute.To(stand).AtEnd();
/// </code>
/// The first state of a layer is where it starts.
/// </summary>
public sealed class AnimatorController(string name)
{
    private readonly List<AnimatorParameter> parameters = [];
    private readonly Dictionary<string, int> indices = new(StringComparer.Ordinal);
    private readonly List<AnimatorLayer> layers = [new AnimatorLayer("Base", 1)];

    public string Name { get; } = name;

    /// <summary>In the order written.</summary>
    public IReadOnlyList<AnimatorParameter> Parameters => parameters;

    public IReadOnlyList<AnimatorLayer> Layers => layers;

    /// <summary>Every clip of every state.</summary>
    public IEnumerable<AnimationClip> Clips => layers.SelectMany(layer => layer.States).SelectMany(state => state.Clips);

    internal bool HasStrides => layers.Any(layer => layer.States.Any(state => state.StrideLength > 0));

    internal bool MovesThings => Clips.Any(clip => clip.MovesThings);

    public AnimatorController Float(string parameter, float start = 0) => Add(new AnimatorParameter(parameter, ParameterKind.Float, start));

    public AnimatorController Integer(string parameter, int start = 0) => Add(new AnimatorParameter(parameter, ParameterKind.Integer, start));

    public AnimatorController Bool(string parameter, bool start = false) => Add(new AnimatorParameter(parameter, ParameterKind.Bool, start ? 1 : 0));

    public AnimatorController Trigger(params ReadOnlySpan<string> triggers)
    {
        foreach (var trigger in triggers)
            Add(new AnimatorParameter(trigger, ParameterKind.Trigger, 0));
        return this;
    }

    private AnimatorController Add(AnimatorParameter parameter)
    {
        if (!indices.TryAdd(parameter.Name, parameters.Count))
            throw new ArgumentException($"The animator '{Name}' already has a parameter '{parameter.Name}'.");
        parameters.Add(parameter);
        return this;
    }

    internal int Find(string parameter)
    {
        // Names are nearly always the same constants, and then comparing references is far quicker than hashing.
        for (var i = 0; i < parameters.Count; i++)
        {
            if (ReferenceEquals(parameters[i].Name, parameter))
                return i;
        }
        return parameter != null && indices.TryGetValue(parameter, out var index) ? index : -1;
    }

    internal int Need(string parameter, string user) => Find(parameter) is var index and >= 0
        ? index
        : throw new ArgumentException($"{user} of the animator '{Name}' asks for the parameter '{parameter}', which does not exist. Declare it first.");

    /// <summary>A further layer; its poses lie over those of the layers before it.</summary>
    public AnimatorLayer Layer(string layer, float weight = 1)
    {
        layers.Add(new AnimatorLayer(layer, weight));
        return layers[^1];
    }

    public AnimatorState State(string state, params ReadOnlySpan<AnimationClip> clips) => State(layers[0], state, clips);

    /// <summary>With several clips, <see cref="AnimatorState.BlendBy"/> says which of them plays.</summary>
    public AnimatorState State(AnimatorLayer layer, string state, params ReadOnlySpan<AnimationClip> clips)
    {
        if (layer.Find(state) is not null)
            throw new ArgumentException($"The animator '{Name}' already has a state '{state}'.");
        var added = new AnimatorState(this, layer, state, clips.ToArray());
        layer.Add(added);
        return added;
    }

    /// <summary>A way to this state from all others of its layer.</summary>
    public AnimatorTransition FromAny(AnimatorState state, float fadeSeconds = .15f)
    {
        var transition = new AnimatorTransition(this, state, fadeSeconds);
        state.Layer.FromAny.Add(transition);
        return transition;
    }
}

public sealed class AnimatorLayer(string name, float weight)
{
    private readonly List<AnimatorState> states = [];

    internal readonly List<AnimatorTransition> FromAny = [];

    public string Name { get; } = name;
    public float Weight { get; } = weight;
    public IReadOnlyList<AnimatorState> States => states;

    internal void Add(AnimatorState state) => states.Add(state);

    internal AnimatorState? Find(string state)
    {
        foreach (var candidate in states)
        {
            if (candidate.Name == state)
                return candidate;
        }
        return null;
    }
}

public sealed class AnimatorState
{
    private readonly AnimatorController controller;

    internal readonly AnimatorLayer Layer;
    internal readonly List<AnimatorTransition> Transitions = [];
    internal readonly List<StateBehaviour> Behaviours = [];
    internal int SpeedParameter = -1, TimeParameter = -1, BlendParameter = -1;
    internal float OwnSpeed = 1;
    internal float StrideLength;

    internal AnimatorState(AnimatorController controller, AnimatorLayer layer, string name, AnimationClip[] clips)
    {
        this.controller = controller;
        Layer = layer;
        Name = name;
        Clips = clips;
    }

    public string Name { get; }
    public IReadOnlyList<AnimationClip> Clips { get; }

    /// <summary>A way to another state. Ways are tried in the order written, those from any state first.</summary>
    public AnimatorTransition To(AnimatorState state, float fadeSeconds = .15f)
    {
        var transition = new AnimatorTransition(controller, state, fadeSeconds);
        Transitions.Add(transition);
        return transition;
    }

    /// <summary>Plays at a fixed speed.</summary>
    public AnimatorState Speed(float speed)
    {
        OwnSpeed = speed;
        return this;
    }

    /// <summary>Plays as fast as a parameter says.</summary>
    public AnimatorState SpeedBy(string parameter)
    {
        SpeedParameter = controller.Need(parameter, $"The state '{Name}'");
        return this;
    }

    /// <summary>Plays as fast as the <see cref="NavAgent"/> beside the animator walks: one loop for each stride, so that no foot slides.</summary>
    public AnimatorState Stride(float length)
    {
        StrideLength = length;
        return this;
    }

    /// <summary>Does not play by itself: a parameter from 0 to 1 says which moment shows.</summary>
    public AnimatorState TimeBy(string parameter)
    {
        TimeParameter = controller.Need(parameter, $"The state '{Name}'");
        return this;
    }

    /// <summary>0 plays the first clip, 1 the second; between two numbers, two clips are mixed.</summary>
    public AnimatorState BlendBy(string parameter)
    {
        BlendParameter = controller.Need(parameter, $"The state '{Name}'");
        return this;
    }

    /// <summary>Adds something that hears of this state's beginning and end. All animators share it, so it keeps settings only.</summary>
    public AnimatorState With(StateBehaviour behaviour)
    {
        Behaviours.Add(behaviour);
        return this;
    }
}

/// <summary>Hears when an animator enters and leaves a state, and each of its frames between.</summary>
public abstract class StateBehaviour
{
    public virtual void Entered(Animator animator)
    {
    }

    public virtual void Updated(Animator animator)
    {
    }

    public virtual void Left(Animator animator)
    {
    }
}

/// <summary>A way between two states, taken when all its conditions hold.</summary>
public sealed class AnimatorTransition
{
    internal enum Test
    {
        Above,
        Below,
        Equal,
        Different,
    }

    internal readonly record struct Condition(int Parameter, Test Test, float Value);

    private readonly AnimatorController controller;

    internal readonly AnimatorState Target;
    internal readonly float Fade;
    internal readonly List<Condition> Conditions = [];
    internal float ExitPhase = -1;

    internal AnimatorTransition(AnimatorController controller, AnimatorState target, float fade)
    {
        this.controller = controller;
        Target = target;
        Fade = fade;
    }

    /// <summary>A bool or trigger that is set. The trigger is used up.</summary>
    public AnimatorTransition When(string parameter) => Add(parameter, Test.Different, 0);

    public AnimatorTransition Unless(string parameter) => Add(parameter, Test.Equal, 0);

    public AnimatorTransition Above(string parameter, float value) => Add(parameter, Test.Above, value);

    public AnimatorTransition Below(string parameter, float value) => Add(parameter, Test.Below, value);

    public AnimatorTransition Is(string parameter, int value) => Add(parameter, Test.Equal, value);

    public AnimatorTransition IsNot(string parameter, int value) => Add(parameter, Test.Different, value);

    /// <summary>Only when this part of the state's clip has passed. Below 1, a looping clip offers the moment in each loop.</summary>
    public AnimatorTransition After(float phase)
    {
        ExitPhase = phase;
        return this;
    }

    public AnimatorTransition AtEnd() => After(1);

    private AnimatorTransition Add(string parameter, Test test, float value)
    {
        Conditions.Add(new Condition(controller.Need(parameter, $"The way to '{Target.Name}'"), test, value));
        return this;
    }
}
