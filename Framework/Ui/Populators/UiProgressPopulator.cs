/*
 * Shows a node's progress on a bar or on pictures, which all get the same number. Setup starts
 * from what is shown already; each Refresh then moves currentProgress towards the node's value, by
 * a share of the way or in one step, and writes it out.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Moves a bar or fills a picture as far as its node has come.</summary>
public class UiProgressPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeProgress? progressData;
    [NeededFor("bar or picture")] public ProgressBarScaler? progressBar;
    [NeededFor("bar or picture")] public Picture? filledImage;
    [NeededFor("bar or picture")] public HalvikImage? filledHalvikImage;
    public bool inverted;

    /// <summary>What is left of the way after one second; 0 moves at once.</summary>
    public float smoothing;
    public SmoothingDirection smoothingDirection;

    private float currentProgress;

    public enum SmoothingDirection
    {
        Both = 0,
        Positive = 1,
        Negative = 2,
    }

    public override UiDataStorageNode? Node => progressData;

    public override void Register(UiDataStorageNode node) => progressData = (UiDataStorageNodeProgress)node;

    public override void Refresh()
    {
        // Asked through the node, which may keep a number in step with it.
        var progress = progressData!.Progress;
        var target = inverted ? 1 - progress : progress;
        // Positive smooths a rise and lets a fall jump; Negative is the reverse. From 0.8 to 0.3
        // under Positive, 0.3 >= 0.8 fails and the bar is at 0.3 at once.
        var smooths = smoothing > 0 && smoothingDirection switch
        {
            SmoothingDirection.Positive => target >= currentProgress,
            SmoothingDirection.Negative => target < currentProgress,
            _ => true,
        };
        var way = target - currentProgress;
        // A NaN or infinite way would stay in currentProgress, since each step builds on the last,
        // so the target is taken instead. Otherwise a share of 0.5 takes 0.2 to 0.4 on the way to
        // 0.6.
        currentProgress = smooths && float.IsFinite(way)
            ? currentProgress + way * Smoothing.Share(smoothing)
            : target;
        if (progressBar.Live is { } bar)
            bar.progress = currentProgress;
        if (filledImage.Live is { } image)
            image.fillAmount = currentProgress;
        if (filledHalvikImage.Live is { } halvikImage)
            halvikImage.fillAmount = currentProgress;
    }

    protected override bool Setup()
    {
        if (progressData == null || progressBar == null && filledImage == null && filledHalvikImage == null)
            return false;
        currentProgress = progressBar.Live?.progress ?? filledImage.Live?.fillAmount ?? filledHalvikImage!.fillAmount;
        return true;
    }
}
