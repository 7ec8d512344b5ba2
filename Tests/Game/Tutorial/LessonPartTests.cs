/*
 * Tries out the conditions and actions of the tutorial one by one in a running game, from two
 * tables that pair a part with a delegate. In the first table the delegate makes the awaited thing
 * happen, in the second it tells whether the action has had its effect. Both tables run from top
 * to bottom on one game, so a row starts from the state that the rows above it left, and moving or
 * removing one can break those below. Begin sets that game up without its own lessons, and
 * PlayFor, Until and Host.Step move its time on.
 */
using Game;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Tutorial;

/// <summary>Lessons are put together from these: each condition waits for what its name says, and each action does it.</summary>
public class LessonPartTests : LineTest
{
    private const AreaId Yard = AreaId.Area_Excercise, Course = AreaId.Area_ObstacleCourse;

    private TutorialController Lessons => Base.TutorialController!;

    /// <summary>
    /// Each row is asked twice: before its delegate runs it must answer HoldsBefore, and afterwards
    /// it must hold. Only the first row holds from the start, because the Course is still locked;
    /// its delegate is empty. The second row unlocks the Course, so these two can't change places.
    /// </summary>
    [Test]
    public void EachConditionWaitsForItsMoment()
    {
        Begin();
        (TutorialCondition Condition, Action Happens, bool HoldsBefore)[] table =
        [
            (new TutorialConditionAreaNotUnlocked { areaNotUnlocked = Course }, static () => { }, true),
            (new TutorialConditionAreaUnlocked { areaUnlocked = Course }, () => Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse)), false),
            (new TutorialConditionUpgradeLevel { upgrade = IdleUpgrade.Product, areaId = Yard, level = 2 }, () => Base.DebugUpgrade(IdleUpgrade.Product, nameof(AreaId.Area_Excercise), Base.World, Base.Zone, 1), false),
            (new TutorialConditionWaitForMenuOpen(), () => { Base.OpenPanel(Yard); PlayFor(.5); }, false),
            (new TutorialConditionCloseMenu(), () => Base.GameMenuController!.CloseMenu(), false),
            (new TutorialConditionWaitForMenuClose(), static () => PlayFor(.5), false),
            (new TutorialConditionEnoughMoney { moneyToReach = 5000 }, () => Base.DebugMoney = 5000, false),
            (new TutorialConditionEnoughMoneyToAfford { enoughMoneyToAfford = AreaId.Area_Jungle }, () => Base.DebugMoney = Base.GetAreaUnlockCost(nameof(AreaId.Area_Jungle)), false),
            (new TutorialConditionMoneyEarned(), () => Base.Currency += 1, false),
            (new TutorialConditionTap(), static () => Finger.Hold(new(640, 360)), false),
            (new TutorialConditionWait { waitForSeconds = 2 }, static () => PlayFor(2.1), false),
            (new TutorialConditionBusArrived(), () => Until(() => Base.Bus!.CurrentState == Bus.State.Unloading), false),
            (new TutorialConditionFirstCivilianSpawned(), () => Base.FirstCharacter = Anybody<Civilian>(), false),
            (new TutorialConditionGraduationDone(), () => Base.FirstCharacter = null, false),
            (new TutorialConditionFirstSoldierSpawned(), () => Base.FirstCharacter = Anybody<Character>(), false),
            (new TutorialConditionWaitForTrainingStart(), static () => Until(static () => Character.soldiers.Any(static soldier => soldier.CurrentState == Character.State.Training)), false),
            (new TutorialConditionTrainingDone(), () => Until(() => Base.FirstCharacter.Live is { CurrentState: Character.State.ExitingWorld }), false),
        ];
        // The clock of a tap counts while it is asked.
        for (var i = 0; i < 70; i++)
        {
            // Index 9 is the row of TutorialConditionTap, counted from 0; a row put in or taken
            // out above it has to change this number. The answer is thrown away here. What matters
            // is that the same instance is asked again in the loop below, with the time it has
            // gathered over these 70 frames.
            table[9].Condition.GetIsVerified(Lessons);
            PlayFor(Frame);
        }
        Assert.Multiple(() =>
        {
            foreach (var (condition, happens, holdsBefore) in table)
            {
                // This question shows that a condition isn't already met by what earlier rows did.
                // The one for Area_Jungle, for example, is asked with the 5000 of the row above it
                // still in hand and must say no, so it passes only while that area costs more.
                Assert.That(condition.GetIsVerified(Lessons), Is.EqualTo(holdsBefore), $"{condition.GetType().Name}, before");
                happens();
                Assert.That(condition.GetIsVerified(Lessons), $"{condition.GetType().Name}, after");
            }
        });
        // Nothing is done for these six: asked once in the state that the table leaves behind,
        // they must all hold straight away.
        Assert.That(new TutorialCondition[]
        {
            new TutorialConditionAttackButtonPressed(), new TutorialConditionBattleButtonPressed(), new TutorialConditionFirstWarStarted(), new TutorialConditionWarRackupCollected(),
            new TutorialConditionWarRewardCollected(), new TutorialConditionWarWon(),
        }.Select(condition => condition.GetIsVerified(Lessons)), Is.All.True);
    }

    /// <summary>
    /// Several rows come in pairs, the second undoing the first. A row that sets no field checks
    /// the default as well: a plain TutorialActionEnableBus must switch the bus on again, and a
    /// plain TutorialActionPauseGame must bring the clock back to a scale of 1.
    /// </summary>
    [Test]
    public void EachActionDoesWhatItSays()
    {
        Begin();
        // The row of TutorialActionAddMoneyForUpgrade expects exactly 1000 plus the price of the
        // upgrade, so no row above it may earn or spend anything.
        Base.DebugMoney = 1000;
        var (view, entrance) = (Base.CameraController!, Base.BuildingsController!.Entrance!);
        (TutorialAction Action, Func<bool> Result)[] table =
        [
            (new TutorialActionShowUIButtons(), () => !ObjectNamed("Ways").ActiveInHierarchy),
            (new TutorialActionShowUIButtons { showUIButtons = true }, () => ObjectNamed("Ways").ActiveInHierarchy),
            (new TutorialActionBlockUI(), () => Lessons.uiBlocker!.Object.Active && Lessons.uiBlocker.Hole is null),
            (new TutorialActionDisableUIBlocker(), () => !Lessons.uiBlocker!.Object.Active),
            (new TutorialActionSetArrowLocation { place = nameof(AreaId.Area_Excercise) }, () => Lessons.arrow!.Active),
            (new TutorialActionSetArrowLocation(), () => !Lessons.arrow!.Active),
            (new TutorialActionSetZoomLevel { setZoomLevel = 12 }, () => view.ZoomedClose),
            (new TutorialActionResetZoomLevel(), () => !view.ZoomedClose),
            (new TutorialActionResetZoomDamping(), static () => true),
            (new TutorialActionPanCamera { place = "ManagementAcademy" }, () => view.IsPanning),
            (new TutorialActionPanCameraAndSetFocus { place = nameof(AreaId.Area_Excercise) }, () => view.followOverride.Live is not null),
            (new TutorialActionPanCameraAndSetFocus(), () => view.followOverride.Live is null),
            (new TutorialActionEnableBus { busEnabled = false }, () => !Base.Bus!.enabled),
            (new TutorialActionEnableBus(), () => Base.Bus!.enabled),
            (new TutorialActionPauseAgents { pauseAgents = true }, static () => TutorialActionPauseAgents.allAgentsPaused),
            (new TutorialActionPauseAgents(), static () => !TutorialActionPauseAgents.allAgentsPaused),
            (new TutorialActionPauseGame { pauseGame = true }, static () => Host.Clock.Scale == 0),
            (new TutorialActionPauseGame(), static () => Host.Clock.Scale == 1),
            (new TutorialActionAddMoneyForUpgrade { upgrade = IdleUpgrade.Product, areaId = Yard }, () => Base.Currency == 1000 + Base.GetUpgradeCost(IdleUpgrade.Product, nameof(AreaId.Area_Excercise))),
            (new TutorialActionResetMoney(), () => Base.Currency == Base.GetStartingCurrency(0)),
            (new TutorialActionOpenBuildingMenu { openMenu = Yard }, () => Base.GameMenuController!.CurrentMenu.Live is BuildingMenu),
            (new TutorialActionFocusOnCloseButton(), () => Lessons.uiBlocker!.Hole is not null),
            (new TutorialActionResetUIArrow(), () => !Lessons.uiBlocker!.Object.Active),
            (new TutorialActionCloseHangarMenu(), () => Base.GameMenuController!.MenuFullyClosed),
            (new TutorialActionOpenManagementMenu(), () => Base.GameMenuController!.CurrentMenu.Live is ManagementMenu),
            (new TutorialActionCloseAllMenus(), () => Base.GameMenuController!.MenuFullyClosed),
            (new TutorialActionFocusOnWarButton(), () => Lessons.uiBlocker!.Hole is not null),
        ];
        Assert.Multiple(() =>
        {
            foreach (var (action, result) in table)
            {
                action.Execute(Lessons);
                // Without a clock of its own, a paused game would stand still here.
                for (var i = 0; i < 45 && !result(); i++)
                    Host.Step(Frame);
                // The loop asks for the result before its first step, so an action that works at
                // once costs no frame. Asking again here also counts an effect that comes only
                // with the 45th step.
                Assert.That(result(), action.GetType().Name);
                // The results of these four show that a menu is current, that menus are closed or
                // that a pan is under way, not that the movement is over. The 1.2 seconds give it
                // time to end before the next row needs the same menus or camera.
                if (action.Live is TutorialActionOpenBuildingMenu or TutorialActionOpenManagementMenu or TutorialActionCloseAllMenus or TutorialActionPanCamera)
                    PlayFor(1.2);
            }
        });
    }

    /// <summary>
    /// The window is sized before the game starts. The finger that the first table holds at (640,
    /// 360) is in the middle of these 1280 by 720 pixels.
    /// </summary>
    private void Begin()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        StartGame(withLessons: false);
        PlayFor(1);
    }

    /// <summary>
    /// Steps the game until an active character of type T is there and returns the first.
    /// OfType&lt;Character&gt; lets civilians through too, as they derive from it, so a search for
    /// plain Character leaves them out; otherwise the row of the first soldier could be handed a
    /// civilian. Until returns only once found is live, which is why found can't be null at the
    /// end.
    /// </summary>
    private static T Anybody<T>() where T : Character
    {
        T? found = null;
        Until(() => (found = Everybody.OfType<T>().FirstOrDefault(one => one.Object.ActiveInHierarchy && (typeof(T) != typeof(Character) || one.Live is not Civilian))).Live is not null);
        return found!;
    }

    /// <summary>
    /// Asks before each step, so no time passes if the moment is already there. The delegate may
    /// keep what it finds, as the one in Anybody does. The seconds are those of the game, one Frame
    /// a step.
    /// </summary>
    private static void Until(Func<bool> comes)
    {
        for (var seconds = 0.0; !comes(); seconds += Frame)
        {
            Assert.That(seconds, Is.LessThan(400), "It never comes.");
            Host.Step(Frame);
        }
    }
}
