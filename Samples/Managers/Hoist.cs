using System.Numerics;
using Engine;

namespace Content.Managers;

/// <summary>The crane's hook. It goes down empty, and comes up with a crate from the boat below.</summary>
public class Hoist : Component
{
    private const float Depth = 2.7f, UnitsPerSecond = 3.2f;

    [Needed] public SceneObject rope = null!, load = null!;

    private float below;

    /// <summary>A boat lies below and has something on board.</summary>
    public bool Unloads { private get; set; }

    public static SceneObject Build(Workshop workshop) => new("Hoist", At.Point(Harbour.CraneTip))
    {
        new SceneObject("Rope") { workshop.Moving("Crane's rope", (spot, _) => Harbour.Rope(spot)) }.As(out var rope),
        new SceneObject("Load", At.Point(0, -Harbour.CraneRope, 0)) { workshop.Moving("Crane's load", (spot, _) => Harbour.Load(spot)) }.As(out var load),
        new Hoist { rope = rope, load = load },
    };

    protected override void FrameHook()
    {
        var before = below;
        below = Math.Clamp(below + (Unloads ? 1 : -1) * UnitsPerSecond * (float)Host.Clock.Delta, 0, Depth);
        if (below == before)
            return;
        // What came with the boat before has been put away by now.
        load.Active = below < before || below == Depth;
        rope.Transform.LocalScale = new Vector3(1, (Harbour.CraneRope + below) / Harbour.CraneRope, 1);
        load.Transform.LocalPosition = new Vector3(0, -Harbour.CraneRope - below, 0);
    }
}
