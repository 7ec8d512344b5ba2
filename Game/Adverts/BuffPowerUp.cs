/*
 * Counts one boost down against the game manager's epoch seconds and shows the rest on a label.
 * Setup must come first; then Activate gives start and length and switches the frame hook on. Each
 * new second writes the label, and when nothing is left, Deactivate stops the count and the
 * controller's Hide frees the slot.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A crate's boost that runs by the wall clock, also while the game is closed.</summary>
public class BuffPowerUp : Component
{
    private const string Appear = "appear";
    private const int Hour = 3600, Minute = 60;

    [Needed] public Picture icon = null!;
    public Vector2 velocity;

    private BuffUIController buffController = null!;
    private Animator animator = null!;
    private TextGraphic? timeLabel;
    private int startEpoch, epoch;
    private float duration;

    public BoxTransform Container { get; private set; } = null!;
    public bool Animating { get; private set; }
    /// <summary>
    /// The time left as of the last look at the clock, not of this moment, since epoch moves only
    /// when a method here sets it. Fractions of the duration are cut: 59.9 counts as 59.
    /// </summary>
    public int SecondsLeft => startEpoch + (int)duration - epoch;
    public bool Active => SecondsLeft > 0;

    public bool Visible
    {
        get => animator.GetBool(Appear);
        set
        {
            if (Visible == value)
                return;
            animator.SetBool(Appear, value);
            Animating = true;
            if (!value)
                Deactivate();
        }
    }

    /// <summary>
    /// 3599 gives "59:59", 3600 gives "01:00:00" and 3725 gives "01:02:05".
    /// </summary>
    public string RemainingTime => SecondsLeft switch
    {
        <= 0 => "00:00",
        < Hour and var left => $"{left / Minute:00}:{left % Minute:00}",
        var left => $"{left / Hour:00}:{left % Hour / Minute:00}:{left % Minute:00}",
    };

    protected override void CreateHook() => enabled = false;

    public void Setup(BuffUIController buffcontrlr)
    {
        buffController = buffcontrlr;
        Container = (BoxTransform)Transform;
        animator = Object.Get<Animator>()!;
        timeLabel = Object.GetBelow<TextGraphic>(inactive: true);
    }

    public void SetIcon(Sprite? sprite) => icon.sprite = sprite;

    public void Activate(float seconds, int start)
    {
        // As if it had just been read: the next frame looks at the clock, also when the boost ran out while the game was closed.
        (startEpoch, duration, epoch) = (start, seconds, start - 1);
        enabled = true;
    }

    /// <summary>
    /// Moving the start back by the whole duration makes SecondsLeft exactly 0, so Active is false
    /// at once. Hiding calls it a second time, which still leaves 0.
    /// </summary>
    public void Deactivate()
    {
        epoch = Now;
        startEpoch = epoch - (int)duration;
        enabled = false;
    }

    public void ExtendTime(float extraSeconds) => duration += extraSeconds;

    public void Pause() => Count(false);
    public void Resume() => Count(true);

    public void OnFullyShown() => Animating = false;
    public void OnFullyHidden() => Animating = false;

    private int Now => buffController.GameManager.EpochSeconds;

    protected override void FrameHook()
    {
        if (buffController.GameManager.IsShutDown || epoch == Now || !Active)
            return;
        epoch = Now;
        // Somebody has set the clock back; the boost must not last for days.
        if (epoch < startEpoch)
        {
            buffController.Restart(this, epoch);
            return;
        }
        Write();
        if (Active)
            return;
        Deactivate();
        buffController.Hide(this);
    }

    private void Write()
    {
        if (timeLabel.Live is { } label)
            label.text = RemainingTime;
    }

    /// <summary>
    /// Stops only the looking, not the time: after a pause of 20 seconds, the next frame shows 20
    /// fewer. While Animating, or once the boost is over, the call is ignored.
    /// </summary>
    private void Count(bool counts)
    {
        if (!Animating && Active)
            enabled = counts;
    }
}
