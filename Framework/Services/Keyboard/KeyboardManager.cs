using Engine;

namespace Halvik;

/// <summary>Asks the player for a text, one question at a time.</summary>
public class KeyboardManager : Manager
{
    private EntrySheet? keyboard;
    private Action<string>? onComplete;
    private Action? onCancelled;

    public bool OpenKeyboard(EntryQuestion question, Action<string>? completionAction, Action? cancelledAction) =>
        OpenKeyboard(() => EntrySheet.Ask(question), completionAction, cancelledAction);

    /// <summary>False while another question is open; then the cancelled action has run already.</summary>
    public bool OpenKeyboard(Func<EntrySheet> function, Action<string>? completionAction, Action? cancelledAction)
    {
        if (keyboard is not null)
        {
            cancelledAction?.Invoke();
            return false;
        }
        keyboard = function();
        (onComplete, onCancelled) = (completionAction, cancelledAction);
        // Already so when a listener asks the next question.
        if (!IsRegisteredForUpdate(UpdateType.Update))
            RegisterForUpdate(UpdateType.Update);
        return true;
    }

    protected override UpdateState OnUpdate()
    {
        if (keyboard is not { State: EntryState.Done or EntryState.Cancelled } answered)
            return UpdateState.Updating;
        // Forgotten first, so that the listener can go on asking.
        keyboard = null;
        if (answered.State == EntryState.Done)
            onComplete?.Invoke(answered.Text);
        else
            onCancelled?.Invoke();
        return keyboard is null ? UpdateState.Finished : UpdateState.Updating;
    }
}
