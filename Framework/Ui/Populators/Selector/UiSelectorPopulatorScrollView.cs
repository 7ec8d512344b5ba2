using Engine;

namespace Halvik.Ui;

/// <summary>Scrolls to the element that is named like the selector's state.</summary>
public class UiSelectorPopulatorScrollView : UiSelectorPopulator
{
    [Needed] public ScrollViewSelector? scrollViewSelector;

    private string? previousState;

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (state is not null && state != previousState && scrollViewSelector!.Select(state))
            previousState = state;
    }

    protected override bool Setup()
    {
        if (!base.Setup() || scrollViewSelector == null)
            return false;
        selectorData!.stateSetAction += OnStateSet;
        return true;
    }

    protected override void Shutdown()
    {
        selectorData!.stateSetAction -= OnStateSet;
        base.Shutdown();
    }

    /// <summary>The same state again scrolls back to its element.</summary>
    private void OnStateSet() => previousState = null;
}
