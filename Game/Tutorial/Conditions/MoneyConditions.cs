using Template;

namespace Game;

public class TutorialConditionEnoughMoney : TutorialCondition
{
    public double moneyToReach;

    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.Currency >= moneyToReach;
}

public class TutorialConditionEnoughMoneyToAfford : TutorialCondition
{
    public AreaId enoughMoneyToAfford;

    public override bool GetIsVerified(TutorialController controller) =>
        controller.GameManager.Currency >= controller.GameManager.GetAreaUnlockCost(enoughMoneyToAfford.ToString());
}

/// <summary>There are more coins than at the step's beginning. A player who may spend meanwhile might never get there.</summary>
public class TutorialConditionMoneyEarned : TutorialCondition
{
    private double initialCurrency = -1;

    public override bool GetIsVerified(TutorialController controller)
    {
        if (initialCurrency < 0)
            initialCurrency = controller.GameManager.Currency;
        return controller.GameManager.Currency > initialCurrency;
    }
}
