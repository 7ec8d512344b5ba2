namespace Content;

/// <summary>The sixteen lots in the order of their rows, four to each, nearest to the gates first.</summary>
public static class TrainingLots
{
    public static readonly IReadOnlyList<LotDesign> All =
    [
        ExerciseLot.Design(), ObstacleLot.Design(), BattlefieldLot.Design(), JungleLot.Design(),
        CannonLot.Design(), MachineGunLot.Design(), GasLot.Design(), TankLot.Design(),
        SnowLot.Design(), SandLot.Design(), GrenadeLot.Design(), WaterLot.Design(),
        ParachuteLot.Design(), JetpackLot.Design(), SpecialOpsLot.Design(), MartialArtsLot.Design(),
    ];

    public static LotDesign Of(string lot) => All.FirstOrDefault(design => design.Name == lot)
        ?? throw new KeyNotFoundException($"Nobody has designed the lot '{lot}'. TrainingLots.cs lists them all.");
}
