using Engine;

namespace Template;

/// <summary>Makes the publisher's event logger before anything can log to it.</summary>
public class TorvexInitialiser
{
    public static TorvexInitialiser? Instance
    {
        get => Host.Own<Holder>().Instance;
        private set => Host.Own<Holder>().Instance = value;
    }

    /// <summary>Makes the one instance; it lives on through restarts.</summary>
    public static void Create() => Instance ??= new TorvexInitialiser();

    private sealed class Holder
    {
        public TorvexInitialiser? Instance { get; set; }
    }
}
