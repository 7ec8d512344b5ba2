/*
 * Holds layout settings as values on nodes that have no logic of their own, except for the
 * resizable element, which turns resize reports into a two-valued state. While its size is moving,
 * OnResizing marks it open. OnResized then settles the state and tells listeners how it ended.
 */
using Engine;

namespace Halvik.Ui;

public class UiDataStorageNodeLayoutElement : UiDataStorageNode
{
    public BooleanValue ignoreLayout = new();
    public FloatValue minimumWidth = new();
    public FloatValue minimumHeight = new();
    public FloatValue preferredWidth = new();
    public FloatValue preferredHeight = new();
    public FloatValue flexibleWidth = new();
    public FloatValue flexibleHeight = new();
    public IntegerValue layoutPriority = new();
}

public class UiDataStorageNodeLayoutGroup : UiDataStorageNode
{
    public TextAnchorValue childAlignment = new();
}

public class UiDataStorageNodeRadialLayoutGroup : UiDataStorageNode
{
    public FloatValue rotation = new();
}

public class UiDataStorageNodeSortingGroup : UiDataStorageNode
{
    public IntegerValue sortingOrder = new();
}

public class UiDataStorageNodeAspectRatioFitter : UiDataStorageNode
{
    public AspectModeValue aspectMode = new();
    public FloatValue aspectRatio = new();

    public class AspectModeValue : EnumerationValue<AspectMode, UiDataStorageNodeAspectModeValue>;
}

/// <summary>Opens and closes an element that grows and shrinks, and tells when it has arrived.</summary>
public class UiDataStorageNodeResizableLayoutElement : UiDataStorageNodeSelectorEnumeration<UiDataStorageNodeResizableLayoutElement.State>
{
    public BooleanValue expanded = new();

    public event Action<bool>? ElementHasResized;

    public enum State
    {
        /// <summary>Closed.</summary>
        Contracted = 0,

        /// <summary>Open, or on its way.</summary>
        Uncontracted = 1,
    }

    public void OnResized(bool isExpanded)
    {
        // Listeners run before the state is set, so they must go by the argument and not by
        // CurrentState. When a closing ends, for example, they get false while the state may still
        // be Uncontracted from OnResizing.
        ElementHasResized?.Invoke(isExpanded);
        CurrentState = isExpanded ? State.Uncontracted : State.Contracted;
    }

    /// <summary>
    /// A closing element counts as open too until OnResized(false) arrives.
    /// </summary>
    public void OnResizing() => CurrentState = State.Uncontracted;
}
