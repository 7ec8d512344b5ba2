using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>The ribbon over the way to the store while there is a sale.</summary>
internal sealed class SaleBadge(Panel panel)
{
    private const string Shown = "Show";

    public void Show()
    {
        var runs = panel.GameManager.ActiveSaleCode(out var code) && panel.SaleData.EventMap.ContainsKey(code!);
        // A badge that leaves keeps its look.
        if (runs)
            panel.SaleData.badgePrefab.prefab.Value = panel.SaleData.EventMap[code!].badgePrefab!;
        panel.SaleData.badgeAnimator.stringBoolValue.Value = new(Shown, runs);
    }
}
