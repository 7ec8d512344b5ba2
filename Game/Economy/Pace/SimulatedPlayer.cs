using Engine;
using Game;

namespace Template;

/// <summary>
/// Plays the real economy for days, through the same questions and purchases as a person: what is affordable soon and pays back
/// soonest, more or less carelessly. Only the soldiers and the building sites are modelled.
/// </summary>
public sealed class SimulatedPlayer
{
    private const double SecondsPerDay = 86400, WakingSeconds = 16 * 3600;
    /// <summary>Between two presses, and the shortest time that is looked at.</summary>
    private const double Beat = .5;
    private const double LongestBeat = 5;

    /// <summary>The season looks at the clock once in it.</summary>
    private const double Second = 1.1;
    private const double FirstSoldierSeconds = 30, SecondsBetweenAreas = 14;
    private const double PatienceForAreas = 75, PatienceForUpgrades = 90;
    private const double AlwaysWorthIt = 600;
    private const double SmallShare = .02;

    private readonly IdleGameManager game;
    private readonly PlayerHabits habits;
    private readonly SoldierFlow flow;
    private readonly BuildingSites sites;
    private readonly Random luck;
    private readonly List<Offer> offers = [];

    /// <summary>What each offer would bring; worked out when needed.</summary>
    private readonly List<double> gains = [];
    private readonly double[] halfTrained = new double[Enum.GetValues<AreaId>().Length];
    private readonly double began;

    private double visitBegan, visitEnds, worldBegan, played, lastPay;
    private GiftTaker? gifts;
    private Offer? wanted;
    private AreaId? nextArea;
    private double nextAreaCost;

    /// <summary>A level that can be bought; no extra id is an upgrade of the whole base.</summary>
    private readonly record struct Offer(IdleUpgrade Upgrade, string ExtraId, AreaId Area, double Cost);

    public SimulatedPlayer(IdleGameManager game, PlayerHabits habits, int seed)
    {
        (this.game, this.habits) = (game, habits);
        flow = new SoldierFlow(game);
        sites = new BuildingSites(game);
        luck = new Random(seed);
        began = worldBegan = game.RealEpochSeconds;
        Diary = new PlayerDiary(habits);
        game.OfflineHasEnded += Collect;
    }

    public PlayerDiary Diary { get; }

    private double Now => game.RealEpochSeconds - began;
    private bool HasAllAreas => nextArea is null;

    public void Play(int days)
    {
        sites.Begin();
        gifts = new GiftTaker(game, habits, flow, Diary);
        for (var day = 0; day < days; day++)
        {
            for (var visit = 0; visit < habits.VisitsADay; visit++)
            {
                var isFirst = day == 0 && visit == 0;
                // The last visit ends with the day, and the night is what is left of it.
                var begins = day * SecondsPerDay + visit * (WakingSeconds - habits.Visit * 60) / (habits.VisitsADay - 1);
                if (!isFirst)
                    Return(Math.Max(begins - Now, Beat));
                Visit((isFirst ? habits.FirstVisit : habits.Visit) * 60);
            }
        }
        Diary.End = Now;
        game.OfflineHasEnded -= Collect;
    }

    /// <summary>What this player expects to earn each second.</summary>
    public double ExpectedIncome => flow.Income;

    /// <summary>Presses one button in a real base, which earns by itself. The visit lasts as long as somebody asks.</summary>
    public void Shop()
    {
        visitEnds = Now + habits.Visit * 60;
        if (nextArea is null && nextAreaCost == 0 || sites.Look())
            Consider();
        else if (wanted is null)
            Choose();
        Press();
    }

    private void Return(double away)
    {
        // Films make the absence longer that is paid.
        game.CampaignEndTime = game.RealEpochSeconds + habits.LongerPay * (game.MaximumCampaignEndTime - game.RealEpochSeconds);
        Host.Sleep(away);
        Host.Step(Second);
    }

    /// <summary>The pay for an absence, of which a share is doubled by watching adverts.</summary>
    private void Collect(int duration, IdleTemplateGameManager.DeferredCurrencyChange reward, int away, int maximum)
    {
        Diary.Earn(Now, reward.Amount);
        var bonus = reward.Amount * (game.Globals.offlineAdvertMultiplier - 1) * habits.LongerPay;
        var all = new IdleTemplateGameManager.DeferredCurrencyChange(reward, bonus);
        lastPay = all.LinkedAmount;
        all.Release();
    }

