using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Glides to the part of the way that is done.</summary>
public class MilestoneBar : Component
{
    private const float FollowsBy = 8;

    [Needed] public BarFill fill = null!;
    public float part;

    /// <summary>Where the part comes from, if a panel's data decides it.</summary>
    public UiDataStorageNodeProgress? node;

    private float shown;

    protected override void FrameHook()
    {
        if (node.Live is { } given)
            part = given.Progress;
        shown += (part - shown) * Math.Min((float)Host.Clock.UnscaledDelta * FollowsBy, 1);
        ((BoxTransform)fill.Transform).AnchorMaximum = new(Math.Max(shown, 0), 1);
    }
}
