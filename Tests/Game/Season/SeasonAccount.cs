/*
 * Keeps a second, simple tally of a player's seasons, against which a test compares the game. The
 * test reports deeds to it, lets Tick follow the clock and calls Compare, which asserts that gems,
 * stars, tiers and the badge agree. One season at a time is kept by its id: it runs until its end
 * date, then waits until Settle pays what is unclaimed and Open looks for the next. Season dates
 * are compared with the wall clock in Unix seconds, days with the local date.
 */
using Game;
using Template;

namespace Tests.Game.Season;

/// <summary>What a player must own after whatever he has done, kept as simply as possible.</summary>
internal sealed class SeasonAccount
{
    private const int Logins = 6;

    private readonly List<MetaDataStorageIdleSeasonalPassEvents> seasons;
    private readonly HashSet<(int Tier, bool Vip)> claimed = [];
    private readonly HashSet<string> paidOrders = [];
    /// <summary>
    /// Maps a group of seasonal orders to the index of the next one due in it; a missing group
    /// means index 0.
    /// </summary>
    private readonly Dictionary<int, int> chains = [];
    /// <summary>
    /// Indexed by the kind of order, which starts at 1, hence one slot more than there are kinds.
    /// </summary>
    private readonly double[] today = new double[SeasonalPassManager.OrderKinds.Length + 1], whole = new double[SeasonalPassManager.OrderKinds.Length + 1];

    /// <summary>
    /// Id of the season whose progress is held, empty for none; Tiers and Tier need it to be set.
    /// </summary>
    private string kept = "";
    private int stars;
    private bool hasGold, waitingGold, hasLoggedIn;
    private DateTime day;
    private double permanent = 1, discount;

    public SeasonAccount(IdleGameManager game)
    {
        seasons = game.SeasonalPassEventsList;
        Gems = game.HardCurrency;
        discount = game.CostDiscount;
        Open();
    }

    public bool Runs { get; private set; }

    /// <summary>A farewell has not been accepted yet.</summary>
    public bool Waits { get; private set; }

    public double Gems { get; set; }
    public HashSet<string> Settled { get; } = [];

    private static double Now => (Host.Clock.Wall - DateTime.UnixEpoch).TotalSeconds;

    private SeasonPassRewardsBase[] Tiers => seasons.Find(season => season.EventId == kept)!.rewards;

    public int Tier
    {
        get
        {
            // A tier is reached at its exact sum: with tiers of 10, 20 and 30, 30 stars give 2,
            // since the sums 10 and 30 fit and 60 does not.
            var (sum, reached) = (0, 0);
            foreach (var tier in Tiers)
            {
                sum += tier.SeasonPointsNeeded;
                if (sum > stars)
                    break;
                reached++;
            }
            return reached;
        }
    }

    public void Restart() => Open();

    private void Open()
    {
        var current = seasons.Find(season => season.StartDate <= Now && Now <= season.EndDate).Live?.EventId ?? "";
        // A season that lies ahead is not over; somebody has turned the clock back.
        var isAhead = kept.Length > 0 && Now < seasons.Find(season => season.EventId == kept)!.StartDate;
        (Runs, Waits) = (false, kept.Length > 0 && current != kept && !isAhead);
        // A settled season is not opened again, even when the clock is set back into it.
        if (Waits || isAhead || current.Length == 0 || Settled.Contains(current))
            return;
        // Set before LookAtCalendar, because Count ignores the login while no season runs.
        Runs = true;
        // With a season still kept this is a return to it, so its progress stays. A new one starts
        // from zero, but today's counts remain, and a gold pass bought between seasons moves into
        // it.
        if (kept.Length == 0)
        {
            claimed.Clear();
            paidOrders.Clear();
            chains.Clear();
            Array.Clear(whole);
            (kept, stars, hasGold, waitingGold) = (current, 0, waitingGold, false);
        }
        LookAtCalendar();
    }

    public void Tick()
    {
        if (Runs)
        {
            if (Now > seasons.Find(season => season.EventId == kept)!.EndDate)
                (Runs, Waits) = (false, true);
            else
                LookAtCalendar();
        }
        else if (!Waits)
        {
            Open();
        }
    }

    private void LookAtCalendar()
    {
        if (day != Host.Clock.Local.Date)
        {
            day = Host.Clock.Local.Date;
            Array.Clear(today);
            hasLoggedIn = false;
            paidOrders.RemoveWhere(order => order.StartsWith("daily", StringComparison.Ordinal));
        }
        if (hasLoggedIn)
            return;
        hasLoggedIn = true;
        Count(Logins, 1);
    }