    private void Visit(double seconds)
    {
        visitBegan = Now;
        visitEnds = visitBegan + seconds;
        gifts!.BeginVisit();
        Array.Clear(halfTrained);
        sites.Look();
        Consider();
        while (Now < visitEnds)
        {
            var step = Press() ? Beat : Math.Clamp(Missing() / Math.Max(flow.Income, 1e-9), Beat, LongestBeat);
            step = Math.Min(step, Math.Max(visitEnds - Now, Beat));
            Train(step);
            // Nobody buys anything during a film.
            if (gifts.Look(step) is var film and > 0)
                Train(film);
        }
        // Not in the next world: a base just begun says nothing.
        if (Diary.NextWorld is null)
            Diary.AwayAtEndOfVisit = Math.Max(Diary.AwayAtEndOfVisit, AwayAgainstPlay());
    }

    // ---- What the base does ----

    private void Train(double seconds)
    {
        Host.Clock.Pass(seconds);
        played += seconds;
        var before = game.Currency;
        var sinceReturn = Now - visitBegan;
        var farewell = 0.0;
        for (var i = 0; i < flow.Areas.Count && sinceReturn > FirstSoldierSeconds + i * SecondsBetweenAreas; i++)
        {
            var area = flow.Areas[i];
            ref var trained = ref halfTrained[(int)area.Id];
            trained += flow.GetTrained(area, flow.Arrivals) * seconds;
            var soldiers = (int)trained;
            if (soldiers == 0)
                continue;
            trained -= soldiers;
            game.ProcessProduct(area.Id, null, soldiers, null, game.Zone);
            farewell += game.GetProductValue(AreaNames.Of(area.Id)) * soldiers * game.Globals.graduationEarnMultiplier;
        }
        game.Currency += farewell;
        Diary.Earn(Now, game.Currency - before);
        if (sites.Look())
            Consider();
        // With no goal yet, looks for one as coins come in.
        else if (wanted is null)
            Choose();
    }

    /// <summary>Sites count on both sides: they earn while the player is away.</summary>
    private double AwayAgainstPlay() => game.GetOfflineReward(3600) / (flow.IncomeWithSites * 3600);

    // ---- What the player does ----

    /// <summary>Presses one button, if there is a reason to.</summary>
    private bool Press()
    {
        if (!sites.IsBuilding && nextArea is { } area)
        {
            var name = AreaNames.Of(area);
            if (game.Currency >= nextAreaCost && game.CanUnlockArea(name) == IdleTemplateGameManager.AreaUnlockState.CanUnlock)
            {
                game.UnlockArea(name);
                sites.Open(area);
                Diary.Purchases.Add(Now);
                (Diary.NextWorld is null ? Diary.Areas : Diary.NextAreas).Add(new AreaBought(area, game.RealEpochSeconds - worldBegan, played));
                Consider();
                return true;
            }
            if (nextAreaCost < PatienceForAreas * flow.Income)
                return false;
        }
        if (HasAllAreas && !sites.IsBuilding && game.Currency >= NextWorldCost())
        {
            TakeNextWorld();
            return true;
        }
        var best = wanted is { } dream && dream.Cost <= game.Currency ? dream : SmallChange();
        if (best is not { } offer)
            return false;
        if (offer.ExtraId.Length == 0)
            game.Upgrade(offer.Upgrade);
        else
            game.Upgrade(offer.Upgrade, offer.ExtraId);
        if (Diary.NextWorld is null)
            Diary.Purchases.Add(Now);
        Consider();
        return true;
    }

    /// <summary>Something that costs next to nothing is bought on the way, except while saving for the next world.</summary>
    private Offer? SmallChange()
    {
        if (HasAllAreas && NextWorldCost() is not null || offers.Count == 0)
            return null;
        var cheapest = offers.MinBy(offer => offer.Cost);
        return cheapest.Cost <= game.Currency * SmallShare ? cheapest : null;
    }

    private void TakeNextWorld()
    {
        Diary.NextWorld = Now;
        game.SelectWorld(game.World + 1);
        worldBegan = game.RealEpochSeconds;
        // The new base is as empty as the first one was.
        visitBegan = Now;
        played = lastPay = 0;
        Diary.CoinsOfNextWorld = game.Currency;
        sites.Begin();
        Consider();
    }

    private double Missing()
    {
        if (!sites.IsBuilding && !HasAllAreas && nextAreaCost < PatienceForAreas * flow.Income)
            return nextAreaCost - game.Currency;
        return wanted is { } offer ? offer.Cost - game.Currency : double.MaxValue;
    }

    private AreaId? FindNextArea()
    {
        foreach (var (name, area) in game.areaModifyMap)
        {
            if (!game.IsSpecialOfferArea(name) && !game.GetAreaUnlocked(name))
                return area.areaId;
        }
        return null;
    }

