/*
 * Lets a simulated player collect free coins while time passes in short steps. The caller
 * announces a visit with BeginVisit and calls Look after each step; Look tries the vehicles on the
 * map and, once an area has been bought, goes on to missions, season, wheel and ladder. Coins are
 * paid through Take, which enters them in the diary. Films share one field: Look returns their
 * length, the caller lets that time pass, and the next Look counts it as played.
 */
using Engine;
using Game;
using SpinType = Template.MetaDataStorageIdleSpin.Type;
using Video = Template.MetaDataStorageRewardedVideo;

namespace Template;

/// <summary>
/// Takes what the game gives away, at the moment when it offers it, and has the game's own code draw and pay. Only coins count:
/// gems and boosts stay where they are.
/// </summary>
internal sealed class GiftTaker
{
    /// <summary>Seconds of play: the first lesson is over; offers also wait for the second one, and fly in.</summary>
    private const double FirstVehicleSeconds = 120, FirstGiftsSeconds = 60;

    /// <summary>Seconds of a film, in which nobody buys. At the wheel another one doubles each prize.</summary>
    private const double FilmOnTheMapSeconds = 3, FilmAtTheWheelSeconds = 8, FilmOnTheLadderSeconds = 11;
    private const double SecondsBetweenLooksAtTheSeason = 120, FirstTroopsSeconds = 60;
    private const float ShortestPauseSeconds = 45, LongestPauseSeconds = 75;
    private const int SpinsForVideos = 2;

    /// <summary>Boats and seats are bought as soon as they cost so many seconds of pay.</summary>
    private const double CheapSeconds = 10;

    private readonly IdleGameManager game;
    private readonly PlayerHabits habits;
    private readonly SoldierFlow flow;
    private readonly PlayerDiary diary;
    private readonly WarController war = new();
    private readonly double began;
    private readonly string[] boats;
    private readonly Dictionary<Video.Type, double> vehicles = new() { [Video.Type.Helicopter] = FirstVehicleSeconds, [Video.Type.CrateSoft] = FirstVehicleSeconds };

    /// <summary>
    /// The first three are in seconds of play, films included and absences not, and go on through a
    /// change of world. Troops can be a fraction, since they grow by rate times seconds.
    /// </summary>
    private double played, nextLookAtSeason = FirstGiftsSeconds, missionBegan, troops, film;
    private int spinsForVideos, tier, world;

    public GiftTaker(IdleGameManager game, PlayerHabits habits, SoldierFlow flow, PlayerDiary diary)
    {
        (this.game, this.habits, this.flow, this.diary) = (game, habits, flow, diary);
        began = game.RealEpochSeconds;
        game.WarController = war;
        Host.Device.Notifications.AddChannel("war");
        war.Setup(game);
        boats = [.. game.MetaDataStorage.GetDataStorage<MetaDataStorageIdleBoatModifier>().Where(static boat => boat.hardUlockCost <= 0).Select(static boat => boat.id)];
        // Without it the season pays coins instead of soldiers.
        game.PVPManager = new PVPManager();
        game.PVPManager.Setup(game);
    }

    private SeasonalPassManager Season => game.SeasonalPassManager;
    /// <summary>
    /// Draws anew at each read, so two reads in one method are two separate decisions.
    /// </summary>
    private bool Wants => Chance.Range(0f, 1f) < habits.Gifts;

    public void BeginVisit() => spinsForVideos = SpinsForVideos;

    /// <summary>So many seconds were played since the last film. Answers how long the next one takes, if one is watched now.</summary>
    public double Look(double seconds)
    {
        // The last call only announced its film, and those seconds passed afterwards. They are
        // added before any offer is checked: a step of 0.5 s after a film of 8 s counts as 8.5 s.
        seconds += film;
        film = 0;
        played += seconds;
        game.LookAtCalendar();
        if (world != game.World)
        {
            world = game.World;
            war.Reset();
        }
        LookAtTheMap();
        if (diary.Areas.Count == 0)
            return film;
        SendTroops(seconds);
        LookAtTheSeason();
        if (film == 0 && played >= FirstGiftsSeconds)
            Spin();
        if (film == 0 && played >= FirstGiftsSeconds)
            Climb();
        return film;
    }

    /// <summary>
    /// Runs the payment at once and compares the coins before and after. One that brings no coins
    /// leaves no entry in the diary.
    /// </summary>
    private void Take(GiftKind kind, Action pay)
    {
        var before = game.Currency;
        pay();
        if (game.Currency > before)
            diary.Add(kind, game.RealEpochSeconds - began, game.Currency - before, flow.Income);
    }

    /// <summary>
    /// Adds to the film instead of setting it, because a spin can have two: 8 s to get it and 8 s
    /// to double the prize make 16 s.
    /// </summary>
    private void Watch(double seconds)
    {
        film += seconds;
        Season.AdWatched();
    }

    private void LookAtTheMap()
    {
        foreach (var (kind, time) in vehicles)
        {
            if (film > 0 || played < time)
                continue;
            var video = game.GetRewardedVideoData(kind);
            // The next offer is fixed before the player decides, so a refused vehicle stays away
            // as long as a taken one: at 200 s, with a lockout of 60 s, it returns between 305 and
            // 335 s.
            vehicles[kind] = played + video.lockout + Chance.Range(ShortestPauseSeconds, LongestPauseSeconds);
            if (!Wants)
                continue;
            Take(GiftKind.Video, () => game.Currency += Math.Truncate(game.GetOfflineReward(TreasureVehicle.DrawLoad(video))));
            Watch(FilmOnTheMapSeconds);
        }
    }

