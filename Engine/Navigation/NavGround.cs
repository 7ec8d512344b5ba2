using System.Numerics;

namespace Engine;

/// <summary>Says which ground people may walk on: flat, at height 0, around this object. Box colliders with <c>blocksWay</c> cut their holes into it.</summary>
public sealed class NavGround : Component
{
    /// <summary>Width (x) and depth (z).</summary>
    public Vector2 size = new(100, 100);

    /// <summary>How far people keep from anything in their way: about half a body's width.</summary>
    public float margin = .5f;

    protected override void EnableHook() => Host.Navigation.Add(this);

    protected override void DisableHook() => Host.Navigation.Remove(this);
}
