/*
 * Times the shots of a single trainee and lends him a weapon. UpdateActivity only sets the fire
 * trigger; the clip answers through ShootingActivityEventListener, which calls AttachWeapon, Fire
 * and DetachWeapon. The one weapon copy is kept below the station between runs. Listeners of past
 * trainees are collected in cleanupList and destroyed during a later run's updates.
 */
using Engine;

namespace Game;

/// <summary>Somebody trains with a weapon that the station lends him.</summary>
public class ShootingActivity : AnimationTriggerActivity
{
    private const float CleanupSeconds = 2;

    public string FireTrigger = "", weaponTransformName = BoneHolder.Grip;
    [Needed] public SceneObject? weaponPrefab;
    public float shootFrequency = 1;

    private readonly List<ShootingActivityEventListener> cleanupList = [];
    private Weapon? weapon;
    private float fireTime, targetShootTime, cleanupTime;

    public event Action? WeaponFired;

    public override void StartActivity()
    {
        base.StartActivity();
        // Drawn before fireTime, which starts at .8 of it: for a gap of 1 second at normal speed,
        // the first shot comes after about .2.
        targetShootTime = NextShot();
        // The first shot comes early.
        fireTime = .8f * targetShootTime;
        CurrentCharacters[0].Object.Add(new ShootingActivityEventListener { Activity = this });
    }

    /// <summary>
    /// shootFrequency is a gap in seconds, not a rate: 1 gives .8 to 1.2, and a larger value means
    /// fewer shots.
    /// </summary>
    private float NextShot() => Chance.Range(.8f * shootFrequency, 1.2f * shootFrequency);

    public override void UpdateActivity()
    {
        base.UpdateActivity();
        fireTime += Host.Clock.DeltaF;
        // Faster animation shortens the gap: at a multiplier of 2, one of 1 second is over after
        // .5.
        if (targetShootTime < fireTime * SpeedMultiplier)
        {
            fireTime = 0;
            targetShootTime = NextShot();
            CurrentCharacters[0].SetTrigger(FireTrigger);
        }
        if (cleanupList.Count == 0)
            return;
        // Real time, so a scaled clock doesn't change the wait.
        cleanupTime += (float)Host.Clock.UnscaledDelta;
        if (cleanupTime < CleanupSeconds)
            return;
        cleanupTime = 0;
        for (var i = cleanupList.Count - 1; i >= 0; i--)
            cleanupList[i].Live?.Destroy();
        cleanupList.Clear();
    }

    public override void EndActivity()
    {
        base.EndActivity();
        // A trigger not yet used up would otherwise stay set after training.
        CurrentCharacters[0].ResetTrigger(FireTrigger);
    }

    protected override void BecameAvailable()
    {
        // Takes the weapon back before the trainee is dropped from the list.
        DetachWeapon();
        if (CurrentCharacters is [var first, ..] && first.Live?.Object.Get<ShootingActivityEventListener>().Live is { } listener)
            cleanupList.Add(listener);
        cleanupTime = 0;
    }

    public override void Reset()
    {
        // Before the trainee goes, and the weapon with him.
        DetachWeapon();
        base.Reset();
    }

    public void Fire()
    {
        weapon.Live?.Fire();
        WeaponFired?.Invoke();
    }

    public void AttachWeapon()
    {
        // The listener outlives the run, so a clip may call when nobody is listed any more.
        if (CurrentCharacters.Count == 0)
            return;
        var hand = CurrentCharacters[0].Bone(FigurePart.RightForearm);
        // Copied on first use, or again if the last copy was destroyed.
        var lent = weapon.Live ?? Make(hand);
        var place = weaponTransformName.Length > 0 ? hand.FindNamed(weaponTransformName).Live ?? hand : hand;
        lent.Object.MoveTo(place, keepWorld: false);
        (lent.Transform.LocalPosition, lent.Transform.LocalRotation, lent.Transform.LocalScale) = (default, System.Numerics.Quaternion.Identity, System.Numerics.Vector3.One);
        lent.Object.Active = true;
    }

    private Weapon Make(SceneObject hand)
    {
        weapon = weaponPrefab!.Copy(hand).Get<Weapon>().Live ?? throw new InvalidOperationException($"'{weaponPrefab.Name}' is no weapon. Place a Weapon on it.");
        weapon.SetParentPrefab(weaponPrefab);
        return weapon;
    }

    public void DetachWeapon()
    {
        if (weapon.Live is not { } lent)
            return;
        // Hidden and kept for the next run. A second call does no harm.
        lent.Object.Active = false;
        lent.Object.MoveTo(Object);
    }
}
