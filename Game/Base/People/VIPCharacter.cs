/*
 * Points the camera at this visitor from his start until he is turned away or destroyed, with one
 * zoom width for walking and another for activities. StartHook takes the view and keeps the old
 * damping, the activity overrides change the width, and ReleaseView hands the view back.
 */
using Engine;

namespace Game;

/// <summary>A visitor whom the view follows through the base.</summary>
public class VIPCharacter : Character
{
    public float walkZoom = 15, activityZoom = 7, zoomDamping = 10;

    private DragCameraController? cameraController;
    private FollowZoom? zoom;
    private float oldZoomDamping;

    protected override void StartHook()
    {
        cameraController = Host.Scenes.Find<DragCameraController>();
        zoom = cameraController.Live?.Object.Get<FollowZoom>();
        if (cameraController.Live is { } view)
            view.followOverride = Transform;
        if (zoom.Live is not { } lens)
            return;
        oldZoomDamping = lens.damping;
        (lens.width, lens.damping) = (walkZoom, zoomDamping);
    }

    public override void StartActivity(Activity activity)
    {
        base.StartActivity(activity);
        Zoom(activityZoom);
    }

    public override void FinishedActivity(Building? building, Activity activity)
    {
        base.FinishedActivity(building, activity);
        Zoom(walkZoom);
    }

    protected override void WasTurnedAway() => ReleaseView();

    protected override void DestroyHook()
    {
        base.DestroyHook();
        ReleaseView();
    }

    private void Zoom(float width)
    {
        if (zoom.Live is { } lens)
            lens.width = width;
    }

    private void ReleaseView()
    {
        // Whoever has taken the view since keeps it. A second call ends here too, as when he is
        // turned away first and destroyed later.
        if (cameraController.Live is not { } view || view.followOverride != Transform)
            return;
        view.followOverride = null;
        if (zoom.Live is { } lens)
            lens.damping = oldZoomDamping;
    }
}
