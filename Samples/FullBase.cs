using System.Numerics;
using Engine;
using Game;
using Game.Services;
using Template;

namespace Content;

/// <summary>Builds and buys everything once the game has begun, and fills the base. The buses keep it full from then on.</summary>
public sealed class FullBase : Component
{
    private const int Newcomers = 60, Recruits = 30;
    private const float CloseView = 10;

    private static readonly IdleUpgrade[] gates = [IdleUpgrade.Input3Capacity1, IdleUpgrade.Input3Rate];

    private IdleGameManager? manager;
    private SceneObject[] soldiers = [];
    private List<WorldExitController> exits = [];
    private bool isFull;

    /// <summary>Also the area sold for money, whose popup of thanks then stands in front.</summary>
    public bool buysSpecialArea = true;

    /// <summary>Otherwise every area is built, but without upgrades.</summary>
    public bool buysUpgrades = true;

    /// <summary>To look at the base alone.</summary>
    public bool hidesInterface;

    /// <summary>Fills the picture; none for the view at home.</summary>
    public string? lot;

    /// <summary>The game's start, with nothing before the base.</summary>
    public static SceneObject Start(FullBase full)
    {
        full.hidesInterface = true;
        var start = StartBook.Build();
        start.Add(full);
        return start;
    }

    protected override void CreateHook() => TutorialController.SkipsLessons = true;

    protected override void FrameHook()
    {
        if (!Play.Here.HasBegun)
            return;
        if (hidesInterface)
            HideInterface();
        if (manager.Live is not null)
        {
            if (!isFull)
                Fill();
            return;
        }
        manager = (IdleGameManager)Object.Get<GameIdleTemplateInitialiser>()!.GameManager;
        soldiers = [.. Enumerable.Range(1, PeopleBook.Soldiers).Select(number => Host.Resources.Get<SceneObject>($"People/Soldier {number}")!)];
        exits = WorldExitController.FindAll();
        // Coins that fly to a counter belong to the interface.
        if (hidesInterface)
            Host.Scenes.FindNamed("EffectCam").Live?.Destroy();
        BuildAndBuy(manager, manager.BuildingsController!);
        Queue(manager.BuildingsController!.Entrance);
        if (lot is not null && manager.CameraController.Live is { } view)
        {
            view.SetZoomLevel(CloseView);
            view.PanToTarget(Host.Scenes.FindNamed(lot)!.Transform, .1f);
        }
    }

    /// <summary>Nothing may stand before the base, whatever opens meanwhile.</summary>
    private static void HideInterface()
    {
        var canvases = Host.Ui.Canvases;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (canvases[i].mode != CanvasMode.World)
                canvases[i].enabled = false;
        }
    }

    private void BuildAndBuy(IdleGameManager manager, BuildingsController base_)
    {
        // One area is sold for money only. Here the store gives it away.
        Outside.Here.Store.Buy.AsksPlayer = false;
        if (buysSpecialArea)
            manager.PurchaseManager.PurchaseFeature(IdleTemplateGameManager.PurchaseFeature.Mma, false, null, "full");
        foreach (var area in manager.GetAreas().ToArray())
        {
            if (manager.IsSpecialOfferArea(area) && !buysSpecialArea)
                continue;
            if (!manager.IsSpecialOfferArea(area))
                manager.DebugUnlockArea(area);
            if (base_.GetBuildingById(Enum.Parse<AreaId>(area)).Live is not { } building)
                continue;
            building.RefreshMetadata();
            if (building.BuildState != Building.BuildingState.Built)
                building.FinishBuilding();
            Buy(building.AreaName, building.IdleUpgrades);
        }
        if (!buysUpgrades)
            return;
        Buy(nameof(AreaId.BusStop), [IdleUpgrade.InputRate, IdleUpgrade.InputCapacity1]);
        // The number of gates belongs to no area, so it goes straight into the save.
        manager.SaveGameManager.SetInt(manager.GetUpgradeLevelKey(IdleUpgrade.Input3Modifier, manager.World, manager.Zone), manager.GetMaximumUpgradeLevel(IdleUpgrade.Input3Modifier));
        for (var gate = AreaId.Gate_01; gate <= AreaId.Gate_10; gate++)
            Buy(gate.ToString(), gates);
        manager.RefreshData();

        void Buy(string area, IdleUpgrade[] upgrades)
        {
            foreach (var upgrade in buysUpgrades ? upgrades : [])
                manager.DebugUpgrade(upgrade, area, manager.World, manager.Zone, 1);
        }
    }

    /// <summary>A bus has just been here.</summary>
    private void Queue(Entrance gates)
    {
        for (var i = 0; i < Recruits; i++)
        {
            var recruit = Host.Resources.Get<SceneObject>($"People/Civilian {i % PeopleBook.Civilians + 1}")!;
            var gate = gates.GetAvaliableQueue()!;
            CharacterSpawner.Spawn(recruit, gate.GetEntryPosition(default) - new Vector3(0, 0, 1 + i % 3), Quaternion.Identity, manager!.BuildingsController, exits, gate);
        }
    }

    /// <summary>A part of the crowd in each frame: all of them look for their ways.</summary>
    private void Fill()
    {
        var base_ = manager!.BuildingsController!;
        for (var left = Math.Min(Newcomers, manager.MaxSoldiers - manager.CurrentSoldiers); left > 0; left--)
        {
            var soldier = CharacterSpawner.Spawn(soldiers[Chance.Range(0, soldiers.Length)], base_.GetRandomPointOnNavmesh() with { Y = 0 }, Angles.Turn(0, Chance.Range(0, 360)), base_, exits, null);
            // Each has come at another time: some have only begun, some are about to leave.
            soldier.Remember(Chance.Range(0, base_.BuiltBuildings.Count + 1));
            soldier.SearchNextBuilding();
        }
        isFull = !manager.IsSpaceInBase;
    }
}
