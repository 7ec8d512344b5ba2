namespace Halvik.Ui;

/// <summary>A field that the player types in. What is typed lives in the field; the value only carries what the game puts there.</summary>
public class UiDataStorageNodeInput : UiDataStorageNode
{
    public StringValue stringValue = new();
    public InputContentTypeValue contentType = new();
    public IntegerValue characterLimitValue = new();
    public IntegerValue lineLimitValue = new();

    /// <summary>For devices with an input line of their own above the keyboard.</summary>
    public BooleanValue hideInputValue = new();
    public BooleanValue canEdit = new();

    private bool selected;

    public event Action<string>? StringValueHasChanged;
    public event Action<string>? InputHasCompleted;

    public enum ContentType
    {
        Standard = 0,
        Autocorrected = 1,
        IntegerNumber = 2,
        DecimalNumber = 3,
        Alphanumeric = 4,
        Name = 5,
        EmailAddress = 6,
        Password = 7,
        Pin = 8,
        Custom = 9,
    }

    /// <summary>Asks for the keys to go to the field; it happens at the next refresh.</summary>
    public void Select() => selected = true;

    public bool AcquireSelected()
    {
        var result = selected;
        selected = false;
        return result;
    }

    public void OnChanged(string value) => StringValueHasChanged?.Invoke(value);
    public void OnComplete(string value) => InputHasCompleted?.Invoke(value);
}