    public void Count(int kind, double amount)
    {
        if (!Runs)
            return;
        today[kind] += amount;
        whole[kind] += amount;
    }

    public bool IsDone(IdleGameManager game, ISeasonPassQuest order)
    {
        if (!Runs || paidOrders.Contains(order.UniqueId))
            return false;
        var isDaily = order.QuestType == SeasonPassQuestType.DailyQuests;
        // The daily order to spend gold takes its target from the game and not from the order; a
        // target of 0 never counts as done.
        var asked = isDaily && order.Grouping == 3 ? game.SeasonalPassManager.DailyGoldSpendTarget : order.Amount;
        return asked > 0 && (isDaily ? today : whole)[order.Grouping] >= asked;
    }

    public void Claim(ISeasonPassQuest order)
    {
        stars += order.PointsGiven;
        paidOrders.Add(order.UniqueId);
        if (order.QuestType == SeasonPassQuestType.SeasonalQuests)
            chains[order.Grouping] = order.GroupingIndex + 1;
    }

    public void Claim(int tier, bool vip)
    {
        var reward = Tiers[tier];
        var (kind, amount) = vip ? (reward.RewardTypePaid, reward.AmountPaid) : (reward.RewardTypeFree, reward.AmountFree);
        // The order of the tests matters: Add comes last, so a golden reward refused for want of
        // the pass is not marked as claimed and can be had later.
        if (kind == SeasonPassRewardType.Nothing || vip && !hasGold || !claimed.Add((tier, vip)))
            return;
        Gems += kind == SeasonPassRewardType.HardCurrency ? amount : 0;
        permanent += kind == SeasonPassRewardType.PermanentUpgrades ? amount : 0;
        discount -= kind == SeasonPassRewardType.CostDiscount ? amount : 0;
    }

    public void Skip()
    {
        // Lands exactly on the next tier: with tiers of 10, 20 and 30, 15 stars are tier 1 and
        // become 10 + 20 = 30.
        if (Runs && Tier < Tiers.Length)
            stars = Tiers.Take(Tier + 1).Sum(tier => tier.SeasonPointsNeeded);
    }

    public void BuyGoldPass() => (hasGold, waitingGold) = Runs ? (true, waitingGold) : (hasGold, true);

    public void Settle()
    {
        // Claim pays only what has not been claimed yet. It needs kept to find the tiers, so kept
        // is emptied after the loop, yet before Open, which would otherwise go on waiting.
        for (var tier = 0; tier < Tier; tier++)
        {
            Claim(tier, true);
            Claim(tier, false);
        }
        Settled.Add(kept);
        (kept, Waits) = ("", false);
        Open();
    }

    public void Compare(IdleGameManager game, string moment)
    {
        var season = game.SeasonalPassManager;
        Assert.Multiple(() =>
        {
            Assert.That((season.inEvent, season.claimingEndOfEventRewards), Is.EqualTo((Runs, Waits)), moment);
            Assert.That(game.HardCurrency, Is.EqualTo(Gems), $"Gems after {moment}");
            Assert.That(season.GameManager.SaveGameManager.GetDouble("PermanentGoldBuffsKey", 1), Is.EqualTo(permanent).Within(1e-9), $"income for ever after {moment}");
            Assert.That(game.CostDiscount, Is.EqualTo(discount).Within(1e-6), $"discount after {moment}");
            if (!Runs)
                return;
            Assert.That((season.CurrentEvent!.EventId, season.CurrentPointsValue, season.CurrentTierValue, season.PremiumPassUnlocked), Is.EqualTo((kept, stars, Tier, hasGold)), moment);
            // Seasonal orders of a group come one after another, so those beyond the next one do
            // not count, though their amount may be reached.
            var orders = game.SeasonalPassQuests.Count(order => (order.QuestType == SeasonPassQuestType.DailyQuests || order.GroupingIndex <= chains.GetValueOrDefault(order.Grouping)) && IsDone(game, order));
            // Three reached tiers with the gold pass, nothing claimed and one free side empty,
            // give 3 + 2 = 5.
            var rewards = Enumerable.Range(0, Tier).Sum(tier => (hasGold && !claimed.Contains((tier, true)) ? 1 : 0) + (Tiers[tier].RewardTypeFree != SeasonPassRewardType.Nothing && !claimed.Contains((tier, false)) ? 1 : 0));
            Assert.That(season.SeasonPassNotificationsCount, Is.EqualTo(orders + rewards), $"badge after {moment}");
        });
    }
}
