/*
 * Waits until the game has begun, then unlocks, builds and upgrades the areas in one frame, and
 * from the next frame on tops up the crowd. It must sit on the same object as the
 * GameIdleTemplateInitialiser, from which it takes the game manager. The manager field doubles as
 * the sign that the building is done: while it is live, FrameHook only calls Fill.
 */
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Builds and buys everything once the game has begun, and keeps the base full from then on.</summary>
public sealed class FullBase : Component
{
    /// <summary>
    /// The most soldiers added in one frame, so that a large base fills over several frames.
    /// </summary>
    private const int Newcomers = 60;

    private static readonly IdleUpgrade[] gates = [IdleUpgrade.Input3Capacity1, IdleUpgrade.Input3Rate];

    private IdleGameManager? manager;
    private SceneObject[] soldiers = [];
    private List<WorldExitController> exits = [];

    protected override void FrameHook()
    {
        if (manager.Live is not null)
        {
            Fill();
            return;
        }
        if (!Play.Here.HasBegun)
            return;
        manager = (IdleGameManager)Object.Get<GameIdleTemplateInitialiser>()!.GameManager;
        soldiers = [.. Enumerable.Range(1, PeopleBook.Soldiers).Select(number => Host.Resources.Get<SceneObject>($"People/Soldier {number}")!)];
        exits = WorldExitController.FindAll();
        BuildAndBuy(manager, manager.BuildingsController!);
    }

    private static void BuildAndBuy(IdleGameManager manager, BuildingsController base_)
    {
        manager.ExpireSpecialOffer(AreaId.Area_MMA);
        // Goes through a copy, so that unlocking an area cannot disturb the loop.
        foreach (var area in manager.GetAreas().ToArray())
        {
            manager.DebugUnlockArea(area);
            // An area without a live building is only unlocked. The area's name must be a member
            // of AreaId, or Parse throws.
            if (base_.GetBuildingById(Enum.Parse<AreaId>(area)).Live is not { } building)
                continue;
            building.RefreshMetadata();
            if (building.BuildState != Building.BuildingState.Built)
                building.FinishBuilding();
            Buy(building.AreaName, building.IdleUpgrades);
        }
        // The bus stop and the gates are bought by name, apart from the upgrades that the
        // buildings list themselves.
        Buy(nameof(AreaId.BusStop), [IdleUpgrade.InputRate, IdleUpgrade.InputCapacity1]);
        manager.DebugUpgrade(IdleUpgrade.Input3Modifier, "", manager.World, manager.Zone, 1);
        for (var gate = AreaId.Gate_01; gate <= AreaId.Gate_10; gate++)
            Buy(gate.ToString(), gates);
        // Comes last, when all upgrades are in place.
        manager.RefreshData();

        void Buy(string area, IdleUpgrade[] upgrades)
        {
            foreach (var upgrade in upgrades)
                manager.DebugUpgrade(upgrade, area, manager.World, manager.Zone, 1);
        }
    }

    /// <summary>A crowd at once, and then whoever is missing.</summary>
    private void Fill()
    {
        var base_ = manager!.BuildingsController!;
        // With room for 500 and 470 present, 30 are added; with 100 missing, 60 now and the rest
        // in later frames. In a full base the count is zero or less and the loop does not run.
        for (var left = Math.Min(Newcomers, manager.MaxSoldiers - manager.CurrentSoldiers); left > 0; left--)
        {
            var soldier = CharacterSpawner.Spawn(soldiers[Chance.Range(0, soldiers.Length)], base_.GetRandomPointOnNavmesh() with { Y = 0 }, Angles.Turn(0, Chance.Range(0, 360)), base_, exits, null);
            // Sends the newcomer on his way at once, from the random point where he was set down.
            soldier.SearchNextBuilding();
        }
    }
}
