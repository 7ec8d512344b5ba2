namespace Halvik.Ui;

/// <summary>
/// Says which of several named looks a panel shows. The state travels as text: its name, or several names joined by commas.
/// Populators report back when the change that they show begins and ends, so the game can wait for it.
/// </summary>
public abstract class UiDataStorageNodeSelector : UiDataStorageNode
{
    public event Action? stateSetAction;
    public event Action<string>? stateStartedAction;
    public event Action<string>? stateCompleteAction;
    public event Action<string>? StateChangeHasStarted;
    public event Action<string>? StateChangeHasEnded;

    /// <summary>Nodes that populators of this selector may bind to instead of their own.</summary>
    public UiDataStorageNode[] referenceList = [];

    /// <summary>Marks a text that names a state.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class StateAttribute : Attribute;

    public abstract string[] StateStringList { get; }

    /// <summary>None only while a selector without fixed states has never been given one.</summary>
    public abstract string? CurrentStateString { get; set; }

    public virtual void OnStateStarted(string stateString) => stateStartedAction?.Invoke(stateString);
    public virtual void OnStateComplete(string stateString) => stateCompleteAction?.Invoke(stateString);
    public virtual void OnStateChangeStarted(string stateString) => StateChangeHasStarted?.Invoke(stateString);
    public virtual void OnStateChangeEnded(string stateString) => StateChangeHasEnded?.Invoke(stateString);

    public void StateSet() => stateSetAction?.Invoke();

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        for (var i = 0; i < referenceList.Length; i++)
            referenceList[i] = referenceMap.Remap(referenceList[i])!;
    }
}

/// <summary>Takes any text.</summary>
public class UiDataStorageNodeSelectorGeneric : UiDataStorageNodeSelector
{
    private string? currentStateString;

    public override string[] StateStringList => [];

    public override string? CurrentStateString
    {
        get => currentStateString;
        set => currentStateString = value;
    }
}

/// <summary>Chooses by number.</summary>
public class UiDataStorageNodeSelectorIndex : UiDataStorageNodeSelector
{
    public static readonly string[] EditorIndexList = [.. Enumerable.Range(0, 32).Select(index => index.ToString())];

    public IntegerValue index = new();

    private string cachedStateString = "0";
    private int cachedIndex;

    public override string[] StateStringList => EditorIndexList;

    public override string? CurrentStateString
    {
        get
        {
            var current = index.Assigned ? index.Value : 0;
            if (current != cachedIndex)
                (cachedIndex, cachedStateString) = (current, current.ToString(System.Globalization.CultureInfo.InvariantCulture));
            return cachedStateString;
        }
        set => throw new InvalidOperationException("Set the index with index.Value");
    }
}

/// <summary>Tells what kind of device this is.</summary>
public class UiDataStorageNodeSelectorDevice : UiDataStorageNodeSelector
{
    public override string[] StateStringList => ["iOS", "Android", "Unknown"];

    public override string? CurrentStateString
    {
        get => "Android";
        // The device never changes.
        set { }
    }
}
