using Engine;
using Game;
using Template;
using Pose = Game.TutorialCharacter.Pose;

namespace Content;

/// <summary>
/// What the sergeant teaches. A step's actions follow when it ends, so each lesson opens with one that waits for nothing.
/// Names and ids are known to saves and reports: they never change.
/// </summary>
public static class Lessons
{
    public const string AreaLesson = "area", FarewellLesson = "farewell";

    private const Pose Salute = Pose.pose_01, PointUp = Pose.pose_02, PointAside = Pose.pose_03, Shout = Pose.pose_04, Laugh = Pose.pose_05, ThumbsUp = Pose.pose_06, Tear = Pose.pose_07;

    private const AreaId Yard = AreaId.Area_Excercise, Course = AreaId.Area_ObstacleCourse;

    private const int HeldLevel = 4;

    /// <summary>Objects of the world.</summary>
    private const string BusDoor = "Getting off 4", YardPlace = nameof(AreaId.Area_Excercise), FirstMat = YardPlace + "/Station 1", Office = "ManagementAcademy", SecondGate = "Lane 2", TroopsHouse = "SpecOps";

    private static readonly IdleUpgrade[] busUpgrades = [IdleUpgrade.InputCapacity1, IdleUpgrade.InputRate];

    /// <summary>Made anew for each scene: their conditions keep clocks of their own.</summary>
    public static TutorialPhase[] Make() => [Recruit(), Farewell(), Launch(), Value(), Bus(), Area(), Gate(), Missions(), SpecialTroops(), MoreGates(), .. TileLessons.Make()];

    private static TutorialPhase Recruit() => new()
    {
        name = "recruit",
        states =
        [
            Step("quiet_start", Salute, [],
                new TileLessons.OneByOne(), new TutorialActionShowUIButtons(), new TutorialActionBlockUI(),
                new TutorialActionSetZoomLevel { setZoomLevel = 12 }, new TutorialActionPanCameraAndSetFocus { place = BusDoor },
                new TutorialActionEnableBus()),
            Step("welcome", Salute, [new TutorialConditionBusArrived()]),
            Step("first_bus", PointAside, [new TutorialConditionFirstCivilianSpawned(), Wait(2)],
                new TutorialActionSetCameraFocusOnFirstCharacter()),
            Step("first_gate", Laugh, [new TutorialConditionFirstSoldierSpawned()],
                new TutorialActionDisableUIBlocker(), new TutorialActionPanCameraAndSetFocus { place = YardPlace }, new TutorialActionSetArrowLocation { place = YardPlace }),
            Free("open_building", PointUp, [new TutorialConditionWaitForMenuOpen()],
                new TutorialActionSetArrowLocation(), new TutorialActionOpenBuildingMenu { openMenu = Yard }, new TutorialActionBlockUI()),
            Step("buy_value", PointAside, [new TutorialConditionWaitForMenuOpen()],
                new TutorialActionFocusOnUpgradeButton { focusUIOn = IdleUpgrade.Product }),
            // The first gift and the note that the lesson was given go into one save: nobody gets it twice.
            Step("buy_value", PointAside, [Has(IdleUpgrade.Product)],
                Gift(IdleUpgrade.ProcessingRate), new TutorialActionMarkPhaseComplete(), new TutorialActionFocusOnUpgradeButton { focusUIOn = IdleUpgrade.ProcessingRate }),
            Step("buy_speed", Shout, [Has(IdleUpgrade.ProcessingRate)],
                Gift(IdleUpgrade.ProcessingCapacity1), new TutorialActionFocusOnUpgradeButton { focusUIOn = IdleUpgrade.ProcessingCapacity1 }),
            Step("buy_places", PointAside, [Has(IdleUpgrade.ProcessingCapacity1)],
                new TutorialActionFocusOnCloseButton()),
            Step("close_menu", ThumbsUp, [new TutorialConditionWaitForMenuClose()],
                new TutorialActionBlockUI(), new TutorialActionPanCameraAndSetFocus { place = FirstMat }),
            Step("first_training", Shout, [new TutorialConditionWaitForTrainingStart(), Wait(3)]),
            // Whoever presses something wants to play.
            Step("first_coins", Laugh, [new TutorialConditionOrTap { condition = new TutorialConditionMoneyEarned() }]),
            Step("quiet_pay", ThumbsUp, [new TutorialConditionOrTap { condition = Wait(4) }],
                new TutorialActionDisableUIBlocker(), new TutorialActionSetCameraFocus(),
                // At once: from now on the player presses what he sees, and nothing may slide away below his finger.
                new TutorialActionResetZoomDamping(), new TutorialActionResetZoomLevel(), new TutorialActionShowUIButtons { showUIButtons = true }),
            Free("quiet_free", Salute, [Wait(8)]),
        ],
    };

