/*
 * One soldier is sent to the first activity of each lot, and all of them are followed together.
 * SendOneToEachStation fills trainings and begins counting the payments, BeginTogether brings
 * everybody to the same start, and WaitUntilAll steps until a condition holds at each station.
 * Where lists the stations that fail, so that one assertion names them all. Soldiers must be
 * engaged before BeginTogether is called.
 */
using System.Numerics;
using Content;
using Game;
using Template;

namespace Tests.Game.Base;

public class StationTests : LineTest
{
    private readonly Dictionary<Character, int> paid = [];
    private List<(Activity Station, Character Trainee)> trainings = [];

    [SetUp]
    public void SendOneToEachStation()
    {
        StartGame();
        // Without new recruits, nobody else competes for the stations.
        StopTheBus();
        BuildEverything();
        paid.Clear();
        // Counts payments for each soldier, so that a missing one and a double one both show. A
        // soldier never paid has no entry and reads as 0.
        Base.ProductHasProcessed += (_, _, who) => paid[(Character)who!] = paid.GetValueOrDefault((Character)who!) + 1;
        trainings = [.. GroundPlan.Lots.Select(lot => Engage(Lot(lot).Object.GetAllBelow<Activity>().First()))];
    }

    private (Activity, Character) Engage(Activity station)
    {
        var trainee = Soldier(station.Building!.Queues[0].GetPosition(0));
        trainee.EngageInActivity(station);
        return (station, trainee);
    }

    /// <summary>
    /// The list is made at once, so it shows the states at the time of the call. A trainee who is
    /// gone leaves the state blank.
    /// </summary>
    private IEnumerable<string> Where(Func<Activity, Character, bool> isWrong) => trainings.Where(one => isWrong(one.Station, one.Trainee)).Select(one => $"{one.Station.Object.Path}: {one.Trainee.Live?.CurrentState}").ToList();

    private void WaitUntilAll(Func<Activity, bool> isTrue, string what)
    {
        // Steps for at most 40 seconds and stops as soon as all agree; the assertion then names
        // those that were too slow.
        for (var time = 0.0; time < 40 && trainings.Any(one => !isTrue(one.Station)); time += Frame)
            Host.Step(Frame);
        Assert.That(Where((station, _) => !isTrue(station)), Is.Empty, what);
    }

    /// <summary>Whoever arrives first waits for the others.</summary>
    private void BeginTogether()
    {
        // Twenty seconds of pause give the slowest time to arrive. After 2 seconds of training
        // each clock must show at least 1.5, which leaves half a second for the start.
        Buildings.PauseTraining(true);
        PlayFor(20);
        Assert.That(Where(static (_, trainee) => trainee.CurrentState != Character.State.Training), Is.Empty, "on their way");
        Buildings.PauseTraining(false);
        PlayFor(2);
        Assert.That(Where(static (station, _) => !station.Started || station.CurrentTime < 1.5f), Is.Empty, "not begun");
    }

    /// <summary>With an upgrade, a pause and a boost in the middle.</summary>
    [Test]
    public void EveryKindTrainsPaysOnceAndLetsGo()
    {
        BeginTogether();

        Buildings.PauseTraining(true);
        // In the order of trainings, so the index pairs each station with its earlier time.
        var times = trainings.Select(one => one.Station.CurrentTime).ToList();
        PlayFor(2);
        Assert.That(trainings.Select(one => one.Station.CurrentTime), Is.EqualTo(times));
        Buildings.PauseTraining(false);
        // At double speed, one second played must move each clock on by 2.
        Buildings.SpeedupMultiplier = 2;
        PlayFor(1);
        Assert.That(trainings.Select((one, i) => one.Station.CurrentTime - times[i]), Is.All.EqualTo(2).Within(.15));
        Buildings.SpeedupMultiplier = 1;
        foreach (var lot in GroundPlan.Lots)
        {
            foreach (var upgrade in new[] { IdleUpgrade.ProcessingCapacity1, IdleUpgrade.ProcessingRate })
                Base.DebugUpgrade(upgrade, lot, Base.World, Base.Zone, 1);
        }

        WaitUntilAll(static station => station.CurrentTime >= station.ActivityDuration, "not ended");
        // The payment may come one frame after the clock has reached the duration.
        Host.Step(Frame);
        Assert.That(Where((_, trainee) => paid.GetValueOrDefault(trainee) != 1), Is.Empty, "not paid once");
        // Noted at the end of the training, to measure later how far each has walked.
        var places = trainings.ToDictionary(one => one.Trainee, one => one.Trainee.Transform.Position);
        PlayFor(2.9);
        Assert.That(Where(static (station, _) => !station.Busy), Is.Empty, "free too early");
        PlayFor(3);
        // A station may be busy again with somebody new. It is wrong only if someone in it is
        // still leaving after 5.9 seconds.
        Assert.That(Where(static (station, _) => station.Busy && station.CurrentCharacters.Exists(one => one.CurrentState == Character.State.ExitingBuilding)), Is.Empty, "never let go");
        // Whoever still exists must be visible, on the ground and at least 2 units from where he
        // trained. Those who are gone are passed over.
        Assert.That(Where((_, trainee) => trainee.Live is not null && (!trainee.IsVisible || trainee.Transform.Position.Y > .01f || Vector3.Distance(trainee.Transform.Position, places[trainee]) < 2)), Is.Empty, "stuck");
    }

    [Test]
    public void AResetInTheMiddleLeavesNothingBehind()
    {
        BeginTogether();
        foreach (var lot in GroundPlan.Lots)
            Lot(lot).ResetQueuesAndActivities();
        Host.Step(Frame);
        Assert.That(Where(static (station, _) => station.Busy || station.Started || station.CurrentCharacters.Count > 0), Is.Empty);

        // These are new soldiers with no entry in paid, so one payment each is expected although
        // the counts are not cleared.
        trainings = [.. trainings.Select(one => Engage(one.Station))];
        BeginTogether();
        WaitUntilAll(static station => station.CurrentTime >= station.ActivityDuration, "not ended");
        Host.Step(Frame);
        Assert.That(Where((_, trainee) => paid.GetValueOrDefault(trainee) != 1), Is.Empty, "not paid once");
    }
}