    private void Spin()
    {
        // Spins in stock go first, then those for a film. Either is used up here, even if the
        // player then declines to draw.
        if (game.DailySpinCount > 0)
            game.DailySpinCount--;
        else if (spinsForVideos-- > 0)
            film = Wants ? FilmAtTheWheelSeconds : 0;
        else
            return;
        if (!Wants)
            return;
        var field = game.SpinList[LuckyWheel.Draw(game.SpinList)];
        var factor = game.Globals.spinRewardMultiplier;
        if (field.type == SpinType.Reward)
            Take(GiftKind.Wheel, () => game.Currency += game.GetOfflineReward(field.value) * factor);
        else if (field.type == SpinType.FreeSpin)
            game.DailySpinCount += field.value * factor;
        Watch(FilmAtTheWheelSeconds);
    }

    private void Climb()
    {
        if (!game.HasDailyRewardValuesBeenSetUp())
            game.SetupDailyRewardValues();
        game.RefreshDailyRewardValues();
        var step = game.GetDailyVideosWatched();
        // The share of gifts becomes a share of the steps: of seven, Typical with 0.5 takes those
        // below 3.5, which are 0 to 3.
        if (step >= game.GetDailyRewardCount() * habits.Gifts)
            return;
        game.SetDailyVideosWatched(step + 1);
        Watch(FilmOnTheLadderSeconds);
        var reward = game.GetDailyRewardAtIndex(step);
        if (reward.type == DailyCellType.Coins)
            Take(GiftKind.Ladder, () => game.Currency += game.GetDailyRewardValueAtIndex(step + 1));
        else if (reward.type == DailyCellType.Chest && game.GetRandomChestReward(step).Live is { } content && content.id.Contains("coins", StringComparison.Ordinal))
            Take(GiftKind.Ladder, () => game.Currency += game.GetOfflineReward((int)content.multiplier1));
    }

    private void LookAtTheSeason()
    {
        if (played < nextLookAtSeason)
            return;
        nextLookAtSeason = played + SecondsBetweenLooksAtTheSeason;
        Take(GiftKind.Season, Season.UnclaimedRewardsClaimed);
        if (!Season.inEvent)
            return;
        foreach (var order in Season.DailyQuests.Concat(Season.SeasonalQuests).ToArray())
        {
            Season.CheckQuestCompletionStatus(order, out var current, out var needed);
            if (current >= needed)
                Season.QuestClaimed(order);
        }
        // Another season begins with its first tier.
        for (tier = Math.Min(tier, Season.CurrentTierValue); tier < Season.CurrentTierValue; tier++)
        {
            // The loop passes a tier whether it is taken or not, so a refused one is not tried
            // again at the next look. Take runs the claim at once, while the field still holds
            // this tier.
            if (Wants)
                Take(GiftKind.Season, () => Season.ClaimReward(tier, vip: false));
        }
    }

    /// <summary>One mission after the other. Boats carry those who arrive as fast as they can, and the last ones land half a trip after they left.</summary>
    private void SendTroops(double seconds)
    {
        if (played < FirstGiftsSeconds)
            return;
        war.Update();
        if (war.CurrentMission is not { } mission)
        {
            war.Missions.FirstOrDefault(static one => one.CurrentState is WarMission.State.Ready or WarMission.State.Failed)?.Start(game);
            (missionBegan, troops) = (played, 0);
            return;
        }
        if (played < missionBegan + FirstTroopsSeconds)
            return;
        var trip = game.GetBoatCycleTime();
        var seats = boats.Sum(BuySeats);
        // The slower of soldiers and boats sets the pace: 40 seats and a trip of 20 s carry 2 a
        // second, and Typical sends half of the lesser figure.
        var rate = habits.Gifts * Math.Min(flow.Arrivals, seats / trip);
        troops += rate * seconds;
        // Half a trip of troops is needed on top, for those still on the way. With 300 required, a
        // rate of 2 and a trip of 20 s, the mission is paid at 320.
        if (troops < mission.RequiredTroops + rate * trip / 2)
            return;
        war.AddTroops(troops);
        war.Update();
        Take(GiftKind.Mission, war.PayWhatWaits);
    }

    private int BuySeats(string boat)
    {
        // With an income of 50 a second, boats and levels of up to 500 coins are bought. The price
        // is asked again for each level, so the loop ends once it passes this limit or CanUpgrade
        // refuses.
        var most = CheapSeconds * flow.Income;
        if (!game.GetBoatUnlocked(boat) && game.GetBoatUnlockCost(boat) <= most && game.GetCanUnlockBoat(boat, ignoreCost: false))
            game.UnlockBoat(boat);
        if (!game.GetBoatUnlocked(boat))
            return 0;
        while (game.CanUpgrade(IdleUpgrade.DominationBoatCapacity1, boat) && game.GetUpgradeCost(IdleUpgrade.DominationBoatCapacity1, boat) <= most)
            game.Upgrade(IdleUpgrade.DominationBoatCapacity1, boat);
        return game.GetBoatCapacity(boat);
    }
}
