/*
 * Plays a base for 300 seconds with random moves and checks that graduates are shared out properly
 * between boats, regiment and special troops. Each second makes at most one kind of move, plays on
 * for a second, and then lets Look check the rules that must hold at any time. At the end the
 * running mission is ended and time is given to leave, after which only those bound for the
 * regiment may still be around.
 */
using Game;
using Tests.Game.Base;

namespace Tests.Game.War;

/// <summary>Harbour, regiment and special troops take the same graduates, while the player does whatever he likes.</summary>
public class WaysOutTests : LineTest
{
    private const int Seconds = 300, UntilAllAreGone = 120;

    private readonly List<Character> graduates = [];

    private WarController War => Base.WarController!;
    private WarBoatsController Harbour => Base.WarBoatsController!;

    [Test]
    public void EachGraduateHasOneWayOutAndNobodyIsLeftBehind([Range(1, 3)] int seed)
    {
        var luck = new Random(seed);
        // NUnit runs the seeds on one instance by default, so graduates of the run before would
        // still be listed.
        graduates.Clear();
        StartGame();
        Base.DebugMoney = 1e12;
        Base.DebugHardMoney = 1000;
        var exits = WorldExitController.FindAll();
        var soldier = Host.Resources.Get<SceneObject>("People/Soldier 1")!;
        var (sailed, recruited) = (0, 0);
        for (var second = 0; second < Seconds; second++)
        {
            // The order of the cases matters. A 0 while a mission runs, or a 1 that does not end
            // one, falls through to the launch of a boat; 10 and 11 do nothing. A running mission
            // is thus ended in about one of 48 seconds.
            switch (luck.Next(12))
            {
                case 0 when War.CurrentMission is null:
                    War.Missions.First(mission => mission.CurrentState is WarMission.State.Ready or WarMission.State.Failed).Start(Base);
                    break;
                case 1 when War.CurrentMission is { } mission && luck.Next(4) == 0:
                    if (luck.Next(2) == 0)
                        War.MissionCompleted(mission);
                    else
                        War.MissionFailed(mission);
                    break;
                case <= 3:
                    var boat = Harbour.Boats[luck.Next(Harbour.Boats.Count)];
                    boat.hud!.OnLaunch();
                    sailed += boat.CurrentState == WarBoat.State.Traveling ? 1 : 0;
                    break;
                case 4:
                    Base.UnlockBoat(Harbour.Boats[luck.Next(Harbour.Boats.Count)].id);
                    break;
                case 5:
                    recruited += Base.RecruitSpecOp() ? 1 : 0;
                    break;
                case <= 9:
                    // Spawns one to four graduates side by side, 1.5 apart, because i counts down
                    // to 0 inclusive.
                    for (var i = luck.Next(4); i >= 0; i--)
                        graduates.Add(CharacterSpawner.Spawn(soldier, new(52 + i * 1.5f, 0, 18 + luck.Next(12)), default, Base.BuildingsController!, exits, null));
                    // Also asks those from earlier seconds who have no exit, or have lost theirs.
                    // ToList completes the choice before the first of them joins and changes what
                    // the filter reads.
                    graduates.Where(one => one.Live is { } && one.TargetExit.Live is null).ToList().ForEach(one => one.JoinWorldExit());
                    break;
            }
            PlayFor(1);
            Look(second);
        }
        Assert.That((sailed > 2, recruited > 1), Is.EqualTo((true, true)), "Otherwise little was tried.");

        if (War.CurrentMission is { } last)
            War.MissionFailed(last);
        // A whole block marches; fewer wait for the next ones, as ever.
        PlayFor(UntilAllAreGone);
        // Whoever is bound for the regiment may rightly still be waiting for a full block. Anyone
        // else alive by now has no way out.
        var stuck = graduates.Where(one => one.Live is { SelfDestroying: false } && one.TargetExit.Live is not RegimentController).Select(one => $"{one.CurrentState} at {one.Transform.Position}, to {one.TargetExit}");
        Assert.That(stuck, Is.Empty);
    }

    private void Look(int second)
    {
        var regiment = Host.Scenes.Find<RegimentController>()!;
        var toBoats = graduates.Where(one => one.Live is { SelfDestroying: false } && one.TargetExit.Live is WarBoatsController).ToArray();
        // Only boats that are filling offer seats. With a capacity of 10 and 7 inside, a boat
        // leaves room for 3 on their way, and a fourth would find it full.
        var seats = Harbour.Boats.Where(boat => boat.CurrentState == WarBoat.State.Filling).Sum(boat => boat.Capacity - boat.TroopsInside);
        Assert.That(toBoats, Has.Length.LessThanOrEqualTo(seats), $"Seats are oversold after {second} s.");
        Assert.That(toBoats.Where(regiment.CanRemove), Is.Empty, $"Somebody is awaited twice after {second} s.");
        Assert.That(Harbour.Boats.Select(boat => boat.Capacity - boat.TroopsInside), Is.All.GreaterThanOrEqualTo(0));
    }
}
