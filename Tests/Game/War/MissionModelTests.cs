using Game;
using Tests.Game.Economy;

namespace Tests.Game.War;

/// <summary>Weeks of missions, played at random against the few rules that a player would name.</summary>
public class MissionModelTests : EconomyTest
{
    private const int Moves = 500, Boats = 4, HourInSeconds = 3600;

    private readonly Voyage?[] voyages = new Voyage?[Boats];
    private readonly HashSet<string> waiting = [], paid = [];
    private Random luck = null!;
    private Expected? running;
    private DateTime begin;
    private TimeZoneInfo zone = TimeZoneInfo.Utc;

    /// <summary>Troops at sea: how many, and when they land.</summary>
    private sealed record Voyage(int Troops, double Lands);

    /// <summary>The running mission, as a player would tell it.</summary>
    private sealed class Expected
    {
        public required string Id;
        public required double Ends, Wanted;
        public double Landed;
    }

    private WarController War => Base.WarController!;

    /// <summary>Seconds since the beginning, whatever the player's calendar shows.</summary>
    private double Now => (Host.Clock.Wall - begin).TotalSeconds;

    private void SetUpMissions()
    {
        Host.Device.Notifications.AddChannel("war");
        Base.WarController = new WarController();
        War.Setup(Base);
        // What boats do when they find themselves at sea.
        for (var boat = 0; boat < Boats; boat++)
        {
            if (!War.RecoverStoredAddTroops(Name(boat), out var delay, out var late))
                continue;
            if (delay > 0)
                War.AddTroopsCoroutine(Name(boat), voyages[boat]!.Troops, delay).MoveNext();
            else
                War.CurrentMission?.AddTroops(voyages[boat]!.Troops, late);
        }
    }

    private static string Name(int boat) => $"dboat_0{boat + 1}";

    [Test]
    public void NoRewardIsLostOrPaidTwiceAndOneMissionRunsAtATime([Range(1, 6)] int seed)
    {
        luck = new Random(seed);
        (begin, zone, running) = (Host.Clock.Wall, TimeZoneInfo.Utc, null);
        Array.Clear(voyages);
        waiting.Clear();
        paid.Clear();
        StartGame();
        SetUpMissions();
        var (won, lost) = (0, 0);
        for (var step = 0; step < Moves; step++)
        {
            switch (luck.Next(12))
            {
                case <= 2: Start(); break;
                case <= 5: Launch(); break;
                case 6: Collect(); break;
                case 7: PlayFor(luck.Next(HourInSeconds * 9)); break;
                case 8: Restart(); break;
                case 9 when luck.Next(3) == 0: ChangeTheClock(); break;
                case 10 when luck.Next(15) == 0: ChangeWorld(); break;
                default: PlayFor(luck.Next(240)); break;
            }
            Look(ref won, ref lost);
            var told = $"At step {step}, after {won} won and {lost} lost";
            Assert.That(War.CurrentMission?.ID, Is.EqualTo(running?.Id), told);
            Assert.That(War.Missions.Count(mission => mission.CurrentState == WarMission.State.InProgress), Is.EqualTo(running is null ? 0 : 1), told);
            Assert.That(War.Missions.Where(mission => mission.RewardWaits).Select(mission => mission.ID), Is.EquivalentTo(waiting), told);
            Assert.That(War.Missions.Where(mission => mission.CurrentState == WarMission.State.Completed).Select(mission => mission.ID), Is.EquivalentTo(waiting.Concat(paid)), told);
        }
        Assert.That(Math.Min(won, lost), Is.GreaterThan(2), "Otherwise little was tried.");
    }

    private WarMission Any() => War.Missions.ElementAt(luck.Next(War.Missions.Count));

