/*
 * Puts the crate at a random spot of its field when it is sent, and gives TreasureVehicle the kind
 * and the upgrade from which the load is worked out on arrival.
 */
using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>The crate that floats down on a parachute, somewhere on its field.</summary>
public class RVCrate : TreasureVehicle
{
    private const string Opened = "opened";

    [Needed] public Collider spawnBounds = null!;

    protected override MetaDataStorageRewardedVideo.Type Kind => MetaDataStorageRewardedVideo.Type.CrateSoft;
    protected override string Bonus => "rv_cratesoft";

    public override void Go(float? overrideValue = null)
    {
        base.Go(overrideValue);
        var (centre, half) = (spawnBounds.Bounds.Centre, spawnBounds.Bounds.Size / 2);
        // A field centred at x = 10 and 6 wide gives an x from 7 to 13; the height is 0 wherever
        // the collider lies.
        Transform.Position = new Vector3(Chance.Range(centre.X - half.X, centre.X + half.X), 0, Chance.Range(centre.Z - half.Z, centre.Z + half.Z));
    }

    public override void TriggerCollectVFX() => animator.SetTrigger(Opened);
}
