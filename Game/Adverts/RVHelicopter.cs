/*
 * Gives TreasureVehicle the kind and the upgrade for its load, and shows two effects from
 * collecting until it has left.
 */
using Engine;
using Template;

namespace Game;

/// <summary>The helicopter with a bag of coins.</summary>
public class RVHelicopter : TreasureVehicle
{
    [Needed] public SceneObject coinExplosion = null!, completeVfx = null!;

    protected override MetaDataStorageRewardedVideo.Type Kind => MetaDataStorageRewardedVideo.Type.Helicopter;
    protected override string Bonus => "rv_vipbonus";

    public override void TriggerCollectVFX() => coinExplosion.Active = completeVfx.Active = true;

    /// <summary>
    /// Runs from OnLeave, so the next visit starts without them.
    /// </summary>
    protected override void Left() => coinExplosion.Active = completeVfx.Active = false;
}
