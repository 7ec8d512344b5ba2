using System.Globalization;
using Engine;
using Game;

namespace Content;

/// <summary>Dresses a disc of the main screen: the ring round it, the pill with its time, and the signs in its corner.</summary>
public class OfferDisc : TimeRing
{
    [Needed] public AdPowerUp entry = null!;
    [Needed] public Box pill = null!;

    /// <summary>Says that a video comes first.</summary>
    public SceneObject? video;

    /// <summary>How strong the boost is.</summary>
    public TextGraphic? strength;

    /// <summary>Somebody counts on it, so its last seconds are heard.</summary>
    public bool ticks;

    private bool wasVisible;
    private int heard;

    protected override void FrameHook()
    {
        var isVisible = entry.Visible;
        if (isVisible && !wasVisible)
            Appear();
        wasVisible = isVisible;
        if (!isVisible)
            return;
        var isCounting = !entry.IsEndless && !entry.ShowsAmount;
        if (pill.Active != !entry.IsEndless)
            pill.Active = !entry.IsEndless;
        if (!isCounting)
        {
            Show(1, 1, isCounting: false);
            return;
        }
        var left = entry.SecondsLeft;
        if (Show(left, entry.Duration, isCounting: true) && ticks && left > 0 && (int)left != heard)
            Host.Audio.Play("ui-countdown", SoundGroups.Interface);
        heard = (int)left;
    }

    private bool Show(float left, float whole, bool isCounting) => isCounting ? Show(left, whole) : Show(float.MaxValue, float.MaxValue);

    private void Appear()
    {
        heard = -1;
        if (video.Live is { } sign)
            sign.Active = !entry.GameManager.NoAdsMode;
        if (strength.Live is { } label)
            label.text = "x" + entry.GameManager.GetRewardedVideoData(entry.type).multiplier.ToString("0.#", CultureInfo.InvariantCulture);
    }
}