    /// <summary>Without it, a player who only waits would earn the price of the next area for many minutes.</summary>
    private static TutorialPhase Value() => new()
    {
        name = "value",
        isKnown = static game => game.GetUpgradeLevel(IdleUpgrade.Product, nameof(AreaId.Area_Excercise)) >= HeldLevel,
        phaseConditions = [PaysValue()],
        states =
        [
            Free("quiet_value", Salute, [], new TutorialActionSetArrowLocation { place = YardPlace }),
            Free("open_building", PointUp, [Opened(Yard), PaysValue()],
                new TutorialActionSetArrowLocation(), new TutorialActionFocusOnUpgradeButton { focusUIOn = IdleUpgrade.Product }),
            Within(Yard, "hold_value", [new TutorialConditionUpgradeLevel { upgrade = IdleUpgrade.Product, areaId = Yard, level = HeldLevel }],
                new TutorialActionDisableUIBlocker()),
            Free("value_star", ThumbsUp, [Wait(4)]),
        ],
    };

    private static TutorialPhase Bus() => new()
    {
        name = "bus",
        isKnown = static game => busUpgrades.Any(upgrade => game.GetUpgradeLevel(upgrade, nameof(AreaId.BusStop)) > 0),
        phaseConditions = [PaysBus(), new TutorialConditionGatesHaveRoom()],
        states =
        [
            Free("quiet_bus", Salute, [], new TutorialActionSetArrowLocation { place = nameof(AreaId.BusStop) }),
            Free("more_recruits", PointUp, [Opened(AreaId.BusStop), PaysBus()],
                new TutorialActionSetArrowLocation(), new TutorialActionFocusOnUpgradeButton { focusUIOn = IdleUpgrade.InputCapacity1 }),
            Within(AreaId.BusStop, "more_recruits", [new TutorialConditionUpgradeLevel { upgrade = IdleUpgrade.InputCapacity1, areaId = AreaId.BusStop }],
                new TutorialActionDisableUIBlocker()),
        ],
    };

    private static TutorialPhase Area() => new()
    {
        name = AreaLesson,
        isForOffice = true,
        isKnown = static game => game.GetAreaUnlocked(nameof(AreaId.Area_ObstacleCourse)),
        phaseConditions = [Affords(Course)],
        states =
        [
            Free("quiet_area", Salute, [], new TutorialActionShowTheWay { place = Office }),
            Free("open_areas", PointUp, [Opened(AreaId.Area_Null), Affords(Course)],
                new TutorialActionFocusOnAreaButton { focusUIOn = Course }),
            Within(AreaId.Area_Null, "build_area", [new TutorialConditionAreaUnlocked { areaUnlocked = Course }],
                new TutorialActionDisableUIBlocker(), new TutorialActionSetArrowLocation { place = YardPlace }),
            Free("wait_building", ThumbsUp, [Wait(10)]),
        ],
    };

    private static TutorialPhase Gate() => new()
    {
        name = "gate",
        isKnown = static game => game.GetUpgradeLevel(IdleUpgrade.Input3Modifier) > 0,
        phaseConditions = [new TutorialConditionAreaUnlocked { areaUnlocked = Course }, PaysGate()],
        states = AtTheGates(PaysGate(), new TutorialConditionSecondGate()),
    };

    /// <summary>Nobody sees by himself that the gates hold everybody up.</summary>
    private static TutorialPhase MoreGates() => new()
    {
        name = "more_gates",
        phaseConditions = [new TutorialConditionSecondGate(), new TutorialConditionGatesAreFull()],
        states = AtTheGates(new TutorialCondition(), Wait(8)),
    };

    private static List<TutorialState> AtTheGates(TutorialCondition pays, TutorialCondition seen) =>
    [
        Free("quiet_gate", Salute, [], new TutorialActionSetArrowLocation { place = SecondGate }),
        Free("open_gate_menu", PointUp, [Opened(AreaId.Entrance), pays],
            new TutorialActionSetArrowLocation(), new TutorialActionFocusOnUpgradeButton { focusUIOn = IdleUpgrade.Input3Modifier }),
        Within(AreaId.Entrance, "open_gate_menu", [seen],
            new TutorialActionDisableUIBlocker()),
    ];

