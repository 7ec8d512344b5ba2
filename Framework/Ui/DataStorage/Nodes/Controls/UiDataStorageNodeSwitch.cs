using Engine;

namespace Halvik.Ui;

/// <summary>On or off; a press flips it.</summary>
public class UiDataStorageNodeSwitch : UiDataStorageNodeInteractable
{
    public BooleanValue state = new();
    public bool defaultState;

    public event Action? toggledAction;
    public event Action<UiDataStorageNodeSwitch>? toggledActionShared;
    public event Action<Pointer>? toggledActionWithData;

    public bool DefaultState => defaultState;

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        state.Value = defaultState;
    }

    public virtual void OnPressed(Pointer data)
    {
        state.Value = !state.Value;
        toggledAction?.Invoke();
        toggledActionShared?.Invoke(this);
        toggledActionWithData?.Invoke(data);
    }

    public void ClearPressedActionList()
    {
        toggledAction = null;
        toggledActionShared = null;
        toggledActionWithData = null;
    }

    public void ClearAllActions() => ClearPressedActionList();
}
