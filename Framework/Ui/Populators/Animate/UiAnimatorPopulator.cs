/*
 * Passes the node's trigger, its name-and-value pairs and its speed on to the animator. Setup
 * wraps each node value with a fallback, pushes what is already there, then subscribes, so later
 * writes reach the animator from the event itself and not from Refresh. Refresh goes the other
 * way: it watches one layer and calls StateComplete on the node when the state there has played
 * through. Shutdown undoes the subscriptions that Setup made.
 */
using Engine;

namespace Halvik.Ui;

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
    /// <summary>
    /// The ended state last reported to the node, or null while the watched state is still playing.
    /// It keeps Refresh from reporting one ending on every pass.
    /// </summary>
    private string? toldState;

    public override UiDataStorageNode? Node => animatorData;

    public override void Register(UiDataStorageNode node) => animatorData = node.Live as UiDataStorageNodeAnimator;

    protected override bool Setup()
    {
        if (animatorData == null || animator == null)
            return false;
        animator.keepsState = true;
        // The empty fallback matters: SetTrigger ignores an empty name, so a node without a
        // trigger fires nothing.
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
        // The fallback speed is 1, so pushing it without this check would overwrite the speed set
        // on the animator itself.
        if (animatorSpeedValue.DataAssigned)
            SetSpeed();

        triggerValue.onDataValueAssigned += TriggerWasAssigned;
        stringBoolValue.onDataValueAssigned += BoolWasAssigned;
        animatorSpeedValue.onDataValueAssigned += SpeedWasAssigned;
        // Unsetting is a change too: the speed then goes back to the fallback instead of staying
        // at the last written value.
        animatorSpeedValue.onDataValueUnset += SetSpeed;
        stringFloatValue.onDataValueAssigned += FloatWasAssigned;
        stringIntValue.onDataValueAssigned += IntegerWasAssigned;
        return true;
    }

    /// <summary>
    /// Must mirror the subscriptions in Setup one for one, or the node's values would go on calling
    /// this populator.
    /// </summary>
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
        var moment = watched.Moment(layerToCheckValue.Value);
        // Phase 1 is the end of the state. With phases 0.4, 1.0 and 1.3 in one state, ended is
        // null, then the state, then the same state again, so only the second is reported. If the
        // state restarts below 1, toldState is cleared and its next ending counts anew.
        var ended = moment.Phase >= 1 ? moment.State : null;
        if (ended == toldState)
            return;
        // Whoever hears of it may switch this object off and on, which refreshes at once.
        toldState = ended;
        if (ended is not null)
            animatorData!.StateComplete();
    }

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
        // The pattern fails on a null key as well as an empty one, so the default pair never
        // reaches the animator.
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