    private static TutorialPhase Missions() => new()
    {
        name = "missions",
        isKnown = static game => game.WarController?.CurrentMission is not null,
        phaseConditions = [new TutorialConditionAreaUnlocked { areaUnlocked = Course }, new TutorialConditionEnoughMoney { moneyToReach = 500 }],
        states =
        [
            Free("quiet_map", Salute, [], new TutorialActionFocusOnWarButton()),
            Free("open_map", PointAside, [new TutorialConditionMapOpened()], new TutorialActionDisableUIBlocker()),
            Free("first_mission", Shout, [new TutorialConditionWaitForMenuClose()]),
            Free("done", Tear, [Wait(4)]),
        ],
    };

    /// <summary>Three special troops lose many a raid, and nobody looks for room for more.</summary>
    private static TutorialPhase SpecialTroops() => new()
    {
        name = "special_troops",
        isKnown = static game => game.GetUpgradeLevel(IdleUpgrade.RaidHQCapacity) > 0,
        phaseConditions = [new TutorialConditionHasRaided(), PaysTroops()],
        states =
        [
            Free("quiet_special_troops", Salute, [], new TutorialActionSetArrowLocation { place = TroopsHouse }),
            Free("special_troops", PointUp, [Opened(AreaId.Area_SpecOpsRecruitment), PaysTroops()],
                new TutorialActionSetArrowLocation()),
        ],
    };

    /// <summary>Troops that march off look like a loss until somebody says what they bring.</summary>
    private static TutorialPhase Farewell() => new()
    {
        name = FarewellLesson,
        phaseConditions = [new TutorialConditionTroopsLeave()],
        states = [AboutWorld("troops_leave", Salute, [Wait(6)])],
    };

    /// <summary>A full boat waits for its player, who may be waiting for the boat.</summary>
    private static TutorialPhase Launch() => new()
    {
        name = "launch",
        isKnown = static game => game.WarBoatsController.Live is { AnyBoatDeployed: true } || game.WarController is { HasEverLanded: true },
        phaseConditions = [new TutorialConditionFullBoat()],
        states =
        [
            Free("quiet_launch", Salute, [], new TutorialActionShowFullBoat()),
            Free("launch_boat", Shout, [new TutorialConditionFullBoat { waits = false }]),
        ],
    };

    private static TutorialState Step(string id, Pose pose, TutorialCondition[] conditions, params TutorialAction[] actions) =>
        new() { id = id, characterPose = pose, conditions = [.. conditions], actions = [.. actions] };

    private static TutorialState Free(string id, Pose pose, TutorialCondition[] conditions, params TutorialAction[] actions)
    {
        var step = Step(id, pose, conditions, actions);
        step.inputEnabled = true;
        return step;
    }

    private static TutorialState AboutWorld(string id, Pose pose, TutorialCondition[] conditions)
    {
        var step = Free(id, pose, conditions);
        step.isAboutWorld = true;
        return step;
    }

    /// <summary>Points at a button of that place's menu, as long as the player stays there.</summary>
    private static TutorialState Within(AreaId place, string id, TutorialCondition[] conditions, params TutorialAction[] actions)
    {
        var step = Free(id, PointAside, conditions, actions);
        step.within = Opened(place);
        return step;
    }

    private static TutorialConditionPlaceOpened Opened(AreaId place) => new() { place = place };

    private static TutorialConditionWait Wait(float seconds) => new() { waitForSeconds = seconds };

    private static TutorialConditionUpgradeLevel Has(IdleUpgrade upgrade) => new() { upgrade = upgrade, areaId = Yard };

    /// <summary>All levels up to the one that is asked for.</summary>
    private static TutorialConditionEnoughMoney PaysValue() => new() { moneyToReach = 25 };

    private static TutorialConditionEnoughMoney PaysBus() => new() { moneyToReach = 150 };

    private static TutorialConditionEnoughMoney PaysGate() => new() { moneyToReach = 1000 };

    /// <summary>Much more than one more bed costs.</summary>
    private static TutorialConditionEnoughMoney PaysTroops() => new() { moneyToReach = 10_000 };

    private static TutorialConditionEnoughMoneyToAfford Affords(AreaId area) => new() { enoughMoneyToAfford = area };

    private static TutorialActionAddMoneyForUpgrade Gift(IdleUpgrade upgrade) => new() { upgrade = upgrade, areaId = Yard };
}
