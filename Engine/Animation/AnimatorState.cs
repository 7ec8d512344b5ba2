namespace Engine;

public sealed class AnimatorState
{
    private readonly AnimatorController controller;

    internal readonly AnimatorLayer Layer;
    internal readonly List<AnimatorTransition> Transitions = [];
    internal readonly List<StateBehaviour> Behaviours = [];
    internal int SpeedParameter = -1, BlendParameter = -1;
    internal float OwnSpeed = 1, SpeedShare = 1;
    internal float StrideLength;
    internal bool IsWatched;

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

    /// <summary>Plays as fast as a parameter says. With a share below 1 it follows only that far: a crowd that works three times as fast need not look hectic.</summary>
    public AnimatorState SpeedBy(string parameter, float share = 1)
    {
        SpeedShare = share;
        SpeedParameter = controller.Need(parameter, $"The state '{Name}'");
        return this;
    }

    /// <summary>Plays as fast as the <see cref="NavAgent"/> beside the animator walks: one loop for each stride, so that no foot slides.</summary>
    public AnimatorState Stride(float length)
    {
        StrideLength = length;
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
        IsWatched |= behaviour.HearsFrames;
        return this;
    }
}

/// <summary>Hears when an animator enters and leaves a state, and each of its frames between.</summary>
public abstract class StateBehaviour
{
    /// <summary>False for whoever wants the beginning and the end only: then a crowd in that state costs next to nothing.</summary>
    public virtual bool HearsFrames => true;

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
