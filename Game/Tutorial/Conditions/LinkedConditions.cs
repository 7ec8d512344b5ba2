/*
 * Builds one condition out of others, by negation or by a logical or.
 */
using Engine;

namespace Game;

/// <summary>The opposite of another one.</summary>
public class TutorialConditionNot : TutorialCondition
{
    [Needed] public TutorialCondition? condition;

    public override bool GetIsVerified(TutorialController controller) => !condition!.GetIsVerified(controller);
}

/// <summary>One of them is enough.</summary>
public class TutorialConditionAny : TutorialCondition
{
    public List<TutorialCondition> conditions = [];

    public override bool GetIsVerified(TutorialController controller)
    {
        var verified = false;
        // The |= operator doesn't stop at the first hit, so each condition is asked every time. An
        // empty list gives false.
        foreach (var condition in conditions)
            verified |= condition.GetIsVerified(controller);
        return verified;
    }
}
