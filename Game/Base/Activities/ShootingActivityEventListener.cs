using Engine;

namespace Game;

/// <summary>Stands beside a shooter's animator while he trains.</summary>
public class ShootingActivityEventListener : Component
{
    public ShootingActivity? Activity { get; set; }

    // Called by clips.
    private void OnFire() => Activity.Live?.Fire();
    private void OnWeaponUp() => Activity.Live?.AttachWeapon();
    private void OnWeaponDown() => Activity.Live?.DetachWeapon();
}
