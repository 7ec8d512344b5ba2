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
