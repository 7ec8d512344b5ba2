/*
 * Opens an entry sheet on a click and waits for the answer in Refresh. While the sheet is visible
 * nothing happens; once it is done, the text is stored in CurrentText and told to the node.
 * Derived classes say what kind of text is wanted and may check it in their setter.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Asks for a text on the device's keyboard, which is a sheet of its own.</summary>
public abstract class UiTextEntryButtonPopulatorBase : UiInteractablePopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeTextEntryButton? buttonData;
    public bool secure;

    private EntrySheet? keyboard;

    public override UiDataStorageNode? Node => buttonData;
    protected override UiDataStorageNodeInteractable? InteractableData => buttonData;

    protected abstract bool Multiline { get; }
    protected abstract int CharacterLimit { get; }
    protected abstract TextContent KeyboardType { get; }

    /// <summary>The last text that was entered.</summary>
    public abstract string CurrentText { get; protected set; }

    public override void Register(UiDataStorageNode node) => buttonData = (UiDataStorageNodeTextEntryButton)node;

    public override void OnPointerClick(Pointer pointer)
    {
        base.OnPointerClick(pointer);
        // One sheet at a time: neither one of its own still unanswered nor anyone else's may be
        // open.
        if (ActiveAndEnabled && WasSetup && keyboard is null && EntrySheet.Open is null)
            keyboard = EntrySheet.Ask(new EntryQuestion(CurrentText, KeyboardType, buttonData!.Hint, Multiline, secure, CharacterLimit));
    }

    public override void Refresh()
    {
        base.Refresh();
        if (keyboard is not { State: not EntryState.Visible } answer)
            return;
        // Let go however it ended, so that after a cancelled entry a click can ask again.
        keyboard = null;
        if (answer.State != EntryState.Done)
            return;
        CurrentText = answer.Text;
        // Read back, as the setter may have changed the text.
        buttonData!.OnChanged(CurrentText);
    }

    protected override void Feedback()
    {
        if (AcquireClick() is { } click)
            buttonData!.OnPressed(click);
    }

    protected override void Shutdown()
    {
        keyboard?.Cancel();
        base.Shutdown();
    }
}
