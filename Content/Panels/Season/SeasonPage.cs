/*
 * Runs the season with made-up figures: tiers with a free and a gold reward, and orders that pay
 * stars. Begin fills the nodes, adds the rows and connects the buttons, then calls Show. Claims
 * and the gold purchase change the private fields first and call Show after, which works out the
 * rows, progress and badges again from those fields. The state lives in this object and starts
 * from the values given here.
 */
using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>A season in its third week. Claimed rewards fly to their counters.</summary>
public class SeasonPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : MenuPage<SeasonNodes>(scene, data, secondaryDataList)
{
    /// <summary>
    /// Both ends count, so there are 20 rows, 5 to 24.
    /// </summary>
    private const int FirstTier = 5, LastTier = 24, StarsPerTier = 500;

    private static readonly Colour free = Colour.Hex("#DDEBF7"), gold = Colour.Hex("#FFD766"), closed = Colour.Hex("#C4CFD8"), closedGold = Colour.Hex("#D8C98E");

    /// <summary>
    /// Amount is just the text on the card, while Worth is what gets sent to the counter named by
    /// Kind. With an empty Kind nothing is sent and the claim merely marks the reward as taken.
    /// Order matters: the free side uses the first seven entries.
    /// </summary>
    private static readonly (string Art, string Amount, string Kind, double Worth)[] prizes =
    [
        ("coins", "2 h", "coin", 1_200_000), ("gem", "5", "gem", 5), ("crate", "1", "coin", 900_000), ("coins", "4 h", "coin", 2_400_000), ("gem", "10", "gem", 10),
        ("trophy", "8", "trophy", 8), ("bag", "8 h", "coin", 4_800_000), ("gems", "20", "gem", 20), ("paint", "1", "", 0), ("bolt", "x2", "", 0), ("star", "12%", "", 0),
    ];

    private readonly List<(TierNodes Row, int Tier)> rows = [];
    private readonly HashSet<RewardNodes> taken = [];
    /// <summary>
    /// The badge tells which tab an order counts towards.
    /// </summary>
    private readonly List<(OrderNodes Row, int Stars, BadgeNodes Badge)> orders = [];
    private int tier = 7, stars = 310;
    private bool hasGold;

    public override void Begin()
    {
        base.Begin();
        // 12 days and 4 hours from now, or 1,051,200 seconds.
        Nodes.time.EndTime = Manager!.RealEpochSeconds + 12 * 86400 + 4 * 3600;
        Nodes.tab.index.Value = 0;
        Nodes.title.text.Value = "loc_idle_hud_season";
        Nodes.title.suffix.Value = " 7";
        Nodes.tier.text.Value = "loc_idle_season_pass_tier";
        Nodes.price.text.Value = "9.99 €";
        // The position in this array becomes the tab's index, so it has to follow the order in
        // which SeasonPanel lists its tabs.
        foreach (var (i, button) in ((UiDataStorageNodeButton[])[Nodes.rewardsTab, Nodes.dailyTab, Nodes.seasonTab]).Index())
        {
            button.pressedSound = UiSoundManager.ButtonSound.None;
            button.pressedAction += () => Choose(i);
        }
        Nodes.buyGold.pressedAction += () =>
        {
            // Set before Show, which reads it to unlock the gold rewards of the tiers already
            // reached.
            hasGold = true;
            Nodes.buyGold.pressEnabled.Value = false;
            Host.Audio.Play("ui-promotion");
            Show();
        };
        for (var number = FirstTier; number <= LastTier; number++)
        {
            var row = Nodes.tiers.Add(this, $"{number}");
            rows.Add((row, number));
            // Free prizes repeat every seven tiers: 5 and 12 both give entry 0.
            Fill(row.free, prizes[(number - FirstTier) % 7]);
            // Steps of three through eleven prizes meet each one before any repeats. Tier 5 gives
            // 21 % 11 = 10, the star, and tier 6 gives 24 % 11 = 2, the crate.
            Fill(row.gold, prizes[(number * 3 + 6) % prizes.Length]);
            // At tier 7 the free rewards of 5 and 6 start as claimed, and that of 7 still waits.
            if (number < tier)
                taken.Add(row.free);
        }
        Order(Nodes.daily, Nodes.dailyBadge, "daily_login", "calendar", 1, 1, 50);
        Order(Nodes.daily, Nodes.dailyBadge, "gold_purchase", "chevrons", 12, 20, 80);
        Order(Nodes.daily, Nodes.dailyBadge, "watch_ads", "video", 1, 3, 60);
        Order(Nodes.seasonal, Nodes.seasonBadge, "battle", "target", 14, 50, 300);
        Order(Nodes.seasonal, Nodes.seasonBadge, "gem_purchase", "gem", 2, 10, 250);
        Order(Nodes.seasonal, Nodes.seasonBadge, "daily_login", "calendar", 9, 20, 200);
        Show();
    }

