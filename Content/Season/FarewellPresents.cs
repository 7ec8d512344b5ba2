/*
 * Fills the farewell of a season when its menu asks for it. The menu's two events drive
 * everything: one sets the sign and lays out a card for each waiting reward, the other plays the
 * sounds and lets coins and gems fly from their cards. The two halves meet in the name of a card,
 * which is its icon: whoever renames "coins" or "gem" has to do so in both places.
 */
using System.Globalization;
using Engine;
using Game;
using Halvik.Ui;
using Template;
using static Content.Shapes;

namespace Content;

/// <summary>Shows whose season it was, and unpacks what still waits for the player; coins and gems fly off when he takes it.</summary>
public sealed class FarewellPresents : Component
{
    private const double First = .45, SecondsApart = .14, Pops = .35;

    [Needed] public SeasonPassEventEndMenu menu = null!;
    [Needed] public Picture sign = null!;
    [Needed] public Box row = null!;

    protected override void CreateHook()
    {
        menu.ThemeIsShown += Show;
        menu.RewardsAreTaken += Take;
    }

    protected override void DestroyHook()
    {
        menu.ThemeIsShown -= Show;
        menu.RewardsAreTaken -= Take;
    }

    private void Show(SeasonPassEventType type)
    {
        sign.sprite = SeasonThemes.PictureOf(type);
        // Goes over a copy, because destroying a child may change the list that is being read.
        foreach (var old in row.Children.ToArray())
            old.Destroy();
        foreach (var (i, (kind, amount)) in menu.GameManager.SeasonalPassManager.WaitingRewards.Index())
        {
            var (icon, words) = LookOf(kind, amount);
            var present = new Box(icon, Rect.Centre(92, 96))
            {
                Plate("card", Colour.Hex("#DDEBF7")), Icon(icon, Rect.TopCentre(52, 52, 8)), Text(words, Rect.Bottom(28, 10, 9), 20, align: Align.Centre).Shrinking(.5f),
            };
            row.Add(present);
            // Starts at nothing, or the card would stand there in full until its turn. The third
            // one (i = 2) begins after .45 + 2 * .14 = .73 seconds and is full at 1.08.
            present.Transform.LocalScale = default;
            Tween.Scale(present.Transform, 1, Pops).With(Ease.BackOut).After(First + i * SecondsApart).InRealTime();
        }
        row.Active = row.Children.Count > 0;
    }

    private static (string Icon, string Words) LookOf(SeasonPassRewardType kind, double amount) => kind switch
    {
        SeasonPassRewardType.SoftCurrency => ("coins", "+" + UiManager.ShortValue(amount)),
        SeasonPassRewardType.HardCurrency => ("gem", "+" + UiManager.ShortValue(amount)),
        SeasonPassRewardType.Army => ("soldier", "+" + UiManager.ShortValue(amount)),
        SeasonPassRewardType.PermanentUpgrades => ("star", "+" + Percent(amount)),
        SeasonPassRewardType.CostDiscount => ("cart", "-" + Percent(amount)),
        _ => ("paint", ""),
    };

    /// <summary>
    /// Takes a share, not a percentage: .125 becomes "12.5%", with a point in every language.
    /// </summary>
    private static string Percent(double part) => Math.Round(part * 100, 1).ToString(CultureInfo.InvariantCulture) + "%";

    private void Take()
    {
        if (row.Children.Count == 0)
            return;
        Host.Audio.Play("ui-claim");
        foreach (var (icon, flying, sound) in (ReadOnlySpan<(string, string, string)>)[("coins", "coin", "ui-coins"), ("gem", "gem", "ui-gems")])
        {
            // A kind that wasn't among the rewards has no card, and so neither flight nor sound.
            if (row.ChildNamed(icon).Live is not Box present)
                continue;
            SeasonMoments.Fly(flying, present);
            Host.Audio.Play(sound);
        }
    }
}
