namespace Halvik.Ui;

/// <summary>
/// One value that many nodes can point at: a colour, a font, a delay. An override reaches all of them at their next read,
/// without any event.
/// </summary>
public abstract class UiDataStorageNodeValue<T> : UiDataStorageNode
{
    public T value = default!;
    public bool used = true;

    private T overrideValue = default!;
    private bool overridden;

    protected virtual T Value => value;

    public virtual bool Assigned => used || overridden;

    public T AssignedValue => overridden ? overrideValue : Value;

    public void Override(T newValue)
    {
        overrideValue = newValue;
        overridden = true;
    }

    public void CancelOverride() => overridden = false;
}

public abstract class UiDataStorageNodeEnumerationValue<T> : UiDataStorageNodeValue<T> where T : struct, Enum;
