/*
 * Puts the purchase dialogs and short popup lines of a PurchaseManager on the screen. ShowDialog
 * fills shared nodes and then switches the selector; the buttons answer only once the selector
 * reports the new state, and the chosen action runs only once it reports None again. After a
 * success, a collect effect may fly between the press and the closing. Popups run beside this with
 * a timer of their own. Nodes outlive a recycled panel, so Setup and OnClose must stay a matching
 * pair.
 */
using System.Collections;
using Engine;
using Halvik;
using Halvik.Ui;

namespace Template;

public partial class PurchaseManager
{
    public sealed class PanelData(PurchaseManager purchaseManager) : TemplateUiManager.IPanelData
    {
        public PurchaseManager PurchaseManager { get; } = purchaseManager;
    }

    /// <summary>Asks, thanks, and tells how a purchase goes.</summary>
    public sealed partial class Panel(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
        : TemplateUiManager.Panel<PanelData>(scene, data, secondaryDataList)
    {
        private UiDataPanelPurchase nodes = null!;
        /// <summary>
        /// May be missing; then no target is found and dialogs close without a collect effect.
        /// </summary>
        private UiDataPanelPurchaseEffects? effects;
        private PurchaseManager purchaseManager = null!;
        /// <summary>
        /// The timer that closes the popup, or null when none is pending. It runs on the manager,
        /// not on the panel.
        /// </summary>
        private Routine? popupClosing;
        private PopupMessage popupMessage;

        /// <summary>
        /// Stays true while a collect effect flies, because the selector is sent to None only after
        /// it.
        /// </summary>
        public bool ShowingDialog => nodes.dialog.selector.CurrentState != DialogMode.None;

        public bool EnableBannerSpacer
        {
            set => nodes.bannerSpacerSelector.CurrentBooleanState = value;
        }

        public TemplateIapManager IapManager => purchaseManager.IapManager;
        public DebugManager? DebugManager => Initialiser.Live is SceneInitialiser start ? start.DebugManager : null;

        private UiDataPanelPurchase.Dialog Dialog => nodes.dialog;
        private UiDataPanelPurchase.Popup Popup => nodes.popup;

        public override void Setup(bool recycled, BaseTemplateGameManager gameManager, PanelData data)
        {
            // A recycled panel still has its nodes and its product list from the first Setup.
            // Beginning the list again would add its listeners a second time.
            if (!recycled)
            {
                nodes = GetPanelData<UiDataPanelPurchase>()!;
                effects = GetSecondaryPanelData<UiDataPanelPurchaseEffects>();
            }
            // Must be set before BeginProductList, which reaches the store through it.
            purchaseManager = data.PurchaseManager;
            if (!recycled)
                BeginProductList();
            ShowDebug = false;
            Popup.button.pressedAction += ClosePopup;
            // The text is cleared only when the animation is back at its start, so it stays
            // readable while the popup leaves.
            Popup.animate.reachedStartOfPlaybackEvent += ClearPopupText;
        }

        public override void OnClose(bool recycle)
        {
            Popup.button.pressedAction -= ClosePopup;
            Popup.animate.reachedStartOfPlaybackEvent -= ClearPopupText;
            // Whoever opens the panel again finds it empty.
            Dialog.confirmButton.ClearPressedActionList();
            Dialog.closeButton.ClearPressedActionList();
            Dialog.selector.CurrentState = DialogMode.None;
            // The counterpart of the check in Setup: the list lives on with a panel that will be
            // recycled.
            if (!recycle)
                EndProductList();
            base.OnClose(recycle);
        }

        public override void OnShutdown()
        {
            EndProductList();
            base.OnShutdown();
        }

        // ---- Dialogs ----

        /// <summary>One of the actions runs when the dialog has gone, and what was bought has arrived.</summary>
        public void ShowDialog(
            DialogMode mode, string iap, Definition definition, Display? display, CurrencyPurchase? currencyPurchase, Action onConfirm, Action onCancel)
        {
            // Kept in variables so that Close can take off exactly the delegates that were put on.
            Action? confirm = null, cancel = null;
            confirm = () => Close(onConfirm);
            cancel = () => Close(onCancel);
            // Before it is there, a press meant for something else would answer it.
            WhenShown(mode, () =>
            {
                Dialog.confirmButton.pressedAction += confirm;
                Dialog.closeButton.pressedAction += cancel;
            });
            SetTexts(mode, display);
            Set(Dialog.image.sprite, definition.Icon);
            Dialog.iapCost.SetIap(iap, false);
            Dialog.iapTitle.SetIap(iap, false);
            Dialog.iapDescription.SetIap(iap, false);
            // Also without a pack, or the amount of the one before would still stand there.
            purchaseManager.GetCurrency(currencyPurchase?.Currency ?? "", out var currency);
            Set(Dialog.rewardPrefix.text, currency?.TextPrefix);
            Dialog.rewardAmount.SetNumber(currencyPurchase?.Amount ?? 0);
            // Comes last: by now the nodes are filled and WhenShown is listening, so the report
            // that the state is complete cannot be missed.
            Dialog.selector.CurrentState = mode;

            // Takes off both answers first, so a second press does nothing and the next dialog
            // starts with its own. Only Success tries the effect, which then calls Leave when it
            // is done; if it returns false, Leave runs here. A confirmed Purchase dialog, for
            // example, never asks for the effect and leaves at once.
            void Close(Action action)
            {
                Dialog.confirmButton.pressedAction -= confirm;
                Dialog.closeButton.pressedAction -= cancel;
                if (mode != DialogMode.Success || !ShowCollectEffect(display, Leave))
                    Leave();

                void Leave()
                {
                    // Listens before the state changes, for the same reason as on opening.
                    WhenShown(DialogMode.None, action);
                    Dialog.selector.CurrentState = DialogMode.None;
                }
            }
        }

        private void SetTexts(DialogMode mode, Display? display)
        {
            // Every mode but Success takes the purchase prefab. Pending, for instance, gets that
            // prefab and returns below, with title, body and button text untouched.
            Set(Dialog.prefab.prefab, mode == DialogMode.Success ? display?.SuccessPrefab : display?.PurchasePrefab);
            if (mode is not (DialogMode.Success or DialogMode.Purchase))
                return;
            var thanks = mode == DialogMode.Success;
            Set(Dialog.titleText.text, thanks ? display?.SuccessTitle : display?.PurchaseTitle);
            Set(Dialog.bodyText.text, thanks ? display?.SuccessBody : display?.PurchaseBody);
            if (thanks)
                Set(Dialog.buttonText.text, display?.SuccessButton);
        }

        /// <summary>
        /// Runs the action once, when the selector has completed the given state. The selector
        /// reports states by name, so None is awaited as "None"; reports of other states are passed
        /// over and the listener stays.
        /// </summary>
        private void WhenShown(DialogMode mode, Action action)
        {
            Action<string>? listener = null;
            listener = state =>
            {
                if (state != mode.ToString())
                    return;
                // Taken off before the action runs, since the action may open the next dialog and
                // cause new reports.
                Dialog.selector.stateCompleteAction -= listener;
                action();
            };
            Dialog.selector.stateCompleteAction += listener;
        }

        // ---- Popups ----

        /// <summary>A short line. With a duration it leaves by itself.</summary>
        public void ShowPopup(PopupMessage message, float duration)
        {
            // A message without a text leaves the popup that is showing, and its timer, as they
            // are.
            if (!Popup.GetMessageText(message, out var text))
                return;
            popupMessage = message;
            Popup.animate.AnimateState = UiDataStorageNodeAnimate.State.Forward;
            Popup.message.text.Value = new(text);
            // The timer of the line before would close this one too early: if a line of 3 seconds
            // is replaced after 2, the new one would vanish after 1.
            popupClosing?.Stop();
            // With zero or less there is no timer, and the line stays until the button, HidePopup
            // or ClosePopup ends it.
            popupClosing = duration > 0 ? purchaseManager.Run(ClosePopupAfter(duration)) : null;
        }

        public void HidePopup(PopupMessage message)
        {
            // A line that has since been replaced by another is not closed. The value is kept
            // after closing, so a late call still gets to ClosePopup, which leaves a popup at its
            // start alone.
            if (popupMessage == message)
                ClosePopup();
        }

        public void ClosePopup()
        {
            popupClosing?.Stop();
            popupClosing = null;
            if (Popup.animate.AnimateState != UiDataStorageNodeAnimate.State.Start)
                Popup.animate.AnimateState = UiDataStorageNodeAnimate.State.Backward;
        }

        public void ClearPopupText() => Popup.message.text.Unset();

        private IEnumerator ClosePopupAfter(float seconds)
        {
            yield return Wait.Real(seconds);
            // Forgotten first, or ClosePopup would stop the very routine that is calling it.
            popupClosing = null;
            ClosePopup();
        }

        // ---- The way to the counter ----

        /// <summary>False when nothing can fly, or nowhere.</summary>
        public bool ShowCollectEffect(Display? display, Action onComplete)
        {
            // On false, onComplete has not been called and will not be, so the caller has to go on
            // by itself.
            if (display?.CollectEffect.Live is not { } effect || !GetEffectTargetRectTransform(display.TargetIdList, out var target))
                return false;
            ShowCollectEffect(effect, target!, onComplete);
            return true;
        }

        /// <summary>
        /// Sets the effect's prefab on the node and waits for its instance. If it is added in time,
        /// Begin stops the fallback and starts the flight; otherwise GiveUp stops listening after
        /// one yield and completes without an effect. The dialog leaves only through onComplete, so
        /// it would stay open if neither happened.
        /// </summary>
        public void ShowCollectEffect(PurchaseManagerEffect effect, BoxTransform target, Action onComplete)
        {
            var node = Dialog.effectPrefab;
            Routine? fallback = null;
            node.InstanceWasAdded += Begin;
            node.prefab.Value = effect.Object;
            fallback = purchaseManager.Run(GiveUp());

            void Begin(UiPrefabInstance instance)
            {
                fallback?.Stop();
                node.InstanceWasAdded -= Begin;
                // An instance that is gone or is no PurchaseManagerEffect cannot fly, so the node
                // is cleared and the dialog goes on.
                if (instance.Live is PurchaseManagerEffect flying)
                    flying.Activate(null, target, onComplete, Clear);
                else
                    Abandon();
            }

            IEnumerator GiveUp()
            {
                yield return null;
                node.InstanceWasAdded -= Begin;
                Abandon();
            }

            void Abandon()
            {
                Clear();
                onComplete();
            }

            // The next purchase may have taken its place by then, and without its own effect that one's page would never leave.
            void Clear()
            {
                if (node.prefab.Assigned && node.prefab.Value == effect.Object)
                    node.prefab.Unset();
            }
        }

        public bool GetEffectTargetRectTransform(IReadOnlyList<string> targetIdList, out BoxTransform? target)
        {
            target = null;
            foreach (var id in targetIdList)
            {
                // The order of the list decides: with "a" and "b" listed and only "b" having a
                // live target, "b" is taken. The target counts only when the result is true.
                if (effects.Live is { } shared && shared.effectTargetTransform.TryGetInstance(id, out target) && target.Live is not null)
                    return true;
            }
            return false;
        }

        private static void Set(UiDataStorageNode.LocalisationValue value, string? key)
        {
            // Unset rather than skipped, as the nodes are shared by successive dialogs and would
            // keep the earlier text. The other overloads do the same.
            if (string.IsNullOrEmpty(key))
                value.Unset();
            else
                value.Value = new(key);
        }

        private static void Set(UiDataStorageNode.StringValue value, string? text)
        {
            if (string.IsNullOrEmpty(text))
                value.Unset();
            else
                value.Value = text;
        }

        private static void Set(UiDataStorageNode.SpriteValue value, Sprite? sprite)
        {
            if (sprite is null)
                value.Unset();
            else
                value.Value = sprite;
        }

        private static void Set(UiDataStorageNode.PrefabValue value, SceneObject? template)
        {
            if (template.Live is null)
                value.Unset();
            else
                value.Value = template;
        }
    }
}
