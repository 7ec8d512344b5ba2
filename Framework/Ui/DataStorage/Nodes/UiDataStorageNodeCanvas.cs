using Engine;
using TouchedObjectInfo = Halvik.Ui.StandaloneInputModuleExtended.TouchedObjectInfo;

namespace Halvik.Ui;

/// <summary>Switches a whole sheet of a panel on or off, and says what it is drawn over.</summary>
public class UiDataStorageNodeCanvas : UiDataStorageNode
{
    public BooleanValue disabled = new();
    public BooleanValue enableSorting = new();
    public IntegerValue sortOrder = new();
}

/// <summary>Hears every valid tap on any part of the interface while its panel is open.</summary>
public abstract class UiDataStorageNodeTapListener : UiDataStorageNode
{
    private StandaloneInputModuleExtended? listensTo;

    protected abstract void OnValidTap(TouchedObjectInfo info);

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        listensTo = Manager!.InputModule;
        if (listensTo.Live is { } module)
            module.validTapOnUiObjectEvent += OnValidTap;
    }

    public override void OnShutdown()
    {
        if (listensTo.Live is { } module)
            module.validTapOnUiObjectEvent -= OnValidTap;
        listensTo = null;
        base.OnShutdown();
    }
}

/// <summary>Fades a part of a panel, decides whether it can be used, and tells whether a tap landed on it.</summary>
public class UiDataStorageNodeCanvasGroup : UiDataStorageNodeTapListener
{
    /// <summary>A tap happened somewhere; the flag tells whether it was on this group.</summary>
    public event Action<bool, TouchedObjectInfo>? validUiTapAction;

    /// <summary>Asks who shows the group whether a tap was on it. The answer comes within the call.</summary>
    public event Action<TouchedObjectInfo, Action<bool>>? processValidUiTapAction;

    public FloatValue alpha = new();

    /// <summary>Seconds for a fade from 0 to 1; at 0 the change is immediate.</summary>
    public FloatValue alphaChangeDuration = new();
    public BooleanValue interactable = new();
    public BooleanValue blocksRaycasts = new();
    public BooleanValue ignoreParentGroups = new();

    public bool CheckValidUiTapOnChild(TouchedObjectInfo info)
    {
        var inside = false;
        processValidUiTapAction?.Invoke(info, answer => inside |= answer);
        return inside;
    }

    protected override void OnValidTap(TouchedObjectInfo info)
    {
        if (validUiTapAction is not null)
            processValidUiTapAction?.Invoke(info, answer => validUiTapAction?.Invoke(answer, info));
    }
}

/// <summary>One region made of several groups. A popup closes when the player taps outside it.</summary>
public class UiDataStorageNodeCombinedCanvasGroup : UiDataStorageNodeTapListener
{
    public event Action? onCanvasGroupCombinedClicked;
    public event Action? onOutsideCanvasGroupClicked;
    public event Action<TouchedObjectInfo>? validTapOnUiObjectEventForPopulator;

    public void OnValidUiTap(bool hasTouchedCurrentGroup)
    {
        if (hasTouchedCurrentGroup)
            onCanvasGroupCombinedClicked?.Invoke();
        else
            onOutsideCanvasGroupClicked?.Invoke();
    }

    protected override void OnValidTap(TouchedObjectInfo info) => validTapOnUiObjectEventForPopulator?.Invoke(info);
}
