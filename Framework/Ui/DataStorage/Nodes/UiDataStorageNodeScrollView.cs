namespace Halvik.Ui;

public class UiDataStorageNodeScrollView : UiDataStorageNode
{
    public event Action? startedScrolling;

    /// <summary>Holds the view at its lower left end.</summary>
    public bool resetNormalizedPosition;

    /// <summary>0 is the lower end, 1 the upper one.</summary>
    public FloatValue normalizedVerticalPosition = new();
    public BooleanValue interactable = new();
    public BooleanValue horizontal = new();
    public BooleanValue vertical = new();

    public void OnStartedScrolling() => startedScrolling?.Invoke();
}

/// <summary>Says how much a page deserves to be seen; the modifier is added.</summary>
public class UiDataStorageNodeScrollViewPagePriority : UiDataStorageNode
{
    public IntegerValue priority = new();
    public IntegerValue modifier = new();
}
