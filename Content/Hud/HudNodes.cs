/*
 * Extends the main menu's panel with six clocks and three sentences, and sets in its constructor
 * how the numbers are written. Count ties a text to a clock and a duration, while the sentences
 * take their numbers from other nodes through substitution lists. The trees that build the screen
 * receive one HudNodes and bind to its nodes, so a setting made here holds wherever the same node
 * is shown.
 */
using Halvik.Ui;
using Template;

namespace Content;

/// <summary>How the main screen writes its numbers, and how fast they count.</summary>
public class HudNodes : UiDataPanelIdleMainMenu
{
    /// <summary>
    /// CoinsFlyFor delays the effect of collecting, whereas TrophiesFlyFor is how long the trophy
    /// number counts: 1.8 instead of the usual .5.
    /// </summary>
    private const float Counts = .5f, Pays = .9f, CoinsFlyFor = .6f, TrophiesFlyFor = 1.8f, TroopsCount = .3f;

    /// <summary>
    /// Every counting text has a clock to itself, so a change of coins doesn't disturb a count of
    /// gems or troops that is still running.
    /// </summary>
    public UiDataStorageNodeAnimate coinClock = new(), gemClock = new(), trophyClock = new(), troopsClock = new(), rivalsClock = new(), chanceClock = new();

    /// <summary>The version as a sentence, with the number itself in it.</summary>
    public UiDataStorageNodeText versionLine = new() { text = new() { Constant = new("loc_idle_settings_version") } };

    /// <summary>What a new posting adds to all pay, as a sentence.</summary>
    public UiDataStorageNodeText earningsLine = new() { text = new() { Constant = new("loc_worlds_menu_earnings") } };

    /// <summary>What a video makes of the pay for time away, as a sentence.</summary>
    public UiDataStorageNodeText multiplierLine = new() { text = new() { Constant = new("loc_idle_collect_double") } };

    public HudNodes()
    {
        Count(currencyText, coinClock);
        Count(hardCurrencyText, gemClock);
        Count(trophyText, trophyClock, TrophiesFlyFor);
        Count(battleMenu.battlePlayerCount, troopsClock, TroopsCount);
        Count(battleMenu.battleEnemyCount, rivalsClock, TroopsCount);
        Count(battleMenu.winChanceText, chanceClock);
        battleMenu.winChanceText.suffix = new() { Constant = "%" };
        // The sign belongs to the node and not to the text around it, so gains and losses carry it
        // wherever the node is bound.
        battleMenu.raidRewardText.prefix = battleMenu.raidTrophyRewardText.prefix = new() { Constant = "+" };
        battleMenu.raidLossText.prefix = battleMenu.raidTrophyLossText.prefix = new() { Constant = "-" };
        foreach (var amount in new[] { currencyText, hardCurrencyText, trophyText, piggyMin, piggyMax, piggyCurrentAmount })
            amount.displayShortText = true;
        currencyBounce.animation = hardCurrencyBounce.animation = new() { Constant = UiDataStorageNodeBounce.Animation.Highlight };
        versionText.identifier = "0";
        // The sentence finds the number through this list, and the identifier says which place in
        // the sentence it fills. Both have to be set, here and for the two sentences below.
        versionLine.substitutionList = [versionText];

        (offlineMultiplierText.identifier, offlineMultiplierText.valueRoundingOption) = ("0", UiDataStorageNodeNumberText.ValueRoundingOption.None);
        multiplierLine.substitutionList = [offlineMultiplierText];

        // This sum has a duration of its own and no clock from Count.
        offlineReward.rewardText.countDuration = Pays;
        offlineReward.collectEffectDelay.value = CoinsFlyFor;
        offlineReward.rewardText.prefix = new() { Constant = "+" };
        foreach (var sum in new[] { offlineReward.rewardText, managerManagedOfflineReward, managerMaximumOfflineReward, managerMaximumManagedOfflineReward, prestigeStartCurrency })
            sum.displayShortText = true;
        prestigeBoost.identifier = "0";
        earningsLine.substitutionList = [prestigeBoost];
        // Many popups bind this one node, some of them also to their large button at the bottom,
        // so the press sound is switched off for all of those together.
        closeMenuButton.pressedSound = UiSoundManager.ButtonSound.None;
        // Coins have sounds of their own.
        offlineReward.collectButton.pressedSound = UiSoundManager.ButtonSound.None;
    }

    private static void Count(UiDataStorageNodeNumberCountText text, UiDataStorageNodeAnimate clock, float seconds = Counts) => (text.animateCountDataStorage, text.linearDuration) = (clock, seconds);
}
