/*
 * Shows the progress, troop count and remaining time of the war mission that runs, and drives the
 * animator of that display. Setup must run first: it starts a routine that polls WarController
 * until there is a mission, then enables the component so that FrameHook redraws it. Once the
 * mission is no longer in progress, FrameHook disables the component and starts the polling again.
 */
using System.Collections;
using Engine;
using Halvik.Helper;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>The running mission on the main screen: who has arrived, and the time that is left.</summary>
public class WarHUD : Component
{
    /// <summary>
    /// Parameters of the animator: Time, Spawn and Boat are set as booleans, Troops is fired as a
    /// trigger.
    /// </summary>
    private const string Time = "Time", Spawn = "Spawn", Boat = "Boat", Troops = "Troops";
    private const double RunningOutSeconds = 600;

    [Needed] public Picture? fill;
    [Needed] public TextGraphic? troopsCount, time;
    [Needed] public LayoutElement? topSpacer;

    private readonly TimeLabel timeLabel = new();
    private IdleGameManager? gameManager;
    private WarController? warController;
    private Animator? animator;
    private Routine? check;
    private WarMission? currentMission;
    private bool timeRunningOut;
    private double missionTroopsCount;
    private float missionProgress;

    /// <summary>Troops have landed.</summary>
    public event Action? TroopsHaveArrived;

    protected override void CreateHook() => enabled = false;

    public void Setup(IdleTemplateGameManager gameManager)
    {
        this.gameManager = (IdleGameManager)gameManager;
        warController = this.gameManager.WarController;
        animator = Object.GetBelow<Animator>(inactive: true);
        LookForMission();
        animator.Live?.SetBool(Time, false);
        if (!DeviceHelper.IsIPhoneX)
            return;
        // A corner at 44.5 gives 44, since halves round to the even number.
        topSpacer!.preferredHeight = MathF.Round(Host.Device.SafeArea.Corner.Y, MidpointRounding.ToEven);
        topSpacer.Object.Active = true;
    }

    /// <summary>A full boat waits, and the player is elsewhere.</summary>
    public bool CallsToHarbour => animator.Live?.GetBool(Boat) == true && gameManager.Live is { IsAtHarbour: false };

    /// <summary>A full boat waits at its jetty.</summary>
    public void SetBoatFlag(bool flag) => animator.Live?.SetBool(Boat, flag);

    /// <summary>
    /// WarController calls this for a delivery that has landed, even when no mission is left to
    /// take its troops.
    /// </summary>
    public void Bump()
    {
        animator.Live?.SetTrigger(Troops);
        TroopsHaveArrived?.Invoke();
    }

    /// <summary>The world changes.</summary>
    public void Reset() => currentMission = null;

    public void OnTap() => warController?.GoToHarbour();

    private void LookForMission()
    {
        // Setup can come here while an earlier routine still polls; without the stop two would run
        // side by side.
        check?.Stop();
        check = Run(Check());
    }

    private IEnumerator Check()
    {
        while (warController?.CurrentMission is null)
            yield return Wait.Real(2);
        currentMission = warController.CurrentMission;
        enabled = true;
        (timeRunningOut, missionTroopsCount, missionProgress) = (true, -1, -1);
        timeLabel.Forget();
        animator.Live?.SetBool(Time, false);
        animator.Live?.SetBool(Spawn, true);
    }

    protected override void FrameHook()
    {
        // Also taken after Reset, which only clears the field and leaves the clean-up to the next
        // frame.
        if (currentMission is not { CurrentState: WarMission.State.InProgress } mission)
        {
            currentMission = null;
            enabled = false;
            animator.Live?.SetBool(Time, false);
            animator.Live?.SetBool(Spawn, false);
            LookForMission();
            return;
        }
        // Starts at -1, so a mission without troops still draws its empty bar in the first frame;
        // after that only a rise is drawn.
        if (mission.Progress > missionProgress)
            fill!.fillAmount = missionProgress = mission.Progress;
        if (mission.CurrentTroops > missionTroopsCount)
        {
            missionTroopsCount = mission.CurrentTroops;
            troopsCount!.text = $"{UiManager.ShortValue(missionTroopsCount)} / {UiManager.ShortValue(mission.RequiredTroops)}";
        }
        var remaining = mission.RemainingTime;
        if (remaining < RunningOutSeconds != timeRunningOut)
            animator.Live?.SetBool(Time, timeRunningOut = !timeRunningOut);
        timeLabel.Show(time!, remaining);
    }
}
