namespace Engine;

/// <summary>Space inside a group, in whole units. A plain number means the same on all sides.</summary>
public readonly record struct Padding(int Left, int Top, int Right, int Bottom)
{
    public Padding(int across, int upright) : this(across, upright, across, upright) { }

    public static implicit operator Padding(int all) => new(all, all, all, all);

    /// <summary>Before the first child: at the left, or at the top.</summary>
    public int Before(int axis) => axis == 0 ? Left : Top;

    public int Both(int axis) => axis == 0 ? Left + Right : Top + Bottom;
}
