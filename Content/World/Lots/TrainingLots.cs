namespace Content;

/// <summary>The designs of the sixteen lots, in the order of the ground plan.</summary>
public static class TrainingLots
{
    public static readonly LotDesign[] All =
    [
        ExerciseLot.Design(), ObstacleLot.Design(), BattlefieldLot.Design(), JungleLot.Design(),
        CannonLot.Design(), MachineGunLot.Design(), GasLot.Design(), TankLot.Design(),
        SnowLot.Design(), SandLot.Design(), GrenadeLot.Design(), WaterLot.Design(),
        ParachuteLot.Design(), JetpackLot.Design(), SpecialOpsLot.Design(), MartialArtsLot.Design(),
    ];
}
