/*
 * Tells the lessons how far the bus, the first character, the soldiers and a regiment have come.
 * TutorialPhase asks through GetIsVerified, both before a lesson begins and while a step runs.
 * Answers come from the present state, so one that passes between two checks goes unseen.
 */
using Engine;

namespace Game;

public class TutorialConditionBusArrived : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.Bus.Live is { CurrentState: Bus.State.Unloading };
}

public class TutorialConditionFirstCivilianSpawned : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.FirstCharacter.Live is Civilian;
}

/// <summary>He has got his helmet at the gate.</summary>
public class TutorialConditionFirstSoldierSpawned : TutorialCondition
{
    /// <summary>
    /// Without the null test, nobody at all would also pass as "not Civilian".
    /// </summary>
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.FirstCharacter.Live is not null and not Civilian;
}

/// <summary>The first soldier has left the base. That holds before he comes, too.</summary>
public class TutorialConditionGraduationDone : TutorialCondition
{
    /// <summary>
    /// TutorialController.CleanUp clears FirstCharacter too, so this also holds after a lesson has
    /// ended.
    /// </summary>
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.FirstCharacter.Live is null;
}

public class TutorialConditionTrainingDone : TutorialCondition
{
    /// <summary>
    /// True only while he is on his way out; once he is gone, null matches nothing.
    /// </summary>
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.FirstCharacter.Live is { CurrentState: Character.State.ExitingWorld };
}

/// <summary>A regiment leaves, or has left while the player was busy.</summary>
public class TutorialConditionTroopsLeave : TutorialCondition
{
    private RegimentController? parade;

    /// <summary>
    /// Searches the scenes only while no live controller is kept.
    /// </summary>
    public override bool GetIsVerified(TutorialController controller) => (parade = parade.Live ?? Host.Scenes.Find<RegimentController>()).Live is { HasSentOff: true };
}

public class TutorialConditionWaitForTrainingStart : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller)
    {
        // Any soldier counts, not just the first; with none, the answer is false.
        foreach (var soldier in Character.soldiers)
        {
            if (soldier.CurrentState == Character.State.Training)
                return true;
        }
        return false;
    }
}