    private void Choose(int tab)
    {
        // Pressing the open tab again changes nothing and makes no sound.
        if (Nodes.tab.index.Value == tab)
            return;
        Nodes.tab.index.Value = tab;
        Host.Audio.Play("ui-tab");
    }

    private void Fill(RewardNodes reward, (string Art, string Amount, string Kind, double Worth) prize)
    {
        reward.art.sprite.Value = prize.Art;
        reward.amount.text.Value = prize.Amount;
        // The flight starts at the claim button and pays out in parts through the callback. Show
        // then turns claimable off, so the button goes away after one claim.
        reward.claim.pressedAction += () =>
        {
            Host.Audio.Play("ui-claim");
            if (prize.Kind.Length > 0)
                Tour.Rewards.Send(prize.Kind, BoxOf(reward.claim), prize.Worth, part => Tour.Earn(prize.Kind, part));
            taken.Add(reward);
            Show();
        };
    }

    private void Order(UiList<OrderNodes> list, BadgeNodes badge, string name, string art, int done, int goal, int worth)
    {
        var row = list.Add(this, name);
        orders.Add((row, worth, badge));
        row.title.text.Value = $"loc_idle_season_pass_{name}_title";
        // A goal of 1 has a text of its own: daily_login with goal 1 ends in "_desc_single", with
        // goal 20 in "_desc_multi".
        row.task.text.Value = $"loc_idle_season_pass_{name}_desc_{(goal == 1 ? "single" : "multi")}";
        row.goal.value = $"{goal}";
        row.art.sprite.Value = art;
        row.done.text.Value = $"{done} / {goal}";
        // The cast keeps the fraction: 12 of 20 gives 0.6, where whole numbers would give 0. The
        // goal must not be zero.
        row.progress.Progress = (float)done / goal;
        row.worth.text.Value = $"{worth}";
        row.pending.enabledSelf.Value = done < goal;
        row.claimable.enabledSelf.Value = done >= goal;
        row.claim.pressedAction += () =>
        {
            Host.Audio.Play("ui-claim");
            row.claimable.enabledSelf.Value = false;
            stars += worth;
            // Carries one tier at most, which is enough while no order is worth more than
            // StarsPerTier. From 310 stars, an order worth 300 makes 610, so tier 8 with 110
            // stars.
            if (stars >= StarsPerTier)
                (stars, tier) = (stars - StarsPerTier, tier + 1);
            Show();
        };
    }

    /// <summary>
    /// Call this after any change to tier, stars, taken, hasGold or an order's claimable flag, as
    /// nothing else updates the badges.
    /// </summary>
    private void Show()
    {
        Nodes.tierNumber.value = $"{tier}";
        Nodes.stars.text.Value = $"{stars} / {StarsPerTier}";
        Nodes.progress.Progress = (float)stars / StarsPerTier;
        var waiting = 0;
        foreach (var (row, number) in rows)
        {
            var isReached = number <= tier;
            row.number.text.Value = $"{number}";
            row.disc.colour.Value = isReached ? Colours.Reward : Colour.Hex("#8794A1");
            row.line.colour.Value = isReached ? Colours.Reward : Colours.Dark;
            // A free reward opens with its tier, a gold one needs the pass as well. At the start
            // just the free reward of tier 7 waits, so the badge shows 1; buying the pass adds
            // gold for 5, 6 and 7 and makes it 4.
            waiting += Show(row.free, isReached, isReached, free, closed) + Show(row.gold, isReached && hasGold, isReached, gold, closedGold);
        }
        Nodes.rewardsBadge.Show(waiting);
        Nodes.dailyBadge.Show(orders.Count(order => order.Badge == Nodes.dailyBadge && order.Row.claimable.enabledSelf.Value));
        Nodes.seasonBadge.Show(orders.Count(order => order.Badge == Nodes.seasonBadge && order.Row.claimable.enabledSelf.Value));
    }

    /// <summary>
    /// Returns 1 if the reward can be claimed now, so that the caller can add them up. Colours
    /// follow isReached but the lock follows isOpen, so a reached gold reward without the pass
    /// looks bright and still has its lock.
    /// </summary>
    private int Show(RewardNodes reward, bool isOpen, bool isReached, Colour open, Colour shut)
    {
        var isTaken = taken.Contains(reward);
        reward.card.colour.Value = isReached ? open : shut;
        reward.art.colour.Value = Colour.White.WithAlpha(isReached ? 1 : .5f);
        reward.claimed.enabledSelf.Value = isTaken;
        reward.claimable.enabledSelf.Value = isOpen && !isTaken;
        reward.locked.enabledSelf.Value = !isOpen;
        return isOpen && !isTaken ? 1 : 0;
    }
}
