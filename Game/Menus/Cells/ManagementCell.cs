using Engine;

namespace Game;

/// <summary>An area of the base: for sale, under construction or built.</summary>
public class ManagementCell : UpgradeCell
{
    private const string Glint = "Glint";

    public Transform? constructionTape;

    private bool isConstructionCell;

    public bool IsConstructionCell
    {
        get => isConstructionCell;
        set
        {
            isConstructionCell = value;
            Show(constructionTape.Live?.Object, value);
            animator.Live?.SetBool(Glint, value);
        }
    }

    protected override bool DimsWhenComplete => false;

    public override void UpdateState()
    {
        buyButton!.interactable = true;
        base.UpdateState();
    }

    /// <summary>The menu itself knows what may be bought.</summary>
    public override void TriggerBuy()
    {
        if (GameMenu.BuyPressed(this, ButtonPosition, idleUpgrade))
            animator.Live?.SetTrigger(Bought);
        else
            FailBuy();
    }
}
