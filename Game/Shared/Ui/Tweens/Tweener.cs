using Engine;

namespace Game;

/// <summary>
/// Moves one value of its object along a curve whenever the object appears. It is for what belongs to a picture, as a waving flag does;
/// for movements that the game begins, <see cref="Tween"/> is shorter.
/// </summary>
public abstract class Tweener : Component
{
    public PlayMode playMode;
    public bool playOnEnable = true;

    /// <summary>Seconds before the first pass, and of each pass.</summary>
    public float delay, Duration = 1;

    /// <summary>From the part of the way in time to the part of the way in value, which may leave 0 to 1.</summary>
    public Curve curve = Curve.Eased(0, 0, 1, 1);

    /// <summary>Begins somewhere on the way, so that neighbours don't move in step.</summary>
    public bool randomStartFactor;

    private State state;
    private double time;
    private float factor;

    public event Action? OnStarted, OnLoop, OnChangeDirection, OnFinished;

    public enum PlayMode
    {
        Once,
        Loop,
        PingPongOnce,
        PingPongLoop,
    }

    private enum State
    {
        Off,
        Idle,
        IdleR,
        Forward,
        Reverse,
    }

    /// <summary>Written as a part of the time, read as a part of the value.</summary>
    public float Factor
    {
        get => curve.At(factor);
        set => factor = value;
    }

    public abstract void UpdateTween();

    public void Play()
    {
        ResetToStart();
        state = State.Idle;
        OnStarted?.Invoke();
    }

    public void PlayReverse()
    {
        state = State.IdleR;
        OnStarted?.Invoke();
    }

    public void ResetToStart()
    {
        (state, time, factor) = (State.Off, 0, 0);
        UpdateTween();
    }

    public void End()
    {
        (state, factor) = (State.Off, state == State.Forward ? 1 : 0);
        OnFinished?.Invoke();
    }

    public void ChangeDirection()
    {
        (state, time) = (state == State.Forward ? State.Reverse : State.Forward, 0);
        OnChangeDirection?.Invoke();
    }

    protected override void EnableHook()
    {
        if (playOnEnable)
            Play();
        else
            ResetToStart();
    }

    protected override void FrameHook()
    {
        time += Host.Clock.Delta;
        switch (state)
        {
            case State.Idle when time >= delay:
                (state, time) = (State.Forward, randomStartFactor ? Chance.Look(0, Duration) : 0);
                break;
            case State.IdleR when time >= delay:
                (state, time) = (State.Reverse, 0);
                break;
            case State.Forward:
                factor = Duration > 0 ? (float)(time / Duration) : factor;
                if (time >= Duration)
                    Turn();
                break;
            case State.Reverse:
                factor = Duration > 0 ? 1 - (float)(time / Duration) : 1;
                if (time >= Duration)
                    Return();
                break;
        }
        UpdateTween();
    }

    private void Turn()
    {
        switch (playMode)
        {
            case PlayMode.Once:
                End();
                break;
            case PlayMode.Loop:
                (time, factor) = (0, 0);
                OnLoop?.Invoke();
                break;
            default:
                ChangeDirection();
                break;
        }
    }

    private void Return()
    {
        if (playMode == PlayMode.PingPongLoop)
            ChangeDirection();
        else
            End();
        OnFinished?.Invoke();
    }
}
