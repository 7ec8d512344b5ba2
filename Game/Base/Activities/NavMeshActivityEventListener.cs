using Engine;

namespace Game;

/// <summary>Hears the shots of somebody who walks about armed. Nothing needs them, but a clip's call must find somebody.</summary>
public class NavMeshActivityEventListener : Component
{
    private void OnFire()
    {
    }

    private void OnWeaponUp()
    {
    }

    private void OnWeaponDown()
    {
    }
}
