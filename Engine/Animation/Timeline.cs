namespace Engine;

/// <summary>Something that happens during a stretch of a timeline. Derive from it for each kind.</summary>
public abstract class TimelineClip : IRecord
{
    /// <summary>Seconds from the timeline's beginning.</summary>
    public double start;
    public double length = 1;

    internal bool IsOn;

    protected internal virtual void Begin(Timeline timeline)
    {
    }

    /// <summary>In each frame while it lasts; the time counts from the clip's own start.</summary>
    protected internal virtual void Frame(Timeline timeline, double time)
    {
    }

    /// <summary>At its end, and when the timeline stops or jumps away from it.</summary>
    protected internal virtual void End(Timeline timeline)
    {
    }
}

/// <summary>Plays an animation clip on the player's object for its stretch of the timeline.</summary>
public sealed class TimelineAnimation : TimelineClip
{
    [Needed] public ClipPlayer? player;
    public string clip = "";

    protected internal override void Frame(Timeline timeline, double time)
    {
        if (player.Live is not { } living || living[clip] is not { } played)
            return;
        played.Enabled = true;
        played.Time = time;
        living.Sample();
        played.Enabled = false;
    }
}

/// <summary>Plays its clips on one common clock: for cutscenes.</summary>
public sealed class Timeline : Component
{
    public TimelineClip[] clips = [];
    public bool playsAtStart = true;
    public bool loops;
    public bool ignoresTimeScale;

    private double time;

    public bool IsPlaying { get; private set; }

    public double Length
    {
        get
        {
            var end = 0.0;
            foreach (var clip in clips)
                end = Math.Max(end, clip.start + clip.length);
            return end;
        }
    }

    /// <summary>Setting it jumps: clips that are left end, those that are reached begin.</summary>
    public double Time
    {
        get => time;
        set
        {
            time = Math.Clamp(value, 0, Length);
            Show();
        }
    }

    public void Play()
    {
        if (!IsPlaying && time >= Length)
            time = 0;
        IsPlaying = true;
    }

    public void Pause() => IsPlaying = false;

    public void Stop()
    {
        IsPlaying = false;
        foreach (var clip in clips)
            Switch(clip, false);
        time = 0;
    }

    protected override void StartHook()
    {
        if (playsAtStart)
            Play();
    }

    protected override void DisableHook() => Stop();

    protected override void FrameHook()
    {
        if (!IsPlaying)
            return;
        Show();
        var before = time;
        time += ignoresTimeScale ? Host.Clock.UnscaledDelta : Host.Clock.Delta;
        PlayWhatFallsBetween(before, time);
        if (time < Length)
            return;
        // The last moment is shown too, whatever the step was.
        foreach (var clip in clips)
        {
            if (clip.IsOn)
                clip.Frame(this, clip.length);
        }
        var over = time - Length;
        Stop();
        if (!loops)
            return;
        time = Math.Min(over, Length);
        IsPlaying = true;
    }

    /// <summary>A long frame is no jump, so it leaves no clip out.</summary>
    private void PlayWhatFallsBetween(double from, double to)
    {
        foreach (var clip in clips)
        {
            if (clip.IsOn || clip.start <= from || clip.start + clip.length > to)
                continue;
            Switch(clip, true);
            clip.Frame(this, clip.length);
            Switch(clip, false);
        }
    }

    private void Show()
    {
        foreach (var clip in clips)
        {
            var isOn = time >= clip.start && time < clip.start + clip.length;
            Switch(clip, isOn);
            if (isOn)
                clip.Frame(this, time - clip.start);
        }
    }

    private void Switch(TimelineClip clip, bool on)
    {
        if (clip.IsOn == on)
            return;
        clip.IsOn = on;
        if (on)
            clip.Begin(this);
        else
            clip.End(this);
    }
}
