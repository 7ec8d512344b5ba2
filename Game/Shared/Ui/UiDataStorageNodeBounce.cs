using System.Collections;
using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>Calls for attention by a movement, as a counter does when coins arrive. Triggering it again starts it anew.</summary>
public class UiDataStorageNodeBounce : UiDataStorageNode
{
    public AnimationValue animation = new();

    private Routine? resetRoutine;

    public event Action? finishedAction;

    public enum Animation
    {
        None = 0,
        Default = 1,
        Alert = 2,
        Highlight = 3,
        Attract = 4,
        Wiggle = 5,
        SassyWiggle = 6,
    }

    /// <summary>For one frame after <see cref="Trigger"/>.</summary>
    public bool Restart { get; private set; }

    public void Trigger()
    {
        if (resetRoutine is not null)
            return;
        Restart = true;
        resetRoutine = Manager!.Run(ResetAfterFrame());
    }

    public void OnFinished() => finishedAction?.Invoke();

    private IEnumerator ResetAfterFrame()
    {
        yield return null;
        Restart = false;
        resetRoutine = null;
    }

    public class AnimationValue : EnumerationValue<Animation, UiDataStorageNodeBounceAnimationValue>;
}

public class UiDataStorageNodeBounceAnimationValue : UiDataStorageNodeEnumerationValue<UiDataStorageNodeBounce.Animation>;
