using Engine;

namespace Game.Services;

/// <summary>How an outside service answers.</summary>
public enum Outcome
{
    Succeed,
    Fail,
    Cancel,

    /// <summary>No answer at all.</summary>
    Never,
}

/// <summary>What a stand-in is to answer. The detail says more, such as the reason of a failure; each service says what it understands.</summary>
public readonly record struct Answer(Outcome Outcome, string Detail = "")
{
    public bool Succeeds => Outcome == Outcome.Succeed;
}

/// <summary>Something the game asked of a service, and when in real seconds.</summary>
public sealed record Call(string What, double Time);

/// <summary>
/// Decides how one operation of a stand-in answers: as scripted, else as the player says on the service's sheet,
/// else by the default. Answers always come in a later frame, never within the call, just as from the real service.
/// </summary>
/// <param name="name">The service and what is asked of it: "store buy".</param>
/// <param name="usual">What it answers until somebody sets another default; without it, it succeeds.</param>
public sealed class ServiceControl(string name, Func<Outcome>? usual = null)
{
    private const int Remembered = 1000;

    private readonly Lock gate = new();
    private readonly Queue<(Answer Answer, double Delay)> script = new();
    private readonly Queue<Action> held = new();
    private readonly List<Call> calls = [];
    private Outcome? chosen;

    public string Name => name;

    public Outcome Default
    {
        get => chosen ?? usual?.Invoke() ?? Outcome.Succeed;
        set => chosen = value;
    }

    public double DefaultDelay { get; set; }

    /// <summary>Takes back what was said about the default: the service answers as usual, and the player is asked.</summary>
    public void AnswerAsUsual() => (chosen, DefaultDelay, AsksPlayer) = (null, 0, true);

    /// <summary>Answers wait for <see cref="Release"/>.</summary>
    public bool Manual { get; set; }

    /// <summary>Answers come from another thread, as real services like to do. The frame waits for it.</summary>
    public bool WorkerThread { get; set; }

    /// <summary>Without a script the player decides, where there is a sheet and somebody to see it.</summary>
    public bool AsksPlayer { get; set; } = true;

    /// <summary>What the game asked, the oldest first. Of a long game only the latest part.</summary>
    public IReadOnlyList<Call> Calls
    {
        get
        {
            lock (gate)
                return [.. calls];
        }
    }

    /// <summary>How the next call ends that has no answer yet. Several wait in line; after them the default counts again.</summary>
    public void Next(Outcome outcome, string detail = "", double delay = 0)
    {
        lock (gate)
            script.Enqueue((new Answer(outcome, detail), delay));
    }

    /// <summary>Answers now whatever waits while <see cref="Manual"/> is on.</summary>
    public void Release()
    {
        for (var waiting = held.Count; waiting > 0; waiting--)
            held.Dequeue()();
    }

    // ---- For the stand-ins ----

    /// <summary>
    /// Notes what the game asked, and answers in time. With <paramref name="ask"/>, the player may be asked instead:
    /// it makes what they see, and tells their answer.
    /// </summary>
    public void Ask(string what, Action<Answer> answer, Func<Action<Answer>, Overlay>? ask = null)
    {
        Note(what);
        if (Manual)
        {
            held.Enqueue(() => Give(Take().Answer));
            return;
        }
        if (ask is not null && AsksPlayer && Outside.Here.Look is not null && IsUnscripted)
        {
            Host.MainThread.Post(() => Outside.Here.Open(ask(Give)));
            return;
        }
        var (given, delay) = Take();
        Later(delay, () => answer(given), given.Outcome != Outcome.Never);

        void Give(Answer by)
        {
            if (by.Outcome != Outcome.Never)
                Run(() => answer(by));
        }
    }

    /// <summary>Notes what the game asked, and says how to answer: for services behind the web's door, where whoever asks waits anyway.</summary>
    public Answer Decide(string what) => Decide(what, out _);

    /// <param name="what">What the game asks.</param>
    /// <param name="delay">Seconds that the answer is to take.</param>
    public Answer Decide(string what, out double delay)
    {
        Note(what);
        (var answer, delay) = Take();
        return answer;
    }

    private void Note(string what)
    {
        lock (gate)
        {
            if (calls.Count == Remembered)
                calls.RemoveRange(0, Remembered / 2);
            calls.Add(new Call(what, Host.Clock.Real));
        }
    }

    /// <summary>News that the service brings by itself, in a later frame after that many real seconds.</summary>
    public void Later(double seconds, Action news) => Later(seconds, news, true);

    private bool IsUnscripted
    {
        get
        {
            lock (gate)
                return script.Count == 0;
        }
    }

    private (Answer Answer, double Delay) Take()
    {
        lock (gate)
            return script.TryDequeue(out var scripted) ? scripted : (new Answer(Default), DefaultDelay);
    }

    private void Later(double seconds, Action news, bool comes)
    {
        if (!comes)
            return;
        var due = Host.Clock.Real + seconds;
        Action look = null!;
        look = () =>
        {
            if (Host.Clock.Real < due)
                Host.MainThread.Post(look);
            else
                Run(news);
        };
        Host.MainThread.Post(look);
    }

    private void Run(Action news)
    {
        if (!WorkerThread)
        {
            news();
            return;
        }
        var worker = new Thread(() =>
        {
            try
            {
                news();
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, name, "answer from another thread");
            }
        })
        { Name = name, IsBackground = true };
        worker.Start();
        worker.Join();
    }
}
