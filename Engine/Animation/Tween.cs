/*
 * Moves one value of an engine object over time through a pair of delegates that read and write it
 * as a Vector4. The static makers build these delegates, the constructor hands the tween to
 * Host.Animations, and the chained calls set shape, delay and rounds. Advance then adds up time,
 * reads the start value once the delay is over, and writes a mixture of start and goal until the
 * rounds are used up. A cancel, a lost target or an exception ends it too, but without the calls
 * given to Then.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Brings a value from where it is to where it shall be: <c>Tween.Position(coin.Transform, purse, .5f).With(Ease.QuadIn).Then(Pay)</c>.
/// It starts by itself, and ends without a word when its target is gone.
/// </summary>
public sealed class Tween : IWait
{
    private readonly EngineObject target;
    private readonly Func<Vector4> read;
    private readonly Action<Vector4> write;
    private readonly Vector4 to;
    private readonly double length;
    /// <summary>
    /// Holds nothing useful until Begin has run.
    /// </summary>
    private Vector4 from;
    private Ease ease = Ease.QuadInOut;
    private double time, delay;
    /// <summary>
    /// 0 or less never counts as over in Advance.
    /// </summary>
    private int loops = 1;
    private bool returns, unscaled, hasBegun;
    private Action? ended;

    private Tween(EngineObject target, Func<Vector4> read, Action<Vector4> write, Vector4 to, double seconds)
    {
        this.target = target;
        this.read = read;
        this.write = write;
        this.to = to;
        // A length of 0 ends a tween with counted rounds at the first Advance past its delay.
        length = Math.Max(0, seconds);
        Host.Animations.Add(this);
    }

    /// <summary>Finished, cancelled, or without its target.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>
    /// Whoever waits goes on after a cancel or a failure as well.
    /// </summary>
    bool IWait.IsOver => HasEnded;

    /// <summary>Local position.</summary>
    public static Tween Position(Transform target, Vector3 to, double seconds) =>
        new(target, () => target.LocalPosition.AsVector4(), value => target.LocalPosition = value.AsVector3(), to.AsVector4(), seconds);

    public static Tween Scale(Transform target, Vector3 to, double seconds) =>
        new(target, () => target.LocalScale.AsVector4(), value => target.LocalScale = value.AsVector3(), to.AsVector4(), seconds);

    public static Tween Scale(Transform target, float to, double seconds) => Scale(target, new Vector3(to), seconds);

    /// <summary>Local rotation, the shorter way round.</summary>
    public static Tween Rotation(Transform target, Quaternion to, double seconds)
    {
        // The start rotation lives in this captured variable. Reading returns zero and the goal is
        // UnitX, so value.X is simply the eased part that Slerp needs.
        var from = Quaternion.Identity;
        return new Tween(target, () =>
        {
            from = target.LocalRotation;
            return default;
        }, value => target.LocalRotation = Quaternion.Slerp(from, to, value.X), Vector4.UnitX, seconds);
    }

    /// <summary>Degrees; more than a whole turn is possible.</summary>
    public static Tween Turn(Transform target, Vector3 byDegrees, double seconds)
    {
        // Here the mixed value is the degrees turned so far, applied to the captured start. Mixing
        // angles instead of quaternions is what lets 720 degrees make two turns.
        var from = Quaternion.Identity;
        return new Tween(target, () =>
        {
            from = target.LocalRotation;
            return default;
        }, value => target.LocalRotation = from * Angles.Turn(value.AsVector3()), byDegrees.AsVector4(), seconds);
    }

    /// <summary>Any number of any part: a fill, a pitch, an alpha.</summary>
    public static Tween Number<T>(T target, Func<T, float> read, Action<T, float> write, float to, double seconds) where T : EngineObject =>
        new(target, () => new Vector4(read(target), 0, 0, 0), value => write(target, value.X), new Vector4(to, 0, 0, 0), seconds);

    public static Tween Colour<T>(T target, Func<T, Colour> read, Action<T, Colour> write, Colour to, double seconds) where T : EngineObject =>
        new(target, () => read(target).ToVector(), value => write(target, new Colour(value.X, value.Y, value.Z, value.W)), to.ToVector(), seconds);

    public static Tween Colour(Graphic target, Colour to, double seconds) => Colour(target, static g => g.colour, static (g, value) => g.colour = value, to, seconds);

    public static Tween Alpha(CanvasGroup target, float to, double seconds) => Number(target, static g => g.alpha, static (g, value) => g.alpha = value, to, seconds);

    public static Tween Pitch(SoundSource target, float to, double seconds) => Number(target, static s => (float)s.pitch, static (s, value) => s.pitch = value, to, seconds);

    public static Tween AnchoredPosition(BoxTransform target, Vector2 to, double seconds) =>
        new(target, () => target.AnchoredPosition.AsVector4(), value => target.AnchoredPosition = value.AsVector2(), to.AsVector4(), seconds);

    public Tween With(Ease shape)
    {
        ease = shape;
        return this;
    }

    /// <summary>The value is read when the delay is over.</summary>
    public Tween After(double seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>0 goes on for ever. With a return, every second round leads back.</summary>
    public Tween Repeat(int times = 0, bool thereAndBack = false)
    {
        loops = times;
        returns = thereAndBack;
        return this;
    }

    /// <summary>Goes on while the game's time stands still.</summary>
    public Tween InRealTime()
    {
        unscaled = true;
        return this;
    }

    /// <summary>Called once at the end, not after cancelling.</summary>
    public Tween Then(Action call)
    {
        // Several calls add up and run in the order they were given.
        ended += call;
        return this;
    }

    /// <summary>Stops where it is, or jumps to the end first.</summary>
    public void Cancel(bool complete = false)
    {
        if (HasEnded)
            return;
        if (complete && !target.Destroyed)
        {
            // A tween still in its delay has no start value yet, and the next line may write it.
            Begin();
            // With a return, an even number of rounds finishes at the start. Endless ones, with
            // loops 0, land there too.
            write(returns && loops % 2 == 0 ? from : to);
        }
        HasEnded = true;
    }

    private void Begin()
    {
        if (hasBegun)
            return;
        // Set before reading, so the start is taken only once, however many rounds follow.
        hasBegun = true;
        from = read();
    }

    internal void Advance(double delta, double unscaledDelta)
    {
        if (HasEnded || target.Destroyed)
        {
            HasEnded = true;
            return;
        }
        time += unscaled ? unscaledDelta : delta;
        if (time < delay)
            return;
        try
        {
            Begin();
            // Counted from the end of the delay, so what a frame overshoots is not lost. With a
            // delay of 1 and a length of .5, time 1.8 gives 1.6 rounds: round 1, .6 through.
            var rounds = length > 0 ? (time - delay) / length : Math.Max(1, loops);
            var isOver = loops > 0 && rounds >= loops;
            // At the end the last round's index is kept, so that its direction still decides where
            // the value lands: two rounds with return give round 1, and part 1 becomes 0.
            var round = isOver ? loops - 1 : Math.Floor(rounds);
            var part = ease.At(isOver ? 1 : (float)(rounds - round));
            if (returns && round % 2 == 1)
                part = 1 - part;
            // The goal is written as it is, free of rounding from the sum. Other parts may lie
            // outside 0 to 1, as with Back, and then go beyond start or goal.
            write(part == 1 ? to : from + (to - from) * part);
            if (!isOver)
                return;
            // Set before the calls, so they see a finished tween and a Cancel from them does
            // nothing.
            HasEnded = true;
            ended?.Invoke();
        }
        catch (Exception exception)
        {
            // A failing read, write or end call stops the tween, so the fault is not reported
            // again in each frame.
            HasEnded = true;
            Host.Faults.Report(exception, (target as Component).Live?.Path ?? target.GetType().Name, "a tween");
        }
    }
}
