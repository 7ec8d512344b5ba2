/*
 * Shows interface clocks and animator nodes on scene objects. For a clock, Setup, OnUpdate and
 * OnEnabled first hand the node the total time and then call RefreshAnimate, where each subclass
 * turns the normalised time into an alpha, a scale, a shader number or a clip pose. The node's
 * state event runs beside this and may switch the object on or off. UiAnimatorPopulator has no
 * part in the clock: it forwards node values to an Animator as they are assigned and watches for
 * the end of its state.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Follows a clock of the interface. It gives the clock its length, and can switch its own object off while the clock rests at one end.</summary>
public abstract class UiAnimatePopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeAnimate? animationData;
    public bool allowDisableGameObjectOnState;
    /// <summary>
    /// Counts only while allowDisableGameObjectOnState is true.
    /// </summary>
    public UiDataStorageNodeAnimate.State disableGameObjectState;

    private BooleanValue allowDisableGameObjectState = null!;
    private bool hasRefreshed;

    public override UiDataStorageNode? Node => animationData;
    public float NormalizedPlaybackTime => animationData!.NormalizedPlaybackTime;

    /// <summary>Seconds that the clock takes from start to end.</summary>
    protected abstract float TotalAnimationTime { get; }

    /// <summary>
    /// A node of another type gives null here, and Setup then refuses, instead of a failing cast.
    /// </summary>
    public override void Register(UiDataStorageNode node) => animationData = node.Live as UiDataStorageNodeAnimate;

    /// <summary>Shows the clock's present time.</summary>
    protected abstract void RefreshAnimate();

    protected override bool Setup()
    {
        if (animationData == null)
            return false;
        // Has to precede RefreshAnimate: subclasses record their designed alpha or scale in it,
        // and a scale not yet recorded would be zero.
        Initialise();
        DataUpdate();
        RefreshAnimate();
        return true;
    }

    protected virtual void Initialise()
    {
        allowDisableGameObjectState = new BooleanValue(animationData!.allowDisableGameObjectState, allowDisableGameObjectOnState);
        // Stays subscribed until Shutdown and not just while enabled, so that a change of state
        // can switch the object on again after it was switched off.
        animationData.stateHasChangedEvent += StateHasChangedListener;
    }

    protected override void Shutdown()
    {
        // The node may be gone before this populator is; then there is nothing left to unsubscribe
        // from.
        if (animationData.Live is { } clock)
            clock.stateHasChangedEvent -= StateHasChangedListener;
    }

    public override void Refresh()
    {
        var allowed = allowDisableGameObjectState.Value;
        // Later refreshes act only on a changed permission, since changes of the clock's state
        // arrive through the listener.
        if (hasRefreshed && allowed == allowDisableGameObjectOnState)
            return;
        // The first time counts as well: a popup that rests closed must not show until it is first opened.
        hasRefreshed = true;
        // UpdateGameObjectActiveStateFromData reads the field and not the node's value, so it must
        // be stored first.
        allowDisableGameObjectOnState = allowed;
        UpdateGameObjectActiveStateFromData();
    }

    protected override UpdateState OnUpdate()
    {
        base.OnUpdate();
        // The length is sent again on each update, because the curve or clip behind it can be
        // exchanged while the clock runs.
        DataUpdate();
        RefreshAnimate();
        return UpdateState.Updating;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!WasSetup)
            return;
        // The clock may have moved while the object was off; this avoids showing the old moment
        // until the next update.
        DataUpdate();
        RefreshAnimate();
    }

    protected virtual void StateHasChangedListener(bool inconsequential)
    {
        if (!inconsequential)
            UpdateGameObjectActiveStateFromData();
    }

    protected void DataUpdate() => animationData!.SetAnimationTimeValues(TotalAnimationTime);

    protected void UpdateGameObjectActiveStateFromData()
    {
        // Without permission the object stays as it is. With End chosen, it is active in Start and
        // inactive in End.
        if (allowDisableGameObjectOnState)
            Object.Active = animationData!.AnimateState != disableGameObjectState;
    }
}

/// <summary>Shows the clock through a curve, which also gives its length.</summary>
public abstract class UiAnimatePopulatorCurve : UiAnimatePopulator
{
    [Needed] public Curve? curve;

    /// <summary>
    /// The curve is read in its own time, not from 0 to 1: at a length of 0.4, a normalised time of
    /// 0.5 reads it at 0.2.
    /// </summary>
    public float CurrentCurveValue => curve!.At(NormalizedPlaybackTime * TotalAnimationTime);

    protected override float TotalAnimationTime => curve!.Length;

    /// <summary>
    /// A curve without keys has no value or length to offer, so the setup is refused.
    /// </summary>
    protected override bool Setup() => curve is { Keys.Count: > 0 } && base.Setup();
}

/// <summary>
/// Fades a graphic, a canvas group or both by the curve. The graphic's alpha is relative to its
/// designed one, the group's is the curve value itself: at a curve value of 0.5, a graphic designed
/// at 0.8 gets 0.4 and the group 0.5.
/// </summary>
public class UiAnimatePopulatorAlpha : UiAnimatePopulatorCurve
{
    /// <summary>Fades one graphic alone.</summary>
    public Graphic? graphic;
    public CanvasGroup? canvasGroup;

    private float designedAlpha;

    protected override void Initialise()
    {
        base.Initialise();
        // Taken once, before the first fade. Read again later, it could be an already faded alpha,
        // and the fades would multiply.
        designedAlpha = Opaque.A;
    }

    protected override void RefreshAnimate()
    {
        var alpha = CurrentCurveValue;
        // The colour is read afresh each time and only its alpha replaced, so a colour set
        // elsewhere survives the fade.
        if (graphic.Live is { } faded)
            faded.colour = Opaque.WithAlpha(designedAlpha * alpha);
        if (canvasGroup.Live is { } group)
            group.alpha = alpha;
    }

    /// <summary>
    /// Prefers the colour a graphic itself names as opaque, then its plain colour. White stands in
    /// without a graphic, so that a group alone can still be faded.
    /// </summary>
    private Colour Opaque => graphic.Live is IHasAlpha own ? own.OpaqueColour : graphic.Live?.colour ?? Colour.White;
}

/// <summary>Grows its object from nothing to its designed size, never beyond.</summary>
public class UiAnimatePopulatorScale : UiAnimatePopulatorCurve
{
    private Vector3 initialScale;

    protected override void Initialise()
    {
        base.Initialise();
        // Kept from before the first refresh, since RefreshAnimate overwrites the very scale it
        // multiplies.
        initialScale = Transform.LocalScale;
    }

    /// <summary>
    /// A curve that overshoots to 1.2 shows as 1, and one that dips below 0 shows as 0 instead of
    /// turning the object inside out.
    /// </summary>
    protected override void RefreshAnimate() => Transform.LocalScale = initialScale * Math.Clamp(CurrentCurveValue, 0, 1);
}

/// <summary>Drives a number in the material of a graphic, on a copy of its own.</summary>
public class UiAnimatePopulatorShaderFloatProperty : UiAnimatePopulatorCurve
{
    [Needed] public Graphic? maskableGraphic;
    public string shaderPropertyName = "";

    private OwnMaterial? material;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (maskableGraphic.Live is { } graphic)
            material = new OwnMaterial(graphic);
    }

    /// <summary>
    /// The material exists only if OnCreated found a graphic; otherwise there is nothing to drive.
    /// </summary>
    protected override bool Setup() => material is not null && base.Setup();

    protected override void RefreshAnimate() => material?.Set(shaderPropertyName, CurrentCurveValue);
}

/// <summary>
/// Drives a number in the material of a mesh. Its own copy is made on the first refresh, so other
/// meshes with the same material keep their look.
/// </summary>
public class Ui3dAnimatePopulatorShaderFloatProperty : UiAnimatePopulatorCurve
{
    [Needed] public MeshRenderer? meshRenderer;
    public string shaderPropertyName = "";

    private Material? material;

    protected override bool Setup() => meshRenderer != null && base.Setup();

    protected override void RefreshAnimate()
    {
        if (meshRenderer.Live is not { } renderer)
            return;
        // The first call copies the renderer's material, or creates one if it has none. Later
        // calls put the same copy back, also over a material that was set in between.
        renderer.material = material ??= renderer.material?.Copy() ?? new Material(Object.Name);
        material.Set(shaderPropertyName, CurrentCurveValue);
    }
}

/// <summary>Shows the clock's time as a pose of one clip.</summary>
public class UiAnimatePopulatorSingleClip : UiAnimatePopulator
{
    [Needed] public ClipPlayer? cachedAnimation;

    private AnimationClip? clip;
    /// <summary>
    /// The first is true once a resting pose has been written and spares sampling it again;
    /// whatever can change the pose must clear it. The second notes that Setup was called, even if
    /// it failed.
    /// </summary>
    private bool skipAnimationUpdate, hasCalledSetup;

    public UiDataStorageNodeAnimate? AnimationDataStorageNode => animationData;

    protected override float TotalAnimationTime => Clip?.Length ?? 0;

    /// <summary>
    /// A clip given to SetClip wins over the player's first one. With neither, the total time is 0
    /// and no pose is shown.
    /// </summary>
    private AnimationClip? Clip => clip ?? (cachedAnimation.Live is { clips: [var first, ..] } ? first : null);

    public void AddClip(AnimationClip added, string animationName)
    {
        // A clip the player already has under this name is kept, not replaced.
        if (cachedAnimation.Live is { } player && player[animationName] is null)
            player.Add(added);
    }

    /// <summary>Shows another clip from now on; the clock takes its length at once.</summary>
    public void SetClip(AnimationClip shown)
    {
        AddClip(shown, shown.Name);
        clip = shown;
        // Without this, a clock at rest would go on showing the pose of the clip before.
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
        // The player's own playback would compete with the clock for the pose.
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
        // The new state needs its pose written, even if the one before was a resting one.
        skipAnimationUpdate = false;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!hasCalledSetup || !WasSetup)
            return;
        // The base has refreshed already, but that call does nothing if a resting pose was marked
        // as written. The pose is therefore forced once more.
        skipAnimationUpdate = false;
        RefreshAnimate();
        // An object switched on from elsewhere goes off again if its clock rests in the state
        // chosen for that.
        UpdateGameObjectActiveStateFromData();
    }
}

/// <summary>Hands what the game writes into an animator node to an animator at once, and reports when its state has played to the end.</summary>
public class UiAnimatorPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeAnimator? animatorData;
    [Needed] public Animator? animator;

    private StringValue triggerValue = null!;
    private StringBoolPairValue stringBoolValue = null!;
    private StringFloatPairValue stringFloatValue = null!;
    private StringIntPairValue stringIntValue = null!;
    private FloatValue animatorSpeedValue = null!;
    private IntegerValue layerToCheckValue = null!;
    private bool stateReachedEnd;

    public override UiDataStorageNode? Node => animatorData;

    public override void Register(UiDataStorageNode node) => animatorData = node.Live as UiDataStorageNodeAnimator;

    protected override bool Setup()
    {
        if (animatorData == null || animator == null)
            return false;
        animator.keepsState = true;
        // The empty trigger and the pairs without a key are passed over by the Set methods, so
        // these defaults send nothing to the animator.
        triggerValue = new StringValue(animatorData.triggerValue, "");
        stringBoolValue = new StringBoolPairValue(animatorData.stringBoolValue, default);
        stringFloatValue = new StringFloatPairValue(animatorData.stringFloatValue, default);
        stringIntValue = new StringIntPairValue(animatorData.stringIntValue, default);
        animatorSpeedValue = new FloatValue(animatorData.animatorSpeedValue, 1);
        layerToCheckValue = new IntegerValue(animatorData.layerToCheckValue, 0);

        // Values written before the panel showed count as well. What was never written is left alone.
        SetTrigger();
        SetBool();
        SetFloat();
        SetInteger();
        // Speed has no such empty value: without this question, the default of 1 would replace the
        // animator's own speed.
        if (animatorSpeedValue.DataAssigned)
            SetSpeed();

        triggerValue.onDataValueAssigned += TriggerWasAssigned;
        stringBoolValue.onDataValueAssigned += BoolWasAssigned;
        animatorSpeedValue.onDataValueAssigned += SpeedWasAssigned;
        // Unsetting the speed also has to reach the animator, or it would keep running at the last
        // assigned one.
        animatorSpeedValue.onDataValueUnset += SetSpeed;
        stringFloatValue.onDataValueAssigned += FloatWasAssigned;
        stringIntValue.onDataValueAssigned += IntegerWasAssigned;
        return true;
    }

    protected override void Shutdown()
    {
        triggerValue.onDataValueAssigned -= TriggerWasAssigned;
        stringBoolValue.onDataValueAssigned -= BoolWasAssigned;
        animatorSpeedValue.onDataValueAssigned -= SpeedWasAssigned;
        animatorSpeedValue.onDataValueUnset -= SetSpeed;
        stringFloatValue.onDataValueAssigned -= FloatWasAssigned;
        stringIntValue.onDataValueAssigned -= IntegerWasAssigned;
    }

    public override void Refresh()
    {
        if (animator.Live is not { } watched)
            return;
        // A phase of 1 is the end of the state. Over phases of 0.9, 1.0 and 1.1, completion is
        // reported once, at 1.0, and again only after the phase has been below 1.
        var reachedEnd = watched.Moment(layerToCheckValue.Value).Phase >= 1;
        if (reachedEnd && !stateReachedEnd)
            animatorData!.StateComplete();
        stateReachedEnd = reachedEnd;
    }

    /// <summary>
    /// These listeners ignore their arguments: the Set methods read the current value themselves
    /// and so serve Setup as well.
    /// </summary>
    private void TriggerWasAssigned(string from, string to) => SetTrigger();
    private void BoolWasAssigned(UiDataStorageNode.StringBoolPair from, UiDataStorageNode.StringBoolPair to) => SetBool();
    private void FloatWasAssigned(UiDataStorageNode.StringFloatPair from, UiDataStorageNode.StringFloatPair to) => SetFloat();
    private void IntegerWasAssigned(UiDataStorageNode.StringIntPair from, UiDataStorageNode.StringIntPair to) => SetInteger();
    private void SpeedWasAssigned(float from, float to) => SetSpeed();

    private void SetTrigger()
    {
        if (triggerValue.Value is { Length: > 0 } trigger)
            animator.Live?.SetTrigger(trigger);
    }

    private void SetBool()
    {
        if (stringBoolValue.Value is { Key.Length: > 0 } pair)
            animator.Live?.SetBool(pair.Key, pair.Value);
    }

    private void SetFloat()
    {
        if (stringFloatValue.Value is { Key.Length: > 0 } pair)
            animator.Live?.SetFloat(pair.Key, pair.Value);
    }

    private void SetInteger()
    {
        if (stringIntValue.Value is { Key.Length: > 0 } pair)
            animator.Live?.SetInteger(pair.Key, pair.Value);
    }

    private void SetSpeed()
    {
        if (animator.Live is { } driven)
            driven.speed = animatorSpeedValue.Value;
    }
}
