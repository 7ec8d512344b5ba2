namespace Engine;

/// <summary>The sea along a coast: foam at the shore, deeper blue further out.</summary>
public sealed class WaterSurface : Component
{
    /// <summary>Each vertex says in its place how far the shore is, and where along it.</summary>
    public Mesh? mesh;

    protected override void EnableHook() => Host.Drawing.Water = this;

    protected override void DisableHook()
    {
        if (ReferenceEquals(Host.Drawing.Water, this))
            Host.Drawing.Water = null;
    }
}
