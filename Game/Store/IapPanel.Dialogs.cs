namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public partial class IapPanel
    {
        /// <summary>The dialog was left by one of its buttons, or with the store.</summary>
        public event Action? DialogHasClosed;

        private Action? dialogButtonHasBeenPressed;

        /// <summary>What the dialog's main button does, once.</summary>
        public Action? DialogButtonAction { set => dialogButtonHasBeenPressed = value; }

        public void ShowDialog() => PanelData.modeSelector.SetState(IapPanelMode.Dialog);

        public void HideDialog()
        {
            if (!PanelData.modeSelector.HasState(IapPanelMode.Dialog))
                return;
            PanelData.modeSelector.UnsetState(IapPanelMode.Dialog);
            DialogHasClosed?.Invoke();
        }

        public void ClearMode()
        {
            var hadDialog = PanelData.modeSelector.HasState(IapPanelMode.Dialog);
            PanelData.modeSelector.ClearState();
            if (hadDialog)
                DialogHasClosed?.Invoke();
        }

        public void ShowFailed(Action? completionAction) => Ask(PanelData.failedText, completionAction, completionAction);
        public void ShowRetry(Action? retryAction, Action? cancelAction) => Ask(PanelData.retryText, retryAction, cancelAction);

        /// <summary>Tells the player something. The action follows the main button; the cross only closes.</summary>
        internal void Tell(UiDataPanelIdleIap.DialogText words, Action? buttonAction)
        {
            Visible = true;
            ShowDialog();
            words.Apply(PanelData);
            DialogButtonAction = buttonAction;
        }

        private void SetupDialog()
        {
            PanelData.dialogButton.pressedAction += OnDialogButtonPressed;
            PanelData.dialogCloseButton.pressedAction += () => PanelData.modeSelector.UnsetState(IapPanelMode.Dialog);
            PanelData.modeSelector.stateSetAction += OnModeSelectorStateSet;
        }

        private void OnModeSelectorStateSet()
        {
            if (!PanelData.modeSelector.HasState(IapPanelMode.Dialog))
                dialogButtonHasBeenPressed = null;
        }

        /// <summary>Forgotten before it acts, for it may open the next dialog.</summary>
        private void OnDialogButtonPressed()
        {
            var action = dialogButtonHasBeenPressed;
            dialogButtonHasBeenPressed = null;
            action?.Invoke();
        }

        /// <summary>One of the two actions follows the button that closes the dialog. If it goes in another way, neither does.</summary>
        private void Ask(UiDataPanelIdleIap.DialogText words, Action? confirm, Action? cancel)
        {
            ShowDialog();
            words.Apply(PanelData);
            PanelData.dialogButton.pressedAction += Confirm;
            PanelData.dialogCloseButton.pressedAction += Cancel;
            DialogHasClosed += Forget;

            void Confirm() => Close(confirm);
            void Cancel() => Close(cancel);

            void Close(Action? action)
            {
                // The cross may have taken the dialog away already.
                PanelData.modeSelector.UnsetState(IapPanelMode.Dialog);
                DialogHasClosed?.Invoke();
                action?.Invoke();
            }

            void Forget()
            {
                PanelData.dialogButton.pressedAction -= Confirm;
                PanelData.dialogCloseButton.pressedAction -= Cancel;
                DialogHasClosed -= Forget;
            }
        }
    }

    // ---- What went wrong, said by whoever sold it ----

    public void ShowManagerIapError(Action? buttonAction) => TellOfFailure(iapPanel?.PanelData.managerFailedText, buttonAction);
    public void ShowSpecialOfferIapError(Action? buttonAction) => TellOfFailure(iapPanel?.PanelData.failedText, buttonAction);
    public void ShowNonConsumableIapError(Action? buttonAction) => TellOfFailure(iapPanel?.PanelData.failedText, buttonAction);
    public void ShowNoAdvertsIapError(Action? buttonAction) => TellOfFailure(iapPanel?.PanelData.failedText, buttonAction);
    public void ShowDoubleMoneyIapError(Action? buttonAction) => TellOfFailure(iapPanel?.PanelData.failedText, buttonAction);

    public void ShowIapError(string title, string body, string buttonText, Action? buttonAction) =>
        iapPanel?.Tell(new UiDataPanelIdleIap.DialogText { title = title, body = body, button = buttonText }, buttonAction);

    /// <summary>The store did not answer: try again, or leave it.</summary>
    public void ShowIapRetry(Action? buttonAction, Action? closeAction)
    {
        if (iapPanel is not { } store)
            return;
        store.HideDialog();
        store.Visible = true;
        store.ShowRetry(buttonAction, closeAction);
    }

    /// <summary>What was said of one purchase does not hold for the next.</summary>
    internal void HideIapError() => iapPanel?.HideDialog();

    private void TellOfFailure(UiDataPanelIdleIap.DialogText? words, Action? buttonAction)
    {
        if (iapPanel is { } store && words is not null)
            store.Tell(words, () =>
            {
                store.HideDialog();
                buttonAction?.Invoke();
            });
    }
}
