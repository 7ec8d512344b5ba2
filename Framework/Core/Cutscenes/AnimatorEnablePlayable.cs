/*
 * Switches an animator on or off when its timeline clip starts. The asset holds the settings and
 * passes them to a new playable through Setup.
 */
using Engine;

namespace Halvik.Timeline;

public sealed class AnimatorEnablePlayableAsset : PlayableAsset<AnimatorEnablePlayable>
{
    public Animator? animatorBehaviour;
    public bool toEnable;

    protected override AnimatorEnablePlayable CreatePlayable(Engine.Timeline timeline)
    {
        var playable = new AnimatorEnablePlayable();
        playable.Setup(animatorBehaviour, toEnable);
        return playable;
    }
}

/// <summary>Lets somebody move or stand still from here on.</summary>
public sealed class AnimatorEnablePlayable : PlayableBehaviour
{
    private Animator? animatorBehaviour;
    private bool toEnable;

    public void Setup(Animator? animatorBehaviour, bool toEnable) => (this.animatorBehaviour, this.toEnable) = (animatorBehaviour, toEnable);

    /// <summary>
    /// Nothing is put back when the clip ends, so the animator keeps this state until something
    /// else changes it.
    /// </summary>
    protected internal override void OnBehaviourPlay(Engine.Timeline timeline) => animatorBehaviour.Live?.enabled = toEnable;
}
