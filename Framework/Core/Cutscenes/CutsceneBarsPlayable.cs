/*
 * Slides two bars into view at the start of a timeline clip and out again at its end. The asset
 * finds the bars under a root object and hands them to the playable through Setup. The playable
 * switches their parent on and off with the clip and works out in each frame how far the bars are
 * hidden.
 */
using Engine;

namespace Halvik.Timeline;

public sealed class CutsceneBarsPlayableAsset : PlayableAsset<CutsceneBarsPlayable>
{
    public CutsceneBarsPlayable.EaseType easingType = CutsceneBarsPlayable.EaseType.EaseInOut;
    public float easingDuration = 1;

    /// <summary>Its first two children are the upper and the lower bar.</summary>
    public BoxTransform? barsRoot;
    /// <summary>
    /// CreatePlayable overwrites both from the children of barsRoot if that is live, so values set
    /// by hand do not last.
    /// </summary>
    public BoxTransform? topBar, bottomBar;
    public bool slideIn = true, slideOut = true;

    protected override CutsceneBarsPlayable CreatePlayable(Engine.Timeline timeline)
    {
        var playable = new CutsceneBarsPlayable();
        // Without a live root the playable is never set up; it has no bars then and moves nothing.
        if (barsRoot.Live is { } root)
        {
            var bars = root.Object.Children;
            topBar = bars.Count > 0 ? bars[0].Transform as BoxTransform : null;
            bottomBar = bars.Count > 1 ? bars[1].Transform as BoxTransform : null;
            playable.Setup(easingType, topBar, bottomBar, easingDuration, slideIn, slideOut);
        }
        return playable;
    }
}

/// <summary>Black bars above and below, as in a film.</summary>
public sealed class CutsceneBarsPlayable : PlayableBehaviour
{
    public enum EaseType
    {
        Linear = 0,
        EaseIn = 1,
        EaseOut = 2,
        EaseInOut = 3,
    }

    private EaseType easeType;
    private BoxTransform? topBar, bottomBar;
    /// <summary>
    /// The heights are read once in Setup, so a later change of a bar's size does not alter how far
    /// it slides.
    /// </summary>
    private float duration, topHeight, bottomHeight;
    private bool slideIn, slideOut;

    public void Setup(EaseType easeType, BoxTransform? topBar, BoxTransform? bottomBar, float duration, bool slideIn, bool slideOut)
    {
        (this.easeType, this.topBar, this.bottomBar) = (easeType, topBar, bottomBar);
        (this.duration, this.slideIn, this.slideOut) = (duration, slideIn, slideOut);
        (topHeight, bottomHeight) = (topBar.Live?.Height ?? 0, bottomBar.Live?.Height ?? 0);
    }

    protected internal override void OnBehaviourPlay(Engine.Timeline timeline) => Show(true);
    protected internal override void OnBehaviourPause() => Show(false);

    protected internal override void ProcessFrame(float time, float duration)
    {
        // The parameter is the clip's length, the field the time of one slide. With a clip of 5, a
        // slide of 1 and linear easing, time 0.25 gives 0.75 hidden, time 3 gives 0 and time 4.5
        // gives 0.5.
        var left = duration - time;
        // Bars that take no time to slide are simply there.
        if (this.duration <= 0)
            Place(0);
        // A clip too short for both ways shows the way out.
        else if (left <= this.duration)
            Place(slideOut ? Ease(1 - left / this.duration, Reversed(easeType)) : 0);
        else
            Place(slideIn && time <= this.duration ? Ease(1 - time / this.duration, easeType) : 0);
    }

    /// <summary>
    /// Makes both ways move alike. With EaseIn, a quarter into the slide, the bars have come in by
    /// 1 - 0.75 * 0.75 = 0.4375; going out with EaseOut they have moved 0.25 * 1.75 = 0.4375. The
    /// other two curves are symmetrical and need no swap.
    /// </summary>
    private static EaseType Reversed(EaseType type) => type switch
    {
        EaseType.EaseIn => EaseType.EaseOut,
        EaseType.EaseOut => EaseType.EaseIn,
        _ => type,
    };

    /// <summary>
    /// The two halves of EaseInOut meet at 0.5: 2 * 0.25 and 0.5 * 3 - 1 both give 0.5.
    /// </summary>
    private static float Ease(float b, EaseType type) => Math.Clamp(type switch
    {
        EaseType.EaseIn => b * b,
        EaseType.EaseOut => b * (2 - b),
        EaseType.EaseInOut => b < .5f ? 2 * b * b : b * (4 - 2 * b) - 1,
        _ => b,
    }, 0, 1);

    private void Show(bool isOn)
    {
        // Switches the parent of the top bar, which carries the bottom bar too. The bars return to
        // offset 0 even when hidden, so no shift is left behind.
        topBar.Live?.Object.Parent.Live?.Active = isOn;
        Place(0);
    }

    /// <summary>0 shows the bars, 1 hides them beyond their edges.</summary>
    private void Place(float hidden)
    {
        // Both bars must be there, or neither moves. Half hidden, bars of height 100 sit at 50 and
        // -50.
        if (topBar.Live is not { } top || bottomBar.Live is not { } bottom)
            return;
        top.AnchoredPosition = top.AnchoredPosition with { Y = hidden * topHeight };
        bottom.AnchoredPosition = bottom.AnchoredPosition with { Y = -hidden * bottomHeight };
    }
}
