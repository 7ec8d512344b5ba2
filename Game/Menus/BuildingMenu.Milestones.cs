using System.Collections;
using Engine;
using Template;

namespace Game;

/// <summary>The way to the level that multiplies everything.</summary>
public partial class BuildingMenu
{
    private const string UpgradeProduct = "Upgrade_Product", Milestone = "Milestone";

    /// <summary>However small a step, something is to be seen.</summary>
    private const float SmallestPart = .05f;

    private (int Last, int Next) milestones;
    private Routine? sliderAnimation;

    private int ProductLevel => GameManager.GetUpgradeLevel(IdleUpgrade.Product, AreaName);

    private void ShowMilestones()
    {
        milestones = GameManager.GetMilestones(IdleUpgrade.Product, building!.AreaId) ?? default;
        Write(productMilestone, LevelText(milestones.Next));
        Write(previousMilestone, LevelText(milestones.Last));
        Write(multiplierText, multiplierPrefix + Short(GameManager.GetUpgradeLevelDisplayMultiplierDouble(IdleUpgrade.Product, AreaName)));
    }

    private void ShowSlider(bool isShown)
    {
        if (productSlider!.Object.Parent.Live is { } holder)
            holder.Active = isShown;
    }

    /// <summary>Of the way from the last star to the next. The first one starts at level 1.</summary>
    private float PartOfWay
    {
        get
        {
            float from = Math.Max(milestones.Last - 1, 0), to = milestones.Next - 1;
            return from == to ? 0 : Math.Clamp((ProductLevel - from) / (to - from), 0, 1);
        }
    }

    /// <summary>A building that has just come into view has earned nothing: only a purchase moves the bar.</summary>
    private void JumpSlider()
    {
        sliderAnimation?.Stop();
        productSlider!.value = PartOfWay;
        infoPanelAnimator!.SetBool(UpgradeProduct, false);
    }

    public void UpdateSlider(bool canTriggerMilestone)
    {
        if (!canTriggerMilestone)
            return;
        ShowMilestones();
        var part = PartOfWay;
        sliderAnimation?.Stop();
        if (part != 0)
        {
            if (productSlider!.value != part)
                sliderAnimation = Run(FillSlider(MathF.Max(part, SmallestPart), ProductLevel == GameManager.GetMaximumUpgradeLevel(IdleUpgrade.Product)));
            return;
        }
        MileStoneReached();
        sliderAnimation = Run(FillSlider(1, false));
    }

    public void MileStoneReached() => infoPanelAnimator!.SetTrigger(Milestone);

    private IEnumerator FillSlider(float target, bool lastMilestone)
    {
        var bar = productSlider!;
        infoPanelAnimator!.SetBool(UpgradeProduct, true);
        while (bar.value < target)
        {
            var speed = .3f + .2f * Math.Clamp(target - bar.value, 0, 1);
            bar.value = MathF.Min(target, bar.value + speed * (float)Host.Clock.UnscaledDelta);
            yield return null;
        }
        // A full bar empties for the next milestone; the last one stays full.
        bar.value = target == 1 && !lastMilestone ? 0 : target;
        yield return Wait.Real(.25);
        infoPanelAnimator.SetBool(UpgradeProduct, false);
    }
}
