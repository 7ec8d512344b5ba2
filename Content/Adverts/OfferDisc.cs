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

/// <summary>Discs below each other. Whoever waits for a place isn't seen.</summary>
public class OfferColumn : Component
{
    [Needed] public List<AdPowerUp> entries = null!;

    /// <summary>Heard when another one joins.</summary>
    public string sound = "";

    /// <summary>Nobody is called more often than this, in seconds.</summary>
    public double pause;

    private int shown;
    private double soundEnds;

    protected override void FrameHook()
    {
        var count = 0;
        foreach (var entry in entries)
        {
            var group = entry.Object.Get<CanvasGroup>()!;
            group.blocksPointers = entry.Place.HasValue;
            group.alpha = group.blocksPointers ? 1 : 0;
            if (entry.Visible && group.blocksPointers)
                count++;
        }
        if (count > shown && Host.Clock.Real >= soundEnds)
        {
            Host.Audio.Play(sound, SoundGroups.Interface);
            soundEnds = Host.Clock.Real + pause;
        }
        shown = count;
    }
}

/// <summary>Whoever hasn't built anything yet isn't offered everything at once.</summary>
public sealed class FewOffersAtFirst : Component
{
    [Needed] public AdsController offers = null!;

    private static readonly string[] lessons = [Lessons.AreaLesson];

    protected override void FrameHook() => offers.offersAtOnce = Host.Own<NewTiles>().IsTaught(lessons) ? 3 : 1;
}

/// <summary>Not drawn while a menu hides all of it; its clocks go on.</summary>
public class BehindMenus : Component
{
    [Needed] public CanvasGroup group = null!;

    private GameMenuController? menus;

    protected override void LateFrameHook()
    {
        menus = menus.Live ?? Host.Scenes.Find<GameMenuController>();
        var isSeen = !(menus.Live is { MenuFullyOpened: true } open && open.CurrentMenu!.IsFullScreen);
        group.alpha = isSeen ? 1 : 0;
        group.blocksPointers = isSeen;
    }
}
