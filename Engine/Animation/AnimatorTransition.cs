namespace Engine;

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
