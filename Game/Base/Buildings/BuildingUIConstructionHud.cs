/*
 * Shows above a site how long the work still takes and how far it has come. The building calls
 * Setup first, then pushes the time in through UpdateTime once a second while it counts down, and
 * switches the animation with IsBuilding. Turning towards the camera is driven by the view's
 * RefreshProgressTimers event, which is heard from Setup until Hide or the end of the component.
 */
using System.Text;
using Engine;
using Halvik.Ui;

namespace Game;

/// <summary>The time that a site still takes, shown above it.</summary>
public class BuildingUIConstructionHud : Component
{
    /// <summary>
    /// Bbuilding is the name of a parameter in the Animator, so both have to change together.
    /// </summary>
    public const string Bbuilding = "Building", BAffordRushBuild = "RushBuild";

    private const int MinutesThreshold = 7200;

    [Needed] public Label? timeText;
    [Needed] public Picture? timerFillImage;

    private readonly StringBuilder stringBuilder = new();
    private Building? building;
    private Animator? animator;
    private DragCameraController? dragCameraController;

    protected override void CreateHook() => enabled = false;

    public void Setup(Building building)
    {
        this.building = building;
        animator = Object.Get<Animator>();
        // Setup can run again. The handler has to leave the old view before the field is
        // overwritten, or it would be heard twice.
        StopFollowing();
        dragCameraController = Host.Scenes.Find<DragCameraController>();
        if (dragCameraController.Live is not { } view)
            return;
        view.RefreshProgressTimers += RefreshRotation;
        RefreshRotation();
    }

    public void IsBuilding(bool toggle) => animator.Live?.SetBool(Bbuilding, toggle);

    public void UpdateTime(double timeRemaining)
    {
        stringBuilder.Clear();
        UiManager.FormatTimeDynamic(stringBuilder, (float)timeRemaining, MinutesThreshold);
        timeText!.text = stringBuilder.ToString();
        // With 150 of 600 seconds gone the picture is filled to 0.25. currentBuildTime is clamped
        // to the total, so the share stays between 0 and 1, and a total of 0 is kept out of the
        // division.
        timerFillImage!.fillAmount = building!.TotalBuildTime > 0 ? (float)(building.currentBuildTime / building.TotalBuildTime) : 0;
    }

    /// <summary>Faces the view, from whichever side it looks.</summary>
    public void RefreshRotation()
    {
        if (Host.Drawing.Main.Live is { } camera)
            Transform.Rotation = camera.Transform.Rotation;
    }

    public void Hide()
    {
        // Following begins again only with another Setup.
        Object.Active = false;
        StopFollowing();
    }

    protected override void DestroyHook() => StopFollowing();

    private void StopFollowing()
    {
        if (dragCameraController.Live is { } view)
            view.RefreshProgressTimers -= RefreshRotation;
    }
}
