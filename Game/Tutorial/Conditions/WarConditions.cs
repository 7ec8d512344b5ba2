using Engine;
using Template;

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

/// <summary>The player has the coins for more seats on a boat, and has never bought any.</summary>
public class TutorialConditionFirstSeats : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller)
    {
        const IdleUpgrade seats = IdleUpgrade.DominationBoatCapacity1;
        if (controller.GameManager.WarBoatsController.Live?.Boats is not { } boats)
            return false;
        var canBuy = false;
        // Asked with each coin that comes in, so it makes nothing new.
        for (var i = 0; i < boats.Count; i++)
        {
            if (controller.GameManager.GetUpgradeLevel(seats, boats[i].id) > 0)
                return false;
            canBuy |= boats[i].CurrentState != WarBoat.State.Locked && controller.GameManager.CanUpgrade(seats, boats[i].id);
        }
        return canBuy;
    }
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
