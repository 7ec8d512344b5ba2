using Halvik.Extensions;

namespace Template;

/// <summary>Shows one dialog after the other, each when the one before has gone completely.</summary>
internal sealed class DialogQueue(PurchaseManager manager)
{
    private readonly LinkedList<PurchaseManager.Dialog> waiting = [];
    private PurchaseManager.Dialog? shown;

    public void Add(PurchaseManager.Dialog dialog)
    {
        waiting.AddLast(dialog);
        Next();
    }

    public void Next()
    {
        while (shown is null && manager.Ready && waiting.First is { } first)
        {
            waiting.RemoveFirst();
            var dialog = first.Value;
            if (manager.Products.Of(dialog.Iap) is { } definition)
            {
                shown = dialog;
                manager.Open(dialog, definition, () => Close(dialog.OnConfirm), () => Close(dialog.OnCancel));
            }
            else
            {
                // There is nothing to show for it.
                dialog.OnCancel.SafeInvoke();
            }
        }
    }

    /// <summary>The panel goes while a dialog is open: it comes back with the next panel.</summary>
    public void PanelHasGone()
    {
        if (shown is not null)
            waiting.AddFirst(shown);
        shown = null;
    }

    private void Close(Action? action)
    {
        shown = null;
        action.SafeInvoke();
        Next();
    }
}
