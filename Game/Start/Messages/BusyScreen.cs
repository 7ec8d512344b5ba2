namespace Template;

/// <summary>Several may need the screen covered at once; it stays so until the last of them is done.</summary>
internal sealed class BusyScreen
{
    private readonly HashSet<BusyBlocker> live = [];
    private BusyPanel? panel;

    public bool Busy => live.Count > 0;

    /// <summary>Whoever became busy before the panel had loaded is shown by it now.</summary>
    public BusyPanel Panel
    {
        set
        {
            panel = value;
            panel.Setup();
            if (Busy)
                panel.Visible = true;
        }
    }

    public IDisposable Block(bool solid, string message)
    {
        if (panel is not null)
        {
            if (!Busy)
                panel.Visible = true;
            if (solid)
                panel.Solid = true;
            if (message.Length > 0)
                panel.Message = message;
        }
        var blocker = new BusyBlocker(this);
        live.Add(blocker);
        return blocker;
    }

    public void ShowForRestart()
    {
        if (panel is not null)
            panel.Visible = true;
    }

    private sealed class BusyBlocker(BusyScreen owner) : IDisposable
    {
        public void Dispose()
        {
            // The panel may be gone already: it ends with its scene.
            if (!owner.live.Remove(this) || owner.Busy || owner.panel is not { } panel || panel.Manager == null)
                return;
            panel.Visible = false;
            panel.Solid = false;
            panel.Message = "";
        }
    }
}
