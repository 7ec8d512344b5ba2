/*
 * Shows one world with its bonus, starting money and price, and hands a press on its button to the
 * PrestigeMenu above it. Setup has to come first: it fetches the world and writes the fixed texts.
 * CheckDependency then writes the price, and Refresh compares it with the player's currency to set
 * button and animator. EnableHook repeats these last two steps whenever the card is enabled again.
 */
using System.Globalization;
using Engine;
using Template;

namespace Game;

/// <summary>One base that can be moved to: its name, what it pays more, its starting coins and its price.</summary>
public class PrestigeCell : Component
{
    private const string Interactable = "Interactable", Locked = "Locked";

    public TextGraphic? nextTitle, baseName, earnings, startingMoney, buyButtonLabel;
    [Needed] public PressButton? buyButton;

    private IdleGameManager? gameManager;
    private MetaDataStorageIdleWorld? world;
    private Animator? looks;
    private int worldIndex;
    private bool current, isListening;

    public void Setup(IdleGameManager gameManager, int worldIndex, bool current, bool instant)
    {
        this.gameManager = gameManager;
        this.worldIndex = worldIndex;
        this.current = current;
        looks = buyButton!.Object.GetAbove<Animator>();
        if (looks.Live is { } animator)
            animator.keepsState = true;
        // Setup runs again at later openings of the menu; without this flag one press would reach
        // OnBuy several times.
        if (!isListening)
            buyButton.Clicked += OnButtonPressed;
        isListening = true;
        world = gameManager.GetWorld(worldIndex);
        // An index without a world hides the card and leaves its texts alone.
        if (world.Live is not { } next)
        {
            Object.Active = false;
            return;
        }
        // A multiplier of 2.5 gives 250 - 100, a bonus of 150 percent.
        var bonus = (int)MathF.Round((float)(next.productValueMultiplier * 100 - 100));
        Write(nextTitle, gameManager.Localise("loc_worlds_menu_next_level"));
        Write(baseName, gameManager.Localise(next.id, "worlds"));
        Write(earnings, string.Format(CultureInfo.InvariantCulture, gameManager.Localise("loc_worlds_menu_earnings"), bonus));
        Write(startingMoney, $"{next.currencyPrefix} {next.initialCurrency.ToString("G15", CultureInfo.InvariantCulture)}");
        CheckDependency(instant);
    }

    /// <summary>
    /// Changes no visuals by itself; the next Refresh turns the button off.
    /// </summary>
    public void SetCurrent() => current = true;

    public void CheckDependency(bool instant)
    {
        if (current || world.Live is not { } next)
            return;
        Write(buyButtonLabel, $"{next.currencyPrefix} {Halvik.Ui.UiManager.ShortValue(next.unlockCost)}");
        Refresh(instant);
    }

    public void Refresh(bool instant)
    {
        if (world.Live is not { } next)
            return;
        var affordable = !current && gameManager!.Currency >= next.unlockCost;
        buyButton!.interactable = affordable;
        looks.Live?.SetBool(Interactable, affordable);
        if (instant)
            looks.Live?.Play(affordable ? Interactable : Locked, 1);
    }

    public void OnButtonPressed() => Object.GetAbove<PrestigeMenu>().Live?.OnBuy(worldIndex, buyButton!);

    protected override void EnableHook()
    {
        // The card can be enabled before Setup has given it a game manager.
        if (gameManager.Live is not null)
            CheckDependency(true);
    }

    private static void Write(TextGraphic? label, string text)
    {
        if (label.Live is { } shown)
            shown.text = text;
    }
}
