/*
 * Draws the piggy bank's tile and popup from the bank's own figures, and passes a press on the buy
 * button to the bank. Setup wires the buttons and writes the fixed bounds, then Refresh fills in
 * what changes: price, fill, badge and texts. No amount is kept here, so a change in the bank
 * shows only after the next Refresh.
 */
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>The piggy bank's tile, and the popup that opens it for a price.</summary>
internal sealed class PiggyBankPopup(Panel panel)
{
    private UiDataPanelIdleMainMenu Nodes => panel.PanelData;
    private IdleTemplateGameManager Game => panel.GameManager;
    /// <summary>
    /// Must exist before use; the purchase and refresh paths check SupportsPiggyBank first.
    /// </summary>
    private TemplatePiggyBankManager Bank => Game.Initialiser.PiggyBankManager!;

    /// <summary>
    /// Call once per panel, as a second call would add the press handlers again and start two
    /// purchases per press.
    /// </summary>
    public void Setup()
    {
        Nodes.piggyBankButtonEnable.enabledSelf.Value = Nodes.piggyBankButtonToggle.CurrentBooleanState = true;
        Nodes.piggyBankButton.pressedAction += Open;
        Nodes.piggyBankButtonPurchase.pressedAction += () => Bank.PurchasePiggyBank();
        Nodes.piggyMin.SetNumber(Bank.GetStartingAmount());
        Nodes.piggyMax.SetNumber(Bank.PiggyBankData.piggyBankCap);
        Refresh();
    }

    /// <summary>Its gems come out as soon as they are paid for, whatever else is on the screen.</summary>
    public void HasBeenBought(string iap)
    {
        // A sale's product arrives here already turned into its usual one, so one comparison is
        // enough.
        if (iap == Bank.PiggyBankIap)
            Nodes.piggyBuyParticles.Trigger();
    }

    public void Open()
    {
        Refresh();
        panel.CurrentMenuState = MenuState.PiggyBank;
    }

    public void Refresh()
    {
        var (amount, least, most, isFull) = (Bank.PiggyBank, Bank.GetStartingAmount(), Bank.PiggyBankData.piggyBankCap, Bank.IsPiggyBankFull);
        Nodes.piggyPrice.text.Value = Game.IapManager.LocalisedPrice(Bank.PiggyBankIap);
        // An empty cost means the store does not know the product, so the button stays dead.
        Nodes.piggyBankButtonPurchase.pressEnabled.Value = Game.IapManager.ProductCost(Bank.PiggyBankIap).Length > 0;
        Nodes.piggyFull.enabledSelf.Value = Nodes.piggyBadgeEnable.enabledSelf.Value = isFull;
        Nodes.piggyDescription.text.Value = new(isFull ? "loc_idle_piggy_bank_full" : "loc_idle_piggy_bank_description");
        // Only a good bargain is shown.
        Nodes.piggyValue.text.Value = Bank.Value is >= 1 and < double.PositiveInfinity ? "x" + Bank.GetPiggyBankValue() : "";
        Nodes.piggyCurrentAmount.SetNumber(amount);
        // The bar runs from the starting amount, not from zero; anything below it shows as empty.
        Nodes.piggyFillAnimator.stringFloatValue.Value = new("fill", (float)Math.Clamp((amount - least) / (most - least), 0, 1));
        Nodes.piggyBadgeText.text.Value = "!";
    }
}
