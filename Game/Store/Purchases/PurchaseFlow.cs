/*
 * Takes a request to buy from the first check to its end, and keeps a second one out by a shared
 * state. Begin checks the network, a running request and a promised payment, then calls Start
 * directly or from the dialog's confirm callback. Start hands the store the callbacks of a new
 * End, which settle what becomes of the remembered pack and return the state to None. HasArrived
 * must be called while the purchase runs, since End.Finish judges by it.
 */
using Engine;
using Halvik.Extensions;

namespace Template;

/// <summary>One purchase at a time: perhaps a question first, then the store, then how it ended.</summary>
internal sealed class PurchaseFlow(PurchaseManager manager, CurrencyPacks packs)
{
    private const float Shortly = 2.5f;

    private State state;
    /// <summary>
    /// Keeps its value after a purchase ends, so it counts only while state is not None.
    /// </summary>
    private string product = "";
    private bool hasArrived;

    private enum State { None, Dialog, Purchase }

    /// <summary>
    /// A primary constructor's parameters cannot be reached through an instance, so End gets at
    /// them by these properties.
    /// </summary>
    private PurchaseManager Manager => manager;
    private CurrencyPacks Packs => packs;
    private TemplateIapManager Store => manager.IapManager;

    /// <summary>The player is asked about that product, or pays for it.</summary>
    public bool IsFor(string iap) => state != State.None && product == iap;

    /// <summary>The store has delivered, whoever asked for it.</summary>
    public void HasArrived(string iap) => hasArrived |= IsFor(iap);

    /// <summary>False when nothing has begun.</summary>
    public bool Begin(string iap, bool showDialog, Action? onFinished, string marker)
    {
        if (!Host.Device.HasNetwork)
        {
            manager.ShowPopup(PurchaseManager.PopupMessage.CheckConnection, Shortly);
            return false;
        }
        if (state == State.Purchase)
            manager.ShowPopup(PurchaseManager.PopupMessage.Processing, 0);
        // True here speaks of the request already running, perhaps for another product; this
        // call's onFinished is dropped.
        if (state != State.None)
            return true;
        if (manager.PromisedInsteadOf(iap) is { } promised)
        {
            manager.ShowDialog(PurchaseManager.DialogMode.Pending, promised, null, null, null);
            return false;
        }
        product = iap;
        if (!showDialog)
            return Start(iap, onFinished, marker);

        // Set before the dialog is asked for, because its cancel callback may run at once, as
        // DialogQueue does for a product without a definition. The state is then None again below,
        // and the answer is false.
        state = State.Dialog;
        manager.ShowDialog(PurchaseManager.DialogMode.Purchase, iap, null, () => Start(iap, onFinished, marker), () =>
        {
            packs.Forget(iap);
            state = State.None;
            onFinished.SafeInvoke();
        });
        return state != State.None;
    }

    private bool Start(string iap, Action? onFinished, string marker)
    {
        state = State.None;
        // Cleared before the store is asked; a delivery left from the previous purchase would make
        // Finish take a failure for a success.
        hasArrived = false;
        if (!Ask(iap, marker, new End(this, iap, onFinished)))
        {
            packs.Forget(iap);
            return false;
        }
        state = State.Purchase;
        manager.ShowPopup(PurchaseManager.PopupMessage.Processing, 0);
        return true;
    }

    private bool Ask(string iap, string marker, End end)
    {
        if (Store.IsNoAdsIap(iap))
            return Store.PurchaseNoAds(end.Succeed, end.Fail, end.Cancel, end.Abort, "");
        if (Store.IsManagerIap(iap))
            return Store.PurchaseManager(end.Succeed, end.Fail, end.Cancel, end.Abort, "");
        if (Store.IsDoubleMoneyIap(iap))
            return Store.PurchaseDoubleMoney(end.Succeed, end.Fail, end.Cancel, end.Abort, "");
        if (Store.IsContinueSkipIap(iap))
            return Store.PurchaseContinueSkip(end.Succeed, end.Fail, end.Cancel, end.Abort, "");
        // These two end alike, whether they have succeeded or not. What was delivered tells the difference.
        return Store.IsCustomNonConsumable(iap)
            ? Store.PurchaseCustomNonConsumable(iap, end.Finish, end.Cancel, end.Abort, marker)
            : Store.PurchaseCustomConsumable(iap, end.Finish, end.Cancel, end.Abort, marker);
    }

    /// <summary>The ways in which the store lets go of the player.</summary>
    private sealed class End(PurchaseFlow flow, string iap, Action? onFinished)
    {
        private PurchaseManager Manager => flow.Manager;

        public void Succeed() => BeDone();

        /// <summary>
        /// The store calls this after success and failure alike, but hands out the goods before it
        /// reports success, so a delivery can already be noted here.
        /// </summary>
        public void Finish()
        {
            if (flow.hasArrived)
                Succeed();
            else
                Fail("");
        }

        public void Fail(string reason)
        {
            // A payment that is still awaited is no error: the player was told so.
            if (!flow.Store.IsAwaiting(iap))
            {
                flow.Packs.Forget(iap);
                Manager.ShowDialog(PurchaseManager.DialogMode.Error, iap, null, null, null);
            }
            BeDone();
        }

        public void Cancel()
        {
            flow.Packs.Forget(iap);
            Manager.ShowPopup(PurchaseManager.PopupMessage.Cancelled, Shortly);
            BeDone();
        }

        /// <summary>
        /// While payment is awaited the pack stays remembered, so that CurrencyPacks can still park
        /// or complete it.
        /// </summary>
        public void Abort(bool awaiting)
        {
            if (!awaiting)
                flow.Packs.Forget(iap);
            BeDone();
        }

        private void BeDone()
        {
            // State and popup are reset before onFinished, which may begin the next purchase at
            // once.
            flow.state = State.None;
            Manager.HidePopup(PurchaseManager.PopupMessage.Processing);
            onFinished.SafeInvoke();
        }
    }
}
