using Engine;

namespace Game;

/// <summary>A full boat waits to be sent off, or none does any more: it has sailed, or its mission is over.</summary>
public class TutorialConditionFullBoat : TutorialCondition
{
    public bool waits = true;

    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.WarBoatsController.Live?.FullBoat.Live is not null == waits;
}

/// <summary>The player has been on a raid.</summary>
public class TutorialConditionHasRaided : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.PVPManager is { hasPlayerStartedRaid: true };
}

// Battles give no lessons any more. Steps that still name these don't wait for them.

public class TutorialConditionAttackButtonPressed : TutorialCondition;

public class TutorialConditionBattleButtonPressed : TutorialCondition;

public class TutorialConditionFirstWarStarted : TutorialCondition;

public class TutorialConditionWarRackupCollected : TutorialCondition;

public class TutorialConditionWarRewardCollected : TutorialCondition;

public class TutorialConditionWarWon : TutorialCondition;
