/*
 * Holds the data nodes behind the strip of currencies and buttons, and in MenuNodes the close
 * button that menus add. Pages call Show with the shared purse, either to set the figures at once
 * or to let them count up from what is on screen.
 */
using Halvik.Ui;

namespace Content.Panels;

/// <summary>What the strip along the upper edge shows, on the main screen and in menus.</summary>
public class StripNodes : UiDataStorageNodePanel
{
    public readonly UiDataStorageNodeAnimate coinClock = new();
    public readonly UiDataStorageNodeNumberCountText coins;
    public readonly UiDataStorageNodeNumberText gems = new() { countDuration = .5f, stringFormat = "#,0" };
    public readonly UiDataStorageNodeNumberText trophies = new() { countDuration = .5f };
    public readonly UiDataStorageNodeNumberText troops = new();
    public readonly UiDataStorageNodeButton settings = new(), buyGems = new();

    /// <summary>
    /// Set in the constructor because a field initialiser cannot refer to another instance field,
    /// here coinClock.
    /// </summary>
    public StripNodes() => coins = new() { animateCountDataStorage = coinClock, linearDuration = .5f, displayShortText = true };

    public void Show(TourPurse purse, bool counts = true)
    {
        // Without counting, start and end are the same number, so coins has no distance to cover.
        coins.SetCountValues(counts ? coins.RawCurrentValue : purse.Coins, purse.Coins);
        // Start comes before Forward so that a repeated Show runs the clock from its beginning
        // again.
        coinClock.AnimateState = UiDataStorageNodeAnimate.State.Start;
        coinClock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
        if (counts)
        {
            gems.SetTargetNumber(purse.Gems);
            trophies.SetTargetNumber(purse.Trophies);
        }
        else
        {
            gems.SetNumber(purse.Gems);
            trophies.SetNumber(purse.Trophies);
        }
        troops.SetNumber(128);
    }
}

/// <summary>Every menu has the strip and can be closed.</summary>
public class MenuNodes : StripNodes
{
    public readonly UiDataStorageNodeButton close = new() { pressedSound = UiSoundManager.ButtonSound.None };
}
