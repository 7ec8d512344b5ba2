/*
 * Acts as an exit that turns each character away: Add answers false, so CanRemove and Remove have
 * nobody to give back, and the hooks for reset, restart and upgrades have nothing to do.
 */
using Template;

namespace Game;

/// <summary>Takes soldiers to a mission. Without one nobody boards.</summary>
public class WarBoatsController : WorldExitController
{
    public override int Priority => 2;

    public override bool Add(Character character) => false;
    public override bool CanRemove(Character character) => false;
    public override bool Remove(Character character) => false;

    public override void Reset()
    {
    }

    public override void Restart()
    {
    }

    public override void OnUpgradeLevelChanged(IdleUpgrade upgrade, int level)
    {
    }

    public override void OnAreaUpgradeLevelChanged(IdleUpgrade upgrade, string areaId, int level)
    {
    }

    public override void OnHardCurrencyItemLevelChanged(MetaDataStorageIdleHardCurrencyItem item, int level)
    {
    }
}
