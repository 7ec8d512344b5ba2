using Engine;

namespace Template;

/// <summary>Tells those around the game, such as its window, that the start is over: with the next frame the player plays.</summary>
public sealed class Play
{
    public static Play Here => Host.Own<Play>();

    public bool HasBegun { get; private set; }

    internal void Begin() => HasBegun = true;

    /// <summary>A restart leads through another splash.</summary>
    internal void End() => HasBegun = false;
}
