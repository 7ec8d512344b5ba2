using Engine;

namespace Content;

/// <summary>Turns with the view, so that a board or flag reads from every side.</summary>
public sealed class FacesView : Component
{
    /// <summary>Added to the view's own yaw.</summary>
    public float yaw;

    private float shown;
    private CameraRig? rig;

    protected override void EnableHook()
    {
        shown = float.NaN;
        Face();
    }

    protected override void DisableHook()
    {
        if (rig.Live is { } left)
            left.HasPlaced -= Face;
        rig = null;
    }

    protected override void LateFrameHook()
    {
        // Whoever turned before the camera has its place would hang back by a frame.
        if (rig.Live is null && Host.Drawing.Main.Live?.Object.Get<CameraRig>().Live is { } found)
            (rig = found).HasPlaced += Face;
        if (rig.Live is null)
            Face();
    }

    private void Face()
    {
        if (Host.Drawing.Main.Live is not { } camera)
            return;
        var view = camera.Transform.EulerAngles.Y + yaw;
        if (MathF.Abs(view - shown) < .2f)
            return;
        shown = view;
        Transform.EulerAngles = new(0, view, 0);
    }
}
