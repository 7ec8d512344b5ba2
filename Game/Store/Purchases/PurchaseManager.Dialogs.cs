using Engine;
using Halvik;
using Halvik.AssetManagement;

namespace Template;

/// <summary>What the player sees of a purchase.</summary>
public partial class PurchaseManager
{
    private AssetManager.IHandle? loading;
    private Panel? panel;
    private bool bannerVisible;

    public bool ShowingDialog => panel is { ShowingDialog: true };

    /// <summary>A strip of adverts takes its part of the screen.</summary>
    public bool BannerVisible
    {
        set
        {
            bannerVisible = value;
            UpdateBannerSpacer();
        }
    }

    public void UpdateBannerSpacer()
    {
        if (panel is not null)
            panel.EnableBannerSpacer = bannerVisible;
    }

    /// <summary>
    /// Shows a dialog as soon as none is open. One of the actions runs when it has closed; for a product that nobody has described
    /// it is the second, at once.
    /// </summary>
    public void ShowDialog(DialogMode mode, string iap, CurrencyPurchase? currencyPurchase, Action? onConfirm, Action? onCancel) =>
        dialogs.Add(new Dialog(mode, iap, currencyPurchase, onConfirm, onCancel));

    /// <summary>Lists everything the store sells, for whoever looks for a fault.</summary>
    [DebugManager.Option("All products", DebugManager.OptionFlag.CloseWhenPressed)]
    public void ShowProducts()
    {
        if (panel is not null)
            panel.ShowDebug = true;
    }

    public void DequeueDialog() => dialogs.Next();

    internal void Open(Dialog dialog, Definition definition, Action confirm, Action cancel) => panel!.ShowDialog(
        dialog.Mode, dialog.Iap, definition, displayList.Find(display => display.Id == definition.DisplayName), dialog.CurrencyPurchase, confirm, cancel);

    internal void ShowPopup(PopupMessage message, float duration) => panel?.ShowPopup(message, duration);
    internal void HidePopup(PopupMessage message) => panel?.HidePopup(message);

    private void LoadScene()
    {
        if (Initialiser!.GetManager<TemplateUiManager>().Live is not { } ui)
            return;
        var gameManager = Initialiser.Live is BaseTemplateInitialiser start ? start.BaseGameManager : null;
        loading = ui.Load<Panel, PanelData>($"uiscene_purchase_{theme}".ToLowerInvariant(), gameManager!, new PanelData(this), new DefaultAsynchronousOperation<Panel>(loaded =>
        {
            loading = null;
            panel = loaded;
            UpdateBannerSpacer();
            HandOutWhatWaited();
        }), persistLoadedScene: true);
    }

    private void CloseScene()
    {
        HandleHelper.CancelAndMakeDefault(ref loading);
        if (panel is not null && Initialiser!.GetManager<TemplateUiManager>().Live is { } ui)
            ui.Close(panel);
        panel = null;
        dialogs.PanelHasGone();
    }
}