    /// <summary>Presses "Attack!" on any region, also on one that is closed, won or running.</summary>
    private void Start()
    {
        // The first regions are open in each world, and a player would not press the last one twenty times.
        var mission = luck.Next(3) == 0 ? Any() : War.Missions.FirstOrDefault(one => one.CurrentState is WarMission.State.Ready or WarMission.State.Failed) ?? Any();
        var mayStart = running is null && !waiting.Contains(mission.ID) && !paid.Contains(mission.ID) && War.GetAreDependenciesMet(mission);
        mission.Start(Base);
        if (!mayStart)
            return;
        // Whoever is at sea was on his way to another mission.
        for (var boat = 0; boat < Boats; boat++)
        {
            War.DeleteAddTroops(Name(boat));
            voyages[boat] = null;
        }
        running = new Expected { Id = mission.ID, Ends = Now + mission.Duration, Wanted = mission.RequiredTroops };
    }

    private void Launch()
    {
        var boat = luck.Next(Boats);
        if (running is null || voyages[boat] is not null)
            return;
        var (troops, seconds) = (luck.Next(1, 12), luck.Next(10, 900));
        voyages[boat] = new Voyage(troops, Now + seconds);
        War.AddTroopsCoroutine(Name(boat), troops, seconds).MoveNext();
    }

    private void Collect()
    {
        var mission = Any();
        var (coins, gems) = (Base.Currency, Base.HardCurrency);
        War.AcknowledgeMissionComplete(mission.ID, mission.RewardType, mission.RewardAmount, luck.Next(2) == 0);
        var due = waiting.Remove(mission.ID);
        if (due)
            paid.Add(mission.ID);
        Expect(coins, gems, due ? [mission] : []);
    }

    private void Expect(double coins, double gems, IReadOnlyCollection<WarMission> rewards)
    {
        Assert.That(Base.Currency - coins, Is.EqualTo(rewards.Where(one => one.RewardType == WarMission.Reward.Soft).Sum(one => one.RewardAmount)).Within(1e-6).Percent);
        Assert.That(Base.HardCurrency - gems, Is.EqualTo(rewards.Where(one => one.RewardType == WarMission.Reward.Hard).Sum(one => one.RewardAmount)));
    }

    private void Restart()
    {
        var seconds = luck.Next(4) == 0 ? luck.Next(HourInSeconds * 12) : luck.Next(60);
        CloseFor(seconds);
        Host.Clock.Zone = zone;
        SetUpMissions();
    }

    /// <summary>Back or on by an hour, as twice a year. It changes nothing for whoever fights.</summary>
    private void ChangeTheClock()
    {
        var hours = Math.Clamp(zone.BaseUtcOffset.Hours + (luck.Next(2) == 0 ? 1 : -1), -5, 5);
        Host.Clock.Zone = zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.FromHours(hours), "Here", "Here");
    }

    private void ChangeWorld()
    {
        var due = War.Missions.Where(mission => mission.RewardWaits).ToArray();
        var (coins, gems) = (Base.Currency, Base.HardCurrency);
        War.PayWhatWaits();
        Expect(coins, gems, due);
        War.Reset();
        for (var boat = 0; boat < Boats; boat++)
        {
            War.DeleteAddTroops(Name(boat));
            voyages[boat] = null;
        }
        running = null;
        waiting.Clear();
        // The list of won missions belongs to the world that was left.
        Base.SaveGameManager.DeleteKey("CompletedMissions");
        paid.Clear();
    }

    /// <summary>The game looks at its missions, and so do we.</summary>
    private void Look(ref int won, ref int lost)
    {
        War.Update();
        for (var boat = 0; boat < Boats; boat++)
        {
            if (voyages[boat] is not { } voyage || voyage.Lands > Now)
                continue;
            voyages[boat] = null;
            // What landed before the end counts, however late somebody looks.
            if (running is not null && voyage.Lands < running.Ends)
                running.Landed += voyage.Troops;
        }
        if (running is null)
            return;
        if (running.Landed >= running.Wanted)
        {
            waiting.Add(running.Id);
            won++;
        }
        else if (Now >= running.Ends)
        {
            lost++;
        }
        else
        {
            return;
        }
        running = null;
    }
}
