/*
 * Plays the bounce clip that the node asks for on a clip player which Setup adds to the object.
 * Refresh compares the wanted animation with the current one, begins or stops clips, reports the
 * end to the node and adjusts the speed. Disabling and enabling the object carry a running clip
 * over.
 */
using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>Moves its own box as the node says, by the interface's clock.</summary>
public class UiBouncePopulator : UiPopulator
{
    private const string ClipFolder = "Animation/", ClipPrefix = "animation_bounce_";

    [NullPrefabSerialisation, Needed] public UiDataStorageNodeBounce? bounceData;

    private readonly Dictionary<UiDataStorageNodeBounce.Animation, AnimationClip?> animationMap = [];
    private ClipPlayer animationBehaviour = null!;
    private UiDataStorageNodeBounce.Animation? currentAnimation;
    /// <summary>
    /// The first is set from the start of a clip until its end is reported; the second remembers
    /// over a disabled spell that a clip was running.
    /// </summary>
    private bool startedPlaying, wasPlaying;

    public override UiDataStorageNode? Node => bounceData;

    public override void Register(UiDataStorageNode node) => bounceData = (UiDataStorageNodeBounce)node;

    public override void Refresh()
    {
        if (bounceData!.animation.Assigned)
        {
            var wanted = bounceData.animation.Value;
            // An unchanged animation goes on undisturbed unless the node asks for a restart.
            if (currentAnimation != wanted || bounceData.Restart)
                Begin(wanted);
        }
        else
        {
            currentAnimation = null;
            Stop();
        }
        // Reports once per start, and also when the clip was stopped above because the node no
        // longer assigns one.
        if (startedPlaying && !animationBehaviour.IsPlaying)
        {
            startedPlaying = false;
            bounceData.OnFinished();
        }
        // The speed is the ratio of the two clocks: 0.02 passed against a Delta of 0.01 gives 2. A
        // Delta of zero is left out, as it cannot divide.
        if (animationBehaviour.IsPlaying && Host.Clock.Delta > float.Epsilon && Clip is { } clip)
            animationBehaviour[clip.Name]!.Speed = PassedTime / (float)Host.Clock.Delta;
    }

    protected override bool Setup()
    {
        if (bounceData == null)
            return false;
        animationBehaviour = new ClipPlayer { playsAutomatically = false };
        Object.Add(animationBehaviour);
        foreach (var animation in Enum.GetValues<UiDataStorageNodeBounce.Animation>())
        {
            if (animation == UiDataStorageNodeBounce.Animation.None)
                continue;
            var clip = Host.Resources.Get<AnimationClip>(ClipFolder + ClipPrefix + animation.ToString().ToLowerInvariant());
            // A clip that was not found is kept as null, and Begin then treats it like None.
            animationMap[animation] = clip;
            if (clip is not null)
                animationBehaviour.Add(clip);
        }
        return true;
    }

    protected override void OnDisabled()
    {
        // Read before the base call; until Setup has run there is no player to ask.
        wasPlaying = WasSetup && animationBehaviour.IsPlaying;
        base.OnDisabled();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (wasPlaying && Clip is { } clip)
            animationBehaviour.Play(clip.Name);
        wasPlaying = false;
    }

    private AnimationClip? Clip => currentAnimation is { } current ? animationMap.GetValueOrDefault(current) : null;

    private void Begin(UiDataStorageNodeBounce.Animation animation)
    {
        currentAnimation = animation;
        // The animation is already noted as current, so Refresh does not try again each time when
        // it has no clip.
        if (Clip is not { } clip)
        {
            Stop();
            return;
        }
        animationBehaviour.Play(clip.Name);
        startedPlaying = true;
    }

    /// <summary>Back to how the box was designed.</summary>
    private void Stop()
    {
        if (!animationBehaviour.IsPlaying)
            return;
        // Rewound before sampling, so that the pose applied is the clip's beginning and not the
        // point where it was interrupted.
        animationBehaviour.Rewind();
        animationBehaviour.Sample();
        animationBehaviour.Stop();
    }
}
