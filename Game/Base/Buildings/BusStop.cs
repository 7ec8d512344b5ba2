using Template;

namespace Game;

/// <summary>Where the bus lets recruits off. It sells the bus's seats and speed, and shows nothing of its own.</summary>
public class BusStop : Building
{
    private static readonly IdleUpgrade[] offered = [IdleUpgrade.InputRate, IdleUpgrade.InputCapacity1];

    public override void Setup(BuildingsController buildingsController)
    {
        base.Setup(buildingsController);
        IdleUpgrades = offered;
    }

    public override void RefreshMetadata()
    {
    }
}
