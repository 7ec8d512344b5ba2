using Game;
using Template;

namespace Tests.Game.Base;

public class SavedSoldierTests : LineTest
{
    private int Leaving => Character.soldiers.Count(one => one.CurrentState == Character.State.ExitingWorld);
    private int Learnt => Character.soldiers.Sum(one => one.AreasCompleted);
    private double Owed => Character.soldiers.Sum(one => one.GetGraduationMoney());

    [Test]
    public void EverybodyIsStillThereAfterARestart()
    {
        StartGame();
        BuildEverything();
        StopTheBus();
        for (var i = 0; i < 60; i++)
        {
            var soldier = Soldier(Buildings.GetRandomPointOnNavmesh());
            soldier.AddGraduationMoney(100);
            if (i < 20)
            {
                soldier.JoinWorldExit();
                continue;
            }
            soldier.Remember(1);
            soldier.SearchNextBuilding();
        }
        Base.SaveGameManager.Save();

        // Killed once more while they are being placed, and the save is already written anew.
        KillAndRestart();
        Base.SaveGameManager.Save();
        KillAndRestart();
        StopTheBus();
        PlayFor(1);
        Assert.That((Character.soldiers.Count, Leaving, Learnt), Is.EqualTo((60, 20, 40)));

        // An adopted save begins the game anew in the same window.
        Base.RestartTemplate();
        StepUntil(static () => !Play.Here.HasBegun, 1 / 60.0);
        WaitForStart();
        StopTheBus();
        PlayFor(1);

        Assert.That((Character.soldiers.Count, Leaving, Learnt), Is.EqualTo((60, 20, 40)));
        Assert.That(Owed, Is.EqualTo(6000).Within(.01));
    }

    /// <summary>There is only one area yet, and it pays at the end.</summary>
    [Test]
    public void WhoeverWasTrainingTrainsAgainAfterARestart()
    {
        StartGame();
        StepUntil(static () => Character.soldiers.Any(static one => one.AreasCompleted == 1), Frame);
        CloseFor(60);
        StopTheBus();
        PlayFor(1);

        Assert.That(Character.soldiers, Is.Not.Empty);
        Assert.That(Leaving, Is.Zero);
    }

    [Test]
    public void WhoeverJoinsTheSpecialTroopsIsStillOwedHisPay()
    {
        StartGame();
        StopTheBus();
        for (var i = 0; i < 5; i++)
        {
            var soldier = Soldier(Buildings.GetRandomPointOnNavmesh());
            soldier.AddGraduationMoney(100);
            soldier.JoinWorldExit();
        }

        // One is on his way in his new uniform, and one has not changed yet.
        Base.RecruitSpecOp();
        PlayFor(1);
        Base.RecruitSpecOp();
        CloseFor(60);
        StopTheBus();
        PlayFor(1);

        Assert.That((Character.soldiers.Count, Owed), Is.EqualTo((3, 500.0)).Within(.01));
    }
}
