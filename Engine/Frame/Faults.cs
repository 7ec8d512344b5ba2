namespace Engine;

/// <summary>
/// Where swallowed exceptions are reported. It stays open when the game switches its own log off.
/// The first of each kind comes with its stack, repeats are counted.
/// </summary>
public sealed class Faults
{
    private readonly Dictionary<string, int> counts = [];
    private readonly Lock gate = new();

    /// <summary>Told of every report, also of repeats.</summary>
    public event Action<Fault>? HasReported;

    /// <summary>Where the text goes; the standard error stream unless told otherwise.</summary>
    public Action<string> Output { get; set; } = Log.SayInTerminal;

    /// <summary>Tells all listeners some news. One that throws is reported, and the others still hear it.</summary>
    internal void Tell<T>(Action<T>? listeners, T news, string where, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(news);
            }
            catch (Exception exception)
            {
                Report(exception, where, what);
            }
        }
    }

    public void Report(Exception exception, Component part, string hook) => Report(exception, part.Path, hook);

    public void Report(Exception exception, string where, string what)
    {
        if (exception is System.Reflection.TargetInvocationException { InnerException: { } inner })
            exception = inner;
        var kind = $"{where} {what} {exception.GetType().FullName}";
        int count;
        lock (gate)
            counts[kind] = count = counts.GetValueOrDefault(kind) + 1;
        if (count == 1)
            Output($"{where}, {what}: {exception}");
        else if (count is 10 or 100 or 1000 || count % 10000 == 0)
            Output($"{where}, {what}: {exception.GetType().Name} for the {count}th time.");
        HasReported?.Invoke(new Fault(exception, where, what, count));
    }
}

public sealed record Fault(Exception Exception, string Where, string What, int Count);
