namespace Halvik.Ui;

public class UiDataStorageNodeToggle : UiDataStorageNode
{
    public BooleanValue ticked = new();

    public event Action<bool>? tickedAction;

    public void OnTickedChanged(bool value)
    {
        ticked.Value = value;
        if (tickedAction is not null)
            tickedAction(value);
        else
            Manager!.Trigger(new UiToggleNotification(this, value));
    }
}

public class UiDataStorageNodeToggleGroup : UiDataStorageNode
{
    public BooleanValue allowSwitchOff = new();
}
