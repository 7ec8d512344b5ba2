using Engine;

namespace Halvik.Ui;

/// <summary>Follows a clock of the interface. It gives the clock its length, and can switch its own object off while the clock rests at one end.</summary>
public abstract class UiAnimatePopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeAnimate? animationData;
    public bool allowDisableGameObjectOnState;
    public UiDataStorageNodeAnimate.State disableGameObjectState;

    private BooleanValue allowDisableGameObjectState = null!;
    private bool hasRefreshed;

    public override UiDataStorageNode? Node => animationData;
    public float NormalizedPlaybackTime => animationData!.NormalizedPlaybackTime;

    /// <summary>Seconds that the clock takes from start to end.</summary>
    protected abstract float TotalAnimationTime { get; }

    public override void Register(UiDataStorageNode node) => animationData = node.Live as UiDataStorageNodeAnimate;

    /// <summary>Shows the clock's present time.</summary>
    protected abstract void RefreshAnimate();

    protected override bool Setup()
    {
        if (animationData == null)
            return false;
        Initialise();
        DataUpdate();
        RefreshAnimate();
        return true;
    }

    protected virtual void Initialise()
    {
        allowDisableGameObjectState = new BooleanValue(animationData!.allowDisableGameObjectState, allowDisableGameObjectOnState);
        animationData.stateHasChangedEvent += StateHasChangedListener;
    }

    protected override void Shutdown()
    {
        if (animationData.Live is { } clock)
            clock.stateHasChangedEvent -= StateHasChangedListener;
    }

    public override void Refresh()
    {
        var allowed = allowDisableGameObjectState.Value;
        if (hasRefreshed && allowed == allowDisableGameObjectOnState)
            return;
        // The first time counts as well: a popup that rests closed must not show until it is first opened.
        hasRefreshed = true;
        allowDisableGameObjectOnState = allowed;
        UpdateGameObjectActiveStateFromData();
    }

    protected override UpdateState OnUpdate()
    {
        base.OnUpdate();
        DataUpdate();
        RefreshAnimate();
        return UpdateState.Updating;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!WasSetup)
            return;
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
        if (allowDisableGameObjectOnState)
            Object.Active = animationData!.AnimateState != disableGameObjectState;
    }
}
