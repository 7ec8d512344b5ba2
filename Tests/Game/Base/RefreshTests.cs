/*
 * Two tests check that updating the base leaves alone what has not changed. One compares version
 * counters and saves around a refresh, the other a trainee's state and place around an upgrade.
 * Both note the values first, act, and then step the host before comparing.
 */
using System.Numerics;
using Content;
using Game;
using Template;

namespace Tests.Game.Base;

public class RefreshTests : LineTest
{
    /// <summary>Menus refresh the base at every press. Drawing all that stands still anew would take 60 ms each time.</summary>
    [Test]
    public void ARefreshThatChangesNothingCostsNothing()
    {
        StartGame();
        BuildEverything();
        PlayFor(2);
        var (still, ground, saves) = (Host.Drawing.StillVersion, Host.Navigation.GroundVersion, 0);
        Base.SaveGameManager.HasSaved += _ => saves++;
        Base.RefreshData();
        foreach (var lot in GroundPlan.Lots)
            Buildings.RefreshBuildingData(lot);
        // Work put off until the next frame would show in the counters only after a step.
        Host.Step(Frame);

        Assert.That((Host.Drawing.StillVersion, Host.Navigation.GroundVersion, saves), Is.EqualTo((still, ground, 0)));
    }

    [Test]
    public void AnUpgradeLeavesThoseInPeaceWhoTrain()
    {
        StartGame();
        PlayFor(35);
        var station = Lot("Area_Excercise").Object.GetAllBelow<Activity>().First();
        // Catches a training between 1 and 5 seconds in, so that the half second after the upgrade
        // falls within the same training.
        for (var time = 0.0; time < 30 && !(station.Started && station.CurrentTime is > 1 and < 5); time += Frame)
            Host.Step(Frame);
        var trainee = station.CurrentCharacters.Single();
        var place = trainee.Transform.Position;
        Base.Currency = 1e9;
        Base.Upgrade(IdleUpgrade.ProcessingCapacity1, nameof(AreaId.Area_Excercise));
        PlayFor(.5);

        Assert.That((station.Started, station.CurrentCharacters.Single(), trainee.CurrentState), Is.EqualTo((true, trainee, Character.State.Training)));
        Assert.That(Vector3.Distance(trainee.Transform.Position, place), Is.LessThan(.01));
        // Shows that the upgrade took effect; without it, an undisturbed trainee would prove
        // nothing.
        Assert.That(Lot("Area_Excercise").TotalActivities, Is.EqualTo(2));
    }
}
