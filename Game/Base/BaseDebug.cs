#if DEVELOPMENT
using Engine;
using Halvik;

namespace Game;

/// <summary>Runs the production line from the debug menu.</summary>
internal sealed class BaseDebug(IdleGameManager game)
{
    private const float SpeedUp = 2;

    private BuildingsController Buildings => game.BuildingsController!;

    [DebugManager.Option("Speed-up", order: 0)]
    public bool IsSpedUp { get => Buildings.SpeedupMultiplier > 1; set => Buildings.SpeedupMultiplier = value ? SpeedUp : 1; }

    [DebugManager.Option("Express check-in", order: 1)]
    public bool HasExpressCheckin { get => Buildings.GetExpressCheckinEnabled(); set => Buildings.SetExpressCheckinEnabled(value); }

    [DebugManager.Option("Fill the base", order: 2)]
    public void Fill()
    {
        var exits = WorldExitController.FindAll();
        while (game.IsSpaceInBase)
            CharacterSpawner.Spawn(Buildings.initialCharactersPrefab[0], Buildings.GetRandomPointOnNavmesh() with { Y = 0 }, Angles.Turn(0, Chance.Range(0, 360)), Buildings, exits, null).SearchNextBuilding();
    }

    [DebugManager.Option("Finish the sites", order: 3)]
    public void FinishSites()
    {
        foreach (var site in Buildings.ConstructionBuildings.ToArray())
            site.FinishBuilding();
    }

    [DebugManager.Option("Open all areas", order: 4)]
    public void OpenAreas() => game.UnlockAllAreas = true;

    [DebugManager.Option("Buy all upgrades", order: 5)]
    public void BuyUpgrades() => game.UpgradeAllAreas = 1;

    [DebugManager.Option("A visitor on the next bus", order: 10)]
    public void InviteVisitor() => game.Bus!.Invite(Host.Resources.Get<SceneObject>("People/Visitor")!);

    [DebugManager.Option("10 graduates", order: 6)]
    public void Graduate() => game.SetGraduatesTrained = 10;

    [DebugManager.Option("The view turns", order: 9)]
    public bool ViewTurns { get => game.ToggleCameraRotate; set => game.ToggleCameraRotate = value; }

    [DebugManager.Option("World 1", order: 7)]
    public void OpenFirstWorld() => game.DebugLoadScene01 = true;

    [DebugManager.Option("World 2", order: 8)]
    public void OpenSecondWorld() => game.DebugLoadScene02 = true;
}
#endif
