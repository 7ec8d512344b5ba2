using Engine;

namespace Content;

/// <summary>Turns with the view, so that a board or flag reads from every side.</summary>
public sealed class FacesView : Component
{
    /// <summary>Added to the view's own yaw.</summary>
    public float yaw;

    private float shown = float.NaN;

    protected override void EnableHook() => shown = float.NaN;

    protected override void LateFrameHook()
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
