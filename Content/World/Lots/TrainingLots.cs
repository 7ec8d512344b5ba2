namespace Content;

/// <summary>The designs of the sixteen lots, in the order of the ground plan.</summary>
public static class TrainingLots
{
    private static readonly LotDesign[] designs =
    [
        BattlefieldLot.Design(), CannonLot.Design(), ExerciseLot.Design(), GasLot.Design(), GrenadeLot.Design(), JetpackLot.Design(), JungleLot.Design(), MachineGunLot.Design(),
        MartialArtsLot.Design(), ObstacleLot.Design(), ParachuteLot.Design(), SandLot.Design(), SnowLot.Design(), SpecialOpsLot.Design(), TankLot.Design(), WaterLot.Design(),
    ];

    public static readonly IReadOnlyList<LotDesign> All = [.. GroundPlan.Lots.Select(Of)];

    public static LotDesign Of(string lot) => Array.Find(designs, design => design.Name == lot)
        ?? throw new KeyNotFoundException($"Nobody has designed the lot '{lot}'. TrainingLots.cs lists them all.");
}
