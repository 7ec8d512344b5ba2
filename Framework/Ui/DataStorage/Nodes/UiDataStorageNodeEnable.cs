/*
 * Turns enabledSelf into the selector's state: true gives Enabled, false gives Disabled and unset
 * gives Default. OnInitialise subscribes to the value's events after the base has run, and
 * OnShutdown unsubscribes before the base shuts down.
 */
namespace Halvik.Ui;

/// <summary>Shows and hides. Also a selector, so that both can be animated.</summary>
public class UiDataStorageNodeEnable : UiDataStorageNodeSelectorEnumeration<UiDataStorageNodeEnable.State>
{
    public BooleanValue enabledSelf = new();

    public enum State
    {
        Default = 0,
        Enabled = 1,
        Disabled = 2,
    }

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        enabledSelf.onSet += Follow;
        enabledSelf.onChanged += Follow;
        enabledSelf.onUnset += ReturnToDefault;
    }

    public override void OnShutdown()
    {
        enabledSelf.onUnset -= ReturnToDefault;
        enabledSelf.onChanged -= Follow;
        enabledSelf.onSet -= Follow;
        base.OnShutdown();
    }

    private void Follow(bool value) => CurrentState = value ? State.Enabled : State.Disabled;
    /// <summary>
    /// onChanged hands over the old and the new value; only the new one decides.
    /// </summary>
    private void Follow(bool from, bool to) => Follow(to);
    private void ReturnToDefault() => CurrentState = State.Default;
}
