using Engine;
using Halvik.Ui;

namespace Game;

/// <summary>The display above a boat's boarding place: its load, its time at sea, and the button that sends it off.</summary>
public class WarBoatHUD : Component
{
    public const string BTraveling = "Traveling", BReadyToLaunch = "ReadyToLaunch", BBoarding = "Boarding";
    public const string Spawn = "Spawn", Teleport = "Teleport", Halfway = "Halfway", Listen = "Listen";

    [Needed] public TextGraphic? time, board;
    [Needed] public Picture? timeFill, boardFill;
    [Needed] public Graphic? fillBacking;

    /// <summary>Sends the boat off.</summary>
    [Needed] public HalvikButton? launchButton;
    public Colour activeColour, inactiveColour;

    private readonly TimeLabel timeLabel = new();
    private WarBoat? boat;
    private Animator? animator;
    private DragCameraController? dragCameraController;
    private bool visible, isHalfway;
    private int troopsInside = -1, capacity;

    /// <summary>There is somebody to launch with.</summary>
    public bool HasAnybody => boat.Live is { TroopsInside: > 0 };

    private bool HasMission => boat.Live?.GameManager.Live?.WarController?.CurrentMission is not null;

    protected override void CreateHook() => enabled = false;
    protected override void DestroyHook() => StopFollowing();

    public void Setup(WarBoat boat)
    {
        this.boat = boat;
        animator = Object.Get<Animator>();
        Forget();
        StopFollowing();
        dragCameraController = Host.Scenes.Find<DragCameraController>();
        if (dragCameraController.Live is not { } view)
            return;
        view.RefreshProgressTimers += RefreshRotation;
        RefreshRotation();
    }

    private void StopFollowing()
    {
        if (dragCameraController.Live is { } view)
            view.RefreshProgressTimers -= RefreshRotation;
    }

    /// <summary>Faces the view, from whichever side it looks.</summary>
    public void RefreshRotation()
    {
        if (Host.Drawing.Main.Live is { } camera)
            Transform.Rotation = camera.Transform.Rotation;
    }

    public void Show()
    {
        var isAtSea = boat!.CurrentState == WarBoat.State.Traveling;
        animator!.SetBool(Spawn, true);
        if (isAtSea)
            animator.SetTrigger(Teleport);
        Say(isAtSea ? BTraveling : BBoarding);
        enabled = true;
    }

    public void Reset()
    {
        animator!.Play(Listen, layer: 1);
        Say("");
        Forget();
    }

    /// <summary>The display's button.</summary>
    public void OnLaunch()
    {
        if (boat.Live is not { TroopsInside: > 0, CurrentState: WarBoat.State.Filling or WarBoat.State.ReadyToLaunch })
            return;
        Say(BTraveling);
        boat!.Launch();
    }

    public void BoatFilled() => Say(BReadyToLaunch);

    public void BoatReturning()
    {
        Say("");
        animator!.SetBool(Spawn, false);
    }

    public void BoatBoarding()
    {
        Forget();
        Say(BBoarding);
        animator!.SetBool(Spawn, true);
    }

    private void Say(string state)
    {
        animator!.SetBool(BTraveling, state == BTraveling);
        animator.SetBool(BBoarding, state == BBoarding);
        animator.SetBool(BReadyToLaunch, state == BReadyToLaunch);
    }

    /// <summary>The next frame writes everything anew.</summary>
    private void Forget()
    {
        (troopsInside, capacity) = (-1, 0);
        visible = !HasMission;
        timeLabel.Forget();
    }

    protected override void FrameHook()
    {
        if (boat.Live is not { } shown)
            return;
        if (shown.CurrentState == WarBoat.State.Traveling)
            ShowVoyage(shown);
        if (shown.CurrentState is not (WarBoat.State.Filling or WarBoat.State.ReadyToLaunch))
            return;
        if (shown.TroopsInside != troopsInside || shown.Capacity != capacity)
        {
            (troopsInside, capacity) = (shown.TroopsInside, shown.Capacity);
            board!.text = shown.ProgressText;
            boardFill!.fillAmount = shown.FillProgress;
            fillBacking!.colour = troopsInside == 0 ? inactiveColour : activeColour;
        }
        if (shown.CurrentState == WarBoat.State.Filling && HasMission != visible)
            animator!.SetBool(Spawn, visible = !visible);
    }

    private void ShowVoyage(WarBoat shown)
    {
        timeLabel.Show(time!, shown.RemainingTimeAtSea);
        timeFill!.fillAmount = shown.TravelProgress;
        var halfway = shown.BoatCycleTime < 2 * shown.TimeAtSea;
        if (halfway != isHalfway)
            animator!.SetBool(Halfway, isHalfway = halfway);
    }
}