    /// <summary>None where the player can't move to another world.</summary>
    private double? NextWorldCost() => game.PrestigeEnabled ? game.GetWorld(game.World + 1).Live?.unlockCost : null;

    /// <summary>Something has changed: looks at everything that is for sale.</summary>
    private void Consider()
    {
        flow.Refresh();
        nextArea = FindNextArea();
        nextAreaCost = nextArea is { } next ? game.GetAreaUnlockCost(AreaNames.Of(next)) : 0;
        Diary.MostAway = Math.Max(Diary.MostAway, AwayAgainstPlay());
        ListOffers();
        Choose();
    }

    /// <summary>Chooses what to save for.</summary>
    private void Choose()
    {
        var affordable = game.Currency + PatienceForUpgrades * flow.Income;
        if (HasAllAreas)
            affordable = Math.Max(affordable, lastPay);
        var worthIt = Math.Max(3 * WaitForNextGoal(), AlwaysWorthIt);
        var soonest = double.MaxValue;
        wanted = null;
        for (var i = 0; i < offers.Count; i++)
        {
            var offer = offers[i];
            var carelessness = Math.Exp(habits.Carelessness * Normal());
            if (offer.Cost > affordable)
                continue;
            if (double.IsNaN(gains[i]))
                gains[i] = Gain(offer);
            var paysBack = offer.Cost / gains[i] * carelessness;
            if (paysBack <= worthIt && paysBack < soonest)
                (soonest, wanted) = (paysBack, offer);
        }
    }

    /// <summary>Seconds until the next goal; one beyond this visit waits until the next.</summary>
    private double WaitForNextGoal()
    {
        if (HasAllAreas)
            return ((NextWorldCost() ?? double.MaxValue) - game.Currency) / flow.Income;
        var wait = sites.Remaining + nextAreaCost / flow.Income;
        return wait > visitEnds - Now ? wait + WakingSeconds / habits.VisitsADay : wait;
    }

    private void ListOffers()
    {
        offers.Clear();
        gains.Clear();
        Add(IdleUpgrade.InputRate, AreaId.BusStop);
        Add(IdleUpgrade.InputCapacity1, AreaId.BusStop);
        for (var gate = 0; gate <= game.GetUpgradeLevel(IdleUpgrade.Input3Modifier); gate++)
            Add(IdleUpgrade.Input3Rate, game.GetGateModifier(gate).id);
        if (game.CanUpgrade(IdleUpgrade.Input3Modifier, ignoreCost: true))
            offers.Add(new Offer(IdleUpgrade.Input3Modifier, "", AreaId.Area_Null, game.GetUpgradeCost(IdleUpgrade.Input3Modifier)));
        foreach (var area in flow.Areas)
        {
            Add(IdleUpgrade.Product, area.Id);
            Add(IdleUpgrade.ProcessingRate, area.Id);
            Add(IdleUpgrade.ProcessingCapacity1, area.Id);
            Add(IdleUpgrade.ProcessingCapacity2, area.Id);
        }
        gains.AddRange(Enumerable.Repeat(double.NaN, offers.Count));

        void Add(IdleUpgrade upgrade, AreaId area)
        {
            if (game.CanUpgrade(upgrade, area, ignoreCost: true))
                offers.Add(new Offer(upgrade, AreaNames.Of(area), area, game.GetUpgradeCost(upgrade, area)));
        }
    }

    /// <summary>What the level would bring each second. It is tried out: written, asked, and written back.</summary>
    private double Gain(Offer offer)
    {
        var isOneArea = offer.Upgrade is IdleUpgrade.Product or IdleUpgrade.ProcessingRate or IdleUpgrade.ProcessingCapacity1 or IdleUpgrade.ProcessingCapacity2;
        var key = offer.ExtraId.Length == 0
            ? game.GetUpgradeLevelKey(offer.Upgrade, game.World, game.Zone)
            : game.GetUpgradeLevelKey(offer.Upgrade, offer.ExtraId, game.World, game.Zone);
        var level = game.SaveGameManager.GetInt(key);
        game.SaveGameManager.SetInt(key, level + 1);
        var gain = isOneArea
            ? flow.GetIncome(flow.Look(offer.Area), flow.Arrivals) - flow.GetIncome(flow.Areas.First(area => area.Id == offer.Area), flow.Arrivals)
            : flow.GetIncome(flow.GetArrivals()) - flow.Income;
        game.SaveGameManager.SetInt(key, level);
        return Math.Max(gain, 0);
    }

    private double Normal() => Math.Sqrt(-2 * Math.Log(1 - luck.NextDouble())) * Math.Cos(2 * Math.PI * luck.NextDouble());
}
