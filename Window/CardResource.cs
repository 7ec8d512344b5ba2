namespace Window;

/// <summary>Something that was sent to the graphics card. It ends with the game or the window that it was sent for, at the latest.</summary>
internal abstract class CardResource : IDisposable
{
    private static readonly HashSet<CardResource> all = [];

    public static int CountOfAll => all.Count;

    /// <summary>False once it has ended. Who still needs it then sends it again.</summary>
    public bool IsThere { get; private set; }

    protected void HasBeenSent()
    {
        IsThere = true;
        all.Add(this);
    }

    /// <summary>Nobody can need it any more.</summary>
    protected virtual bool IsForgotten => false;

    protected abstract void Unload();

    public void Dispose()
    {
        // The card gives freed numbers to others, so nothing may end twice.
        if (!all.Remove(this))
            return;
        IsThere = false;
        Unload();
    }

    public static void EndAll() => End(static _ => true);

    public static void EndForgotten() => End(static one => one.IsForgotten);

    private static void End(Func<CardResource, bool> ends)
    {
        foreach (var one in all.Where(ends).ToArray())
            one.Dispose();
    }
}
