/*
 * Holds at most one running transition for each volume parameter of a mixer.
 * TransitionParameterFloat starts one from the present volume, Update must be called each frame to
 * advance and write it, and SetParameterValue drops it and writes at once. Writes go through
 * AudioMixer.SetFloat, and a parameter that the mixer lacks throws.
 */
using Engine;
using Halvik.Collections.Generic;

namespace Halvik.AudioManagement;

/// <summary>Moves the volumes of one mixer, at once or over time.</summary>
public sealed class MixerParameterControl(AudioMixer setAudioMixer)
{
    /// <summary>
    /// An onComplete may start a transition for another parameter while Update walks the keys,
    /// which a plain Dictionary would not bear.
    /// </summary>
    private readonly DeferredDictionary<string, ParameterTransition> parameterTransitions = new();

    public AudioMixer AudioMixer { get; } = setAudioMixer;

    /// <summary>
    /// Worked out from the group's volume as it is now: at half the volume it was mixed at, this
    /// gives about −6.
    /// </summary>
    public float GetParameterValue(string parameter) => AudioMixer.GetFloat(parameter, out var value)
        ? value
        : throw new ArgumentException($"Trying to get float from parameter: '{parameter}' on mixer: '{AudioMixer.Name}' but the parameter doesn't exist / isn't exposed");

    public void SetParameterValue(string parameter, float floatValue)
    {
        // Otherwise the next Update would write over the new value.
        parameterTransitions.Remove(parameter);
        Write(parameter, floatValue);
    }

    /// <summary>Takes the place of a transition under way, whose end is then never told.</summary>
    public void TransitionParameterFloat(string parameter, float floatValue, float transitionDeltaPerSecond, Action? onComplete = null) =>
        parameterTransitions[parameter] = new(GetParameterValue(parameter), floatValue, transitionDeltaPerSecond, onComplete);

    public void Update()
    {
        if (parameterTransitions.Count == 0)
            return;
        foreach (var parameter in parameterTransitions.Keys)
        {
            var transition = parameterTransitions[parameter];
            var state = transition.Update((float)Host.Clock.Delta);
            Write(parameter, transition.CurrentValue);
            // Whoever heard of the end may have begun another one.
            if (state == UpdateState.Finished && parameterTransitions.TryGetValue(parameter, out var present) && present == transition)
                parameterTransitions.Remove(parameter);
        }
    }

    /// <summary>Volumes stay where they are now.</summary>
    public void StopOverridingAll() => parameterTransitions.Clear();

    private void Write(string parameter, float value)
    {
        if (!AudioMixer.SetFloat(parameter, value))
            throw new ArgumentException($"Trying to set float on parameter: '{parameter}' on mixer: '{AudioMixer.Name}' but the parameter doesn't exist / isn't exposed");
    }
}

/// <summary>A volume on its way.</summary>
public sealed class ParameterTransition(float setStartValue, float setTargetValue, float transitionDeltaPerSecond, Action? setOnComplete)
{
    public float CurrentValue { get; private set; } = setStartValue;

    public UpdateState Update(float timeStep)
    {
        var (step, way) = (transitionDeltaPerSecond * timeStep, setTargetValue - CurrentValue);
        // The last step lands on the target exactly, so it can't overshoot and the comparison
        // below is reliable. From 0 to −80 at 40 per second with steps of 0.5 seconds: −20, −40,
        // −60, −80, finished on the fourth call.
        CurrentValue = MathF.Abs(way) <= step ? setTargetValue : CurrentValue + (way >= 0 ? step : -step);
        if (CurrentValue != setTargetValue)
            return UpdateState.Updating;
        // A further call would tell this again, so a finished transition has to be dropped.
        setOnComplete?.Invoke();
        return UpdateState.Finished;
    }
}
