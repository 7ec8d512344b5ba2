/*
 * Plays one named animation on a clip player when its timeline clip starts. The asset packs player
 * and name for the playable on first creation; nothing happens per frame or at the end.
 */
using Engine;

namespace Halvik.Timeline;

public sealed class LegacyAnimationPlayableAsset : PlayableAsset<LegacyAnimationPlayable>
{
    public ClipPlayer? legacyAnimation;
    public string animationName = "";

    protected override LegacyAnimationPlayable CreatePlayable(Engine.Timeline timeline)
    {
        var playable = new LegacyAnimationPlayable();
        // Without a name the pack keeps its default, which holds no player, so starting the clip
        // plays nothing.
        if (animationName.Length > 0)
            playable.Setup(new(legacyAnimation, animationName));
        return playable;
    }
}

/// <summary>Starts one clip of an object.</summary>
public sealed class LegacyAnimationPlayable : PlayableBehaviour
{
    public readonly record struct LegacyAnimationPack(ClipPlayer? legacyAnimation, string animationName);

    private LegacyAnimationPack animation;

    public void Setup(LegacyAnimationPack animation) => this.animation = animation;

    protected internal override void OnBehaviourPlay(Engine.Timeline timeline) => animation.legacyAnimation.Live?.Play(animation.animationName);
}
