using Engine;

namespace Game;

/// <summary>A full boat waits for its player, who has never sent one off.</summary>
public class TutorialConditionFullBoat : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) =>
        controller.GameManager.WarBoatsController.Live?.FullBoat.Live is not null && controller.GameManager.WarController is { HasEverLanded: false };
}

/// <summary>The player has sent it off, or its mission is over.</summary>
public class TutorialConditionFullBoatIsGone : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.WarBoatsController.Live?.FullBoat.Live is null;
}

/// <summary>Troops have reached an island.</summary>
public class TutorialConditionHasLanded : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.WarController is { HasEverLanded: true };
}

// Battles give no lessons any more. Steps that still name these don't wait for them.

public class TutorialConditionAttackButtonPressed : TutorialCondition;

public class TutorialConditionBattleButtonPressed : TutorialCondition;

public class TutorialConditionFirstWarStarted : TutorialCondition;

public class TutorialConditionWarRackupCollected : TutorialCondition;

public class TutorialConditionWarRewardCollected : TutorialCondition;

public class TutorialConditionWarWon : TutorialCondition;
