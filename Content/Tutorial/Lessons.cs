using Game;
using Template;
using Pose = Game.TutorialCharacter.Pose;

namespace Content;

/// <summary>
/// What the sergeant teaches. A step's actions run when it ends, so each lesson begins with a step that ends at once.
/// Names and ids are known to saves and reports: they never change.
/// </summary>
public static class Lessons
{
    private const Pose Salute = Pose.pose_01, PointUp = Pose.pose_02, PointAside = Pose.pose_03, Shout = Pose.pose_04, Laugh = Pose.pose_05, ThumbsUp = Pose.pose_06;

    private const AreaId Yard = AreaId.Area_Excercise, Course = AreaId.Area_ObstacleCourse;

    /// <summary>Objects of the world.</summary>
    private const string BusDoor = "Getting off 4", YardPlace = nameof(AreaId.Area_Excercise), FirstMat = YardPlace + "/Station 1",
        Office = "ManagementAcademy", SecondGate = "Lane 2", HarbourDoor = "Harbour door";

    /// <summary>How long a few words stay, unless a touch sends them away.</summary>
    private const float Reading = 8;

    /// <summary>Made anew for each scene: their conditions keep clocks of their own. Only the first one holds the player.</summary>
    public static TutorialPhase[] Make() =>
    [
        Recruit(),
        // Troops that march off look like a loss until somebody says what they bring.
        Tell("farewell", [new TutorialConditionTroopsLeave()], "troops_leave", Salute),
        // A new player may expect a full boat to leave by itself.
        Say("launch", new TutorialConditionBaseInSight(), [new TutorialConditionViewRests(), new TutorialConditionFullBoat()], "launch_boat", Shout,
            [Lasts(Reading), new TutorialConditionFullBoatIsGone()], new TutorialActionShowFullBoat()),
        // Without these two, a player who only waits would earn the price of the next area for many minutes.
        Say("value", new TutorialConditionBaseInSight(), [new TutorialConditionViewRests(), Coins(25), new TutorialConditionLessonIsDue { lesson = "hold" }], "open_building", PointUp,
            [Lasts(20)], PointAt(YardPlace)),
        Say("hold", new TutorialConditionBuildingMenuOpen(), [], "hold_value", PointAside, [Lasts(Reading)]),
        // The office has an arrow of its own.
        Tell("area", [new TutorialConditionAreaNotUnlocked { areaNotUnlocked = Course }, new TutorialConditionEnoughMoneyToAfford { enoughMoneyToAfford = Course }],
            "open_areas", PointUp, new TutorialActionPanIfUnseen { place = Office }),
        Tell("gate", [HasCourse(), new TutorialConditionFirstUpgrade { upgrade = IdleUpgrade.Input3Modifier }], "open_gate_menu", PointUp, PointAt(SecondGate)),
        Tell("view", [HasCourse(), new TutorialConditionUsualDistance()], "turn_wheel", PointAside),
        // The price also keeps it away from the first victory, which has its own news to tell.
        Tell("seats", [new TutorialConditionHasLanded(), new TutorialConditionFirstSeats()], "more_seats", PointUp, PointAt(HarbourDoor)),
        // However many areas there are, four recruits a trip don't fill them.
        Tell("bus", [new TutorialConditionAreaUnlocked { areaUnlocked = AreaId.Area_Battlefield }, new TutorialConditionFirstUpgrade { upgrade = IdleUpgrade.InputCapacity1, areaId = AreaId.BusStop }],
            "more_recruits", PointUp, PointAt(nameof(AreaId.BusStop))),
    ];

    private static TutorialPhase Recruit() => new()
    {
        name = "recruit",
        states =
        [
            Step("quiet_start", Salute, [],
                new TutorialActionShowUIButtons(), new TutorialActionBlockUI(),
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
            Step("first_coins", Laugh, [Either(new TutorialConditionMoneyEarned(), new TutorialConditionTap())]),
            Step("quiet_pay", ThumbsUp, [Either(Wait(4), new TutorialConditionTap())],
                new TutorialActionDisableUIBlocker(), new TutorialActionSetCameraFocus(),
                // At once: from now on the player presses what he sees, and nothing may slide away below his finger.
                new TutorialActionResetZoomDamping(), new TutorialActionResetZoomLevel(), new TutorialActionShowUIButtons { showUIButtons = true }),
            Free("quiet_free", Salute, [Wait(8)]),
        ],
    };

    /// <summary>A few words once the player sees nothing but his base.</summary>
    private static TutorialPhase Tell(string name, TutorialCondition[] conditions, string textId, Pose pose, params TutorialAction[] actions) =>
        Say(name, new TutorialConditionBaseInSight(), [new TutorialConditionViewRests(), .. conditions], textId, pose, [Lasts(Reading)], actions);

    /// <summary>A few words that hold nobody. They go with a touch, or with the first of these conditions.</summary>
    private static TutorialPhase Say(string name, TutorialCondition sight, TutorialCondition[] conditions, string textId, Pose pose, TutorialCondition[] until, params TutorialAction[] actions) => new()
    {
        name = name,
        sight = sight,
        phaseConditions = [.. conditions],
        states =
        [
            Free("quiet_" + name, pose, [], actions),
            Free(textId, pose, [new TutorialConditionAny { conditions = [new TutorialConditionWordsAreGone(), .. until] }], new TutorialActionSetArrowLocation()),
            Free("quiet_away", pose, [Lasts(.5f)]),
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

    private static TutorialAction[] PointAt(string place) => [new TutorialActionPanIfUnseen { place = place }, new TutorialActionSetArrowLocation { place = place }];

    private static TutorialConditionAny Either(TutorialCondition first, TutorialCondition second) => new() { conditions = [first, second] };

    private static TutorialConditionStepLasts Lasts(float seconds) => new() { seconds = seconds };

    private static TutorialConditionWait Wait(float seconds) => new() { waitForSeconds = seconds };

    private static TutorialConditionUpgradeLevel Has(IdleUpgrade upgrade) => new() { upgrade = upgrade, areaId = Yard };

    private static TutorialConditionAreaUnlocked HasCourse() => new() { areaUnlocked = Course };

    private static TutorialConditionEnoughMoney Coins(double amount) => new() { moneyToReach = amount };

    private static TutorialActionAddMoneyForUpgrade Gift(IdleUpgrade upgrade) => new() { upgrade = upgrade, areaId = Yard };
}
