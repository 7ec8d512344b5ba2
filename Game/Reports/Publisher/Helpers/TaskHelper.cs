using Engine;

namespace Brivant.Analytics.Helpers;

/// <summary>
/// Loops that wait, act and wait again, in real time and on the main thread. All of them count their time in one frame hook:
/// a wait of its own for each would allocate in every frame.
/// </summary>
public static class TaskHelper
{
    /// <summary>How soon a loop wants its next pass.</summary>
    public enum TaskRhythmTarget { Fast, CruisingSpeed, Error, NotApplicable }

    /// <summary>An error of the action is logged, and the loop goes on.</summary>
    public static void RunLoopTask(int delay, CancellationTokenSource cancellationTokenSource, Func<int, CancellationTokenSource, Task> action) =>
        Loops.Here.Add(new Loop(delay, cancellationTokenSource, async (pass, source) =>
        {
            await action(pass, source);
            return delay;
        }));

    /// <summary>An error of the action ends the loop.</summary>
    public static void RunLoopTask(int delay, CancellationTokenSource cancellationTokenSource, Action<int> action) =>
        Loops.Here.Add(new PlainLoop(delay, cancellationTokenSource, action));

    /// <summary>The waits follow what the action answers: most move towards their target by a fifth of the way each time.</summary>
    public static void RunLoopTask(
        int delayStart, int delayMin, int delayMid, int delayMaxOnError, CancellationTokenSource cancellationTokenSource,
        Func<int, CancellationTokenSource, Task<TaskRhythmTarget>> action)
    {
        var wait = delayStart;
        Loops.Here.Add(new Loop(delayStart, cancellationTokenSource, async (pass, source) =>
        {
            var rhythm = TaskRhythmTarget.Error;
            try
            {
                rhythm = await action(pass, source);
            }
            catch (Exception exception)
            {
                LogHelper.LogException(exception, Loop.Uncaught);
            }
            return wait = NextWait(wait, rhythm, delayMin, delayMid, delayMaxOnError);
        }));
    }

    internal static int NextWait(int wait, TaskRhythmTarget rhythm, int min, int mid, int maxOnError)
    {
        var target = rhythm switch
        {
            TaskRhythmTarget.Fast or TaskRhythmTarget.NotApplicable => min,
            TaskRhythmTarget.CruisingSpeed => mid,
            TaskRhythmTarget.Error => maxOnError,
            _ => throw new ArgumentOutOfRangeException(nameof(rhythm), rhythm, "There is no such rhythm."),
        };
        var way = target - wait;
        // A fifth of less than five is nothing, so the last steps are one.
        return rhythm == TaskRhythmTarget.NotApplicable || way is >= -4 and <= 4 ? target : wait + way / 5;
    }
}

/// <summary>The loops that run now.</summary>
internal sealed class Loops
{
    private readonly List<PlainLoop> running = [];

    public static Loops Here => Host.Own<Loops>();

    /// <summary>How many go on.</summary>
    public int Count => running.Count(static loop => !loop.IsOver);

    public void Add(PlainLoop loop) => running.Add(loop);

    public void Advance(double now)
    {
        for (var i = running.Count - 1; i >= 0; i--)
        {
            if (running[i].IsOver)
                running.RemoveAt(i);
            else
                running[i].Advance(now);
        }
    }
}

internal class PlainLoop(int delay, CancellationTokenSource source, Action<int>? action)
{
    private double due = Host.Clock.UnscaledTime + delay / 1000.0;
    private int pass;

    public bool IsOver { get; private set; }

    public void Advance(double now)
    {
        IsOver |= source.IsCancellationRequested;
        if (IsOver || now < due)
            return;
        due = double.PositiveInfinity;
        Pass(++pass, source);
    }

    protected virtual void Pass(int number, CancellationTokenSource by)
    {
        try
        {
            action!(number);
            WaitAgain(delay);
        }
        catch (Exception exception)
        {
            IsOver = true;
            if (exception is not OperationCanceledException)
                Host.Faults.Report(exception, nameof(TaskHelper), "a loop, which has ended");
        }
    }

    protected void WaitAgain(int milliseconds) => due = Host.Clock.UnscaledTime + milliseconds / 1000.0;
}

/// <summary>The next wait begins when the action has ended; its answer says how long it lasts.</summary>
internal sealed class Loop(int delay, CancellationTokenSource source, Func<int, CancellationTokenSource, ValueTask<int>> action) : PlainLoop(delay, source, null)
{
    public const string Uncaught = "RunLoopTask - uncaught exception";

    private readonly int usual = delay;

    protected override void Pass(int number, CancellationTokenSource by) => _ = Run(number, by);

    private async Task Run(int number, CancellationTokenSource by)
    {
        var wait = usual;
        try
        {
            wait = await action(number, by);
        }
        catch (Exception exception)
        {
            LogHelper.LogException(exception, Uncaught);
        }
        WaitAgain(wait);
    }
}
