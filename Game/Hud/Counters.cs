/*
 * Drives the number texts of the main menu. Count runs a text from one value to another, and Reset
 * puts it at its value at once; both set the values first and then restart the text's animation
 * through Play.
 */
using Halvik.Ui;

namespace Template;

/// <summary>Coins, gems and trophies. Each counts on from what it shows to what the player has now.</summary>
internal sealed class Counters(UiDataPanelIdleMainMenu nodes)
{
    public void Show(double coins, double gems)
    {
        Reset(nodes.currencyText, coins);
        Reset(nodes.hardCurrencyText, gems);
    }

    /// <summary>
    /// Starting from the figure on screen lets a new amount arrive in mid-count without a jump.
    /// </summary>
    public void CountCoins(double coins) => Count(nodes.currencyText, nodes.currencyText.RawCurrentValue, coins);
    public void CountGems(double gems) => Count(nodes.hardCurrencyText, nodes.hardCurrencyText.RawCurrentValue, gems);
    public void CountTrophies(int trophies) => Count(nodes.trophyText, nodes.trophyText.number, trophies);
    public void ResetCoins(double coins) => Reset(nodes.currencyText, coins);

    private static void Count(UiDataStorageNodeNumberCountText text, double from, double to)
    {
        text.SetCountValues(from, to);
        Play(text, UiDataStorageNodeAnimate.State.Start);
    }

    private static void Reset(UiDataStorageNodeNumberCountText text, double value)
    {
        // With both ends equal, no other number can appear.
        text.SetCountValues(value, value);
        Play(text, UiDataStorageNodeAnimate.State.End);
    }

    private static void Play(UiDataStorageNodeNumberCountText text, UiDataStorageNodeAnimate.State from)
    {
        var clock = text.animateCountDataStorage!;
        // The first state places the animation at its start or end, the second lets it run from
        // there. Swapped, it would not run.
        clock.AnimateState = from;
        clock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
    }
}
