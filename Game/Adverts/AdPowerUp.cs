/*
 * Runs the clock of one disc and tells its controller when the time is up. Setup must come first,
 * since it finds the animator and label that the rest uses. Activate restarts the clock and
 * enables the component, FrameHook advances it, and at the end the disc deactivates itself and is
 * handed to the controller's Hide. Sliding is separate: Visible drives the animator, and hiding
 * also ends the clock.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>A disc on the main screen: an offer with the time it stays, a boost that runs, or what was just collected.</summary>
public class AdPowerUp : Component
{
    private const string Appear = "appear", Timer = "timer";
    private const float AmountSeconds = 2;

    public MetaDataStorageRewardedVideo.Type type;
    public Vector2 velocity;

    private AdsController adsController = null!;
    private Animator animator = null!;
    private TextGraphic? timeLabel;
    private float activationTime, duration;
    private bool displayingValue;
    private int shownSeconds;

    public IdleTemplateGameManager GameManager { get; private set; } = null!;
    public BoxTransform Container { get; private set; } = null!;

    /// <summary>It is sliding in or out.</summary>
    public bool Animating { get; private set; }

    public bool Active => activationTime < duration;
    public bool IsEndless => float.IsPositiveInfinity(duration);
    /// <summary>
    /// Deactivating an endless disc sets both times to infinity, whose difference is not a number,
    /// so an inactive one gives 0.
    /// </summary>
    public float SecondsLeft => Active ? duration - activationTime : 0;

    public bool Visible
    {
        get => animator.Live?.GetBool(Appear) ?? false;
        set
        {
            // A repeated value must not raise Animating, which only OnFullyShown and OnFullyHidden
            // lower again.
            if (Visible == value)
                return;
            animator.SetBool(Appear, value);
            Animating = true;
            if (!value)
                Deactivate();
        }
    }

    public string RemainingTime
    {
        get
        {
            // Endless offers wait for the player, and have no time to show.
            if (!Active || IsEndless)
                return "00:00";
            // Fractions are cut off: 90.7 seconds left give 90, shown as "01:30".
            var seconds = (int)SecondsLeft;
            return $"{seconds / 60:00}:{seconds % 60:00}";
        }
    }

    protected override void CreateHook() => enabled = false;

    public void Setup(AdsController controller, IdleTemplateGameManager gm)
    {
        (adsController, GameManager) = (controller, gm);
        Container = (BoxTransform)Transform;
        animator = Object.Get<Animator>()!;
        timeLabel = Object.GetBelow<TextGraphic>(inactive: true);
    }

    /// <summary>
    /// A displayed amount above 0 stays for AmountSeconds and ignores the seconds passed in; with 0
    /// or less, they count and the label starts empty.
    /// </summary>
    public void Activate(float seconds, bool showTimer, bool displayValue, double valueAmount, bool showPrefix)
    {
        (activationTime, duration, displayingValue) = (0, displayValue && valueAmount > 0 ? AmountSeconds : seconds, displayValue);
        enabled = true;
        animator.SetBool(Timer, showTimer || displayValue);
        // No countdown reaches -1, so the first frame writes its text at once.
        shownSeconds = -1;
        if (timeLabel.Live is { } label)
            label.text = valueAmount <= 0 ? "" : (showPrefix ? GameManager.GetWorldCurrencyPrefix(0) : "") + UiManager.ShortValue(valueAmount);
    }

    public void Deactivate()
    {
        activationTime = duration;
        enabled = false;
    }

    public void ExtendTime(float extraSeconds) => duration += extraSeconds;

    /// <summary>The countdown waits for the player's choice.</summary>
    public void Pause() => Count(false);
    public void Resume() => Count(true);

    public void OnFullyShown() => Animating = false;
    public void OnFullyHidden() => Animating = false;

    protected override void FrameHook()
    {
        if (!Active)
            return;
        activationTime += Host.Clock.DeltaF;
        // Compares whole seconds, so the text is built once a second and not in each frame. A
        // displayed amount is never overwritten.
        if (!displayingValue && !IsEndless && (int)SecondsLeft != shownSeconds && timeLabel.Live is { } label)
        {
            shownSeconds = (int)SecondsLeft;
            label.text = RemainingTime;
        }
        if (Active)
            return;
        Deactivate();
        adsController.Hide(this);
    }

    /// <summary>
    /// Does nothing during a slide or after the end, so Resume can't wake a disc that is over.
    /// </summary>
    private void Count(bool counts)
    {
        if (!Animating && Active)
            enabled = counts;
    }
}
