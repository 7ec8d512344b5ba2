using Engine;
using Game;

namespace Content;

/// <summary>A board at the first closed lane tells that one more gate can be had there.</summary>
public sealed class NextGate : Component
{
    /// <summary>What closes each lane, in the order in which they open.</summary>
    public SceneObject[] lanes = [];
    [Needed] public SceneObject offer = null!;

    private Entrance entrance = null!;
    private int shown = -1;

    protected override void StartHook()
    {
        entrance = Object.Get<Entrance>()!;
        offer.Active = false;
    }

    protected override void LateFrameHook()
    {
        var next = entrance.Initialised ? Array.FindIndex(lanes, static lane => lane.Active) : -1;
        if (next == shown)
            return;
        shown = next;
        offer.Active = next >= 0 && next < entrance.GameManager.GetGatesCap();
        if (next >= 0)
            offer.Transform.Position = lanes[next].Transform.Position;
    }
}
