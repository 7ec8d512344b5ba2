using Engine;

namespace Halvik.Ui;

/// <summary>A button that asks the player for a text and shows it.</summary>
public class UiDataStorageNodeTextEntryButton : UiDataStorageNodeInteractable
{
    /// <summary>Shown while nothing is entered.</summary>
    public UiDataStorageNodeLocalisationValue? unsetText;
    public UiDataStorageNodeRawText? displayText;

    private UiManager? listensTo;
    private bool isUnset = true;

    public event Action? changedAction;
    public event Action<UiDataStorageNodeTextEntryButton>? changedActionShared;
    public event Action<string>? changedActionWithValue;

    /// <summary>What an empty field says.</summary>
    public string Hint => unsetText.Live is { Assigned: true } hint ? hint.AssignedText : "";

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        // The hint may come after this node in its storage, and be without its language yet.
        unsetText.Live?.AssignedValue.Initialise(LocalisationConverter);
        listensTo = Manager;
        listensTo!.LanguageHasChanged += TranslateHint;
        ShowHint();
    }

    public override void OnShutdown()
    {
        if (listensTo.Live is { } manager)
            manager.LanguageHasChanged -= TranslateHint;
        listensTo = null;
        base.OnShutdown();
    }

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        referenceMap.TryRemap(ref unsetText);
        if (referenceMap.TryRemap(ref displayText) && isUnset)
            ShowHint();
    }

    /// <summary>The populator opens the entry; there is nothing to do here.</summary>
    public virtual void OnPressed(Pointer data)
    {
    }

    public virtual void OnChanged(string text)
    {
        isUnset = string.IsNullOrEmpty(text);
        if (isUnset)
            ShowHint();
        else if (displayText.Live is { } shown)
            shown.text.Value = text;
        changedAction?.Invoke();
        changedActionShared?.Invoke(this);
        changedActionWithValue?.Invoke(text);
    }

    private void TranslateHint()
    {
        unsetText.Live?.AssignedValue.Refresh();
        if (isUnset)
            ShowHint();
    }

    private void ShowHint()
    {
        if (displayText.Live is { } shown)
            shown.text.Value = Hint;
    }
}
