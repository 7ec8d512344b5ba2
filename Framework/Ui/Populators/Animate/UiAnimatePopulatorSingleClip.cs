using Engine;

namespace Halvik.Ui;

/// <summary>Shows the clock's time as a pose of one clip.</summary>
public class UiAnimatePopulatorSingleClip : UiAnimatePopulator
{
    [Needed] public ClipPlayer? cachedAnimation;

    private AnimationClip? clip;
    private bool skipAnimationUpdate, hasCalledSetup;

    public UiDataStorageNodeAnimate? AnimationDataStorageNode => animationData;

    protected override float TotalAnimationTime => Clip?.Length ?? 0;

    private AnimationClip? Clip => clip ?? (cachedAnimation.Live is { clips: [var first, ..] } ? first : null);

    public void AddClip(AnimationClip added, string animationName)
    {
        if (cachedAnimation.Live is { } player && player[animationName] is null)
            player.Add(added);
    }

    /// <summary>Shows another clip from now on; the clock takes its length at once.</summary>
    public void SetClip(AnimationClip shown)
    {
        AddClip(shown, shown.Name);
        clip = shown;
        skipAnimationUpdate = false;
        DataUpdate();
        RefreshAnimate();
    }

    protected override bool Setup()
    {
        hasCalledSetup = true;
        return cachedAnimation != null && base.Setup();
    }

    protected override void RefreshAnimate()
    {
        if (cachedAnimation.Live is not { } player)
            return;
        if (player.IsPlaying)
            player.Stop();
        if (skipAnimationUpdate || Clip is not { } shown || player[shown.Name] is not { } pose)
            return;
        pose.NormalisedTime = NormalizedPlaybackTime;
        pose.Weight = 1;
        // On only for this moment, or the player would move it on by itself.
        pose.Enabled = true;
        player.Sample();
        pose.Enabled = false;
        // A resting pose is written once.
        skipAnimationUpdate = animationData!.AnimateState is UiDataStorageNodeAnimate.State.Start or UiDataStorageNodeAnimate.State.End;
    }

    protected override void StateHasChangedListener(bool inconsequential)
    {
        base.StateHasChangedListener(inconsequential);
        skipAnimationUpdate = false;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!hasCalledSetup || !WasSetup)
            return;
        skipAnimationUpdate = false;
        RefreshAnimate();
        UpdateGameObjectActiveStateFromData();
    }
}
