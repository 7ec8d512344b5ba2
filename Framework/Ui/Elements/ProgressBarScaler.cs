using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>A bar that grows from one edge of the box above, as far as its progress says.</summary>
public class ProgressBarScaler : HostBehaviour
{
    public Edge edge;
    public float progress;

    /// <summary>Shares of the box above at the beginning and at the end.</summary>
    public float minimumScale;
    public float maximumScale = 1;

    // Growing changes the anchors, so what they left free at the edges is kept.
    private Vector2 before, after;

    protected override void StartHook()
    {
        if (Transform.Live is not BoxTransform box || box.ParentBox == null)
        {
            enabled = false;
            return;
        }
        (before, after) = (box.AnchorMinimum, Vector2.One - box.AnchorMaximum);
        Show();
    }

    protected override void LateFrameHook() => Show();

    private void Show()
    {
        var box = (BoxTransform)Transform;
        if (box.ParentBox.Live is not { } parent)
            return;
        var share = minimumScale + (maximumScale - minimumScale) * Math.Clamp(progress, 0, 1);
        var inset = edge switch
        {
            Edge.Left => before.X * parent.Width,
            Edge.Right => after.X * parent.Width,
            Edge.Top => after.Y * parent.Height,
            Edge.Bottom => before.Y * parent.Height,
            _ => throw new InvalidOperationException("Unsupported edge mode"),
        };
        box.SetFromEdge(edge, inset, share * (edge is Edge.Left or Edge.Right ? parent.Width : parent.Height));
    }
}
