using Engine;

namespace Game;

/// <summary>The player touches the screen, once he has had time to read.</summary>
public class TutorialConditionTap : TutorialCondition
{
    private float time;
    private bool verified;

    public override bool GetIsVerified(TutorialController controller)
    {
        time += Host.Clock.DeltaF;
        verified |= time >= TutorialController.TAP_TIME && Host.Input.TouchSpan.Length > 0;
        return verified;
    }
}

/// <summary>Counts from the moment in which its step begins.</summary>
public class TutorialConditionWait : TutorialCondition
{
    public float waitForSeconds = 1;

    private double time = -1;

    public override bool GetIsVerified(TutorialController controller)
    {
        if (time < 0)
            time = Host.Clock.Time;
        return Host.Clock.Time - time > waitForSeconds;
    }
}

/// <summary>The step has lasted so long. It keeps no clock of its own, which would be over when a hint comes again.</summary>
public class TutorialConditionStepLasts : TutorialCondition
{
    public float seconds;

    public override bool GetIsVerified(TutorialController controller) => Host.Clock.Time - controller.StateTime > seconds;
}

/// <summary>A touch has sent the sergeant's words away.</summary>
public class TutorialConditionWordsAreGone : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => !controller.Speaks;
}

/// <summary>Another lesson still has something to say.</summary>
public class TutorialConditionLessonIsDue : TutorialCondition
{
    public string lesson = "";

    public override bool GetIsVerified(TutorialController controller)
    {
        // Asked with each coin that comes in, so it makes nothing new.
        for (var i = 0; i < controller.Phases.Count; i++)
        {
            if (controller.Phases[i].name == lesson)
                return !controller.Phases[i].Complete;
        }
        return false;
    }
}

/// <summary>One of them is enough.</summary>
public class TutorialConditionAny : TutorialCondition
{
    public List<TutorialCondition> conditions = [];

    public override bool GetIsVerified(TutorialController controller)
    {
        var verified = false;
        foreach (var condition in conditions)
            verified |= condition.GetIsVerified(controller);
        return verified;
    }
}
