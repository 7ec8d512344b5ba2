using Engine;
using Halvik.AudioManagement;

namespace Halvik.Ui;

/// <summary>
/// A clock that animations of the interface follow: from 0 to 1 while it plays forward, and back. It moves only after
/// something gave it a length. While it plays, the nodes it affects let their populators animate.
/// </summary>
public class UiDataStorageNodeAnimate : UiDataStorageNode
{
    public event Action? reachedEndOfPlaybackEvent;
    public event Action? reachedStartOfPlaybackEvent;

    /// <summary>Tells whether the change shows nothing, since the clock already rests at that end.</summary>
    public event Action<bool>? stateHasChangedEvent;

    public BooleanValue allowDisableGameObjectState = new();
    public UiDataStorageNodeAudioClip? forwardAudio;
    public UiDataStorageNodeAudioClip? backwardAudio;
    public State animateState = State.Start;
    public bool looping;
    public float animationSpeedScale = 1;

    private readonly List<UiDataStorageNode> affectedNodeList = [];

    // Those whose count this clock has raised. Nodes that join or leave while it plays must not upset the others.
    private readonly List<UiDataStorageNode> raised = [];
    private bool hasHadEssentialValuesSet;
    private float normalizedPlaybackTime;
    private float exteriorSetAnimationLength;
    private State previousState;

    public enum State
    {
        Start = 0,
        Forward = 1,
        End = 2,
        Backward = 3,
    }

    public float AnimationLength => exteriorSetAnimationLength;

    public float animationTimeScale
    {
        get => animationSpeedScale;
        set => animationSpeedScale = value;
    }

    public float NormalizedPlaybackTime
    {
        get => animateState switch
        {
            State.Start => 0,
            State.End => 1,
            _ => normalizedPlaybackTime,
        };
        set => normalizedPlaybackTime = value;
    }

    public State AnimateState
    {
        get => animateState;
        set
        {
            switch (value)
            {
                case State.Start:
                    normalizedPlaybackTime = 0;
                    break;
                case State.End:
                    normalizedPlaybackTime = 1;
                    break;
                // The sounds look at the state before the current one, so that a mere restart stays quiet.
                case State.Forward when previousState == State.Backward:
                    Request(forwardAudio);
                    break;
                case State.Backward when previousState == State.Forward:
                    Request(backwardAudio);
                    break;
            }
            var current = animateState;
            previousState = current;
            animateState = value;
            if (value != current)
                stateHasChangedEvent?.Invoke((current, value) is (State.End, State.Forward) or (State.Start, State.Backward));
        }
    }

    public void SetAnimationTimeValues(float animationLength)
    {
        hasHadEssentialValuesSet = true;
        exteriorSetAnimationLength = animationLength;
    }

    public void RegisterAffectedNode(UiDataStorageNode node) => affectedNodeList.Add(node);
    public void UnregisterAffectedNode(UiDataStorageNode node) => affectedNodeList.Remove(node);

    public void StopAnimators()
    {
        foreach (var node in raised)
            node.StopAnimator();
        raised.Clear();
    }

    public void ReachedEndOfPlayback()
    {
        AnimateState = State.End;
        reachedEndOfPlaybackEvent?.Invoke();
    }

    public void ReachedStartOfPlayback()
    {
        AnimateState = State.Start;
        reachedStartOfPlaybackEvent?.Invoke();
    }

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        RegisterForUpdate(UpdateType.Update);
        affectedNodeList.Clear();
    }

    public override void OnShutdown()
    {
        if (IsRegisteredForUpdate(UpdateType.Update))
            UnregisterForUpdate(UpdateType.Update);
        StopAnimators();
        reachedEndOfPlaybackEvent = null;
        reachedStartOfPlaybackEvent = null;
        stateHasChangedEvent = null;
        base.OnShutdown();
    }

    protected override UpdateState OnUpdate()
    {
        if (!hasHadEssentialValuesSet)
            return UpdateState.Updating;
        StopAnimators();
        if (animateState is not (State.Forward or State.Backward))
            return UpdateState.Updating;
        foreach (var node in affectedNodeList)
        {
            node.StartAnimator();
            raised.Add(node);
        }

        // No time passed, no movement: a length of 0 ends in the next frame that has time.
        var passed = Manager!.DeltaTime * animationSpeedScale;
        if (passed == 0)
            return UpdateState.Updating;
        var way = exteriorSetAnimationLength > 0 ? passed / exteriorSetAnimationLength : float.PositiveInfinity * MathF.Sign(passed);
        if (animateState == State.Forward)
        {
            normalizedPlaybackTime += way;
            if (normalizedPlaybackTime < 1)
                return UpdateState.Updating;
            if (looping)
                Wrap();
            else
                ReachedEndOfPlayback();
        }
        else
        {
            normalizedPlaybackTime -= way;
            if (normalizedPlaybackTime > 0)
                return UpdateState.Updating;
            if (looping)
                Wrap();
            else
                ReachedStartOfPlayback();
        }
        return UpdateState.Updating;
    }

    private void Wrap()
    {
        var share = normalizedPlaybackTime - MathF.Floor(normalizedPlaybackTime);
        normalizedPlaybackTime = share is >= 0 and <= 1 ? share : 0;
    }

    private void Request(UiDataStorageNodeAudioClip? clip)
    {
        if (clip.Live?.audioClipProperties is not { } properties)
            return;
        properties.spatialBlend = 0;
        Manager!.Trigger(new NotificationPlayAudioClip(properties));
    }
}

/// <summary>The values that the game gives to an animator; each assignment is applied at once.</summary>
public class UiDataStorageNodeAnimator : UiDataStorageNode
{
    public StringValue triggerValue = new();
    public StringBoolPairValue stringBoolValue = new();
    public StringFloatPairValue stringFloatValue = new();
    public StringIntPairValue stringIntValue = new();
    public FloatValue animatorSpeedValue = new();
    public IntegerValue layerToCheckValue = new();

    /// <summary>Called when the watched state has played to its end.</summary>
    [NotStored] public Action? stateComplete;

    public void StateComplete() => stateComplete?.Invoke();
}

/// <summary>Names a sound.</summary>
public class UiDataStorageNodeAudioClip : UiDataStorageNode
{
    public AudioClipProperties? audioClipProperties;
}
