using Engine;

namespace Halvik.Timeline;

/// <summary>What a clip does while its timeline plays.</summary>
public abstract class PlayableBehaviour
{
    protected internal virtual void OnBehaviourPlay(Engine.Timeline timeline)
    {
    }

    /// <summary>The clip is over, or the timeline has stopped or jumped away.</summary>
    protected internal virtual void OnBehaviourPause()
    {
    }

    /// <summary>In each frame, with the clip's own time and length in seconds.</summary>
    protected internal virtual void ProcessFrame(float time, float duration)
    {
    }
}

/// <summary>A clip's settings. What acts is made of them when the timeline first reaches the clip.</summary>
public abstract class PlayableAsset<TPlayable> : TimelineClip where TPlayable : PlayableBehaviour
{
    private TPlayable? playable;

    protected abstract TPlayable CreatePlayable(Engine.Timeline timeline);

    protected sealed override void Begin(Engine.Timeline timeline)
    {
        playable ??= CreatePlayable(timeline);
        playable.OnBehaviourPlay(timeline);
    }

    protected sealed override void Frame(Engine.Timeline timeline, double time) => playable?.ProcessFrame((float)time, (float)length);

    protected sealed override void End(Engine.Timeline timeline) => playable?.OnBehaviourPause();
}
