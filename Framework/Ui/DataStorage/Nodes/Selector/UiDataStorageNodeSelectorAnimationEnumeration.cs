using Engine;
using Halvik.AudioManagement;

namespace Halvik.Ui;

/// <summary>Plays sounds with its transitions, and calls back at the end of each.</summary>
public class UiDataStorageNodeSelectorAnimationEnumeration<TEnumeration> : UiDataStorageNodeSelectorEnumeration<TEnumeration> where TEnumeration : struct, Enum
{
    private readonly List<Func<TEnumeration, ActionState>> completeActionList = [];

    public class BaseAudio : IRecord
    {
        public Phase phase;
        public UiDataStorageNodeAudioClip? clip;
        public TEnumeration state;
        public float delay;

        public enum Phase
        {
            Started = 0,
            Complete = 1,
        }
    }

    protected virtual BaseAudio[]? BaseAudioTriggers => null;

    /// <summary>Called at each end of a transition until it returns Stop.</summary>
    public void AddStateCompleteAction(Func<TEnumeration, ActionState> action) => completeActionList.Add(action);

    public override void OnStateStarted(string stateString)
    {
        base.OnStateStarted(stateString);
        Play(BaseAudio.Phase.Started, GetState(stateString));
    }

    public override void OnStateComplete(string stateString)
    {
        base.OnStateComplete(stateString);
        var completed = GetState(stateString);
        Play(BaseAudio.Phase.Complete, completed);
        // An action may lead to the next completion, in which others stop.
        foreach (var action in completeActionList.ToArray())
        {
            if (completeActionList.Contains(action) && action(completed) == ActionState.Stop)
                completeActionList.Remove(action);
        }
    }

    public override void OnShutdown()
    {
        completeActionList.Clear();
        base.OnShutdown();
    }

    private void Play(BaseAudio.Phase phase, TEnumeration played)
    {
        foreach (var audio in BaseAudioTriggers ?? [])
        {
            if (audio.phase != phase || !EqualityComparer<TEnumeration>.Default.Equals(audio.state, played)
                || audio.clip.Live?.audioClipProperties is not { } properties)
                continue;
            properties.spatialBlend = 0;
            Manager!.Trigger(new NotificationPlayAudioClip(properties));
        }
    }
}

/// <summary>The names of an enumeration's values, matched letter for letter: parsers also take numbers, blanks and lists.</summary>
internal static class StateNames<TEnumeration> where TEnumeration : struct, Enum
{
    public static readonly string[] All = Enum.GetNames<TEnumeration>();
    private static readonly TEnumeration[] values = Enum.GetValues<TEnumeration>();

    public static string Of(TEnumeration value) => Enum.GetName(value) ?? value.ToString("D");

    public static bool TryParse(string? name, out TEnumeration value)
    {
        var index = Array.IndexOf(All, name);
        value = index < 0 ? default : values[index];
        return index >= 0;
    }
}
