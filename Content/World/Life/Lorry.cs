/*
 * Sends one truck along the road when the bus begins to wait. Look hears each change of the bus's
 * state and starts Pass, which drives the truck from the bus's end position to its start position,
 * shifted by lane, and then hides it. The same truck serves for later passes.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Passes on the other lane while no bus is on the road.</summary>
public sealed class Lorry : Component
{
    private const double Seconds = 11;
    private static readonly Vector3 lane = new(0, 0, -1.7f);

    [Needed] public Bus? bus;

    private SceneObject? lorry;

    /// <summary>The very first one comes at once, and the road must be free for it.</summary>
    private bool busHasBeenHere;

    protected override void StartHook() => bus!.StateHasChanged += Look;

    protected override void DestroyHook()
    {
        if (bus.Live is { } left)
            left.StateHasChanged -= Look;
    }

    private void Look(Bus.State state)
    {
        busHasBeenHere |= state == Bus.State.Leaving;
        // An active lorry is still on its way, so no second Pass may move it. The wait must also
        // be longer than 5.5, half of what a pass takes.
        if (state == Bus.State.Waiting && busHasBeenHere && lorry.Live is not { Active: true } && bus!.waitDelay > Seconds / 2)
            Run(Pass());
    }

    private IEnumerator Pass()
    {
        lorry = lorry.Live ?? Make();
        lorry.Transform.Position = bus!.endPosition!.Position + lane;
        lorry.Active = true;
        yield return Tween.Position(lorry.Transform, bus.startPosition!.Position + lane, Seconds);
        lorry.Active = false;
    }

    private SceneObject Make()
    {
        var made = Host.Resources.Get<SceneObject>("Machines/Truck")!.Copy(Object);
        made.Transform.EulerAngles = new(0, -90, 0);
        made.Add([new Wheels(), new EngineSound { clip = "tank-loop", fastest = 12 }]);
        return made;
    }
}
